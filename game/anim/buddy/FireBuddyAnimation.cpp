/*
 * Chooses the class that draws a fire buddy from its rank and costume type. Rank is tested before
 * type, so a costume changes the class at rank 5 alone: rank 6 ignores the type, and the lower
 * ranks hand it on to one shared class.
 */
#include "game/anim/buddy/FireBuddyAnimation.h"

#include "game/anim/buddy/FireBuddyBeachAnimation.h"
#include "game/anim/buddy/FireBuddyFantasyAnimation.h"
#include "game/anim/buddy/FireBuddyLowerAnimation.h"
#include "game/anim/buddy/FireBuddyNewYearAnimation.h"
#include "game/anim/buddy/FireBuddyRare5Animation.h"
#include "game/anim/buddy/FireBuddyRare6Animation.h"
#include "game/anim/buddy/FireBuddyValentineAnimation.h"
#include "game/anim/buddy/SWATCommonAnimation.h"

namespace kirzo {

Ptr<BuddyAnimationCluster> FireBuddyAnimation::create(int rank, int type) {
    if (rank < 1 || rank > 6) return nullptr;
    if (rank == 6) return FireBuddyRare6Animation::create();
    if (rank < 5) return FireBuddyLowerAnimation::create(rank, type);
    switch (type) {
    case NEWYEAR: return FireBuddyNewYearAnimation::create();
    case VALENTINE: return FireBuddyValentineAnimation::create();
    case FANTASY: return FireBuddyFantasyAnimation::create();
    case SWAT: return SWATCommonAnimation::create(FIRE);
    case BEACH: return FireBuddyBeachAnimation::create();
    // A type without a case is passed on, so the rank 5 class can still tell which one it was.
    default: return FireBuddyRare5Animation::create(type);
    }
}

}
