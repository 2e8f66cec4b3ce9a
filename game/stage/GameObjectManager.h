#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

#include <array>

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

// The hub of a run: whoever takes part in it hangs here and finds the others here. What each of them does is told
// by its own class; a frame of the run is told by allObjectsUpdate() and UIUpdate().
class GameObjectManager : public Layer {
public:
    static Ptr<GameObjectManager> create(const GameStartArgs& args) { return make<GameObjectManager>(args); }
    explicit GameObjectManager(const GameStartArgs& args);
    ~GameObjectManager() override;
    bool init() override;
    void start();    // of the run

    // ---- A frame, asked for by the states
    void allObjectsUpdate(float dt);
    void hitCheckAllObjects();
    void hitCheckWhenDeadWalk();    // in the last run besides
    void UIUpdate(float dt);        // checks the hits, too

    // ---- The finger
    void touchBegin(Point point);
    void touchMove(Point point);
    void touchEnd(Point point);

    // ---- Pauses. They nest: the stage goes on when as many have ended as have begun.
    void pause();
    void resume();
    void pause_ofExceptingPlayer();
    void pause_UseItem();     // only the item's show goes on
    void dispPauseLayer();    // the player wants a break ...
    void endPauseLayer();     // ... and goes on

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
    void useMultiGold(bool bought);         // in the stage
    void useSushiDash(bool withGems);       // else with a play ticket
    bool isPaid(int item) const;            // taken along
    bool canOffer(int item) const;          // the shop has a price for it, or he has paid already
    int getOfferGemCost(int item) const;    // a ShopItem
    int calcUseGem() const;                 // gems that the run's offers have cost
    int calcStartDashDistance() const;      // metres
    void startItemUse();                    // once a run
    void showBonusStageInfo();
    GameCollectionBox* getCollectionBox();    // a new one

    // ---- Raygun
    void fireRaygun();
    void setRaygunBtnEnabled(bool on);
    void successRaygun();    // its shot is over
    void setFlogNum(int shots);
    void addRaygun(const Ptr<Raygun>& raygun);

    // ---- For actors
    float getDistance() const;           // metres
    float getPlayerMoveSpeed() const;    // metres a second
    float getScrollSpeed() const;        // points a second, of what lies on the ground
    void addKiller(const Ptr<Killer>& killer);
    bool isExistKiller() const { return killerLayer->getChildrenCount() > 0; }
    void resetKiller();    // all burst
    void addBossBeam(const Ptr<Node>& bullet) { bossBulletLayer->addChild(bullet); }
    void addNoticeLayerChild(const Ptr<Node>& node, int z) { noticeLayer->addChild(node, z); }
    void startWarp();
    void resetWarp();
    void useRerive();                    // the revive's show is over
    void useChangePlayer();              // and that of another leader
    ColorLayer* createAndAddDarken();    // over the ground; who asked for it takes it away
    void createTreasureGetIcon();
    void createLastRunGetIcon();
    void setBuddyNotice(float x);    // a cage is coming
    float calcBuddyNoticeIntervalDistance() const;
    float calcBuddyNoticeIntervalPxcel() const;
    void reserveTargetAndShotBlock(Point point);
    void showWhiteOutWipe();
    void playSound_Bg(BGM_State state);

    // ---- Who takes part. All are children of the hub and stay as long as it does.
    PlayerController* playerController = nullptr;
    EnemyController* enemyController = nullptr;
    ItemController* itemController = nullptr;
    ItemUseController* itemUseController = nullptr;
    GroundObjectController* groundObjectController = nullptr;
    BGManager* bgManager = nullptr;
    DistanceManager* distanceManager = nullptr;

    ZTSpriteCluster* shotLayer = nullptr;           // the party's shots
    ZTSpriteCluster* killerLayer = nullptr;         // burning rocks
    ZTSpriteCluster* bossBulletLayer = nullptr;     // and whatever else flies at the party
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
    bool isRunning = false;    // else the pause dialog is open, and no state goes on
    int pauseCount = 0;
    int raygunStock = 3;
    bool canRevive = true, canChangeLeader = true;
    bool changeLeaderOffered = false;    // that is done once a run
    bool isRental = false;               // a friend's team runs
    bool isTreasureAppear = false;       // the run's one treasure is on the course, or was found
    bool finalOgreKilled = false;
    int finalOgreHp = 100000;    // he remembers what he has suffered
    int metalBossNumber = -1;    // the boss, 1 to 4, who is the metal one this time; -1: none
    GameResultArgs tally;        // for the result; what others know joins at the end

private:
    // What lies above what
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
    std::array<ZTSpriteCluster*, 14> pausedParts() const;
    void lotteryMetalBossAppear();
    void hitCheckRaygun();
    void hitCheckBeam(Beam* beam);
    void hitCheckCannon(Cannon* member);
    void rerivePlayer();
    bool hasRaygunShot() const;
    void updateRaygunButton();

    const GameStartArgs args;
    std::vector<Ptr<Cannon>> members;    // during a hit check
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
