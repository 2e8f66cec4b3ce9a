/*
 * Lists messenger friends to invite, sends invitations and shows campaign rewards. The constructor
 * collects the candidates from User and asks the server who is already invited; the table is
 * created when that answer arrives, and later answers reload it. An invitation goes through the
 * platform's message first and then to the server, whose reply marks the friend and updates User.
 * A reached reward waits in User until showInsentiveDialog takes it out, so it can also appear
 * when the screen is next entered.
 */
#include "game/screens/social/InvitationMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/FriendRow.h"
#include "game/screens/social/InvitationCampaign.h"
#include "game/screens/social/PresentDialog.h"
#include "game/server/Event.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTTableView.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int mostFriends = 150;    // who play or can be invited
constexpr int friendsPerPage = 50, noAccount = -1;

Ptr<Dictionary> makeCandidate(const FriendInfo* person) {
    return Dictionary::create(
        {{"nickName", person->displayName}, {"mid", person->mid}, {"photoURL", person->photoURL}});
}

// Returns null for an unknown mid; used both to mark invited friends and to keep duplicates out.
Dictionary* findCandidate(const std::vector<Ptr<Dictionary>>& candidates, const std::string& mid) {
    const auto found = std::ranges::find_if(
        candidates, [&](const Ptr<Dictionary>& one) { return one->getText("mid") == mid; });
    return found == candidates.end() ? nullptr : found->get();
}

}

Ptr<Scene> InvitationMenu::scene() { return sceneOf<InvitationMenu>(); }

InvitationMenu::InvitationMenu()
    : ZTRootLayer(true, menuMusic), hasCampaign(User::getInstance()->hasInviteEvent()) {
    const Array* friends = User::getInstance()->getMupoFriendInfo();
    for (int i = 0; i < friends->count(); ++i) candidates.push_back(friends->getDictionary(i));
    // The next platform page starts after all friends known so far, players included, though
    // players are not in the list.
    nextFriend = friends->count() + User::getInstance()->getMupoGameFriendInfo()->count();
    addPage(this);
    const Callback close(this, &InvitationMenu::pushClose);
    if (hasCampaign) {
        // The panel lies at depth 1 and the close button at 2, so the button stays on top when the
        // panel is replaced later.
        campaign = add<Node>(this, InvitationCampaign::create(), {}, {}, 1);
        addButton(this, "btn_close_xs_01.png", {578, belowTop(128)}, close, center, 2);
    } else {
        addSprite(this, "logo_invitation_01.png", {319, belowTop(195)});
        addLedge(this, 186);
        addButton(this, "btn_close_l_01.png", {324, 92}, close);
    }
    sendGetInvited();
}

// Waits for the end of the transition before it shows a reward that is still stored in User.
void InvitationMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    showInsentiveDialog();
}

void InvitationMenu::sendGetInvited() {
    const auto question = Dictionary::create({{"sno", User::getInstance()->memberNo}, {"m", "invited"}});
    HttpConnector::create({this, &InvitationMenu::recvGetInvitedSuccess})
        ->connect(serverAddress + "invite.qvx", question);
}

void InvitationMenu::recvGetInvitedSuccess(Dictionary* reply) {
    const Array* list = reply->getArray("invitedList");
    // A reply without the list counts as nobody invited, and the table is still shown.
    for (int i = 0; list && i < list->count(); ++i) {
        const Dictionary* row = list->getDictionary(i);
        // Invited people who are not among the candidates are skipped.
        if (Dictionary* known = row ? findCandidate(candidates, row->getText("targetmid")) : nullptr)
            known->set("isInvited", 1);
    }
    showTable();
}

// ---- The list

void InvitationMenu::showTable() {
    // Later calls end here, so the hint about missing friends can appear only with the first
    // answer.
    if (table) return table->reloadData();
    if (candidates.empty() && KirzoGKBUtil::isAccountAuthorized()) showNoFriends();
    // With a campaign the list starts at 0 and leaves 500 at the top. Otherwise it starts at 186
    // for the close button and leaves 434 - 186 = 248 for the logo.
    const Size size{friendRowSize.width, float(winHeight - (hasCampaign ? 500 : 434))};
    table = addList(this, this, {54, hasCampaign ? 0.0f : 186.0f}, size);
}

void InvitationMenu::showNoFriends() {
    const float middle = lift() + (hasCampaign ? 200 : 412);
    addLabel(this, t00208, 24, {321, middle}, upperCenter, softText);
    addSprite(this, "logo_no_friend_01.png", {322, middle + 60});
}

Size InvitationMenu::cellSizeForTable(TableView*) { return friendRowSize; }

int InvitationMenu::numberOfCellsInTableView(TableView*) {
    // The flag adds 1 for the button row at the end; without an account the single row is the
    // login button.
    return KirzoGKBUtil::isAccountAuthorized() ? int(candidates.size()) + canShowMore() : 1;
}

Ptr<TableViewCell> InvitationMenu::tableCellAtIndex(TableView* table, int index) {
    if (!KirzoGKBUtil::isAccountAuthorized())
        return createButtonRow("btn_login_01.png", {this, &KirzoGKBUtil::requestMappingToAccount});
    // Table indexes run against the candidates. With 3 friends and the extra row, index 0 gives
    // place 3, the button, and index 3 gives place 0, the first friend.
    const int place = numberOfCellsInTableView(table) - 1 - index;
    if (place == int(candidates.size()))
        return createButtonRow("btn_list_display_friend_01.png", {this, &InvitationMenu::pushAddInviteBtn});
    const Dictionary& candidate = *candidates[place];
    auto row = createFriendRow(candidate.getText("nickName"), candidate.getText("photoURL"));
    if (candidate.getInt("isInvited") == 1) addSprite(row, "ico_check_box_on_01.png", {426, 72});
    else
        addFriendButton(row, "btn_list_invitation_01.png", {this, &InvitationMenu::pushInvitation})
            ->setUserData(place);
    return row;
}

// ---- An invitation

void InvitationMenu::pushInvitation(MenuItem* button) {
    playSoundEffect(buttonSound);
    // Remembers the entry and not its place, since places shift when addInviteCallBack drops the
    // first candidate.
    invited = candidates[button->getUserData()];
    const User* user = User::getInstance();
    const std::string message =
        format(user->getSingleMessageFromMessageList(MessageMastType::invitation), user->getNickname());
    // The server learns of the invitation in sendInvitation, which is passed on as a callback
    // here.
    KirzoGKBUtil::sendAppLinkMessageWithMid(invited->getText("mid"), message,
                                            {this, &InvitationMenu::sendInvitation}, {}, t00216);
}

void InvitationMenu::sendInvitation() {
    const auto invitation = Dictionary::create({{"sno", User::getInstance()->memberNo},
                                                {"targetMid", invited->getText("mid")},
                                                {"sver", protocolVersion}});
    auto request = HttpConnector::create({this, &InvitationMenu::recvSendInvitationSuccess});
    request->encryptAll = true;
    request->connect(serverAddress + "invite.qvx", invitation);
}

// Updates User in any case, but touches the panel and dialog only while this screen is running.
void InvitationMenu::recvSendInvitationSuccess(Dictionary* reply) {
    invited->set("isInvited", 1);
    table->reloadData();
    User* user = User::getInstance();
    // The constructor fills the list from User, so a screen opened later starts without this
    // friend, while this one keeps the row with its check mark.
    user->removeMupoFriendInfo(reply->getText("mid"));
    const Dictionary* event = reply->getDictionary("invitationEventData");
    user->setUserInviteEventInfo(event);
    if (!event || event->empty()) {
        // No event data means there is no campaign to show any more. The layout depends on
        // hasCampaign, set at construction, so the whole scene is replaced.
        if (hasCampaign && isRunning()) leave({this, [] { Director::shared().replaceScene(scene()); }});
        return;
    }

    if (const Dictionary* totals = reply->getDictionary("userData")) user->setEventResult(totals);
    if (const Array* buddies = reply->getArray("buddylist")) user->setAllBuddyList(buddies);
    user->setSubBuddy(reply);
    // Some servers put the result beside the event.
    const Dictionary* reached = event->has("isClear") ? event : reply;
    // A missing invitation count falls back to the one User already has.
    if (reached->getInt("isClear") == 1)
        user->setClearInvitationEvent(reached->getInt("userInvitationCnt", user->userInvitationCnt),
                                      reached->getInt("clearPresentId"), reached->getInt("clearPresentCnt"),
                                      reached->getInt("clearBuddyAttr"), reached->getInt("clearBuddyRank"),
                                      reached->getInt("clearBuddyType"));
    // If the player has left, the reward stays in User for the next visit.
    if (!isRunning()) return;
    if (campaign) campaign->removeFromParent();
    // The panel reads its numbers when built, so a new one is needed for the new count and check
    // marks.
    if (hasCampaign) campaign = add<Node>(this, InvitationCampaign::create(), {}, {}, 1);
    showInsentiveDialog();
}

void InvitationMenu::showInsentiveDialog() {
    User* user = User::getInstance();
    // A copy, because the next line clears the stored reward; thus it is shown once, even if this
    // method runs again.
    const InviteEventInfo reached = user->clearedInviteEvent;
    user->resetClearInvitationEvent();
    if (!reached.clearFlg) return;
    showPresentDialog(Event::createDialogMessage(Event::invitations, reached.clearCnt, reached.presentId,
                                                 reached.presentCnt),
                      {reached.presentId, reached.presentCnt, reached.buddyAttr, reached.buddyRank,
                       reached.buddyLevel, reached.buddyType});
}

// ---- More friends

// The platform sends the first friends at the start. There can only be more if those fill the list.
bool InvitationMenu::canShowMore() const {
    const int players = User::getInstance()->getMupoGameFriendInfo()->count();
    // With 30 friends who already play, the list must hold at least 120 candidates before more are
    // offered.
    return hasMoreFriends && int(candidates.size()) >= mostFriends - players;
}

void InvitationMenu::pushAddInviteBtn() {
    // Sets the flag and tests its old value in one step, so further presses do nothing while a
    // page is loading.
    if (std::exchange(isLoadingMore, true)) return;
    KirzoGKBUtil::requestMupoFriends(nextFriend, friendsPerPage, {this, &InvitationMenu::addInviteCallBack});
}

// The view stays where it was; new friends are added below.
void InvitationMenu::addInviteCallBack(Array* friends) {
    // Reset before the null check, so that the button works again after a failed request.
    isLoadingMore = false;
    if (!friends) return;
    // Counted before any change, including the button row, which may vanish below.
    const int rowsBefore = numberOfCellsInTableView(table);
    for (int i = 0; i < friends->count(); ++i) {
        const auto* person = friends->at<FriendInfo>(i);
        // Skips friends who have an account already and those listed before.
        if (!person || person->memberNo != noAccount || findCandidate(candidates, person->mid)) continue;
        // At the limit the oldest candidate makes room, so the number of rows does not grow.
        if (int(candidates.size()) >= mostFriends) candidates.erase(candidates.begin());
        candidates.push_back(makeCandidate(person));
    }
    // Counts skipped friends too, as the platform's pages contain them; a page of fewer than 50 is
    // the last.
    nextFriend += friends->count();
    hasMoreFriends = friends->count() >= friendsPerPage;
    const float added = friendRowSize.height * float(numberOfCellsInTableView(table) - rowsBefore);
    const Point before = table->getContentOffset();
    table->reloadData();
    // Set after the reload, when the table has its new height. Ten more rows of 140 move the
    // offset down by 1400, which keeps the same rows in view.
    table->setContentOffset({0, before.y - added});
    // The new candidates carry no invited mark yet, so the server is asked again, and its answer
    // reloads the table.
    sendGetInvited();
}

void InvitationMenu::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(MainMenu::scene());
}

}
