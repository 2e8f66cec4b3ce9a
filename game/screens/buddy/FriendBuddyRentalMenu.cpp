/*
 * Shows a friend's team and lets the player hire it or cancel the hire. At first there is just the
 * friend's photo and a spinner, while update() checks User in each frame for the server's reply.
 * createAfterConnect() then fills in the team, the message and the button that fits the state.
 * Both buttons only set isRentalInUse and leave through closeDialog(), which acts on that flag.
 */
#include "game/screens/buddy/FriendBuddyRentalMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/TeamParts.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/LoadingOverlay.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

constexpr int loadingDepth = 10;

User& user() { return *User::getInstance(); }

}

// The constructor reads rentalBuddy for the photo without checking it, so a missing friend must be
// caught here.
Ptr<Scene> FriendBuddyRentalMenu::scene(MenuFrom from) {
    return user().rentalBuddy ? sceneOf<FriendBuddyRentalMenu>(from) : screenBehind(from);
}

FriendBuddyRentalMenu::FriendBuddyRentalMenu(MenuFrom from) : from(from) {
    const float height = float(winHeight);
    addSprite(this, "hire_chara_bg_01.png", {322, height - 800}, {0.504f, -0.517f});
    addSprite(this, "logo_shop_hire_01.png", {165, height - 280});
    addSprite(this, "logo_hire_01.png", {322, height - 196});
    putProfileIcon(createFriendPhoto(user().rentalBuddy->photoURL));
    addChild(loadingAnime, loadingDepth);
    addSpinner(loadingAnime, {320, height - 430});
}

void FriendBuddyRentalMenu::onEnterTransitionDidFinish() {
    FormationMenu::onEnterTransitionDidFinish();
    scheduleUpdate();
}

void FriendBuddyRentalMenu::update(float dt) {
    if (!user().isRentalReplied) return;
    // Stops the polling first, so that the team and buttons are built just once.
    unscheduleUpdate();
    loadingAnime->removeFromParent();
    createAfterConnect();
}

// ---- After the reply

void FriendBuddyRentalMenu::createAfterConnect() {
    if (user().friendRentalOpen) showTeam(user().rentalTeam);
    createRentalBtn();
    if (!user().isRentalInUse && !user().isRentalAlready) createPriceInfo();
    followServersHistory();
}

void FriendBuddyRentalMenu::createRentalBtn() {
    const bool isHired = user().isRentalInUse;
    const bool isFree = user().friendRentalOpen && !user().isRentalAlready;
    // The order matters: a current hire comes before a closed team, and that before a friend who
    // was already hired. The first two variables must agree with it, since they choose the button
    // and whether it works.
    const char* message = isHired                    ? t00342
                          : !user().friendRentalOpen ? t00364
                          : user().isRentalAlready   ? t00341
                                                     : t00337;
    addTextBox(this, message, 30, {632, 68}, Align::center, {320, lift() + 328}, upperCenter, darkText);
    constexpr Point place{324, 92};
    if (isHired) addButton(this, "btn_cancel_hire_01.png", place, {this, &FriendBuddyRentalMenu::pushCansel});
    else
        addButton(this, "btn_hire_l_01.png", place, {this, &FriendBuddyRentalMenu::pushRental}, center, 0, 3)
            ->setEnabled(isFree);
}

void FriendBuddyRentalMenu::createPriceInfo() {
    addSprite(this, "num_check_bg_01.png", {320, lift() + 216});
    addSprite(this, "ico_free_02.png", {321, lift() + 216});
}

// The rankings use the phone's own history to show who has been hired today.
void FriendBuddyRentalMenu::followServersHistory() {
    const std::string& friendNo = user().rentalBuddy->memberNo;
    // If phone and server agree, there is nothing to do. Otherwise the server wins: a hire that
    // the phone doesn't know is saved, and one that the server doesn't report is removed.
    if (user().isRentalAlready == user().didTodayRental(friendNo)) return;
    if (user().isRentalAlready) user().saveRentalTimes(friendNo);
    else user().resetRentalForUser(friendNo);
}

// ---- What the player does

void FriendBuddyRentalMenu::pushRental() {
    // Set before closeDialog(), which would otherwise end the rental.
    user().isRentalInUse = true;
    closeDialog();
}

void FriendBuddyRentalMenu::pushCansel() {
    user().isRentalInUse = false;
    closeDialog();
}

// The close button comes here directly, so an existing hire survives a mere look at the team.
// Without one, the rental is finished before the scene changes.
void FriendBuddyRentalMenu::closeDialog() {
    if (!user().isRentalInUse) user().finishedRentalBuddy();
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(screenBehind(from));
}

}
