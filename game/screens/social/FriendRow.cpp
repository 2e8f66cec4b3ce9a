/*
 * Builds the table rows for messenger friends and for single large buttons. The caller adds the
 * friend's button separately, so a row can also do without one.
 */
#include "game/screens/social/FriendRow.h"

#include "game/phone/SoundManager.h"
#include "game/screens/social/PeopleRows.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTInnerTableMenu.h"

namespace kirzo {

namespace {

constexpr Point middle{266, 70};
constexpr float largePhoto = 104;

}

Ptr<TableViewCell> createFriendRow(const std::string& name, const std::string& photoURL) {
    auto row = TableViewCell::create();
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, photoURL, largePhoto, largePhoto, true);
    // Added before the background picture, so that at equal depth the picture is drawn over the
    // photo's edges.
    add(row.get(), photo, {82, 72});
    addSprite(row, "list_coax_bg_01.png", middle);
    addTextBox(row, name, 24, {360, 20}, Align::left, {154, 82}, upperLeft, softText)->cutString(nameWidth);
    return row;
}

// Adds no sound to the callback, unlike createButtonRow, so the callback has to play it. The
// button is returned so that the caller can attach data to it.
ZTMenuItemSprite* addFriendButton(TableViewCell* row, const char* picture, const Callback& callback) {
    return addButton<ZTInnerTableMenu>(row, picture, {342, 124}, callback, upperLeft);
}

Ptr<TableViewCell> createButtonRow(const char* picture, const Callback& callback) {
    auto row = TableViewCell::create();
    addSprite(row, "list_coax_bg_02.png", middle);
    addButton<ZTInnerTableMenu>(row, picture, {270, 68}, withButtonSound(callback));
    return row;
}

}
