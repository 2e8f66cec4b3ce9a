/*
 * Keeps a DEBUG word on whatever scene is running and opens the list of developer tools from it. A
 * scheduled watcher adds a new DebugMenu whenever the running scene changes. Each menu owns a
 * GameDebugController, which does the work of several rows; the other rows replace the scene or
 * add a layer. The word toggles: it closes what is open, be it the list or a controller panel, and
 * otherwise opens the list.
 */
#include "game/debug/DebugMenu.h"

#include "game/debug/FontItem.h"
#include "game/debug/GameDebugController.h"
#include "game/debug/HelloWorld.h"
#include "game/debug/InterfaceLayer.h"
#include "game/debug/ParticleTestScene.h"
#include "game/debug/TestResult.h"
#include "game/phone/Display.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr int aboveScreen = loadingZ - 1;    // below dialogs, so as not to cover them

// Puts the word on each new scene.
class SceneWatcher : public Ref {
public:
    void look() {
        Scene* scene = Director::shared().getRunningScene();
        if (!scene || scene == last) return;
        last = scene;
        scene->addChild(make<DebugMenu>(), aboveScreen);
    }

private:
    // Weak, so that watching a scene doesn't keep it alive after it has been replaced.
    WeakPtr<Scene> last;
};

// The game never loads menus and stage together, but the tools show both.
void loadAllPictures(const Callback& loaded) {
    // A copy, so that the shared list of menu atlases isn't lengthened.
    std::vector<std::string> atlases = menuAtlases;
    atlases.insert(atlases.end(), stageAtlases.begin(), stageAtlases.end());
    atlases.insert(atlases.end(), raidAtlases.begin(), raidAtlases.end());
    AtlasLoadManager::getInstance()->load(atlases, loaded, 0);
}

// Taking create as a template argument gives each scene its own plain function without parameters,
// which fits a Callback.
template <Ptr<Scene> (*create)()> void openScene() { Director::shared().replaceScene(create()); }

// Fixes the arguments, because openScene() takes a function that has none.
Ptr<Scene> createUsualResult() { return createTestResult(120000, 2500, 800, 1, 0, false, 1, 150); }

}

void DebugMenu::showOnEveryScreen() {
    // Static, so one watcher serves the whole run and outlives every scene.
    static const Ptr<SceneWatcher> watcher = make<SceneWatcher>();
    Scheduler::shared().schedule({watcher, &SceneWatcher::look});
}

DebugMenu::DebugMenu() {
    auto controller = GameDebugController::create();
    addChild(controller);
    // A plain pointer is enough, since the controller is a child of this layer.
    this->controller = controller;
    Node* menu = add(this, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    addFontItem(menu, "DEBUG", {46, belowTop(16)}, {this, &DebugMenu::toggle},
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
        bool needsPictures = false;
    } rows[] = {
        {"switches", {controller, &GameDebugController::debug_config}},
        {"party", {controller, &GameDebugController::debug_buddyOrganize}},
        {"hit circles", {controller, &GameDebugController::debug}},
        {"scores", {controller, &GameDebugController::debug_disp_param}},
        {"move somewhere", {controller, &GameDebugController::debug_auto_move}},
        {"figures", {controller, &GameDebugController::debug_goAnother}, true},
        {"particles", {this, openScene<ParticleTestScene::scene>}, true},
        {"test screen", {this, openScene<HelloWorld::scene>}, true},
        {"result", {this, openScene<createUsualResult>}, true},
        {"touch layer", {this, &DebugMenu::addTouchLayer}},
    };
    auto veil = NodeUtil::createTouchBlockLayer(128);
    // Drawn beneath the DEBUG word, which has to stay in reach to close the list.
    addChild(veil, -1);
    tools = veil;
    Node* menu = add(tools, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    float y = belowTop(70);
    for (const auto& [name, open, needsPictures] : rows) {
        // Copies open and needsPictures, because rows is gone by the time of a press. toggle()
        // finds tools set and so closes the list.
        const Callback chosen{this, [this, open, needsPictures] {
                                  toggle();
                                  if (needsPictures) loadAllPictures(open);
                                  else open();
                              }};
        addFontItem(menu, name, {150, y}, chosen, {.color = yellow});
        y -= 50;
    }
}

void DebugMenu::addTouchLayer() { addChild(InterfaceLayer::create()); }

}
