// How the hub sets up a run.
#include "game/phone/Display.h"
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/EffectScroll.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/hud/GameCoinCounter.h"
#include "game/stage/hud/GameComboCounter.h"
#include "game/stage/hud/GameHaveRollInfo.h"
#include "game/stage/hud/GameWarpGauge.h"
#include "game/stage/hud/KirzoPowerCounter.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/Cannon.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

// Takes the place of g_initDistance as the starting distance on a bonus stage.
constexpr int bonusStageStart = 3000;    // metres
constexpr int speedOfDash = 3000;        // metres; a run with a start dash begins at the speed reached there
constexpr float partyStartY = -300;

}

GameObjectManager* gameObjectManager = nullptr;

// The global pointer is set here, before init(), so that parts built there can already reach the
// hub through it.
GameObjectManager::GameObjectManager(const GameStartArgs& args) : args(args) { gameObjectManager = this; }

GameObjectManager::~GameObjectManager() {
    // If a newer hub was constructed before this one is destroyed, the pointer already belongs to
    // the newer one and must stay.
    if (gameObjectManager == this) gameObjectManager = nullptr;
}

// The order of the build steps matters: the course needs scoreLayer from buildLayers(), the HUD
// needs playerController and distanceManager, and the buttons need hudLayer. isRental is read
// first because buildActors() hands it to the party.
bool GameObjectManager::init() {
    const User& user = *User::getInstance();
    isRental = user.isRentalInUse;
    isTreasureAppear = user.isTreasureAppear;
    buildLayers();
    buildCourse();
    buildActors();
    buildHud();
    buildButtons();
    // Starts as opaque white over the whole height, in front of everything else, as 100 is the
    // highest depth. The hub owns the layer as a child; the field is only a weak pointer to it.
    whiteOut = put(ColorLayer::create({255, 255, 255, 255}, 640, float(winHeight)), whiteOutDepth);
    return Layer::init();
}

// The layers start out empty. Their depth decides what covers what, not the order of these calls:
// shots at -65 lie behind the party at -55, the bullets at -50 in front of it.
void GameObjectManager::buildLayers() {
    shotLayer = put(ZTSpriteCluster::create(), shotDepth);
    killerLayer = put(ZTSpriteCluster::create(), killerDepth);
    bossBulletLayer = put(ZTSpriteCluster::create(), bossBulletDepth);
    effectLayer = put(ZTSpriteCluster::create(), effectDepth);
    frontEffectLayer = put(ZTSpriteCluster::create(), frontEffectDepth);
    noticeLayer = put(ZTSpriteCluster::create(), noticeDepth);
    scoreLayer = put(Figure::create(), 0);
    announce(scoreLayer, Notice::rivalTapes);
    hudLayer = put(ZTSpriteCluster::create(), hudDepth);
    for (ZTSpriteCluster* layer : {effectLayer, frontEffectLayer, noticeLayer}) layer->noChildStatus = true;
}

void GameObjectManager::buildCourse() {
    bgManager = put(BGManager::create(args.isBonusStage ? GameBGSet::bonus : GameBGSet::normal), 0);
    // Both scrolls hang on the hub itself and not on bgManager, so that the actors fit between
    // them: ground at -200, party at -55, decoration at -40.
    addChild(bgManager->getStageSet()->mainScroll, groundDepth);
    addChild(bgManager->getStageSet()->decoScroll, decorationDepth);

    // The first value is where the run starts, the second the distance whose speed it starts with.
    // A normal run with a start dash gets g_initDistance and 3000, one without gets g_initDistance
    // and 0.
    distanceManager = put(DistanceManager::create(args.isBonusStage ? bonusStageStart : g_initDistance,
                                                  args.startDash ? speedOfDash : 0),
                          0);
    distanceManager->createScoreDispLayer(scoreLayer, rivalDepth);
    addChild(distanceManager->speedStreaks, streakDepth);
}

void GameObjectManager::buildActors() {
    playerController = put(PlayerController::create(isRental), partyDepth);
    playerController->setPosition(0, partyStartY);
    enemyController = put(EnemyController::create(args.isBonusStage), enemyDepth);
    itemController = put(ItemController::create(), itemDepth);
    itemUseController = put(ItemUseController::create(), itemUseDepth);
    groundObjectController = put(GroundObjectController::create(), blockDepth);
    groundObjectController->settingCollectionData(args.collectionColor, float(args.collectionDistance));
    // The cages belong to groundObjectController but are drawn at a depth of their own: blocks at
    // -100, items at -95, cages at -93. So a cage covers an item, and an item covers a block.
    addChild(groundObjectController->getPrisonCluster(), cageDepth);
}

void GameObjectManager::buildHud() {
    // Sits on the notice layer and not on the HUD, so it isn't hidden when start() makes hudLayer
    // invisible.
    comboCounter = add(noticeLayer, GameComboCounter::create(), {0, 0});
    announce(comboCounter, Notice::combo);
    kirzoPowerCounter = add(hudLayer, KirzoPowerCounter::create(playerController), {0, 0});
    haveRollInfo = add(hudLayer, GameHaveRollInfo::create(args), {0, 0});
    coinCounter = add(hudLayer, GameCoinCounter::create(), {0, 0});
    warpGauge = add(hudLayer, GameWarpGauge::create(), {0, 0});
    distanceManager->createDistanceDisp(hudLayer);
    if (args.isGoldTicket) addSprite(hudLayer, "ico_info_life_gold_01.png", {85, 830});
    // Passes false because this one was chosen before the run and not bought during it.
    if (args.multiGold) useMultiGold(false);
}

void GameObjectManager::buildButtons() {
    auto menu = Menu::create();
    hudLayer->addChild(menu);
    // The menu is already a child of hudLayer here, which keeps it alive; the field is a plain
    // pointer and owns nothing.
    buttonMenu = menu;
    pauseButton = add(buttonMenu,
                      ZTMenuItemSprite::create("btn_stop_01.png", {this, &GameObjectManager::dispPauseLayer}),
                      {321, 923});
    raygunButton =
        add(buttonMenu,
            ZTMenuItemSprite::create("btn_bomb_01.png", {this, &GameObjectManager::fireRaygun}, 3), {77, 75});
    // Shows the stock with which the run begins, 3 unless raygunStock is changed before this
    // point.
    raygunStockNumber = addNumber(hudLayer, raygunStock, {distanceDigits, NumAlign::left}, {158, 36});
    settingFlogBtnEffect();
}

void GameObjectManager::settingFlogBtnEffect() {
    raygunButtonEffect =
        add(hudLayer, ZTSpriteCluster::create("eff_bomb_04.png"), {79.6f, 73.6f}, center, -10);
    raygunButtonEffect->setScale(1.68f);
    raygunButtonEffect->setBlend(additiveBlend);
    // The glow is invisible until something raises its opacity. With additive blending it then
    // brightens what lies behind it instead of covering it.
    raygunButtonEffect->setOpacity(0);
    raygunButtonEffectLayer = add(hudLayer, ZTSpriteCluster::create(), {0, 0}, center, 10);
    // Gets both clusters, so it has to come after they are made: the glow at -10 and the effect
    // layer at 10.
    EffectFactory::createFlogBtnEffect(raygunButtonEffectLayer, raygunButtonEffect);
}

// Needs a hub that init() has filled, since it calls the parts without testing for null. The run
// opens with the pause button off and the HUD hidden, and nothing in here turns them on again.
void GameObjectManager::start() {
    pauseButton->setEnabled(false);
    isRunning = true;
    distanceManager->start();
    playerController->start();
    enemyController->start();
    coinCounter->start();
    groundObjectController->start();
    warpGauge->reset();
    lotteryMetalBossAppear();
    hudLayer->setVisible(false);
}

void GameObjectManager::lotteryMetalBossAppear() {
    // metalBossRate is a percentage: at 30, draws from 0 to 29 bring the boss and 30 to 99 don't.
    // The second draw gives 0 to 3, so adding 1 makes it a turn from 1 to 4. Without luck the
    // number stays -1.
    if (randomInt(100) < User::getInstance()->metalBossRate) metalBossNumber = randomInt(4) + 1;
}

}
