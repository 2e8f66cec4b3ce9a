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
    case 2: return FireBuddyNewYearAnimation::create();
    case 3: return FireBuddyValentineAnimation::create();
    case 4: return FireBuddyFantasyAnimation::create();
    case 5: return SWATCommonAnimation::create(2);
    case 6: return FireBuddyBeachAnimation::create();
    default: return FireBuddyRare5Animation::create(type);
    }
}

}
