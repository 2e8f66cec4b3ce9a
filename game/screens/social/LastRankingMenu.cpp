/*
 * Shows the friend ranking that has ended and collects the player's reward for it. The constructor
 * asks for the ranking, whose reply is kept in ranking for the list to read. A player with a place
 * then asks the server for the reward; without a place, the list opens at once. If there is a
 * reward, its dialog comes first and opens the list through its callback. Closing the screen lets
 * User choose which start screen comes next.
 */
#include "game/screens/social/LastRankingMenu.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/LastRankingCell.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/screens/social/PeopleRows.h"
#include "game/screens/social/PresentDialog.h"
#include "game/server/Event.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

namespace {

constexpr int places = 200;

const Field<WorldRankingPresent> presentFields[] = {
    {"presentType", &WorldRankingPresent::presentType, 0}, {"num", &WorldRankingPresent::presentNum, 0},
    {"buddyAttr", &WorldRankingPresent::buddyAttr, 0},     {"buddyRank", &WorldRankingPresent::buddyRank, 0},
    {"buddyType", &WorldRankingPresent::buddyType, 0},
};

Ptr<Scene> nextScreen() {
    switch (User::getInstance()->checkStartSceneNext(true)) {
    case StartScene::starterChoice: return TutorialBuddySelectMenu::scene();
    case StartScene::lastWorldRanking: return LastWorldRankingMenu::scene();
    case StartScene::lastRanking:    // this screen
    // Leads to the main menu, so that closing this screen can't open it again.
    case StartScene::home: break;
    }
    return MainMenu::scene();
}

}

Ptr<Scene> LastRankingMenu::scene() { return sceneOf<LastRankingMenu>(); }

LastRankingMenu::LastRankingMenu() : ZTRootLayer(true, menuMusic) {
    addListPage(this, 200);
    addSprite(this, "logo_ranking_01.png", {319, belowTop(198)});
    addButton(this, "btn_close_l_01.png", {324, 92}, {this, &LastRankingMenu::pushClose});
    KirzoGKBUtil::loadRanking(1, places, true, true, {this, &LastRankingMenu::didLoadLastRanking});
}

void LastRankingMenu::didLoadLastRanking(RankingInfo* info) {
    ranking = info;
    const int place = info->myScore->grade;
    if (place < 1) {    // the player didn't play, so there is no reward
        // No reward reply will come to save the time, so it is saved here. With a place of 1 or
        // more, saving waits for that reply.
        User::getInstance()->saveLastRankingTime();
        return showTable();
    }
    const auto question = Dictionary::create({{"sno", User::getInstance()->memberNo}, {"rank", place}});
    HttpConnector::create({this, &LastRankingMenu::didConnectRankingPresentSuccess})
        ->connect(serverAddress + "rankingPresent.qvx", question);
}

void LastRankingMenu::didConnectRankingPresentSuccess(Dictionary* reply) {
    User* user = User::getInstance();
    user->saveLastRankingTime();
    user->setUserData(reply);
    // The buddy list is optional. Without it, the list in User stays as it is.
    if (const Array* buddies = reply->getArray("buddyList")) user->setAllBuddyList(buddies);
    user->setSubBuddy(reply);
    // A "rank" in the reply means that there is a reward to show. It is also the place named in
    // the dialog.
    if (reply->has("rank")) showPresent(reply);
    else showTable();
}

void LastRankingMenu::showPresent(const Dictionary* reply) {
    if (gameObjectManager) gameObjectManager->dispPauseLayer();    // the reply may come during a run
    WorldRankingPresent present;
    readFields(reply, present, presentFields);
    const int place = reply->getInt("rank"), count = present.presentNum;
    const std::string name = Event::getPresentItemName(present.presentType);
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    const char* text = t00488;    // each language has its own word order
    // The order of the arguments must match the placeholders in t00488. For 5 items at place 3,
    // Japanese gets 3, name, 5 and the other languages get name, 5, 3.
    showPresentDialog(isJapanese ? format(text, place, name, count) : format(text, name, count, place),
                      present, {this, &LastRankingMenu::showTable});
}

void LastRankingMenu::showTable() {
    if (!isRunning()) return;
    const float height = float(winHeight - 447);
    // The list is added only now because its methods read ranking, which is empty until the first
    // reply. With a winHeight of 960 it is 513 high and runs from 200 to 713, which leaves 247
    // above it for the logo.
    addList(this, this, {54, 200}, {lastRankingCellSize.width, height});
    if (ranking->ranking.empty()) addSprite(this, "logo_no_friend_01.png", {320, 200 + height / 2});
}

Size LastRankingMenu::cellSizeForTable(TableView*) { return lastRankingCellSize; }

int LastRankingMenu::numberOfCellsInTableView(TableView*) { return int(ranking->ranking.size()); }

Ptr<TableViewCell> LastRankingMenu::tableCellAtIndex(TableView* table, int index) {
    // Cells take the rows from the back: of 5 rows, cell 0 shows element 4 and cell 4 shows
    // element 0.
    const RankingScore& row = *ranking->ranking[numberOfCellsInTableView(table) - 1 - index];
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, row.photoURL, photoSize, photoSize, true);
    const int score = UserRankings::limitScore(row.score);
    // The player's own row is found by member number, since names needn't be unique.
    return createLastRankingCell({row.grade, score, row.nickname, row.memberNo == ranking->myScore->memberNo},
                                 photo);
}

void LastRankingMenu::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(nextScreen());
}

}
