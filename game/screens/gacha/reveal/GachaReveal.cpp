#include "game/screens/gacha/reveal/GachaReveal.h"

#include "game/phone/Display.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr float passTime = 2;    // seconds
constexpr Point placesOfFive[] = {{320, 770}, {160, 560}, {480, 560}, {160, 320}, {480, 320}};

}

Ptr<GachaReveal> GachaReveal::create(const Plan& plan) {
    auto reveal = make<GachaReveal>();
    reveal->plan = plan;
    reveal->addChild(NodeUtil::createTouchBlockLayer(0));
    reveal->showCards();
    if (plan.end == RevealEnd::pass) reveal->runAction(sequence(delay(passTime), call(plan.done)));
    else reveal->showButtons();
    return reveal;
}

void GachaReveal::showCards() {
    const bool isFive = plan.drawn.size() > 1;
    for (size_t slot = 0; slot < plan.drawn.size(); ++slot) {
        const DrawnBuddy& buddy = plan.drawn[slot];
        const Point place = isFive ? placesOfFive[slot] : Point{320, float(winHeight / 2)};
        add(this, createBuddyIcon(BuddyFileType::medium, buddy.attr, buddy.rank, buddy.type), place);
    }
}

void GachaReveal::showButtons() {
    auto layer = Layer::create();
    addChild(layer);
    buttons = layer;
    if (plan.end == RevealEnd::close)
        addButton<TopPriorityMenu>(layer, "btn_close_l_01.png", {324, 92}, plan.done);
    else {
        const bool isFive = plan.drawn.size() > 1;
        addButton<TopPriorityMenu>(layer, isFive ? "btn_retry_keep_l_01.png" : "btn_retry_l_01.png",
                                   {480, 92}, plan.again, center, 0, 3);
        addButton<TopPriorityMenu>(layer, isFive ? "btn_get_l_all_01.png" : "btn_get_l_01.png", {164, 92},
                                   plan.done);
    }
}

void GachaReveal::hideButtons() {
    if (buttons) buttons->setVisible(false);
}

}
