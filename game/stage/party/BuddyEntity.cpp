/*
 * Chooses the companion class for an attribute, after making sure that the master data knows the
 * combination. An unknown one is reduced to a plain companion and checked once more before null is
 * returned.
 */
#include "game/server/user/UserBuddyData.h"
#include "game/stage/party/Buddy.h"
#include "game/stage/party/CosmoBuddy.h"
#include "game/stage/party/CureBuddy.h"
#include "game/stage/party/FireBuddy.h"
#include "game/stage/party/MasterBuddy.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/party/SpikeBuddy.h"
#include "game/stage/party/SplushBuddy.h"
#include "game/stage/party/ThunderBuddy.h"

#include <algorithm>

namespace kirzo {

Ptr<Buddy> createBuddyEntity(int attr, int rank, int level, int type, Point point) {
    // Checked with level 1, so this says nothing about the level asked for. An unknown costume at
    // rank 5 and level 30 becomes plain, rank 4 and level 10.
    if (!checkValidityBuddy(attr, rank, 1, type)) {
        rank = std::min(rank, 4);
        level = std::min(level, 10);
        type = PLAIN;
        if (!checkValidityBuddy(attr, rank, 1, type)) return nullptr;
    }
    switch (attr) {
    case SPIKE: return SpikeBuddy::create(point, rank, level, type);
    case THUNDER: return ThunderBuddy::create(point, rank, level, type);
    case FIRE: return FireBuddy::create(point, rank, level, type);
    case SPLUSH: return SplushBuddy::create(point, rank, level, type);
    // From here on the classes take no costume, so type is dropped.
    case CURE: return CureBuddy::create(point, rank, level);
    case MASTER: return MasterBuddy::create(point, rank, level);
    case MECHA: return MechaBuddy::create(point, rank, level);
    case COSMO: return CosmoBuddy::create(point, rank, level);
    default: return nullptr;
    }
}

// The record must not be null, as its fields are read at once.
Ptr<Buddy> createBuddyEntity(const UserBuddyData* buddy, Point point) {
    return createBuddyEntity(buddy->attr, buddy->rank, buddy->level, buddy->type, point);
}

}
