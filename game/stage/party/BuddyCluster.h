#pragma once

#include "game/stage/party/Buddy.h"
#include "game/stage/party/Player.h"

namespace kirzo {

// Companions in formation around the leader. This one is the rescue party: those freed from cages run ahead of him,
// and close up when one falls.
class BuddyCluster : public ZTSpriteCluster {
public:
    static constexpr int places = 5;
    using Members = std::vector<Ptr<Cannon>>;

    static Ptr<BuddyCluster> create(Player* leader);
    bool init() override;

    void setLeader(Player* leader) { this->leader = leader; }
    virtual void start();      // everyone, also the fallen
    virtual void revival();    // those still alive
    void update(float dt) override;

    // Frees a companion from a cage. Null when the party is full: then it is worth a bonus.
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
    void callSmall();    // they grow
    void resetSmall();
    void takeover();    // before another leader takes over: his support ends

    int calcBuddyPower() const;
    const Members& getBuddys() const { return buddys; }    // by place, with placeholders
    int getBuddyNo() const;                                // those on the stage
    int getLivingNum() const;

protected:
    Point calcBuddyPosition(int slot) const;
    void addBuddy(const Ptr<Cannon>& member, int slot);
    void createDieAnimation(Cannon* member);
    void supportFromLeader(Cannon* member);
    template <class F> void each(F action);    // shown members; they may go meanwhile

    int direction = 1;    // 1: ahead of the leader, -1: behind him
    Members buddys;
    WeakPtr<Player> leader;
    ZTSpriteCluster* memberLayer = nullptr;

private:
    void disposeOfDead(int slot);
    void updateDying(float dt);
    void addClone(Cannon* member);
    void becomeSmall(Cannon* member);

    Ptr<ZTSpriteCluster> addLayer(int z);

    Point spacing = {35, 75};
    bool isCloned = false, isSmall = false;
    ZTSpriteCluster *rescueLayer = nullptr, *effectLayer = nullptr, *dyingLayer = nullptr,
                    *cloneLayer = nullptr;
};

}
