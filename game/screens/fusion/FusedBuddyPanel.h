#pragma once

#include "game/screens/fusion/FusionReply.h"

namespace kirzo {

// The end of a fusion: the new companion with the stars of its rank, and a close button.
class FusedBuddyPanel : public Node {
public:
    // `shown` is called when everything has appeared. A still panel is complete at once and doesn't call it.
    static Ptr<FusedBuddyPanel> create(const FusionResult& result, bool isStill, const Callback& close,
                                       const Callback& shown = {}) {
        return make<FusedBuddyPanel>(result, isStill, close, shown);
    }
    FusedBuddyPanel(const FusionResult& result, bool isStill, const Callback& close, const Callback& shown);

private:
    void addStars(int rank, bool isStill);

    Ptr<Node> figure = Node::create();    // in the middle of tall screens; the button stays at the bottom
};

}
