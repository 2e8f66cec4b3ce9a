/*
 * Lists the friends who can be asked now and carries a request through from the tap to the removed
 * row. The list is filled once, when the screen is built, and after that it only shrinks. A row's
 * button leads through a confirm dialog and a server request to didFinishCoax, which records the
 * time, sends the friend a message and takes the row out. While no account is authorized, the
 * table has a single row with a log-in button instead.
 */
#include "game/screens/home/CoaxMenu.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/FriendRow.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>
#include <cstdlib>

namespace kirzo {

namespace {

constexpr int fewestRows = 4;    // the last ones may be empty

std::vector<Ptr<Dictionary>> findFriends() {
    const User& user = *User::getInstance();
    std::vector<Ptr<Dictionary>> friends;
    for (const Ptr<Ref>& entry : *user.getMupoGameFriendInfo()) {
        auto* player = dynamic_cast<Dictionary*>(entry.get());
        // An entry that isn't a dictionary gets the user's own number here, so the next line skips
        // it along with the user's own entry. That is why player can't be null when it is added.
        const std::string memberNo = player ? player->getText("memberNo") : user.memberNo;
        if (memberNo == user.memberNo) continue;
        if (user.canCoax(memberNo)) friends.push_back(player);
    }
    return friends;
}

}

Ptr<Scene> CoaxMenu::scene() { return sceneOf<CoaxMenu>(); }

CoaxMenu::CoaxMenu() : ZTRootLayer(true, menuMusic), friends(findFriends()) {
    const float top = float(winHeight);
    addListPage(this, 188);
    addSprite(this, "logo_coax_01.png", {318, top - 195});
    addButton(this, "btn_close_l_01.png", {324, 92}, {this, &CoaxMenu::pushClose});
    // The table takes its rows from friends, which the initializer list has already filled at this
    // point.
    table = addList(this, this, {54, 188}, {friendRowSize.width, top - 434});
    dispEmptyFriend();
}

void CoaxMenu::dispEmptyFriend() {
    if (!friends.empty()) return;
    const float middle = lift();
    addLabel(this, t00235, 24, {321, middle + 412}, upperCenter, softText);
    addSprite(this, "logo_no_coax_01.png", {322, middle + 472});
}

void CoaxMenu::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(MainMenu::scene());
}

// ---- Rows

Size CoaxMenu::cellSizeForTable(TableView* table) { return friendRowSize; }

int CoaxMenu::numberOfCellsInTableView(TableView* table) {
    if (!KirzoGKBUtil::isAccountAuthorized()) return 1;
    // Two friends make four rows, two of them empty; five make five. No friends make no rows at
    // all, which leaves the space to dispEmptyFriend.
    return friends.empty() ? 0 : std::max(int(friends.size()), fewestRows);
}

Ptr<TableViewCell> CoaxMenu::tableCellAtIndex(TableView* table, int index) {
    if (!KirzoGKBUtil::isAccountAuthorized())
        return createButtonRow("btn_login_01.png", {this, &KirzoGKBUtil::requestMappingToAccount});
    // Turns the order round, so the highest index shows the first friend. With two friends in four
    // rows, index 3 is place 0, and index 1 is place 2, which lies past the friends and gets an
    // empty cell.
    const int place = numberOfCellsInTableView(table) - 1 - index;
    if (place >= int(friends.size())) return TableViewCell::create();
    const Dictionary& player = *friends[place];
    auto row = createFriendRow(player.getText("nickName"), player.getText("photoURL"));
    addFriendButton(row, "btn_list_coax_01.png",
                    {this, [this, memberNo = player.getText("memberNo")] { pushCoax(memberNo); }});
    return row;
}

// ---- Asking

void CoaxMenu::pushCoax(const std::string& memberNo) {
    playSoundEffect(buttonSound);
    ZTDialog::showDialog(ZTDialogType::CONFIRM, t00218,
                         {this, [this, memberNo] { confirmedCoax(memberNo); }});
}

void CoaxMenu::confirmedCoax(const std::string& memberNo) {
    HttpConnector::create(
        {this, [this, memberNo](Ref* reply) { didFinishCoax(memberNo, dynamic_cast<Dictionary*>(reply)); }})
        ->connect(serverAddress + "heart.qvx", Dictionary::create({{"target", memberNo}, {"m", "coax"}}));
}

void CoaxMenu::didFinishCoax(const std::string& memberNo, const Dictionary* reply) {
    // After any other result the friend stays in the list and no time is recorded.
    if (reply->getText("result") != "success") return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User& user = *User::getInstance();
    user.coaxTimes->set(memberNo, LongLongValue::create(KirzoGKBUtil::getNow()));
    user.saveCoaxTimes();
    const std::string words = user.getSingleMessageFromMessageList(MessageMastType::request);
    KirzoGKBUtil::sendAppLinkMessageWithSno(std::strtoll(memberNo.c_str(), nullptr, 10),
                                            format(words, user.getNickname(), t00227));
    removeFriend(memberNo);
}

// Rows above the removed one stay where they are. If all rows fit into the view, they start at its top.
void CoaxMenu::removeFriend(const std::string& memberNo) {
    // The offset and the number of rows describe the old table, so both are read before the friend
    // is erased.
    const float offset = table->getContentOffset().y;
    const int rows = numberOfCellsInTableView(table);
    std::erase_if(friends,
                  [&](const Ptr<Dictionary>& player) { return player->getText("memberNo") == memberNo; });
    // Empty rows fill up first: from three friends to two it stays at four rows and this is 0,
    // from six to five it is 1, and from the last friend to none it is 4.
    const int gone = rows - numberOfCellsInTableView(table);
    table->reloadData();
    // Offsets count from the bottom of the content, so the rows above stay in place when the
    // offset rises by the height that has gone. 0 shows the end of the list at the bottom of the
    // view; only content lower than the view gives a higher limit.
    const float highest = std::max(0.0f, table->minContainerOffset().y);
    table->setContentOffset({0, std::min(highest, offset + float(gone) * friendRowSize.height)});
    dispEmptyFriend();
}

}
