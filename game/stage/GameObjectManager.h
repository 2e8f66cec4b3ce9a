#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class BGManager;
class Beam;
class Cannon;
class DistanceManager;
class EnemyController;
class Figure;
class GameBonusStageUI;
class GameCoinCounter;
class GameCollectionBox;
class GameComboCounter;
class GameHaveRollInfo;
class GameWarpGauge;
class GroundObjectController;
class ItemController;
class ItemUseController;
class Killer;
class KirzoPowerCounter;
class PlayerController;
class Raygun;
class ZTMenuItemSprite;
class ZTNumberLayer;

enum class BGM_State { silence, run, bonusStage, boss, gameOver };

// The hub of a run: everything that takes part in it is attached here and finds the others through it. Each
// part's own class says what it does. To follow a frame of the run, read allObjectsUpdate() and UIUpdate().
class GameObjectManager : public Layer {
public:
    static Ptr<GameObjectManager> create(const GameStartArgs& args) { return make<GameObjectManager>(args); }
    explicit GameObjectManager(const GameStartArgs& args);
    ~GameObjectManager() override;
    bool init() override;
    void start();

    // ---- A frame. The states call these.
    void allObjectsUpdate(float dt);
    void hitCheckAllObjects();
    void hitCheckWhenDeadWalk();    // a second check in each frame of the last run
    void UIUpdate(float dt);        // also checks the hits

    // ---- Touches
    void touchBegin(Point point);
    void touchMove(Point point);
    void touchEnd(Point point);

    // ---- Pauses reach all children that are clusters. They nest: the stage goes on once all have ended.
    void pause();
    void resume();
    void pause_ofExceptingPlayer();
    void pause_UseItem();     // stops everything except the item's animation
    void dispPauseLayer();    // the player pauses ...
    void endPauseLayer();     // ... and continues

    // ---- Score, coins and offers
    void addScore(int points, Point point);
    void addBonusScore(int points, bool inWarp);
    int getScore() const { return tally.score; }
    void addCoin(int coins);
    int getCoinNum() const;
    Point getCoinGaugePos() const;
    Point getWarpGaugePos() const;
    void startIncrementFvGAnime();
    void dispBuddyBonus(Point point);
    void finalBossKill() { tally.isFinalBossKilled = true; }
    void metalBossKill();
    void useMultiGold(bool bought);         // bought: during this run, not before it
    void useSushiDash(bool withGems);       // false: with sushi
    bool isPaid(int item) const;            // the player paid before the run
    bool canOffer(int item) const;          // the shop sells it, or it is already paid for
    int getOfferGemCost(int item) const;    // item: a ShopItem
    int calcUseGem() const;                 // gems spent on offers in this run
    int calcStartDashDistance() const;      // metres
    void startItemUse();                    // once a run
    void showBonusStageInfo();
    GameCollectionBox* getCollectionBox();    // a new one each time

    // ---- Raygun
    void fireRaygun();
    void setRaygunBtnEnabled(bool on);
    void successRaygun();    // the shot is over
    void setFlogNum(int shots);
    void addRaygun(const Ptr<Raygun>& raygun);

    // ---- For actors
    float getDistance() const;           // metres
    float getPlayerMoveSpeed() const;    // metres a second
    float getScrollSpeed() const;        // points a second, for things on the ground
    void addKiller(const Ptr<Killer>& killer);
    bool isExistKiller() const { return killerLayer->getChildrenCount() > 0; }
    void resetKiller();    // bursts them all
    void addBossBeam(const Ptr<Node>& bullet) { bossBulletLayer->addChild(bullet); }
    void addNoticeLayerChild(const Ptr<Node>& node, int z) { noticeLayer->addChild(node, z); }
    void startWarp();
    void resetWarp();
    void useRerive();                    // after the item's animation
    void useChangePlayer();              // likewise
    ColorLayer* createAndAddDarken();    // over the ground
    void createTreasureGetIcon();
    void createLastRunGetIcon();
    void setBuddyNotice(float x);    // announces a cage
    float calcBuddyNoticeIntervalDistance() const;
    float calcBuddyNoticeIntervalPxcel() const;
    void reserveTargetAndShotBlock(Point point);
    void showWhiteOutWipe();
    void playSound_Bg(BGM_State state);

    // ---- The parts of a run. All are children of the hub and live as long as it does.
    PlayerController* playerController = nullptr;
    EnemyController* enemyController = nullptr;
    ItemController* itemController = nullptr;
    ItemUseController* itemUseController = nullptr;
    GroundObjectController* groundObjectController = nullptr;
    BGManager* bgManager = nullptr;
    DistanceManager* distanceManager = nullptr;

    ZTSpriteCluster* shotLayer = nullptr;           // the party's shots
    ZTSpriteCluster* killerLayer = nullptr;         // burning rocks
    ZTSpriteCluster* bossBulletLayer = nullptr;     // everything else that flies at the party
    ZTSpriteCluster* effectLayer = nullptr;         // pop-ups above the stage
    ZTSpriteCluster* frontEffectLayer = nullptr;    // above the party
    ZTSpriteCluster* noticeLayer = nullptr;         // banners and dialogs
    Figure* scoreLayer = nullptr;                   // the rivals' tapes
    ZTSpriteCluster* hudLayer = nullptr;
    WeakPtr<Raygun> raygun;    // null unless one is on the stage

    KirzoPowerCounter* kirzoPowerCounter = nullptr;
    GameCoinCounter* coinCounter = nullptr;
    GameComboCounter* comboCounter = nullptr;
    GameWarpGauge* warpGauge = nullptr;
    GameHaveRollInfo* haveRollInfo = nullptr;
    GameBonusStageUI* bonusStageUI = nullptr;    // null on a normal stage
    ZTMenuItemSprite* pauseButton = nullptr;

    // ---- The run so far
    bool isRunning = false;    // false while the pause dialog is open: the states stand still
    int pauseCount = 0;
    int raygunStock = 3;
    bool canRevive = true, canChangeLeader = true;
    bool changeLeaderOffered = false;    // at most once a run
    bool isRental = false;               // with a friend's team
    bool isTreasureAppear = false;       // the run has its only treasure, perhaps still to come
    bool finalOgreKilled = false;
    int finalOgreHp = 100000;    // he doesn't heal during a run
    int metalBossNumber = -1;    // the turn, 1 to 4, at which the metal boss comes; -1: none
    GameResultArgs tally;        // for the result; GameScene adds the rest at the end

private:
    // The drawing order, from back to front
    enum Depth {
        groundDepth = -200,
        darkDepth = -105,
        blockDepth = -100,
        itemDepth = -95,
        cageDepth = -93,
        streakDepth = -90,
        raygunDepth = -85,
        enemyDepth = -75,
        shotDepth = -65,
        killerDepth = -60,
        partyDepth = -55,
        bossBulletDepth = -50,
        decorationDepth = -40,
        effectDepth = -25,
        rivalDepth = -15,
        hudDepth = -10,
        frontEffectDepth = -5,
        itemUseDepth = -4,
        noticeDepth = -3,
        whiteOutDepth = 100
    };

    template <class T> T* put(const Ptr<T>& part, int z) {
        addChild(part, z);
        return part;
    }
    void buildLayers();
    void buildCourse();
    void buildActors();
    void buildHud();
    void buildButtons();
    void settingFlogBtnEffect();
    void pauseParts(bool on);
    void lotteryMetalBossAppear();
    void hitCheckRaygun();
    void hitCheckBeam(Beam* beam);
    void hitCheckCannon(Cannon* member);
    void rerivePlayer();
    bool hasRaygunShot() const;
    void updateRaygunButton();

    const GameStartArgs args;
    Menu* buttonMenu = nullptr;
    ZTMenuItemSprite* raygunButton = nullptr;
    ZTNumberLayer* raygunStockNumber = nullptr;
    ZTSpriteCluster *raygunButtonEffect = nullptr, *raygunButtonEffectLayer = nullptr;
    bool isFrogPale = false;
    WeakPtr<ColorLayer> whiteOut;
    bool startItemsPending = true;
    BGM_State bgmState = BGM_State::silence;
    bool isBgmPlaying = false;
};

extern GameObjectManager* gameObjectManager;    // null while no stage runs

}
