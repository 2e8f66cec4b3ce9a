/*
 * Builds two or three tab buttons, then keeps their marks up to date. A tap reports the tab's
 * index, not the lottery's kind; update() turns indexes into kinds with getGachaIdFromSelectNo().
 * The number of tabs is settled in the constructor, so a third lottery that starts or ends later
 * needs a new GachaTabs, while the pictures and marks of existing tabs follow each update().
 */
#include "game/screens/gacha/GachaTabs.h"

#include "game/screens/gacha/GachaKinds.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

struct TabPlace {
    Point button;
    float mark, badge;    // x of the marks at the button's upper right
};
constexpr TabPlace twoTabs[] = {{{296, 90}, 336, 340}, {{504, 88}, 544, 546}};
// The third badge x is 0 because the two badges made below use only the first two places.
constexpr TabPlace threeTabs[] = {{{244, 90}, 284, 288}, {{402, 88}, 442, 446}, {{560, 88}, 598, 0}};
constexpr float markHeight = 142;

}

GachaTabs::GachaTabs(const Choose& choose) {
    const TabPlace* places = hasThirdTab() ? threeTabs : twoTabs;
    for (int tab = 0; tab < (hasThirdTab() ? 3 : 2); ++tab) {
        const auto& [button, mark, badge] = places[tab];
        // The handler copies `choose`, since the parameter is a reference and taps come after the
        // constructor has returned.
        addButton(this, "btn_select_gacha_01.png", button, {this, [choose, tab] { choose(tab); }});
        Node* cursor = addSprite(this, "cursor_select_gacha_01.png", button + Point{1, -1});
        Sprite* icon = addSprite(this, "img_gacha_xs_08.png", button + Point{-6, 24}, center, 1);
        Sprite* eventMark = addSprite(this, "ico_event_01.png", {mark, markHeight}, center, 2);
        eventMark->runAction(pulse());
        tabs.push_back({cursor, icon, eventMark});
    }
    if (hasThirdTab()) addSprite(this, "ico_limited_01.png", {599, 140}, center, 2)->runAction(pulse());
    const NumberStyle badge{.digits = badgeDigits, .badge = "trial"};
    // This badge is created with a 1 that update() never changes; it only shows or hides it.
    freeTabBadge = addNumber(this, 1, badge, {places[0].badge, markHeight}, 2);
    ticketBadge = addNumber(this, 0, badge, {places[1].badge, markHeight}, 2);
}

void GachaTabs::update(int selectNo) {
    for (int tab = 0; tab < int(tabs.size()); ++tab) {
        const int kind = getGachaIdFromSelectNo(tab);
        // The flag counts for the two gold lotteries alone; on another kind a newflg of 1 shows no
        // mark.
        const bool isNew = getGacha(kind).newflg == 1 && (kind == goldLottery || kind == superiorGoldLottery);
        tabs[tab].cursor->setVisible(tab == selectNo);
        tabs[tab].icon->setPicture(format("img_gacha_xs_%02d.png", kind));
        tabs[tab].eventMark->setVisible(isNew);
    }
    // The ticket count belongs to the second tab's place. At zero the badge disappears instead of
    // showing 0.
    const int tickets = User::getInstance()->supergoldgachacnt;
    ticketBadge->setNum(tickets);
    ticketBadge->setVisible(tickets > 0);
    freeTabBadge->setVisible(getGachaIdFromSelectNo(0) == freeLottery);
}

}
