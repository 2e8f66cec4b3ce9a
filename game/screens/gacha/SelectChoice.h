#pragma once

#include "game/screens/gacha/GachaDraw.h"

namespace kirzo {

// The choice in the select lottery: one of two candidates in each slot. The first one is selected until the
// player taps the other.
class SelectChoice : public Layer {
public:
    // Right after the draw (`isFresh`), slots with two of the same companion light up.
    static Ptr<SelectChoice> create(const GachaDraw& draw, bool isFresh, const Callback& decide) {
        return make<SelectChoice>(draw, isFresh, decide);
    }
    SelectChoice(const GachaDraw& draw, bool isFresh, const Callback& decide);
    const GachaDraw& getDraw() const { return draw; }    // with the player's choice
    // Shortly afterwards, dialogs show the cheese for these slots, even if the player has already decided.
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
