#include "device/Dialog.h"

#include "device/Phone.h"
#include "engine/ColorLayer.h"
#include "engine/Director.h"
#include "engine/TextMenuItem.h"
#include "engine/TouchDispatcher.h"

#include <algorithm>
#include <climits>
#include <utility>

namespace device {

using namespace engine;

namespace {

constexpr const char* font = "DroidSans";
constexpr float width = 540, margin = 36;    // points, like all sizes here
constexpr float messageSize = 32, buttonSize = 30;
constexpr float buttonHeight = 96, smallestButton = 120;
constexpr Color4 veil{0, 0, 0, 153}, paper{250, 250, 250, 255};
constexpr Color3 ink{33, 33, 33}, buttonInk{0, 121, 107};

}

void Dialog::show(const std::string& message, const std::string& ok, const std::string& cancel,
                  Answer answer) {
    const auto dialog = make<Dialog>();
    dialog->answer = std::move(answer);

    const auto text = Label::create(message, font, messageSize, {width - 2 * margin, 0}, Align::left);
    text->setColor(ink);
    const Size screen = Director::shared().getWinSize();
    const float height = text->getContentSize().height + 2 * margin + buttonHeight;
    const float left = (screen.width - width) / 2, bottom = (screen.height - height) / 2;
    const auto box = ColorLayer::create(paper, width, height);
    box->setPosition(left, bottom);
    text->setPosition(screen.width / 2, bottom + buttonHeight + margin + text->getContentSize().height / 2);
    for (const Ptr<Node>& node : {Ptr<Node>(ColorLayer::create(veil)), Ptr<Node>(box), Ptr<Node>(text)})
        dialog->addChild(node);

    const float right = left + width - margin / 2;
    const float next = dialog->addButton(ok, {right, bottom}, &Dialog::confirm);
    if (!cancel.empty()) dialog->addButton(cancel, {next, bottom}, &Dialog::cancel);
    dialog->setKeypadEnabled(true);
    dialog->stayInFront();
}

// Checks in every frame whether another scene is running.
void Dialog::stayInFront() {
    if (!answer) return;
    const Ptr<Dialog> self(this);
    Scene* scene = Director::shared().getRunningScene();
    if (scene && getParent() != scene) {
        removeFromParent();
        scene->addChild(self, INT_MAX);
    }
    device::answer([self] { self->stayInFront(); });
}

// Returns the button's left edge.
float Dialog::addButton(const std::string& text, Point lowerRight, void (Dialog::*press)()) {
    const float width = std::max(smallestButton, measureTextWidth(text, buttonSize) + margin);
    const auto label =
        Label::create(text, font, buttonSize, {width, buttonHeight}, Align::center, VerticalAlign::center);
    label->setColor(buttonInk);
    const auto item = TextMenuItem::create(label, {this, press});
    item->setPosition(lowerRight.x - width / 2, lowerRight.y + buttonHeight / 2);
    addChild(item);
    return lowerRight.x - width;
}

void Dialog::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, INT_MIN, true); }

// Nothing behind it can be touched.
bool Dialog::onTouchBegan(Touch* touch, TouchEvent* event) {
    Menu::onTouchBegan(touch, event);
    return true;
}

void Dialog::close(bool confirmed) {
    removeFromParent();
    std::exchange(answer, nullptr)(confirmed);
}

}
