/*
 * Provides the frame of a test screen on which one figure at a time can be tried out. A row of
 * mode buttons stays on the scene, while everything belonging to a mode hangs on actorLayer or
 * effectLayer. Each mode is meant to pass through begin, which empties both layers and sets up the
 * new buttons and number display. The figure is then put up by showActor and can be frozen with
 * the toggle.
 */
#include "game/debug/AnotherWorld.h"

#include "engine/Renderer.h"
#include "game/debug/FontItem.h"
#include "game/phone/Display.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/stage/GameScene.h"
#include "game/stage/party/Cannon.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point menuAt{320, 384};
constexpr int displayZ = 200;
constexpr float buttonScale = 0.8f;

}

Ptr<Scene> AnotherWorld::scene() {
    auto scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool AnotherWorld::init() {
    addChild(ColorLayer::create({40, 45, 60, 255}, 640, float(winHeight)), -10);
    addChild(actorLayer = Node::create().get());
    addChild(effectLayer = ZTSpriteCluster::create().get());
    // Effects are placed relative to the spot where the figure stands.
    effectLayer->setPosition(basePoint);
    const Button modes[] = {
        {"hero", &AnotherWorld::playerMode, {60, 900}}, {"buddy", &AnotherWorld::buddyMode, {170, 900}},
        {"boss", &AnotherWorld::bossMode, {280, 900}},  {"enemy", &AnotherWorld::enemyMode, {390, 900}},
        {"run", &AnotherWorld::exit, {490, 900}},       {"wheel", &AnotherWorld::test, {580, 900}},
    };
    Node* menu = add(this, Menu::create(), {0, 0}, lowerLeft);
    for (const Button& button : modes)
        addFontItem(menu, button.text, button.at, {this, button.press}, {.color = green});
    playerMode();
    return true;
}

void AnotherWorld::draw() {
    // The two lines cross at 320, 520, which is basePoint.
    drawLine({320, 0}, {320, 960}, 2, {0, 1, 1, 1});
    drawLine({0, basePoint.y}, {640, basePoint.y}, 2, {0, 1, 1, 1});
}

void AnotherWorld::begin(Mode mode, std::initializer_list<Button> buttons) {
    this->mode = mode;
    actorLayer->removeAllChildren();
    effectLayer->removeAllChildren();
    // The timer belongs to the scene, not to the layers, so emptying them doesn't stop it.
    unschedule({this, &AnotherWorld::p_shotEff});
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    for (const Button& button : buttons)
        addFontItem(menu, button.text, button.at, {this, button.press}, {.scale = buttonScale});
    kindDisplay = addDisplay(kindAt);
    // These are plain pointers to displays that were just removed with the layer, so they must not
    // keep their old values.
    secondDisplay = thirdDisplay = levelDisplay = nullptr;
    isActing = true;
}

ZTNumberLayer* AnotherWorld::addDisplay(Point at) {
    return addNumber(actorLayer, 0, {distanceDigits, NumAlign::left}, at, displayZ);
}

void AnotherWorld::addShotLayer() {
    auto layer = ZTSpriteCluster::create();
    actorLayer->addChild(layer, shotZ);
    shotLayer = layer;
}

void AnotherWorld::addActionToggle(Point at) {
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    actionToggle = addFontItem(menu, "stop action", at, {this, &AnotherWorld::controllUpdate},
                               {.color = yellow, .scale = buttonScale});
}

void AnotherWorld::controllUpdate() {
    isActing = !isActing;
    actionToggle->setString(isActing ? "stop action" : "start action");
    if (isActing) dynamic_cast<ZTSpriteCluster*>(actor.get())->resume();
    // Does nothing while the action runs, so it needs no check here.
    holdActor();
}

void AnotherWorld::holdActor() {
    if (!isActing) dynamic_cast<ZTSpriteCluster*>(actor.get())->pause();
}

void AnotherWorld::showActor(const Ptr<Node>& shown) {
    // Has to happen before the assignment, or the new figure would be the one removed. The layer
    // owns the figure; the member just watches it.
    if (actor) actor->removeFromParent();
    actor = shown;
    actorLayer->addChild(shown);
}

void AnotherWorld::showClone(const Ptr<Cannon>& clone) {
    // The clone stands 150 to the right, half transparent. It isn't the actor, so showActor leaves
    // it there until the layer is emptied.
    clone->setPosition(actor->getPosition() + Point{150, 0});
    clone->setOpacity(128);
    actorLayer->addChild(clone);
}

// ---- Other screens

void AnotherWorld::exit() { Director::shared().replaceScene(GameScene::scene({})); }
void AnotherWorld::test() { BonusRoulettDialog::show(2546, this, {}, {}, {}); }

}
