#pragma once

#include "game/stage/party/Buddy.h"
#include "game/stage/party/Player.h"

namespace kirzo {

// Companions in formation around the leader. This class is the rescue party: companions freed from cages, who
// run ahead of him and close the gap when one falls.
class BuddyCluster : public ZTSpriteCluster {
public:
    using Members = std::vector<Ptr<Cannon>>;

    static Ptr<BuddyCluster> create(Player* leader) { return make<BuddyCluster>(leader); }
    explicit BuddyCluster(Player* leader);

    void setLeader(Player* leader) { this->leader = leader; }
    virtual void start();      // everyone, even the fallen
    virtual void revival();    // only those still alive
    void update(float dt) override;

    // Takes the first free place. Null if the party is full.
    Ptr<Buddy> createBuddy(int attribute, int rank, int level, int type);
    // Frees a companion from a cage. If the party is full, the player gets a bonus instead.
    Ptr<Buddy> createBuddyWithCageNo(int cageNo, Point point);

    // For every member
    void startShot();
    void stopShot();
    void setWarp(bool on);
    void setRaygun(bool on);
    void setDeadWalk();
    void setInvincibleFlash(bool on);
    void death();
    void callClone();
    void removeClone();
    void callSmall();    // they grow and spread out
    void resetSmall();
    void takeover();    // before a change of leader: ends the old one's support

    int calcBuddyPower() const;
    const Members& getBuddys() const { return buddys; }    // by place; placeholders fill the gaps
    int getBuddyNo() const;                                // those alive

protected:
    BuddyCluster(Player* leader, bool isAhead);

    Point calcBuddyPosition(int slot) const;
    void addBuddy(const Ptr<Cannon>& member, int slot);
    void restart(Cannon* member);
    void createDieAnimation(Cannon* member);

    Members buddys;
    WeakPtr<Player> leader;

private:
    ZTSpriteCluster* addLayer(int z);
    int drawOrder(int slot) const { return isAhead ? -slot : slot; }    // lower ones in front
    int findFreeSlot() const;
    void disposeOfDead(int slot);
    void updateDying(float dt);
    void addClone(Cannon* member);

    const bool isAhead;
    Point spacing;
    bool isCloned = false, isGrown = false;
    ZTSpriteCluster *memberLayer, *dyingLayer, *cloneLayer, *effectLayer, *rescueLayer;

    // Fallen members of the rescue party. Their places close once they are off the screen.
    struct Dying {
        Ptr<Cannon> member, placeholder;
    };
    std::vector<Dying> dying;
};

}
