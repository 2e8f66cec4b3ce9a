#pragma once

namespace kirzo {

// The next step for a hero's attack, and its price in gold.
struct AttackStep {
    enum Kind { upgrade, evolution, maximum } kind;
    int price;
    bool canEvolve;    // once his attack is at its maximum

    static AttackStep of(int hero);
};

}
