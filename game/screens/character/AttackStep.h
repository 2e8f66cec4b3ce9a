#pragma once

namespace kirzo {

// What a hero's attack can come to next, and for how much gold.
struct AttackStep {
    enum Kind { upgrade, evolution, maximum } kind;
    int price;
    bool canEvolve;    // once he is at the top

    static AttackStep of(int hero);
};

}
