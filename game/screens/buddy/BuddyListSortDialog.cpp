/*
 * Shows five order buttons above a layer that blocks touches to what lies behind. A choice goes to
 * the `sort` callback as an Integer, then the dialog removes itself and calls `closed`. On the
 * first visit the buttons are disabled and an explanation covers them, whose button closes the
 * whole dialog without choosing.
 */
#include "game/screens/buddy/BuddyListSortDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/Tutorial.h"

namespace kirzo {

namespace {

// Has to match the values 1 to 5 of BuddySortPattern, since the loop counter is both the pattern
// and part of the image name.
constexpr int patterns = 5;

}

BuddyListSortDialog::BuddyListSortDialog(const Callback& sort, const Callback& closed)
    : sort(sort), closed(closed) {
    addChild(NodeUtil::createTouchBlockLayer(128));
    add(this, Board::create(596, 244), {0, lift() + 74}, lowerLeft);
    addSprite(this, "logo_sort_01.png", {320, lift() + 743});
    addLabel(this, t00537, 20, {317, lift() + 686}, upperCenter, softText);
    // Read before the tutorial opens, because showSortTutorialDialog() sets this flag.
    const bool isKnown = User::getInstance()->sortTutorial;
    addButtons(isKnown);
    if (!isKnown) showSortTutorialDialog();
}

void BuddyListSortDialog::addButtons(bool enabled) {
    addButton<TopPriorityMenu>(this, "btn_close_xs_01.png", {578, lift() + 710},
                               {this, &BuddyListSortDialog::close})
        ->setEnabled(enabled);
    for (int pattern = 1; pattern <= patterns; ++pattern) {
        const bool isOn = pattern == User::getInstance()->buddylistSortPattern;
        addButton<TopPriorityMenu>(this, format("btn_sort_%d_%s_01.png", pattern, isOn ? "on" : "off"),
                                   {323, lift() + 584 - 96 * (pattern - 1)},
                                   {this, [this, pattern] { onPushSort(pattern); }})
            ->setEnabled(enabled);
    }
}

void BuddyListSortDialog::onPushSort(int pattern) {
    playSoundEffect(buttonSound);
    sort(Integer::create(pattern).get());
    close();
}

void BuddyListSortDialog::close() {
    // Removal from the parent may drop the last reference to the dialog, and `closed` is a member
    // that is still needed afterwards.
    const Ptr<Node> held(this);
    removeFromParent();
    closed();
}

void BuddyListSortDialog::showSortTutorialDialog() {
    User::getInstance()->setSortTutorial(true);
    Node* page = addTutorialVeil(this);
    addSpotlight(page, 640, 4, {0, lift() + 84});
    addSpeech(
        page,
        {.look = SpeechLook::newFeature, .bottom = lift() + 743, .height = 114, .arrow = {336, lift() + 712}},
        t00550);
    addButton<TopPriorityMenu>(page, "btn_tutorial_start_01.png", {321, 73},
                               {this, &BuddyListSortDialog::close});
}

}
