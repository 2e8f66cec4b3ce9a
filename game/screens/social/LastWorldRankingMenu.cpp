/*
 * Shows how the last world ranking period ended, from data that User already holds, so it sends no
 * request of its own. The constructor copies the rows and builds the list. When the transition has
 * finished, dialogs for the presents and for a rise in class are opened over it. Closing the
 * screen resets the data in User and goes to the main menu.
 */
#include "game/screens/social/LastWorldRankingMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/LastRankingCell.h"
#include "game/screens/social/PresentDialog.h"
#include "game/screens/social/RankingTableCell.h"
#include "game/screens/social/WorldClassUpDialog.h"
#include "game/server/Event.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

namespace {

constexpr int risen = 1;

// Needs the data in User, so call it only before pushClose resets it.
const WorldRankingLastWeekData& period() { return *User::getInstance()->getWorldRankingLastWeekData(); }

}

Ptr<Scene> LastWorldRankingMenu::scene() { return sceneOf<LastWorldRankingMenu>(); }

LastWorldRankingMenu::LastWorldRankingMenu() : ZTRootLayer(true, menuMusic), rows(period().rankingList) {
    addPage(this)->setPlate("dialog_bg_worldrank_01.png");
    addSprite(this, "logo_rank_wprldwar_01.png", {320, belowTop(184)});
    addButton(this, "btn_close_l_01.png", {324, 92}, {this, &LastWorldRankingMenu::pushClose});
    addList(this, this, {54, 202}, {lastRankingCellSize.width, float(winHeight - 447)});
    addLedge(this, 202);
}

void LastWorldRankingMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    showPresents();
    showRankUpDialog();
}

void LastWorldRankingMenu::showPresents() {
    for (const WorldRankingPresent& present : period().presentDtoList) {
        const std::string name = Event::getPresentItemName(present.presentType);
        // Opens a dialog for each present without waiting for an answer to the one before. With no
        // presents, none opens.
        showPresentDialog(format(t00585, name, present.presentNum), present);
    }
}

void LastWorldRankingMenu::showRankUpDialog() {
    // Only a rise gets a dialog. With any other value the class change isn't mentioned.
    if (period().classUpDownType == risen)
        WorldClassUpDialog::show(period().beforeClassId, period().afterClassId);
}

Size LastWorldRankingMenu::cellSizeForTable(TableView*) { return lastRankingCellSize; }

int LastWorldRankingMenu::numberOfCellsInTableView(TableView*) { return int(rows.size()); }

Ptr<TableViewCell> LastWorldRankingMenu::tableCellAtIndex(TableView*, int index) {
    // Cells follow the order of the rows directly, unlike in LastRankingMenu, which reads them
    // from the back.
    const WorldRankingData& row = rows[index];
    return createLastRankingCell({row.rank, row.score, row.name, RankingCellData::isMineRanking(row.sno)},
                                 RankingTableCell::createLeaderFaceIcon(row.leaderId, row.leaderType));
}

void LastWorldRankingMenu::pushClose() {
    playSoundEffect(buttonSound);
    // Must come after the last use of period(). The dialogs have read it by now, and the list has
    // its own rows.
    User::getInstance()->initWorldRankingLastWeekData();
    Director::shared().replaceScene(MainMenu::scene());
}

}
