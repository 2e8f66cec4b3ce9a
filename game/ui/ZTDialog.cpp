#include "game/ui/ZTDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/ZTTimer.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/DialogLayout.h"
#include "game/ui/LoadingOverlay.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/RunningScreen.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/TouchPriority.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

namespace {

int currentQueue = 0;           // counts how often the queue was emptied without an answer
WeakPtr<Node> remainingVeil;    // of a closed dialog

// The dialogs of failed requests, oldest first. Only the first is ever shown; it asks for all of them.
std::vector<Ptr<ZTDialog>>& retryDialogQueue() {
    static auto* queue = new std::vector<Ptr<ZTDialog>>;    // never destroyed
    return *queue;
}

}

void ZTDialog::showDialog(ZTDialogType type, const std::string& message, const Callback& okSelector,
                          const Callback& cancelSelector, const std::string& imageFileName) {
    auto dialog = create();
    dialog->message = message;
    dialog->okSelector = okSelector;
    dialog->cancelSelector = cancelSelector;
    dialog->imageFileName = imageFileName;
    dialog->showDialog(type);
}

void ZTDialog::showDialog(ZTDialogType type) {
    dialogType = type;
    holdTargets();
    Node* scene = Director::shared().getRunningScene();
    if (!scene) return;
    if (getParent()) removeFromParent();
    removeAllChildren();
    DialogLayout::build(this);
    setPosition(float(displayHorizontalMargin), 0);
    if (remainingVeil) remainingVeil->removeFromParent();
    TouchDispatcher::shared().forgetTouches();    // otherwise a button held down below would still act
    scene->addChild(this, dialogZ);
}

void ZTDialog::holdTargets() {
    targets = {okSelector.getTarget(), ok2Selector.getTarget(), cancelSelector.getTarget()};
}

// If the answer has sent a request, the screen stays dark until the reply or the next dialog.
void ZTDialog::close() {
    targets.clear();
    removeFromParent();
    auto* overlay = runningScreen<LoadingOverlay>();
    if (!overlay || runningScreen<ZTDialog>()) return;
    remainingVeil = add(overlay, NodeUtil::createTouchBlockLayer(veilOpacity),
                        {float(displayHorizontalMargin), 0}, lowerLeft, -1);
}

// ---- Buttons

void ZTDialog::onPushOk() {
    playSoundEffect(buttonSound);
    if (dialogType == ZTDialogType::RETRY) {
        // A request may fail again at once and start a new queue.
        for (const Ptr<ZTDialog>& dialog : std::exchange(retryDialogQueue(), {})) dialog->okSelector();
    } else {
        okSelector();
    }
    close();
}

void ZTDialog::onPushOk2() {
    playSoundEffect(buttonSound);
    ok2Selector();
    close();
}

void ZTDialog::onPushCancel() {
    playSoundEffect(cancelSound);
    cancelSelector();
    if (dialogType == ZTDialogType::RETRY) {
        cleanRetryDialogQueue();
        titleScreen.open();
    }
    close();
}

// ---- Failed requests

void ZTDialog::showRetryDialog(long elapsedMilliseconds, bool individual) {
    holdTargets();
    isIndividualRetry = individual;
    queueNumber = currentQueue;
    const long rest = earliestRetry - elapsedMilliseconds;
    if (!individual && !retryDialogQueue().empty()) retryDialogQueue().push_back(this);
    else if (rest <= 0) showRetryDialogImmediately();
    else ZTTimer::startTimer(float(rest) / 1000, {this, &ZTDialog::showRetryDialogImmediately});
}

void ZTDialog::showRetryDialogImmediately() {
    if (queueNumber != currentQueue) return;    // dropped before it was due
    retryDialogQueue().push_back(this);
    if (AtlasLoadManager::isAtlasLoaded()) onAtlasLoaded();
}

void ZTDialog::onAtlasLoaded() {
    if (retryDialogQueue().empty()) return;
    Ptr<ZTDialog> first = retryDialogQueue().front();
    if (first->isRunning()) return;
    if (ZTRootLayer* stage = runningStage()) stage->onSuspend();    // or the party would run on unsteered
    first->showDialog(ZTDialogType::RETRY);
}

bool ZTDialog::retryAll() {
    const auto& queue = retryDialogQueue();
    if (queue.empty() || !queue.front()->isRunning()) return false;
    queue.front()->onPushOk();
    return true;
}

void ZTDialog::cleanRetryDialogQueue() {
    ++currentQueue;
    retryDialogQueue().clear();
}

// The scene is gone without an answer, but the requests still wait for one: the next scene asks again.
void ZTDialog::onExit() {
    Layer::onExit();
    const auto& queue = retryDialogQueue();
    if (queue.empty() || queue.front() != this) return;
    Director::shared().runOnGameThread([] {
        if (AtlasLoadManager::isAtlasLoaded()) onAtlasLoaded();
    });
}

}
