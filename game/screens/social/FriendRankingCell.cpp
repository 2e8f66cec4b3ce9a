/*
 * Builds the ranking rows of friends, of other players and of the Master, with buttons to send a
 * heart and to hire a team. A row made from RankingCellData gets the buttons, and one made from
 * WorldRankingData is display only. The hire button's state comes from User when the row is built,
 * and pressing it stores the choice there before the rental screen opens.
 */
#include "game/screens/social/FriendRankingCell.h"

#include "game/phone/Texts.h"
#include "game/screens/buddy/FriendBuddyRentalMenu.h"
#include "game/screens/social/HeartSendParts.h"
#include "game/ui/Add.h"
#include "game/ui/ZTInnerTableMenu.h"

namespace kirzo {

namespace {

constexpr const char *masterNo = "0", *masterFace = "list_rank_ico_master_01.png";

}

FriendRankingCell::FriendRankingCell() : RankingTableCell({"list_rank_bg_01.png", "list_rank_bg_l_02.png"}) {}

FriendRankingCell::FriendRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows)
    : RankingTableCell({"list_rank_bg_01.png", "list_rank_bg_l_02.png"}, row, rows) {}

FriendRankingCell::FriendRankingCell(const Ptr<RankingCellData>& row)
    : RankingTableCell({"list_rank_bg_01.png", "list_rank_bg_l_02.png"}, *row) {
    // Must come before the button is created, which reads this flag to decide whether it is
    // enabled.
    row->canSendHeart = User::getInstance()->canSendPresent(row->memberNo);
    addChild(ZTInnerTableMenu::create({HeartSendParts::createSendButton(row)}));
    if (canRental()) addRentalButton(row);
}

void FriendRankingCell::addRentalButton(const Ptr<RankingCellData>& row) {
    // Kept for pushRentalBtn, which needs to know whose team to hire.
    this->row = row;
    row->isRentalFriend = equalRentalFriendSno(row->memberNo);
    row->rentedToday = User::getInstance()->didTodayRental(row->memberNo);
    // Being hired now wins over having been rented today when both are true.
    const char* picture = row->isRentalFriend ? "btn_hire_02.png"
                          : row->rentedToday  ? "btn_hire_03.png"
                                              : "btn_hire_01.png";
    addRowButton(picture, {388, 62}, {this, &FriendRankingCell::pushRentalBtn});
}

bool FriendRankingCell::equalRentalFriendSno(const std::string& memberNo) {
    const RankingCellData* hired = User::getInstance()->rentalBuddy.get();
    return hired && hired->memberNo == memberNo;
}

void FriendRankingCell::pushRentalBtn() {
    // A team already hired is not set again, but the rental screen opens in either case.
    if (!equalRentalFriendSno(row->memberNo)) User::getInstance()->setRentalBuddy(row);
    Director::shared().replaceScene(FriendBuddyRentalMenu::scene(MenuFrom::home));
}

OtherRankingCell::OtherRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows)
    : RankingTableCell({"list_rank_bg_02.png", "list_rank_bg_l_04.png"}, row, rows) {}

MasterRentalCell::MasterRentalCell(int rowIndex) {
    // The Master has no ranking entry, so one is made up with a fixed member number. That number
    // lets equalRentalFriendSno recognise him like a friend.
    auto master = RankingCellData::create(masterNo, t00338, masterFace);
    master->rowIndex = rowIndex;
    master->canSendHeart = false;
    addFace(Sprite::createOrEmpty(masterFace));
    addSprite(this, "ico_deco_master_01.png", {36, 110});
    addName(t00338);
    addSprite(this, "logo_hire_master_list_01.png", {217, 40});
    addRentalButton(master);
}

}
