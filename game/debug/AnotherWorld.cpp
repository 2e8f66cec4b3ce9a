#include "game/debug/AnotherWorld.h"

#include "game/debug/FontItem.h"
#include "game/phone/Display.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/stage/GameScene.h"
#include "game/stage/party/Cannon.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point menuAt{320, 384}, kindAt{180, 792};
constexpr int shotZ = 5, displayZ = 200;

}

Ptr<Scene> AnotherWorld::scene() {
    auto scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool AnotherWorld::init() {
    addChild(ColorLayer::create({70, 80, 100, 255}, 640, float(winHeight)), -10);
    addChild(actorLayer = Node::create().get());
    addChild(effectLayer = ZTSpriteCluster::create().get());
    effectLayer->setPosition(basePoint);
    const Button modes[] = {
        {"hero", &AnotherWorld::playerMode, {60, 930}}, {"buddy", &AnotherWorld::buddyMode, {170, 930}},
        {"boss", &AnotherWorld::bossMode, {280, 930}},  {"enemy", &AnotherWorld::enemyMode, {390, 930}},
        {"run", &AnotherWorld::exit, {490, 930}},       {"wheel", &AnotherWorld::test, {580, 930}},
    };
    Node* menu = add(this, Menu::create(), {0, 0}, lowerLeft);
    for (const Button& button : modes)
        addFontItem(menu, button.text, button.at, {this, button.press}, {.color = green});
    playerMode();
    return true;
}

void AnotherWorld::draw() {
    drawLine({320, 0}, {320, 960}, 2, {0, 1, 1, 1});
    drawLine({0, basePoint.y}, {640, basePoint.y}, 2, {0, 1, 1, 1});
}

void AnotherWorld::begin(Mode mode, std::initializer_list<Button> buttons) {
    this->mode = mode;
    actorLayer->removeAllChildren();
    effectLayer->removeAllChildren();
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    for (const Button& button : buttons) addFontItem(menu, button.text, button.at, {this, button.press});
    kindDisplay = addDisplay(kindAt);
    secondDisplay = thirdDisplay = levelDisplay = nullptr;
}

ZTNumberLayer* AnotherWorld::addDisplay(Point at) {
    return addNumber(actorLayer, 0, {distanceDigits, NumAlign::left}, at, displayZ);
}

void AnotherWorld::addShotLayer() {
    auto layer = ZTSpriteCluster::create();
    actorLayer->addChild(layer, shotZ);
    shotLayer = layer;
}

void AnotherWorld::addActionToggle(const char* text, Point at) {
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    actionToggle = addFontItem(menu, text, at, {this, &AnotherWorld::controllUpdate}, {.color = yellow});
    isActing = false;
    controllUpdate();
}

void AnotherWorld::controllUpdate() {
    isActing = !isActing;
    actionToggle->setString(isActing ? "stop action" : "start action");
    auto* figure = dynamic_cast<ZTSpriteCluster*>(actor.get());
    if (isActing) figure->resume();
    else figure->pause();
}

void AnotherWorld::showActor(const Ptr<Node>& shown) {
    if (actor) actor->removeFromParent();
    actor = shown;
    actorLayer->addChild(shown);
}

void AnotherWorld::showClone(const Ptr<Cannon>& clone) {
    clone->setPosition(actor->getPosition() + Point{150, 0});
    clone->setOpacity(128);
    actorLayer->addChild(clone);
}

// ---- Elsewhere

void AnotherWorld::exit() { Director::shared().replaceScene(GameScene::scene({})); }
void AnotherWorld::test() { BonusRoulettDialog::show(2546, this, {}, {}, {}); }

}
