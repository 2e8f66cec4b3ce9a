#pragma once

#include "game/screens/gacha/GachaDraw.h"

namespace kirzo {

// The select lottery's question: which of the two candidates of each place stays? The first one is chosen until the
// player taps the other.
class SelectChoice : public Layer {
public:
    // Fresh from the lottery, places with twice the same one shine.
    static Ptr<SelectChoice> create(const GachaDraw& draw, bool isFresh, const Callback& decide) {
        return make<SelectChoice>(draw, isFresh, decide);
    }
    SelectChoice(const GachaDraw& draw, bool isFresh, const Callback& decide);
    const GachaDraw& getDraw() const { return draw; }    // with the player's choice
    // A moment later dialogs tell of the cheese that those places brought, also when he has decided by then.
    void tellOfCheese(Node* screen) const;

private:
    struct Cursors {
        Node *first, *other;
    };
    Node* addCandidate(const DrawnBuddy& buddy, Point place, const Callback& choose);
    void choose(int slot, bool isOther);
    void playLuck();

    GachaDraw draw;
    std::vector<Cursors> cursors;
};

}
