/*
 * Runs the fusion screen, where a FusionDesk holds the chosen base and materials. Its fuse button
 * starts a chain: sendGouseiRequest checks the selection and may ask for confirmation,
 * sendGouseiRequest2 checks the gold and sends, and recvGousei stores the outcome and starts the
 * show. When that closes, the scene is replaced by a new one with the fused buddy as its base. The
 * member base carries that number from one scene to the next.
 */
#include "game/screens/fusion/GouseiMenu.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/FusionDesk.h"
#include "game/screens/fusion/FusionShow.h"
#include "game/screens/fusion/TutorialGoseiMenu.h"
#include "game/screens/store/HeadFrom.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

// Stands both for no base and for an empty place in the party.
constexpr int nobody = -1, tutorialDepth = 100;
constexpr const char* fusedKey = "NEW_GOUSEI_FLAG_KEY";

}

Ptr<Scene> GouseiMenu::scene(int base) { return sceneOf<GouseiMenu>(base); }

GouseiMenu::GouseiMenu(int base) : ZTRootLayer(true, menuMusic), base(base) {
    desk = add(this,
               FusionDesk::create({.fuse = {this, &GouseiMenu::sendGouseiRequest},
                                   .close = {this, &GouseiMenu::closeResult},
                                   .explain = {this, &GouseiMenu::showTutorial}}),
               {}, lowerLeft);
    materialSetArea = desk->getArea();
}

// Dialogs and requests need this to be the current screen.
void GouseiMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    // The number is used up here, so a later entry into the same screen does not replace the
    // player's selection.
    if (const Ptr<UserBuddyData> buddy = User::getInstance()->getBuddy(std::exchange(base, nobody)))
        materialSetArea->select(false, buddy);
    checkTutorial();
}

void GouseiMenu::onSuspend() { desk->onTouchCancelled(nullptr, nullptr); }

void GouseiMenu::checkTutorial() {
    // Clearing the flag at once keeps the tutorial from opening again on the next visit; the
    // request tells the server the same. No receiver is given, as nothing depends on the reply.
    if (!std::exchange(User::getInstance()->compositTutorialFlg, false)) return;
    showTutorial();
    auto request = HttpConnector::create();
    request->setIsShowLoading(false);
    request->connect(serverAddress + "composition.qvx", Dictionary::create({{"m", "resetTutorial"}}));
}

void GouseiMenu::showTutorial() { addChild(TutorialGoseiMenu::create(), tutorialDepth); }

void GouseiMenu::closeResult() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(SelectBuddyMenu::scene());
}

// ---- A fusion

void GouseiMenu::sendGouseiRequest() {
    playSoundEffect(buttonSound);
    if (!materialSetArea->getBase() || materialSetArea->getMaterials().empty()) return;
    if (usesParty())
        ZTDialog::showDialog(ZTDialogType::CONFIRM, t00249, {this, &GouseiMenu::sendGouseiRequest2});
    else sendGouseiRequest2();
}

// Looks for a party member among the materials: with places holding nobody and 40, and 40
// selected, the second place gives true.
bool GouseiMenu::usesParty() const {
    for (int place = 0; place < partyPlaces; ++place) {
        const int no = User::getInstance()->getActiveBuddyNo(place);
        if (no != nobody && materialSetArea->getSelectedMaterial(no)) return true;
    }
    return false;
}

void GouseiMenu::sendGouseiRequest2() {
    // Without enough gold nothing is sent and the desk stays unlocked, so the selection survives
    // the dialog.
    if (!User::getInstance()->hasCoin(desk->getNeedCost())) {
        const Callback buy(this, [] { openGoldStore(HeadFrom::fusion); });
        return ZTDialog::showDialog(ZTDialogType::BUY_GOLD, t00037, buy);
    }
    auto request = HttpConnector::create({this, &GouseiMenu::recvGousei});
    request->individualRetryDialog = true;
    request->connect(serverAddress + "composition.qvx", materialSetArea->createRequest());
    // The selection must not change until the reply is here, because the show reads the base and
    // materials from the desk. Only a refusal unlocks it again.
    desk->setLocked(true);
}

void GouseiMenu::recvGousei(Dictionary* reply) {
    const bool isRefused = isFusionRefused(reply);
    // Stored before the check below, so that User is up to date even if the player has left this
    // screen meanwhile.
    const std::optional<FusionResult> result = isRefused ? std::nullopt : storeFusion(reply);
    if (!isRunning()) return;
    if (isRefused) return desk->setLocked(false);
    if (!result)    // the fusion took place; the next log-in shows its result
        return ZTDialog::showDialog(ZTDialogType::OK, t00139, {this, titleScreen.open});
    if (result->buddy) showGouseiAnimation(*result);
    else refreshScene();
}

void GouseiMenu::showGouseiAnimation(const FusionResult& result) {
    // refreshScene passes this on, so the fused buddy is selected again for the next fusion.
    base = result.buddy->no;
    desk->openShutter();
    // Runs when the result panel is closed: first the shutter shuts, then the scene is replaced.
    const Callback closed(this, [this] { desk->closeShutter({this, &GouseiMenu::refreshScene}); });
    add(this, FusionShow::create(result, materialSetArea->getBase(), materialSetArea->getMaterials(), closed),
        {}, lowerLeft);
}

void GouseiMenu::refreshScene() {
    // Written only once, after the first completed fusion.
    if (!ZTLocalDataManager::loadData(fusedKey)) ZTLocalDataManager::saveData(Integer::create(1), fusedKey);
    leave({this, [this] { Director::shared().replaceScene(scene(base)); }});
}

}
