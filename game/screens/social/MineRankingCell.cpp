/*
 * The player's own row in a ranking, with a button for the setting that belongs to that kind of
 * ranking: rental in one, public display in the other. Both buttons ask for confirmation first.
 * The rental setting changes the row at once and then tells the server, while the public setting
 * changes only when the server has replied.
 */
#include "game/screens/social/MineRankingCell.h"

#include "game/phone/Texts.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ServerAddress.h"
#include "game/ui/Add.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

MineRankingCell::MineRankingCell(const Ptr<RankingCellData>& row)
    : RankingTableCell({"list_rank_bg_03.png", "list_rank_bg_l_03.png"}, *row) {
    // Leaves out the button and closedLogo together, because pushRentalConfigBtn reads closedLogo.
    if (!KirzoGKBUtil::isAccountAuthorized()) return;
    addRowButton("btn_hire_04.png", {497, 61}, {this, &MineRankingCell::pushRentalConfigBtn});
    closedLogo = addSprite(this, "logo_hire_closed_01.png", {386, 64});
    closedLogo->setVisible(!User::getInstance()->myRentalOpen);
}

MineRankingCell::MineRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows)
    : RankingTableCell({"list_rank_bg_03.png", "list_rank_bg_l_03.png"}, row, rows) {
    if (row.rank > 0)
        addRowButton("btn_public_01.png", {389.3, 60}, {this, &MineRankingCell::pushPublicConfigBtn});
}

void MineRankingCell::pushRentalConfigBtn() {
    // The logo stands for the current state: if it is visible, rental is closed and the question
    // is about opening it.
    if (closedLogo->isVisible())
        ZTDialog::showDialog(ZTDialogType::CONFIRM, t00363, {this, &MineRankingCell::settingMineRentalOpen});
    else
        ZTDialog::showDialog(ZTDialogType::CONFIRM, t00362, {this, &MineRankingCell::settingMineRentalClose});
}

void MineRankingCell::setRentalOpen(bool open) {
    closedLogo->setVisible(!open);
    User::getInstance()->sendRentalOpenSettingRequest(open);
}

void MineRankingCell::pushPublicConfigBtn() {
    const std::string& question = User::getInstance()->worldRankingShowFlg ? t00581 : t00610;
    ZTDialog::showDialog(ZTDialogType::CONFIRM, question, {this, &MineRankingCell::sendPublicConfig});
}

void MineRankingCell::sendPublicConfig() {
    // Sends the opposite of the current setting: 0 if the flag is set, 1 if not.
    const auto setting = Dictionary::create(
        {{"m", "changeShowFlg"}, {"showFlg", User::getInstance()->worldRankingShowFlg ? 0 : 1}});
    HttpConnector::create({this, &MineRankingCell::recvsendProfileConfigSuccess})
        ->connect(serverAddress + "worldRanking.qvx", setting);
}

void MineRankingCell::recvsendProfileConfigSuccess(Dictionary* reply) {
    // The reply's value decides, not the one that was sent. Without it, the flag and the row stay
    // unchanged.
    if (!reply || !reply->has("showFlg")) return;
    const bool shows = reply->getInt("showFlg") != 0;
    User::getInstance()->worldRankingShowFlg = shows;
    showProfileButton(shows);
}

}
