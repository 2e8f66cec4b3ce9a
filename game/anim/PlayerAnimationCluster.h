#pragma once

#include "game/anim/GameObjectAnimationCluster.h"

namespace kirzo {

enum class PLAYER_ANIME_STATE { shot, run, damage, flying, none };

// The base of all heroes: shadow, aura, and a flash when the hero is hit.
class PlayerAnimationCluster : public GameObjectAnimationCluster {
public:
    // Character types: 0 normal, 1 magnet, 2 awaken, 3 revive, 4 assault, 100 mascot. Null for any other.
    static Ptr<PlayerAnimationCluster> create(int characterType, int evolution);
    bool init() override;

    // Restarts the state even if it is already shown. The aura keeps running through all states.
    void setAnimation(PLAYER_ANIME_STATE state);
    PLAYER_ANIME_STATE getState() const { return state; }

protected:
    virtual void initAnimation() = 0;       // makes the parts in "body" and "damage"
    virtual void setAuraAnimation() = 0;    // makes the parts in "aura" and starts them
    virtual void setRunAnimation();         // the body and the tail of most heroes
    virtual void setDamageAnimation() {}
    virtual void setFlyingAnimation() {}
    void resetAnimation() override;

private:
    PLAYER_ANIME_STATE state = PLAYER_ANIME_STATE::none;
};

}
