#pragma once

#include "game/anim/GameObjectAnimationCluster.h"
#include "rules/Buddies.h"

namespace kirzo {

enum class BUDDY_ANIME_STATE { shot, run, damage, none };

// The base of all companions. Shot and run show the parts in "body", damage a still picture in "damage".
class BuddyAnimationCluster : public GameObjectAnimationCluster {
public:
    bool init() override;

    // Restarts the state even if it is already shown.
    void setAnimation(BUDDY_ANIME_STATE state);
    BUDDY_ANIME_STATE getState() const { return state; }

protected:
    virtual void setShotAnimation() {}
    virtual void setRunAnimation() {}
    void resetAnimation() override;
    virtual void endShot() { setAnimation(BUDDY_ANIME_STATE::run); }    // for shots that end on their own

    void initDamageParts(int attribute, int rank, int type);

    // For create functions. In the state "none", nothing is visible.
    template <class T, class... A> static Ptr<T> createIn(BUDDY_ANIME_STATE state, A... arguments) {
        auto figure = createFrom<T>(arguments...);
        figure->setAnimation(state);
        return figure;
    }

private:
    BUDDY_ANIME_STATE state = BUDDY_ANIME_STATE::none;
};

std::string costumeSuffix(int type);    // in picture names: "_02", empty for the plain look

}
