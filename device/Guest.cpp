#include "device/Guest.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/GameStateManager.h"
#include "game/ui/RunningScreen.h"
#include "game/ui/ZTBlackoutLayer.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace device {

using namespace engine;

namespace {

constexpr float betweenTaps = 1;    // seconds
constexpr float narrowest = 60;     // points; ignores narrower buttons, such as a run's pause
constexpr int patience = 40;        // taps without a run before it taps at random

Director& director() { return Director::shared(); }

bool isInRun() {
    return kirzo::GameStateManager::getState() == kirzo::StateId::run &&
           kirzo::gameObjectManager->pauseCount == 0;
}

Point middleOf(const Node* node) {
    const Size size = node->getContentSize();
    return director().toPixel(node->convertToWorldSpace({size.width / 2, size.height / 2}));
}

float areaOf(const Node* node) { return node->getContentSize().width * node->getContentSize().height; }

}

void Guest::play(float dt) {
    if (pressed) lift();
    if (isInRun()) {
        taps = 0;
        return runner.play(dt);
    }
    restLeft -= dt;
    if (restLeft > 0) return;
    const std::vector<MenuItem*> buttons = findButtons();
    if (tried < buttons.size()) return press(buttons[tried++]);
    followLesson();
    rest();
}

// Largest first. If that gets nowhere, as without sushi, the order is random for a while.
std::vector<MenuItem*> Guest::findButtons() {
    const bool isLost = taps / patience % 2;
    const Size display = director().getFrameSize();
    std::vector<MenuItem*> buttons;
    for (Node* node : kirzo::nodesBelow(director().getRunningScene())) {
        auto* item = dynamic_cast<MenuItem*>(node);
        if (item && item->isEnabled() && item->isVisibleWithAncestors() &&
            (isLost || item->getContentSize().width >= narrowest) &&
            Rect{0, 0, display.width, display.height}.contains(middleOf(item)))
            buttons.push_back(item);
    }
    if (isLost) std::ranges::shuffle(buttons, dice);
    else std::ranges::stable_sort(buttons, std::greater(), areaOf);
    return buttons;
}

void Guest::press(MenuItem* item) {
    pressed = item;
    finger = middleOf(item);
    director().touchBegan(0, finger);
}

// A covered button doesn't respond, so the next one is tried at once.
void Guest::lift() {
    const Ptr<MenuItem> item = std::exchange(pressed, nullptr);
    if (!item->isSelected()) return director().touchCancelled(0, finger);
    director().touchEnded(0, finger);
    ++taps;
    rest();
}

// A lesson without a button highlights what to tap, or what to drag and where.
void Guest::followLesson() {
    std::vector<Point> lights;
    for (const Node* node : kirzo::nodesBelow(director().getRunningScene()))
        if (dynamic_cast<const kirzo::ZTBlackoutLayer*>(node)) lights.push_back(middleOf(node));
    if (lights.empty()) return;
    director().touchBegan(0, lights.front());
    director().touchMoved(0, lights.back());
    director().touchEnded(0, lights.back());
}

void Guest::rest() {
    tried = 0;
    restLeft = betweenTaps;
}

}
