#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class BuddyCluster;
class Cannon;
class EffectWarpBase;
class Player;
class Raygun;
class RegularBuddyCluster;
class ZTNumberLayer;
struct UserCharaData;

// The party: the leader, whom the player steers, the player's own companions behind him and the freed ones
// ahead. Starts and ends whatever affects all of them: warps, raygun, clones, growth, death and revival.
class PlayerController : public ZTSpriteCluster {
public:
    static Ptr<PlayerController> create(bool isRental) { return make<PlayerController>(isRental); }
    explicit PlayerController(bool isRental);
    ~PlayerController() override;
    bool init() override;
    void start();
    void update(float dt) override;

    // Touches
    void informTouchedBegin(Point point);
    void informTouchedMoves(Point point);
    void informTouchedEnd(Point point);
    void setTouchControllSpeed();    // after a change in the settings

    // The members
    Player* getLeader() const { return leader; }
    Point getLeaderPosition() const;
    RegularBuddyCluster* getRegularParty() const { return regularParty; }
    BuddyCluster* getRescueParty() const { return rescueParty; }
    std::vector<Ptr<Cannon>> getPlayers() const;    // leader first
    int getBuddyNum() const;
    int getCombatPower() const;
    void addBuddy(int cageNo, Point point);    // freed from a cage
    void startShot();
    void stopShot();

    // Fever and warps
    void addExp(int points);
    int getExp() const { return exp; }
    int getMaxExp() const { return 8; }
    bool isWarp() const { return isWarping || isDeadWalk; }
    bool isLongDash() const { return isThousandWarp || isAbilityDash; }
    void warpStart();
    void warpEnd();
    void startThousandWarp();                                 // the start dash
    void startPlayerAbiltyDash();                             // the leader's own dash
    float getWarpDistance() const { return warpDistance; }    // metres, of this warp or the next
    int getWarpSpeedRate() const { return warpSpeedRate; }    // at its fastest

    // Raygun
    bool canRaygun();    // if so, marks it as in use
    void raygunStart();
    void raygunEnd();
    bool doShootRaygun() const { return isRaygun; }
    bool isRaygunAppearing() const { return isRaygunComing; }

    // Power-ups
    void callClone();
    bool isClone() const { return isCloned; }
    void callSmall();    // the party grows
    bool isSmall() const { return isGrown; }
    void reviveTakeOff();    // the leader's kimono takes the blow
    void stickingToMultiGold();

    // Death and revival
    bool isLeaderDead() const { return leaderDead; }
    bool isLeaderDeadFinish() const;
    void deadWalkStart();    // the last run
    void deadWalkEnd();
    void deadConfirm();    // the run is over
    void revival();
    UserCharaData getRelayPlayer() const;    // the next hero; level 0 if there is no other
    bool changeLeader();                     // false if there is no other hero
    void changeAnimation();                  // the old leader runs off, the new one runs in
    void pauseRelay(bool on);                // for the pause dialog; both heroes ignore other pauses

private:
    std::vector<BuddyCluster*> parties() const;
    void createMineOrganization();
    void createFriendOrganization();
    void setLeader(const UserCharaData& hero, bool isKimono);
    template <class F> void setRegularBuddy(F buddyAt);
    void comeback();
    void eraseClone();
    void resetSmall();
    void setInvincibleFlash();
    void prepareFeverWarp();
    void settingWarp(bool on);
    void setWarpAnimation();
    void setWarpEffect(const Ptr<EffectWarpBase>& effect);
    void startDash(float distance, bool hasBonus);
    void showWarpBonus(int metresLeft);
    void warpCheck();
    void raygunAppear();
    void setRaygun(bool on);
    void checkRentalDeadline();

    Player* leader = nullptr;
    RegularBuddyCluster* regularParty = nullptr;
    BuddyCluster* rescueParty = nullptr;
    ZTSpriteCluster* warpEffectLayer = nullptr;
    Ptr<Player> relayLeader;
    Ptr<Raygun> raygun;

    bool isRental, isShooting = true;
    bool leaderDead = false, isDeadWalk = false;
    bool isWarping = false, isThousandWarp = false, isAbilityDash = false;
    bool isRaygun = false, isRaygunComing = false, isCloned = false, isGrown = false;

    float touchMoveRate = 1;
    Point lastTouch;

    int exp = 0;
    float warpStartDistance = 0, warpDistance = 300, rentalEndDistance = 0;
    int warpBonusDistance = 0, warpSpeedRate = 3;
    Ptr<EffectWarpBase> warpEffect;
    Ptr<ZTSpriteCluster> warpBonusInfo;
    WeakPtr<ZTNumberLayer> warpBonusNumber;
};

}
