#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class EffectScroll;
class ZTNumberLayer;

// Someone whose total the player may pass in this run.
struct FriendRankingData {
    double score = -1;    // metres and points together
    Ptr<Sprite> photo;    // 66 wide
    std::string nickName;
    bool isOwn = false;    // the player's own row among the friends
};

// How far the party has come, and how fast it runs: the further, the faster, and faster still in a warp. It
// also lays the tapes of milestones and rivals across the course.
class DistanceManager : public ZTSpriteCluster {
public:
    // The party starts at least as fast as it runs at `speedFrom` metres.
    static Ptr<DistanceManager> create(int distance, int speedFrom) {
        return make<DistanceManager>(distance, speedFrom);
    }
    DistanceManager(int distance, int speedFrom);
    void start();                                      // when a run begins
    void createScoreDispLayer(Node* parent, int z);    // the rivals' tapes
    void createDistanceDisp(Node* parent);             // the score, and the milestones' tapes
    void updateDistance(float dt);

    float getDistance() const { return distance; }               // metres
    float getNowMoveSpeed() const { return float(speedKmh); }    // kilometres an hour, without warp
    float getPlayerMoveSpeed() const { return calcPlayerMoveSpeed(speedRate); }    // metres a second
    float calcPlayerMoveSpeed(float rate) const { return float(speedKmh) * 1000 * rate / 3600; }
    float getPlayerMoveSpeedRate() const { return speedRate; }
    void setPlayerMoveSpeedRate(float rate) { speedRate = rate; }
    void resetPlayerMoveSpeedRate() { speedRate = 1; }
    void setAccel(bool on) { accel = on; }    // off: others set the speed

    bool startWarp();    // the party controller sets length and speed; false during a warp
    void resetWarp();
    float getWarpTime() const;                            // seconds that the current warp takes
    double getRecord() const { return ownBest.score; }    // the player's best total this week; -1: none

    const Ptr<EffectScroll> speedStreaks;    // the hub shows them

private:
    enum class WarpPhase { accelerating, cruising, slowing };

    void updateMoveSpeed();
    void calcWarpSpeed(float dt);
    void checkTurnPoint();
    void initWeekRankingData();
    void initWorldWarRankingData();
    double getTotal() const;
    bool isQuoScoreCrossOver(double total) const;
    void checkFriendScroeComparison();
    void checkWorldWarScoreComparison();
    void createFrendScoreLayer(const FriendRankingData& rival);
    void checkMineNewRecord();

    float distance;
    int speedIndex = 0, speedKmh = 0;
    float speedRate = 1;
    bool accel = true;

    bool warping = false;
    WarpPhase warpPhase = WarpPhase::accelerating;
    float warpRate = 1, warpStartDistance = 0, warpDistance = 0, rampDistance = 0;
    int warpMaxRate = 1;
    float stepTime = 0, stepTimer = 0;    // seconds from one rate to the next

    std::vector<FriendRankingData> friendRivals, worldRivals;    // friends: best first; world: worst first
    FriendRankingData ownBest;
    int friendIndex = -1;    // the next to pass; -1: nobody is left
    size_t worldIndex = 0;
    bool ownBestPending = false, newRecordPending = false;
    int milestoneIndex = 0;

    ZTNumberLayer* scoreNumber = nullptr;
    ZTSpriteCluster *rivalTapes = nullptr, *milestoneTapes = nullptr;
};

}
