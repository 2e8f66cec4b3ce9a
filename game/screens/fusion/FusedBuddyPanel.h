#pragma once

#include "game/screens/fusion/FusionReply.h"

namespace kirzo {

// The end of a fusion: whom it has made, with the stars of his rank, and a button that closes.
class FusedBuddyPanel : public Node {
public:
    // `shown` is called when all of it has appeared; a still one is there at once and calls nobody.
    static Ptr<FusedBuddyPanel> create(const FusionResult& result, bool isStill, const Callback& close,
                                       const Callback& shown = {}) {
        return make<FusedBuddyPanel>(result, isStill, close, shown);
    }
    FusedBuddyPanel(const FusionResult& result, bool isStill, const Callback& close, const Callback& shown);

private:
    void addStars(int rank, bool isStill);

    Ptr<Node> figure = Node::create();    // in the middle of tall screens; the button stays at the foot
};

}
