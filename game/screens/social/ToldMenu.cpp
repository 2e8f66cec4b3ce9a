/*
 * Lists friends with a button that tells each of them about the player's success. A press
 * remembers the friend in a member and sends the message; didTell() then removes that friend from
 * the array and reloads the table. The array is shared with the opener of the screen, which
 * therefore sees the removals too. While no account is linked, the list is a single login row.
 */
#include "game/screens/social/ToldMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/social/FriendRow.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTTableView.h"

namespace kirzo {

namespace {

// What the friends read, by ToldType.
constexpr MessageMastType messages[] = {MessageMastType::finalBoss};

}

Ptr<Scene> ToldMenu::scene(ToldType news, const Ptr<Array>& friends) {
    return sceneOf<ToldMenu>(news, friends);
}

// A null list is replaced by an empty one, so the other methods can count it without a test.
ToldMenu::ToldMenu(ToldType news, const Ptr<Array>& friends)
    : ZTRootLayer(true), news(news), friends(friends ? friends : Array::create()) {
    addListPage(this, 188);
    addSprite(this, "logo_told_01.png", {190, belowTop(150)}, upperLeft);
    addButton(this, "btn_close_l_01.png", {172, 166}, {this, &ToldMenu::pushClose}, upperLeft);
    table = addList(this, this, {54, 188}, {friendRowSize.width, float(winHeight - 434)});
    markIfEmpty();
}

void ToldMenu::markIfEmpty() {
    // Without a linked account the login row counts as a cell, so the logo appears only for a
    // linked player with nobody left to tell.
    if (numberOfCellsInTableView(table) > 0) return;
    // The height is the middle of the list, which starts at 188 and is 434 lower than the screen.
    addSprite(this, "logo_no_friend_01.png", {320, 188 + float(winHeight - 434) / 2});
}

Size ToldMenu::cellSizeForTable(TableView*) { return friendRowSize; }

int ToldMenu::numberOfCellsInTableView(TableView*) {
    return KirzoGKBUtil::isAccountAuthorized() ? friends->count() : 1;
}

Ptr<TableViewCell> ToldMenu::tableCellAtIndex(TableView*, int index) {
    if (!KirzoGKBUtil::isAccountAuthorized())
        return createButtonRow("btn_login_01.png", {this, &KirzoGKBUtil::requestMappingToAccount});
    // The highest index is the top row, so the order is turned round: of five friends, index 4
    // shows friend 0.
    const int place = friends->count() - 1 - index;
    const Dictionary* person = friends->getDictionary(place);
    auto row = createFriendRow(person->getText("nickName"), person->getText("photoURL"));
    // The button carries the position in the array. It is right only until a friend is removed,
    // which is why didTell() must reload the table.
    addFriendButton(row, "btn_list_told_01.png", {this, &ToldMenu::pushTold})->setUserData(place);
    return row;
}

void ToldMenu::pushTold(MenuItem* button) {
    playSoundEffect(buttonSound);
    // Kept in a member because didTell() gets no argument that says whom the message was for.
    told = friends->getDictionary(int(button->getUserData()));
    const User* user = User::getInstance();
    const std::string message =
        format(user->getSingleMessageFromMessageList(messages[int(news)]), user->getNickname());
    KirzoGKBUtil::sendAppLinkMessageWithSno(told->getInt64("memberNo"), message, {this, &ToldMenu::didTell},
                                            {}, t00181);
}

void ToldMenu::didTell() {
    // Removes the dictionary itself and not a position, so the result does not depend on where it
    // now stands.
    friends->remove(told);
    table->setDirection(ScrollView::Direction::vertical);    // back to the top
    table->reloadData();
    // Needed again here, since the friend just told may have been the last.
    markIfEmpty();
}

void ToldMenu::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().popScene();
}

}
