/*
 * Builds the garden once, in the constructor, from back to front: gradient, scenery, ground,
 * machines and a dark sheet for the night. Afterwards nothing is rebuilt. A change of tab slides
 * two container nodes by different distances, and a draw fades the sheet in or out.
 */
#include "game/screens/gacha/GachaBackdrop.h"

#include "game/phone/Display.h"
#include "game/screens/gacha/GachaKinds.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

constexpr Color4 dusk{55, 45, 41, 255};
constexpr Color3 nightSky{20, 8, 72};
constexpr uint8_t nightOpacity = 165;
constexpr double nightTime = 0.4;
constexpr double machineTime = 0.1, sceneryTime = 0.15;    // seconds to change tabs
constexpr float machineWidth = 640, scenerySpeed = 0.8f;
constexpr float groundHeight = 720;
constexpr int sceneryBefore = 1, sceneryTiles = 5, pondTiles = 4;

// Places identical pictures side by side, starting at x. Returns the width of one.
float addRow(Node* parent, const std::string& picture, float x, float y, Point anchor, int count) {
    float width = 0;
    // The width is still 0 for the first picture, but it is multiplied by 0 there. Later pictures
    // use the width of the one before, so the pictures must be equally wide.
    for (int i = 0; i < count; ++i)
        width = addSprite(parent, picture, {x + float(i) * width, y}, anchor)->getContentSize().width;
    return width;
}

void setMachine(Sprite* machine, int tab) {
    // Without a picture, the machine keeps the frame it has.
    if (auto picture = ZTExternalSprite::create(format("img_gacha_%02d.png", getGachaIdFromSelectNo(tab))))
        machine->setFrame(picture->getFrame());
}

}

GachaBackdrop::GachaBackdrop() {
    const float top = float(winHeight);
    addChild(GradientLayer::create(dusk, dusk, Size{640, top}));
    scenery = add(this, Node::create(), {0, 0});
    const float width = Sprite::createOrEmpty("img_gacha_bg_03.png")->getContentSize().width;
    // One tile starts to the left of the screen's centre, so the second one is centred at 320.
    const float left = 320 - sceneryBefore * width;
    addRow(scenery, "img_gacha_bg_03.png", left, top - 198, center, sceneryTiles);
    addRow(scenery, "img_gacha_bg_02.png", left, top - 260, {0.5f, 0.343f}, sceneryTiles);
    // At 0.8 widths per tab, the third tab shifts the scenery by 1.6 widths, which the five tiles
    // still cover.
    sceneryDistance = scenerySpeed * width;
    // On tall screens, a mirrored copy extends the ground.
    addSprite(this, "img_gacha_bg_01.png", {320, top - 619 - groundHeight})->setFlipY(true);
    addSprite(this, "img_gacha_bg_01.png", {320, top - 619});

    machineLayer = add(this, Node::create(), {0, 0});
    for (int i = 0; i < gachaTabs; ++i) {
        machines[i] = add(machineLayer, Sprite::create(), {320 + float(i) * machineWidth, top - 260});
        setMachine(machines[i], i);
    }
    addRow(machineLayer, "img_gacha_pond_01.png", 320, top - 598, center, pondTiles);

    night = add(this, Sprite::create(), {0, 0}, lowerLeft);
    night->setTextureRect({0, 0, 640, top});
    night->setColor(nightSky);
    night->setOpacity(0);
}

void GachaBackdrop::updateMachine() { setMachine(machines[0], 0); }

void GachaBackdrop::setNight(bool isNight) {
    // Ends a fade that is still running, so that two of them don't compete for the opacity.
    night->endAllActions();
    night->runAction(fadeTo(nightTime, isNight ? nightOpacity : 0));
}

void GachaBackdrop::showTab(int tab) {
    machineLayer->endAllActions();
    scenery->endAllActions();
    // The target is absolute, so quick changes of tab don't add up. Tab 2 moves the layer to
    // -1280, which brings its machine from 1600 to 320.
    machineLayer->runAction(moveTo(machineTime, {-float(tab) * machineWidth, 0}));
    scenery->runAction(moveTo(sceneryTime, {-float(tab) * sceneryDistance, 0}));
}

}
