/*
 * Lists the messages waiting for the player and sends the answers to them. The constructor loads
 * the messages, then their senders' profiles are loaded, and only then is the list drawn, as a
 * single tall cell. Answers go out through ask. A successful reply updates User, takes the
 * answered messages out of the list and opens a dialog with the result. Between a button press and
 * the later callbacks, answered, giver and coaxedCnt hold what those callbacks need, so they
 * describe one answer at a time.
 */
#include "game/screens/social/MessageMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/social/PeopleRows.h"
#include "game/server/ConnectManager.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTInnerTableMenu.h"
#include "game/ui/ZTTableView.h"

#include <algorithm>
#include <cstdlib>

namespace kirzo {

namespace {

constexpr float listWidth = 532, bonusRoom = 58;
constexpr int hoursBetweenHearts = 3;

const Field<Message> messageFields[] = {
    {"messageid", &Message::id, 0},
    {"fromsno", &Message::from, 0},
    {"type", &Message::type, 0},
    {"bonus", &Message::bonus, 0},
};

struct MessageLook {
    MessageType type;
    float height;
    const char *paper, *button;
    Point buttonPlace;
    const char* const* text;
};
// clang-format off
const MessageLook looks[] = {
    {MessageType::ticket,         224, "list_message_bg_01.png", "btn_list_receives_01.png", {272, 74}, &t00136},
    {MessageType::request,        224, "list_message_bg_01.png", "btn_list_send_01.png",     {272, 74}, &t00145},
    {MessageType::ticketWithGold, 288, "list_message_bg_02.png", "btn_list_receives_02.png", {268, 76}, &t00387},
};
// clang-format on

// Null for kinds that this game doesn't know yet. The list leaves them out, "receive all" includes them.
const MessageLook* findLook(const Message& message) {
    const auto look = std::ranges::find(looks, MessageType(message.type), &MessageLook::type);
    return look == std::end(looks) ? nullptr : look;
}

float heightOf(const Message& message) {
    const MessageLook* look = findLook(message);
    // Unknown kinds take no room, which keeps the sum in cellSizeForTable equal to what
    // tableCellAtIndex places.
    return look ? look->height : 0;
}

float listHeight() { return float(winHeight - 434); }

std::string describeGift(int gold) { return gold > 0 ? format(t00396, gold) : t00397; }

}

Ptr<Scene> MessageMenu::scene(MenuFrom from) { return sceneOf<MessageMenu>(from); }

MessageMenu::MessageMenu(MenuFrom from) : ZTRootLayer(true, menuMusic), from(from) {
    addListPage(this, 188);
    addSprite(this, "logo_message_01.png", {244, belowTop(152)}, upperLeft);
    receiveAllButton = addButton(this, "btn_all_receive_01.png", {170, 166},
                                 {this, &MessageMenu::sendReceiveAll}, upperLeft, 0, 3);
    // Stays off until showTable turns it on, because there is nothing to send before the messages
    // have loaded.
    receiveAllButton->setEnabled(false);
    addButton(this, "btn_close_s_01.png", {12, 164}, {this, &MessageMenu::pushClose}, upperLeft);
    HttpConnector::create({this, &MessageMenu::didFinishLoadMessage})->connect(serverAddress + "heart.qvx");
}

void MessageMenu::didFinishLoadMessage(Dictionary* reply) {
    messages = readRows(reply->getArray("messages"), messageFields);
    User::getInstance()->messagecnt = int(messages.size());
    if (messages.empty()) return showNoMessage();
    std::vector<int64_t> senders;
    for (const Message& message : messages)
        senders.push_back(std::strtoll(message.from.c_str(), nullptr, 10));
    KirzoGKBUtil::loadProfiles(senders, {this, &MessageMenu::didLoadProfiles});
}

void MessageMenu::didLoadProfiles(Array* loaded) {
    // The player may have closed the screen while the profiles were loading.
    if (!isRunning()) return;
    // The profiles may be missing as a whole or one by one. The list is shown all the same, with
    // an empty name and no photo address for those senders.
    for (int i = 0; loaded && i < loaded->count(); ++i) {
        // The key is the member number as decimal text, because createMessage looks profiles up by
        // the sender's text in the message.
        if (auto* profile = loaded->at<FriendInfo>(i)) profiles[std::to_string(profile->memberNo)] = profile;
    }
    showTable();
}

// ---- The list

void MessageMenu::showTable() {
    // This happens when removeAnswered has just taken out the last message.
    if (messages.empty()) return showNoMessage();
    receiveAllButton->setEnabled(true);
    if (!table) table = add(this, ZTTableView::create(this, {listWidth, listHeight()}), {54, 188}, lowerLeft);
    table->setDirection(ScrollView::Direction::vertical);    // back to the top
    table->reloadData();
}

void MessageMenu::showNoMessage() {
    receiveAllButton->setEnabled(false);
    // The pointer is cleared along with the removal. Otherwise a later showTable would reload a
    // table that is gone instead of making a new one.
    if (table) std::exchange(table, nullptr)->removeFromParent();
    const float middle = lift();
    addLabel(this, t00196, 24, {321, middle + 412}, upperCenter, softText);
    addSprite(this, "ico_no_mail_01.png", {322, middle + 470});
}

Size MessageMenu::cellSizeForTable(TableView*) {
    float height = 0;
    for (const Message& message : messages) height += heightOf(message);
    // The cell is at least as high as the list, so that a few messages start at the top. With a
    // winHeight of 960 the list is 526 high: one ticket of 224 still gets a cell of 526, while two
    // tickets and one with gold get 224 + 224 + 288 = 736.
    return {listWidth, std::max(height, listHeight())};
}

Ptr<TableViewCell> MessageMenu::tableCellAtIndex(TableView* table, int) {
    auto cell = TableViewCell::create();
    // Heights count from the bottom, so top starts at the upper edge and drops by a message's
    // height before the message is placed. In a cell of 526, two messages of 224 are placed at 302
    // and 78.
    float top = cellSizeForTable(table).height;
    for (int i = 0; i < int(messages.size()); ++i) {
        // Skipped messages still count in i, because pushMessage uses it as a place in messages.
        if (!findLook(messages[i])) continue;
        add(cell.get(), createMessage(messages[i], i), {0, top -= heightOf(messages[i])}, lowerLeft);
    }
    return cell;
}

Ptr<Node> MessageMenu::createMessage(const Message& message, int index) {
    auto sheet = Node::create();
    // Only for messages of a known kind. tableCellAtIndex has already left out the others.
    const MessageLook& look = *findLook(message);
    const auto profile = profiles.find(message.from);
    const bool isKnown = profile != profiles.end();
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, isKnown ? profile->second->photoURL : "", photoSize, photoSize, true);
    add(sheet.get(), photo, {30 + photoSize / 2, look.height - 16 - photoSize / 2});
    addSprite(sheet, look.paper, {0, look.height}, upperLeft);
    // The button carries the message's place in messages. That place is valid only until messages
    // changes, so each change must be followed by redrawing or removing the table.
    addButton<ZTInnerTableMenu>(sheet, look.button, look.buttonPlace, {this, &MessageMenu::pushMessage})
        ->setUserData(index);
    if (look.type == MessageType::ticketWithGold) {
        addSprite(sheet, "ico_coin_04.png", {224, 78});
        addNumber(sheet, message.bonus, {.digits = smallPriceDigits, .align = NumAlign::center}, {269, 78})
            ->fitInto(bonusRoom);
    }
    const std::string name = KirzoGKBUtil::getOmittedString(isKnown ? profile->second->displayName : "",
                                                            gameFont, 24, int(nameWidth));
    addTextBox(sheet, format(*look.text, name, message.bonus), 24, {504, 56}, Align::left,
               {138, look.height - 18}, upperLeft, softText);
    return sheet;
}

// ---- Answers

void MessageMenu::ask(const Ptr<Dictionary>& question, const Answer<Dictionary>& success) {
    playSoundEffect(buttonSound);
    // The server tells the requests to this address apart by the field "m". The constructor's
    // request has none and loads the list.
    HttpConnector::create(success, {this, &MessageMenu::didFail})
        ->connect(serverAddress + "heart.qvx", question);
}

// Nothing is removed before a successful reply, so after a failure the message is still there and
// can be answered again.
void MessageMenu::didFail() { ZTDialog::showDialog(ZTDialogType::OK, t00010); }

void MessageMenu::pushMessage(MenuItem* button) {
    const Message& message = messages[button->getUserData()];
    // The id is kept instead of the place, since removeAnswered uses it to find the message once
    // the reply has come.
    answered = message.id;
    giver = message.from;
    // A request is answered with a ticket from the player. The other kinds are gifts to receive,
    // and the server is also told their type.
    if (MessageType(message.type) == MessageType::request)
        return ask(Dictionary::create({{"m", "respond"}, {"messageid", message.id}}),
                   {this, &MessageMenu::didSendRespond});
    ask(Dictionary::create({{"m", "receive"}, {"messageid", message.id}, {"messagetype", message.type}}),
        {this, &MessageMenu::didSendReceive});
}

void MessageMenu::removeAnswered() {
    // The message is erased before countAnswered runs, which therefore gets the number removed and
    // compares with the shortened list.
    countAnswered(std::erase_if(messages, [this](const Message& message) { return message.id == answered; }));
    showTable();
}

// Others may have arrived since the list was loaded. They still count as waiting. After a retry, the count may
// already be the server's, without the answered ones.
void MessageMenu::countAnswered(size_t count) {
    int& waiting = User::getInstance()->messagecnt;
    // If 10 were loaded and 2 more have arrived, answering one gives max(12 - 1, 9) = 11. If the
    // count is already the server's 9, it gives max(9 - 1, 9) = 9, so nothing is subtracted twice.
    waiting = std::max(waiting - int(count), int(messages.size()));
}

void MessageMenu::didSendReceive(Dictionary* reply) {
    // The server can answer and still refuse. The message and the player's counts then stay as
    // they are.
    if (reply->getText("result") != "success") return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User* user = User::getInstance();
    // Fields missing from the reply keep their old values.
    user->coin = reply->getInt("coin", user->coin);
    user->ticketCnt = reply->getInt("ticketCnt", user->ticketCnt);
    removeAnswered();

    // The sender named in the reply takes precedence over the one noted in pushMessage.
    // sendReceiveGratitude needs it later, when the player confirms.
    giver = reply->getText("fromsno", giver);
    const std::string gift = describeGift(reply->getInt("bonusCoin"));
    // The dialog offers a ticket in return only if this friend can be sent one now. Otherwise it
    // just names the gift.
    if (!user->canSendPresent(giver)) return ZTDialog::showDialog(ZTDialogType::OK, gift);
    ZTDialog::showDialog(ZTDialogType::CONFIRM, gift + "\n" + format(t00395, hoursBetweenHearts),
                         {this, &MessageMenu::sendReceiveGratitude});
}

void MessageMenu::sendReceiveGratitude() {
    const int place = User::getInstance()->getFriendRankingGrade(giver);
    // Grades start at 1 but the place passed on starts at 0, so grade 3 becomes 2. A friend
    // without a grade gets -1.
    ConnectManager::connectToSendHeart(giver, place > 0 ? place - 1 : -1);
}

void MessageMenu::didSendRespond(Dictionary* reply) {
    if (reply->getText("result") != "success") return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User* user = User::getInstance();
    user->ticketCnt = reply->getInt("ticketCnt", user->ticketCnt);
    removeAnswered();
    // A single answer counts as one, so that it can share the dialog with "receive all".
    coaxedCnt = 1;
    didRespondCoaxedInfo();
}

void MessageMenu::didRespondCoaxedInfo() {
    // Reading the count also clears it, so an answer isn't announced twice.
    ZTDialog::showDialog(ZTDialogType::OK, format(t00222, t00227, std::exchange(coaxedCnt, 0)));
}

void MessageMenu::sendReceiveAll() {
    auto ids = Array::create(), types = Array::create();
    for (const Message& message : messages) {
        // The two lists run in parallel: each type belongs to the id at the same place.
        ids->append(message.id);
        types->append(message.type);
    }
    fillList(ids);
    fillList(types);
    ask(Dictionary::create({{"m", "receiveAll"}, {"messagesidlist", ids}, {"messagestypelist", types}}),
        {this, &MessageMenu::didSendReceiveAll});
}

void MessageMenu::didSendReceiveAll(Dictionary* reply) {
    if (reply->getText("result") != "success") return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User* user = User::getInstance();
    user->coin = reply->getInt("coin", user->coin);
    user->ticketCnt = reply->getInt("ticketCnt", user->ticketCnt);
    // Empties messages and passes on how many there were. With 12 waiting and 10 answered, max(12
    // - 10, 0) leaves 2 for those that arrived later.
    countAnswered(std::exchange(messages, {}).size());
    showNoMessage();

    coaxedCnt = reply->getInt("coaxedCnt");
    const std::string news = describeGift(reply->getInt("bonusCoin")) + "\n" + t00394;
    // Without answered requests, one dialog says it all. Otherwise its OK leads to a second one,
    // which shows coaxedCnt.
    if (coaxedCnt < 1) return ZTDialog::showDialog(ZTDialogType::OK, news);
    ZTDialog::showDialog(ZTDialogType::OK, news + "\n" + t00393, {this, &MessageMenu::didRespondCoaxedInfo});
}

void MessageMenu::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(screenBehind(from));
}

}
