/*
 * Exchanges the picture atlases of the menus for those of a run, or the other way round, behind a
 * screen with a tip. The work is a chain: once the transition is over, execRemove() drops the old
 * set, execLoad() brings in the new one, and goToNextScene() opens the stage or the result. Each
 * step starts from the callback of the one before, and `type` decides the direction in all of
 * them.
 */
#include "game/screens/start/AtlasLoadingMenu.h"

#include "game/phone/Display.h"
#include "game/phone/TipsManager.h"
#include "game/screens/result/ResultMenu.h"
#include "game/server/User.h"
#include "game/stage/GameScene.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"

namespace kirzo {

using Names = std::vector<std::string>;

const Names menuAtlases = {"tex_ui_01", "tex_logo_ui_01", "tex_logo_ui_02", "tex_logo_ui_03"};
const Names stageAtlases = {"tex_game_01", "tex_game_02", "tex_game_03", "tex_game_04", "tex_logo_game_01"};
// withRaidBoss() picks from this list by index, so the order must stay as it is.
const Names raidAtlases = {"tex_rb_101", "tex_rb_104", "tex_rb_107"};

namespace {

constexpr float atlasDelay = 0.2f;    // seconds

// Takes the list by value, so the shared constants stay unchanged when a name is added. Without a
// raid, or with a boss outside 101 to 110, the list comes back as it was. Boss 105 is below 107
// but not below 104, so it gets index 1, tex_rb_104.
Names withRaidBoss(Names names) {
    const RaidInfo* raid = User::getInstance()->getRaidInfo();
    if (!raid->isPresent || raid->raidBossId < 101 || raid->raidBossId > 110) return names;
    names.push_back(raidAtlases[raid->raidBossId >= 107 ? 2 : raid->raidBossId >= 104 ? 1 : 0]);
    return names;
}

Action blinkSlowly() {
    return forever(sequence(fadeTo(0.35, 63), delay(0.3), fadeTo(0.35, 255), delay(0.95)));
}

// The four moves add up to zero (-2.2 + 4 + 0.2 - 2), so the cloud doesn't wander off. A round
// takes 0.65 seconds, as do both uses of bob() below, so the clouds and the companion stay in
// step.
Action floatUp() {
    return forever(sequence(moveBy(0.1, {0, -2.2f}), moveBy(0.25, {0, 4}), moveBy(0.25, {0, 0.2f}),
                            moveBy(0.05, {0, -2})));
}

// Moves down and up forever, with a pause after each round.
Action bob(double seconds, double upSeconds, float height, double rest) {
    return forever(sequence(moveBy(seconds, {0, -height}), moveBy(upSeconds, {0, height}), delay(rest)));
}

}

Ptr<Scene> AtlasLoadingMenu::scene(AtlasLoadingType type, const GameStartArgs& start,
                                   const GameResultArgs& result) {
    return sceneOf<AtlasLoadingMenu>(type, start, result);
}

void AtlasLoadingMenu::openResult(const GameResultArgs& result) {
    // The start arguments can be empty here, because goToNextScene() reads them only on the way to
    // the stage.
    Director::shared().replaceScene(scene(AtlasLoadingType::toResult, {}, result));
}

AtlasLoadingMenu::AtlasLoadingMenu(AtlasLoadingType type, const GameStartArgs& start,
                                   const GameResultArgs& result)
    : ZTRootLayer(true, menuMusic), type(type), start(start), result(result) {}

bool AtlasLoadingMenu::init() {
    const bool toStage = type == AtlasLoadingType::toStage;
    const float height = float(winHeight);
    addChild(ColorLayer::create(toStage ? Color4{255, 255, 255, 255} : Color4{3, 1, 5, 255}, 640, height));
    // The background grows with the display's height: at 1136 it is drawn about 1.18 times as
    // large as at 960.
    if (!toStage) addSprite(this, "img_result_bg_01.png", {320, height / 2})->setScale(height / 960);

    addSprite(this, "tips_info_bg_06.png", {306, 254 + lift()}, {0.472f, 0.8f});
    addSprite(this, "tips_info_bg_05.png", {56, 331 + lift()}, {0.00375f, 0.5f})->setScaleY(32.5f);
    addSprite(this, "tips_info_bg_04.png", {306, 444 + lift()}, {0.472f, 0.8f});
    addSprite(this, "logo_tips_info_02.png", {113.5f, 412 + lift()});
    auto tip = ZTLabelTTF::create(TipsManager::getInstance()->getTips(), 28, {952, 140}, Align::left);
    add(this, tip, {82, 386 + lift()}, upperLeft)->setColor(darkText);

    addSprite(this, "logo_loading_04.png", {320, 487 + lift()})->runAction(blinkSlowly());
    addSprite(this, "eff_tips_clouds_01.png", {191.8f, 563.1f + lift()}, {0.494f, 0.5f})
        ->runAction(floatUp());
    addSprite(this, "eff_tips_clouds_01.png", {441.8f, 615.9f + lift()}, {0.494f, 0.5f})
        ->runAction(bob(0.2, 0.25, 4, 0.2));
    Sprite* buddy = addSprite(this, "img_buddy_tips_01.png", {298.1f, 626 + lift()}, {0.504f, 0.501f});
    buddy->setScale(0.693f);
    buddy->runAction(bob(0.3, 0.3, 4.03f, 0.05));
    return ZTRootLayer::init();
}

// The exchange waits for the end of the transition, so atlases aren't removed while this screen is
// still coming in.
void AtlasLoadingMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    execRemove();
}

// The result screen reports the run to the server. Until then, the back key doesn't offer to close the app.
void AtlasLoadingMenu::keyBackClicked() {
    if (type == AtlasLoadingType::toStage) ZTRootLayer::keyBackClicked();
}

void AtlasLoadingMenu::execRemove() {
    // The boss is looked up anew here and in execLoad(). An atlas loaded for a run is therefore
    // named for removal only while the raid info still leads to the same one.
    const Names names = type == AtlasLoadingType::toStage ? menuAtlases : withRaidBoss(stageAtlases);
    AtlasLoadManager::getInstance()->remove(names, {this, &AtlasLoadingMenu::execLoad}, atlasDelay);
}

void AtlasLoadingMenu::execLoad() {
    // By now the old atlases have been removed, so textures that nothing uses any more can go.
    // Doing this before loading keeps the old and the new set from adding up in memory.
    TextureCache::shared().removeUnused();
    const Names names = type == AtlasLoadingType::toStage ? withRaidBoss(stageAtlases) : menuAtlases;
    // The scene changes only after the atlases are loaded, as the next screen draws from them.
    const Callback goOn(this, [this] { leave({this, &AtlasLoadingMenu::goToNextScene}); });
    AtlasLoadManager::getInstance()->load(names, goOn, atlasDelay);
}

void AtlasLoadingMenu::goToNextScene() {
    Director::shared().replaceScene(type == AtlasLoadingType::toStage ? GameScene::scene(start)
                                                                      : ResultMenu::scene(result));
}

}
