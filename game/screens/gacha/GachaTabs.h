#pragma once

#include "game/Engine.h"

#include <functional>

namespace kirzo {

class ZTNumberLayer;

// The buttons for the lotteries, along the bottom. The third is only there while its lottery runs.
class GachaTabs : public Node {
public:
    using Choose = std::function<void(int tab)>;
    static Ptr<GachaTabs> create(const Choose& choose) { return make<GachaTabs>(choose); }
    explicit GachaTabs(const Choose& choose);
    void update(int selectNo);    // what is on offer, and which one is open

private:
    struct Tab {
        Node* cursor;
        Sprite *icon, *eventMark;
    };
    std::vector<Tab> tabs;
    ZTNumberLayer *freeTabBadge, *ticketBadge;
};

}
