#pragma once

#include "game/stage/party/Buddy.h"
#include "game/stage/party/Player.h"

namespace kirzo {

// Companions in formation around the leader. This one is the rescue party: those freed from cages run ahead of him,
// and close up when one falls.
class BuddyCluster : public ZTSpriteCluster {
public:
    using Members = std::vector<Ptr<Cannon>>;

    static Ptr<BuddyCluster> create(Player* leader) { return make<BuddyCluster>(leader); }
    explicit BuddyCluster(Player* leader);

    void setLeader(Player* leader) { this->leader = leader; }
    virtual void start();      // everyone, also the fallen
    virtual void revival();    // those still alive
    void update(float dt) override;

    // Into the first free place. Null when the party is full.
    Ptr<Buddy> createBuddy(int attribute, int rank, int level, int type);
    // Frees a companion from a cage. In a full party he is worth a bonus.
    Ptr<Buddy> createBuddyWithCageNo(int cageNo, Point point);

    // To every member
    void startShot();
    void stopShot();
    void setWarp(bool on);
    void setRaygun(bool on);
    void setDeadWalk();
    void setInvincibleFlash(bool on);
    void death();
    void callClone();
    void removeClone();
    void callSmall();    // they grow, and stand further apart
    void resetSmall();
    void takeover();    // before another leader takes over: what this one gave ends

    int calcBuddyPower() const;
    const Members& getBuddys() const { return buddys; }    // by place, with placeholders
    int getBuddyNo() const;                                // of the living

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
