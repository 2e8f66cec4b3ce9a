/*
 * Creates the figure for a rank, already running, and blackens its shadow.
 */
#include "game/anim/buddy/CosmoBuddyAnimation.h"

#include "game/anim/buddy/CosmoBuddyRare5Animation.h"
#include "game/anim/buddy/CosmoBuddyRare6Animation.h"

namespace kirzo {

Ptr<CosmoBuddyAnimation> CosmoBuddyAnimation::create(int rank) {
    Ptr<CosmoBuddyAnimation> figure;
    if (rank == 5) figure = createIn<CosmoBuddyRare5Animation>(BUDDY_ANIME_STATE::run);
    if (rank == 6) figure = createIn<CosmoBuddyRare6Animation>(BUDDY_ANIME_STATE::run);
    // Every figure made here needs a part named "shadow", as the rig for rank 5 has.
    if (figure) figure->getPart("shadow")->tint()->setColor(black);
    return figure;
}

}
