/*
 * Builds a row for either ranking and opens a world war profile from it. One constructor lays down
 * the plate and its ground; the other two delegate to it, then add face, name, place and reward
 * from weekly or world war data. Only the world war one keeps the shared rows and can make a
 * profile button. A press asks the server for the member's details, and the reply either leads to
 * the profile scene or hides the button and notes that in the shared rows.
 */
#include "game/screens/social/RankingTableCell.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/WorldWarProfileMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/PeopleRows.h"
#include "game/server/Event.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/RunningScreen.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTInnerTableMenu.h"

namespace kirzo {

namespace {

constexpr Point facePlace{64, 64};
constexpr float groundScale = 24, scoreRoom = 215;
constexpr NumberStyle placeBadge{
    .digits = {"num_batch_d_01.png", 24, 48, -6}, .align = NumAlign::left, .badge = "rank"};

}

// A type of 0 or less adds no suffix: hero 3 gives list_rank_ico_03.png, and with type 2
// list_rank_ico_03_02.png. If no sprite can be made from that name, the shadow picture is used.
Ptr<Sprite> RankingTableCell::createLeaderFaceIcon(int hero, int type) {
    const std::string look = type > 0 ? format("_%02d", type) : "";
    auto face = Sprite::create(format("list_rank_ico_%02d%s.png", hero, look));
    return face ? face : Sprite::createOrEmpty("list_rank_ico_profile_non_01.png");
}

RankingTableCell::RankingTableCell(const Paper& paper) {
    addSprite(this, paper.plate, {280, 72});
    addSprite(this, paper.ground, facePlace, center, behindPlate)->setScale(groundScale);
}

RankingTableCell::RankingTableCell(const Paper& paper, const RankingCellData& row) : RankingTableCell(paper) {
    memberNo = row.memberNo;
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, row.photoURL, photoSize, photoSize, true);
    addFace(photo);
    addName(row.nickname);
    addPlace(row.grade, row.score);
    const Dictionary* present = User::getInstance()->getRankingPresent(row.grade);
    // There may be no present for this grade, and a grade below 1 means that the row has no place
    // to reward.
    if (present && row.grade > 0) addReward(present->getInt("presentType"), present->getInt("num"));
}

RankingTableCell::RankingTableCell(const Paper& paper, const WorldRankingData& row,
                                   const Ptr<RankingRows>& rows)
    : RankingTableCell(paper) {
    this->rows = rows;
    memberNo = row.sno;
    addFace(createLeaderFaceIcon(row.leaderId, row.leaderType));
    addName(row.name);
    addPlace(row.rank, row.score);
    // A row without a rank gets neither a reward nor a button, so profileButton stays null here.
    if (row.rank < 1) return;
    addReward(row.presentType, row.presentNum);
    profileButton = addRowButton("btn_profile_01.png", {498, 60}, {this, &RankingTableCell::pushProfileBtn});
    // The button is made even when it starts hidden, so that showProfileButton() can reveal it
    // later without building anything.
    profileButton->setVisible(row.showFlg);
}

void RankingTableCell::addFace(const Ptr<Sprite>& face) { add(this, face, facePlace, center, behindPlate); }

void RankingTableCell::addName(const std::string& name) {
    addTextBox(this, name, 24, {360, 20}, Align::left, {121, 98}, upperLeft, softText)->cutString(nameWidth);
}

void RankingTableCell::addPlace(int grade, int score) {
    // Without a place, a logo and a dash stand where the score and the number would be.
    if (grade < 1) {
        addSprite(this, "logo_unregist_01.png", {117, 42}, centerLeft);
        addSprite(this, "ico_dash_rank_01.png", {33, 119});
        return;
    }
    addNumber(this, score, {.digits = shopDigits, .align = NumAlign::left}, {132, 42})->fitInto(scoreRoom);
    // Places 1 to 3 have their own medal pictures; from 4 on the number itself is drawn as a
    // badge.
    if (grade <= medals) addSprite(this, format("ico_deco_s_%02d.png", grade), {36, 110});
    else addNumber(this, grade, placeBadge, {34, 120});
}

void RankingTableCell::addReward(int presentKind, int count) {
    // Returns before the background is added, so a row without a reward shows no empty box.
    if (count < 1) return;
    addSprite(this, "reward_bg_01.png", {186, 124});
    const std::string reward = format("%s x %d", Event::getPresentItemName(presentKind), count);
    addTextBox(this, reward, 18, {408, 18}, Align::left, {136, 136}, upperLeft);
}

ZTMenuItemSprite* RankingTableCell::addRowButton(const char* picture, Point place, const Callback& callback) {
    // The click sound is added here, so callbacks passed to this method should not play it
    // themselves.
    return addButton<ZTInnerTableMenu>(this, picture, place, withButtonSound(callback));
}

void RankingTableCell::pushProfileBtn() {
    HttpConnector::create({this, &RankingTableCell::recvGetProfileSuccess})
        ->connect(serverAddress + "worldRanking.qvx",
                  Dictionary::create({{"sno", memberNo}, {"m", "detail"}}));
}

void RankingTableCell::recvGetProfileSuccess(Dictionary* reply) {
    MainMenu* home = runningScreen<MainMenu>();
    // The player may have gone to another screen before the reply came; then there is no MainMenu
    // running and the reply is dropped.
    if (!reply || !home) return;
    if (reply->getInt("error") == 0) {
        const auto profile = User::getWorldRankingDetailInfo(reply);
        // The lambda holds its own copy of the profile, so it does not depend on this function's
        // locals whenever it runs.
        return home->leave(
            {home, [=] { Director::shared().replaceScene(WorldWarProfileMenu::scene(profile)); }});
    }
    ZTDialog::showDialog(ZTDialogType::OK, t00607);
    // Also written to the shared rows, so the button stays hidden when a change of tabs builds
    // this cell again.
    showProfileButton(false);
}

// Needs a world war row with a rank of at least 1, because only such a row has both the button and
// the shared rows.
void RankingTableCell::showProfileButton(bool shows) {
    profileButton->setVisible(shows);
    rows->setWorldWarShowFlg(memberNo, shows);
}

}
