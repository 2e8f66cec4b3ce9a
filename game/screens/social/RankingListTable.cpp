/*
 * Switches between the two home screen rankings. Both sets of tabs are built once, one set for
 * each tab that can be in front, and changeRanking() shows one and hides the other. The table is
 * instead thrown away and built anew from the shared rows, so a change that a cell writes into
 * those rows survives a switch. A timer rewrites the times of the visible set every second.
 */
#include "game/screens/social/RankingListTable.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/social/WeekRankingTableView.h"
#include "game/screens/social/WorldWarRankingTableView.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

// The tab in front is larger. Heights are from the top of the screen.
struct TabLook {
    const char* picture;
    Point button, time;
};
// The first index is the tab in front, the second the tab being drawn, so both rows list the week
// first and the world war second.
constexpr TabLook tabLooks[][2] = {
    {{"tab_rank_week_01.png", {164, 221}, {164, 244}}, {"tab_rank_worldwar_02.png", {386, 226}, {388, 246}}},
    {{"tab_rank_week_02.png", {138, 226}, {138, 246}}, {"tab_rank_worldwar_01.png", {358, 221}, {360, 244}}},
};

constexpr float rearTimeRoom = 164;    // between the borders of the tab behind

Point fromTop(Point place) { return {place.x, belowTop(place.y)}; }

}

// Both sets must exist before changeRanking(), which touches the nodes of both and writes into the
// labels.
RankingListTable::RankingListTable(RankingShowState tab) : rows(make<RankingRows>()) {
    addTabs(RankingShowState::friends);
    addTabs(RankingShowState::world);
    changeRanking(tab);
    schedule({this, &RankingListTable::dispRemainigTime}, 1);
}

void RankingListTable::addTabs(RankingShowState front) {
    const Callback presses[] = {{this, &RankingListTable::pushWeekTab},
                                {this, &RankingListTable::pushWorldWarTab}};
    Tabs& made = tabs[int(front)];
    made.node = add(this, Node::create(), {});
    for (int i = 0; i < tabCount; ++i) {
        const TabLook& look = tabLooks[int(front)][i];
        addButton(made.node, look.picture, fromTop(look.button), presses[i]);
        made.times[i] =
            addTextBox(made.node, "", 20, {272, 20}, Align::center, fromTop(look.time), upperCenter);
    }
    made.times[int(RankingShowState::world)]->setVisible(User::getInstance()->isOpenWorldRanking);
}

void RankingListTable::pushWeekTab() {
    playSoundEffect(buttonSound);
    changeRanking(RankingShowState::friends);
}

void RankingListTable::pushWorldWarTab() {
    playSoundEffect(buttonSound);
    changeRanking(RankingShowState::world);
}

void RankingListTable::changeRanking(RankingShowState tab) {
    // The test for a table comes first because currentTab has no value until the first call has
    // passed this line.
    if (table && tab == currentTab) return;
    currentTab = tab;
    for (int i = 0; i < tabCount; ++i) tabs[i].node->setVisible(i == int(tab));
    if (table) table->removeFromParent();
    const bool isWeek = tab == RankingShowState::friends;
    table = isWeek ? add<Node>(this, WeekRankingTableView::create(rows), {})
                   : add<Node>(this, WorldWarRankingTableView::create(rows), {});
    // Without this call the set that has just appeared would show empty or old times until the
    // next tick.
    dispRemainigTime();
}

void RankingListTable::dispRemainigTime() {
    User* user = User::getInstance();
    const RemainingTime rest = User::getRemainingTime(user->getWorldRankingInfo()->lastTime);
    const auto& times = tabs[int(currentTab)].times;
    times[0]->setString(user->getRemainigMessage());
    times[1]->setString(format(t00002, rest.days, rest.hours, rest.minutes));
    // Picks the label of the tab behind: with tab 0 in front it is label 1. It is fitted after the
    // texts are set, since the width depends on them.
    times[1 - int(currentTab)]->fitInto(rearTimeRoom);
}

}
