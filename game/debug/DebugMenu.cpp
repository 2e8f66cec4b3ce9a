#include "game/debug/DebugMenu.h"

#include "game/debug/AnotherWorld.h"
#include "game/debug/FontItem.h"
#include "game/debug/GameDebugController.h"
#include "game/debug/HelloWorld.h"
#include "game/debug/InterfaceLayer.h"
#include "game/debug/ParticleTestScene.h"
#include "game/debug/TestResult.h"
#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/NodeUtil.h"

#include <climits>

namespace kirzo {

namespace {

constexpr int aboveScreen = INT_MAX - 1;

// Menus and stage are not loaded together in the game; the tools show both.
const std::vector<std::string> allAtlases = {
    "tex_ui_01",   "tex_logo_ui_01", "tex_logo_ui_02",   "tex_logo_ui_03", "tex_game_01", "tex_game_02",
    "tex_game_03", "tex_game_04",    "tex_logo_game_01", "tex_rb_101",     "tex_rb_104",  "tex_rb_107"};

class Companion : public Ref {
public:
    void follow() {
        Scene* scene = Director::shared().getRunningScene();
        if (!scene || scene == last) return;
        last = scene;
        scene->addChild(make<DebugMenu>(), aboveScreen);
    }

private:
    WeakPtr<Scene> last;
};

}

void DebugMenu::showOnEveryScreen() {
    static const Ptr<Companion> companion = make<Companion>();
    Scheduler::shared().schedule({companion, &Companion::follow});
}

DebugMenu::DebugMenu() {
    auto controller = GameDebugController::create();
    addChild(controller);
    this->controller = controller;
    Node* menu = add(this, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    addFontItem(menu, "DEBUG", {46, float(winHeight) - 16}, {this, &DebugMenu::toggle},
                {.color = magenta, .scale = 0.7f});
}

void DebugMenu::toggle() {
    if (tools) tools->removeFromParent(), tools = nullptr;
    else if (controller->isOpen()) controller->debug_endConfig();
    else addTools();
}

void DebugMenu::addTools() {
    const struct {
        const char* name;
        Callback open;
    } rows[] = {
        {"switches", {controller, &GameDebugController::debug_config}},
        {"party", {controller, &GameDebugController::debug_buddyOrganize}},
        {"hit circles", {controller, &GameDebugController::debug}},
        {"scores", {controller, &GameDebugController::debug_disp_param}},
        {"move somewhere", {controller, &GameDebugController::debug_auto_move}},
        {"figures", {this, &DebugMenu::openFigures}},
        {"particles", {this, &DebugMenu::openParticles}},
        {"test screen", {this, &DebugMenu::openTestScreen}},
        {"result", {this, &DebugMenu::openResult}},
        {"touch layer", {this, &DebugMenu::addTouchLayer}},
    };
    auto veil = NodeUtil::createTouchBlockLayer(128);
    addChild(veil, -1);
    tools = veil;
    Node* menu = add(tools, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    float y = float(winHeight) - 70;
    for (const auto& [name, open] : rows) {
        const Callback chosen{this, [this, open] {
                                  toggle();
                                  open();
                              }};
        addFontItem(menu, name, {150, y}, chosen, {.color = yellow});
        y -= 50;
    }
}

void DebugMenu::openFigures() {
    AtlasLoadManager::getInstance()->load(allAtlases, {controller, &GameDebugController::debug_goAnother}, 0);
}
void DebugMenu::openParticles() {
    const Callback loaded{this, [] { Director::shared().replaceScene(ParticleTestScene::scene()); }};
    AtlasLoadManager::getInstance()->load(allAtlases, loaded, 0);
}
void DebugMenu::openTestScreen() {
    const Callback loaded{this, [] { Director::shared().replaceScene(HelloWorld::scene()); }};
    AtlasLoadManager::getInstance()->load(allAtlases, loaded, 0);
}
void DebugMenu::openResult() {
    const Callback loaded{
        this,
        [] { Director::shared().replaceScene(createTestResult(120000, 2500, 800, 1, 0, false, 1, 150)); }};
    AtlasLoadManager::getInstance()->load(allAtlases, loaded, 0);
}
void DebugMenu::addTouchLayer() { addChild(InterfaceLayer::create()); }

}
