#pragma once

#include "game/screens/gacha/GachaDraw.h"

namespace kirzo {

// The select lottery's question: which of the two candidates of each place stays? The first one is chosen until the
// player taps the other.
class SelectChoice : public Layer {
public:
    // Fresh from the lottery, places with twice the same one shine, and a dialog tells of the cheese that they brought.
    static Ptr<SelectChoice> create(const GachaDraw& draw, bool isFresh, const Callback& decide) {
        return make<SelectChoice>(draw, isFresh, decide);
    }
    SelectChoice(const GachaDraw& draw, bool isFresh, const Callback& decide);
    const GachaDraw& getDraw() const { return draw; }    // with the player's choice

private:
    struct Cursors {
        Node *first, *other;
    };
    Node* addCandidate(const DrawnBuddy& buddy, Point place, const Callback& choose);
    void choose(int slot, bool isOther);
    void playLuck();
    void showDaburiPresents();

    GachaDraw draw;
    std::vector<Cursors> cursors;
};

}
