#pragma once

#include "game/ui/ZTSpriteCluster.h"

#include <deque>

namespace kirzo {

enum class SKILL_NAME {
    clone = 1,
    startDash,
    raygun,
    undressing,    // the revive hero's kimono takes the blow
    revive,
    lastRun,
    changeLeader,
    multiGold,
    abilityDash,    // the leader's own dash
    rentalInfo = 99,
    none
};

// Uses an item: the stage is paused while a flash and the item's name announce it, then it takes effect. One
// at a time; the others wait.
class ItemUseController : public ZTSpriteCluster {
public:
    static Ptr<ItemUseController> create() { return make<ItemUseController>(); }
    ItemUseController();

    void setItemAnimation(SKILL_NAME skill);
    void update(float dt) override;
    void cansel();    // ends the animation; the item has no effect
    bool isUsing() const { return currentSkill != SKILL_NAME::none; }

    void pauseItemUse() { isHeld = true; }    // from now on, items wait
    void resumeItemUse() { isHeld = false; }

private:
    bool isBusy() const;
    void showName();
    void showFlash();
    void endUseEffect();
    void takeEffect(SKILL_NAME skill);
    void useLeaderAbility();

    SKILL_NAME currentSkill = SKILL_NAME::none;
    std::deque<SKILL_NAME> pendingSkills;
    bool isHeld = false;
    WeakPtr<ZTSpriteCluster> flashLayer;
};

}
