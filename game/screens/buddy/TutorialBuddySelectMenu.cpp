/*
 * Shows four starter cards and sends the player's pick to the server. One dialog is open at a
 * time: first the greeting, then a confirmation for the tapped card, whose element waits in
 * selectedAttr. Yes sends that element, and No closes the dialog and forgets it. The companion is
 * stored from the server's reply, not from the tap, and then the screen moves on whether or not
 * the server agreed.
 */
#include "game/screens/buddy/TutorialBuddySelectMenu.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/server/BuddyMaster.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

// The first companion's number in the player's collection, used both to store it and to put it in
// the party.
constexpr int firstBuddyNo = 1;

// From the lowest card up.
constexpr struct {
    int attr;
    const char* const* text;
} starters[] = {{THUNDER, &t00060}, {SPIKE, &t00057}, {SPLUSH, &t00066}, {FIRE, &t00063}};

// Both pictures are fixed to rarity 3, the same rank that the confirmation passes to
// getBuddyNameString.
void addName(Node* parent, int attr, Point rarityAt, Point nameAt) {
    addSprite(parent, "ico_rare_m_03.png", rarityAt);
    addSprite(parent, format("logo_buddy_m_%d_3.png", attr), nameAt);
}

float middle(float y) { return y + lift(); }    // y is for a 960-point screen, centred on taller ones

}

Ptr<Scene> TutorialBuddySelectMenu::scene() { return sceneOf<TutorialBuddySelectMenu>(); }

TutorialBuddySelectMenu::TutorialBuddySelectMenu() : ZTRootLayer(true) {
    // Keys are switched off, so the choice can't be left that way.
    setKeypadEnabled(false);
    const float top = float(winHeight);
    addChild(ColorLayer::create({3, 1, 5, 255}, 640, top));
    addSprite(this, "img_quest_bg_01.png", {320, top - 480});
    addSprite(this, "img_buddy_bg_01.png", {320, top - 87});
    addSprite(this, "logo_get_buddy_01.png", {320, top - 70});
    addSprite(this, "img_buddy_bg_02.png", {320, 86});
    for (int row = 0; row < int(std::size(starters)); ++row) createBuddy(row);
    showFirstDialog();
}

void TutorialBuddySelectMenu::createBuddy(int row) {
    // Cards are 208 points apart, counted from the bottom: row 2 starts at 416 plus the lift.
    const float y = middle(208 * row);
    addSprite(this, "list_quest_bg_01_03.png", {320, y + 36});
    addSprite(this, "list_quest_bg_01_02.png", {320, y + 107})->setScaleY(55);
    addSprite(this, "list_buddy_bg_01.png", {320, y + 189});
    // The button carries its row number, which pushSelectBuddy uses as the index into starters.
    // The buttons therefore have to be made from the same table.
    addButton(this, "btn_list_select_01.png", {516, y + 116},
              {this, &TutorialBuddySelectMenu::pushSelectBuddy})
        ->setUserData(row);
    addName(this, starters[row].attr, {286, y + 94}, {289, y + 142});
    add(this, ZTExternalSprite::create(format("img_buddy_info_s_%d_3.png", starters[row].attr)),
        {108, y + 118});
}

// Its buttons are above everything but the loading overlay.
Node* TutorialBuddySelectMenu::openDialog() {
    auto layer = NodeUtil::createTouchBlockLayer(veilOpacity, secondPriority + 1);
    addChild(layer);
    // A weak pointer, as the layer belongs to the scene tree and may be gone before closeDialog
    // runs.
    dialog = layer;
    return layer;
}

void TutorialBuddySelectMenu::closeDialog() {
    // Closing a dialog in any way drops the choice, so no old element can be sent later.
    selectedAttr = -1;
    if (dialog) dialog->removeFromParent();
}

void TutorialBuddySelectMenu::showFirstDialog() {
    Node* layer = openDialog();
    Speech speech;
    speech.bottom = middle(376);
    speech.height = 164;
    speech.arrowScale = {};    // no arrow
    speech.textTop = middle(540);
    addSpeech(layer, speech, t00516, t00519);
    addSprite(layer, "logo_tutorial_get_buddy_01.png", {318, middle(399.5f)});
    addButton<SecondPriorityMenu>(layer, "btn_tutorial_start_01.png", {321, 73},
                                  {this, &TutorialBuddySelectMenu::closeDialog});
}

void TutorialBuddySelectMenu::pushSelectBuddy(MenuItem* button) {
    // The array index comes unchecked from the button, which is fine as long as createBuddy sets
    // it.
    const auto& [attr, text] = starters[button->getUserData()];
    // Kept in a member because the Yes button's callback gets no element. It stays set until
    // closeDialog.
    selectedAttr = attr;

    Node* layer = openDialog();
    auto board = Board::create(642);
    board->setPlate("dialog_bg_get_buddy_01.png");
    add(layer, board, {0, middle(49)}, lowerLeft);
    addName(layer, attr, {320, middle(812)}, {319, middle(847)});

    addSprite(layer, "tips_info_bg_03.png", {320, middle(274)});
    addSprite(layer, "tips_info_bg_02.png", {320, middle(521)})->setScale(126, 117.5);
    addSprite(layer, "tips_info_bg_01.png", {320, middle(768)});
    add(layer, ZTExternalSprite::create(format("img_buddy_info_%d_3.png", attr)), {320, middle(608)});
    addSprite(layer, "buddy_info_element_bg_01.png", {479, middle(500)});
    addSprite(layer, getBuddyElementIconFilename(attr, PLAIN, false), {508, middle(500)});
    addSprite(layer, "logo_item_info_01.png", {320, middle(424)});
    // The table holds the address of each text pointer, so the text is read here, when the dialog
    // opens, and not when the table is set up.
    addLabel(layer, *text, 24, {320, middle(400)}, upperCenter, darkText);

    addLabel(layer, format(t00518, getBuddyNameString(attr, 3, PLAIN)), 30, {319, middle(244)}, upperCenter,
             darkText);
    addButton<SecondPriorityMenu>(layer, "btn_yes_01.png", {449, middle(138)},
                                  {this, &TutorialBuddySelectMenu::sendSelectBuddy});
    addButton<SecondPriorityMenu>(layer, "btn_no_01.png", {199, middle(138)},
                                  {this, &TutorialBuddySelectMenu::closeDialog});
}

// Leaves the dialog open, so its layer stays over the cards while the request runs.
void TutorialBuddySelectMenu::sendSelectBuddy() {
    HttpConnector::create({this, &TutorialBuddySelectMenu::recvSelectBuddySuccess})
        ->connect(serverAddress + "tutorialBuddySelect.qvx",
                  Dictionary::create({{"selectAttr", selectedAttr}}));
}

// If the server refuses, the player can go on, and will be asked again later.
void TutorialBuddySelectMenu::recvSelectBuddySuccess(Dictionary* reply) {
    User* user = User::getInstance();
    // A reply without an element gives -1, the same value that stands for no choice, and goes to
    // the validity check with the rest.
    const int attr = reply->getInt("attr", -1), rank = reply->getInt("rank"), level = reply->getInt("level"),
              type = reply->getInt("type");
    // Both checks must pass before anything is stored. After a refusal the player's data keeps no
    // new companion.
    if (reply->getInt("errorCode") == 0 && checkValidityBuddy(attr, rank, level, type)) {
        user->setBuddy(UserBuddyData::create(firstBuddyNo, attr, rank, level, 0, 1, type));
        // Follows setBuddy, because the party refers to the companion by number.
        user->setActiveBuddy(0, firstBuddyNo);
    }
    // The tour moves on to the party only if there is a companion to put in it, so a refusal
    // doesn't advance it.
    if (!user->menuTutorialFlg && !user->getIsTutorial() && user->getBuddyCount() > 0)
        user->menuTutorialStep = MenuTour::party;
    user->setNotFirstPlayFlg(true);
    // What the reply brought is saved by now. Only the change of scene is skipped if this screen
    // is no longer the one running.
    if (!isRunning()) return;
    // Worked out before leaving and copied into the callback, which runs later.
    const bool isPeriodOver = user->checkStartSceneNext() == StartScene::lastWorldRanking;
    leave({this, [isPeriodOver] {
               Director::shared().replaceScene(isPeriodOver ? LastWorldRankingMenu::scene()
                                                            : MainMenu::scene());
           }});
}

}
