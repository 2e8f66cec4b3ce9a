/*
 * Builds the screen for another player's team in two stages. The constructor sets up what needs no
 * data: the board with its window, the menu with the close button, and the power display. A
 * subclass calls showTeam() once it has the team, which adds the walking figures, their plates and
 * buttons, and passes each companion to the power display. Places at the top are stored as
 * negative heights and converted with winHeight, so they keep their distance from the top edge on
 * taller screens.
 */
#include "game/screens/buddy/FormationMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/screens/buddy/TeamParts.h"
#include "game/stage/course/ScrollBG.h"
#include "game/stage/party/Buddy.h"
#include "game/stage/party/Player.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"

namespace kirzo {

namespace {

constexpr int menuDepth = 10, plateDepth = 20, detailDepth = 100;
constexpr float groundSpeed = 390;    // points a second
constexpr Size buddyButton{100, 120};

// From the top of the screen
constexpr Point heroPlace{320, -328}, facePlace{149, -345};
// Indexed by party slot. showTeam() loops over this table's length, so a team needs at least as
// many entries in `buddies`.
constexpr Point buddyPlaces[] = {{256, -430}, {388, -430}, {186, -534}, {452, -534}, {316, -534}};

Point fromTop(Point place) { return place + Point{0, float(winHeight)}; }

}

FormationMenu::FormationMenu() : ZTRootLayer(true) { createBasisDialogParts(); }

void FormationMenu::createBasisDialogParts() {
    addPaper(this);
    addWindow();
    // showTeam() later adds the companions' buttons to this menu, too.
    dialogMenu = add(this, Menu::create(), {}, lowerLeft, menuDepth);
    add(dialogMenu, ZTMenuItemSprite::create("btn_close_s_01.png", {this, &FormationMenu::closeDialog}),
        {88, 90});
    powerInfo = add(this, KirzoPowerInfo::create(fromTop({482, -308}), fromTop({485, -377})), {}, lowerLeft,
                    plateDepth);
}

// The team walks in a window cut into the paper board. The moving ground disappears behind the board at the
// bottom and behind the page's head at the top.
void FormationMenu::addWindow() {
    constexpr const char* paper = "tile_dialog_bg_02_02.png";
    const std::string ground = "hire_chara_bg_02.png";
    const float height = float(winHeight);
    add(this, ScrollBG::create({ground, ground}, groundSpeed), {86, height - 616}, lowerLeft)
        ->scheduleUpdate();
    add(this, GradientLayer::create({50, 55, 113, 255}, {50, 54, 118, 255}, Size(640, 252)),
        {0, height - 252}, lowerLeft);
    addSprite(this, "page_bg_01.png", {320, height - 179});
    // The columns meet without gaps: left from x = 30 to 94, middle to 578, right to 610. The
    // middle one ends at height - 616, the window's lower edge, because -6 + (height - 610) =
    // height - 616.
    addTile(this, "tile_dialog_bg_02_03.png", {578, -6}, {32, height - 250});
    addTile(this, paper, {94, -6}, {484, height - 610});
    addTile(this, "tile_dialog_bg_02_01.png", {30, -6}, {64, height - 250});
    addSprite(this, "dialog_pattern_01.png", {320, 88});
    addSprite(this, "dialog_bg_02_ios5.png", {324, height - 616});
    // Narrows the window on the right to x = 554. This strip is 356 high and so ends at height -
    // 260, where the next one begins.
    addTile(this, paper, {554, height - 616}, {24, 356});
    addTile(this, paper, {94, height - 260}, {484, 4});
    addSprite(this, "dialog_bg_01.png", {300, height - 30}, {0.468f, 0.919f});
}

// ---- The team

void FormationMenu::showTeam(const FriendTeam& team) {
    for (int slot = int(std::size(buddyPlaces)) - 1; slot >= 0; --slot)
        createFormationBuddy(slot, team.buddies[slot]);
    createFromationPlayer(team.chara);
    // Must come last, since it adds up the hero and the companions entered above.
    powerInfo->resetKirzoPower();
}

void FormationMenu::createFormationBuddy(int slot, const Ptr<UserBuddyData>& buddy) {
    const Point place = fromTop(buddyPlaces[slot]);
    const Ptr<Buddy> figure = buddy ? createBuddyEntity(buddy, place) : nullptr;
    // An empty slot, or a companion without a figure, gets no button or plates and adds no power.
    if (!figure) return;
    addChild(figure, slot + 1);
    // The lambda holds its own Ptr, so the data stays available for a later tap.
    auto button = MenuItem::create({this, [this, buddy] { pushBuddy(buddy); }});
    // The item has no picture to take a size from, so the area that can be tapped is set by hand.
    button->setContentSize(buddyButton);
    add(dialogMenu, button, place);
    addBuddyPlates(this, buddy, place, plateDepth);
    powerInfo->entryActiveBuddy(slot, buddy);
}

void FormationMenu::createFromationPlayer(const UserCharaData& hero) {
    const Ptr<Player> player = Player::create({hero.kind, hero.type, hero.level, false, true});
    if (!player) return;
    player->setPosition(fromTop(heroPlace));
    player->start();
    // The layer keeps the player alive after this method ends. The power display has only a weak
    // pointer to him.
    addChild(player);
    addLevelPlate(this, player->getData().shotLevel, fromTop(heroPlace) + Point{28, -16}, plateDepth);
    powerInfo->character = player;
}

void FormationMenu::putProfileIcon(const Ptr<Sprite>& face) {
    addFramedFace(this, face, fromTop(facePlace), menuDepth);
}

void FormationMenu::pushBuddy(const Ptr<UserBuddyData>& buddy) {
    playSoundEffect(buttonSound);
    addChild(BuddyDetailDialog::create(buddy, {}), detailDepth);
}

}
