#pragma once

#include "game/server/user/UserBuddyData.h"
#include "rules/BuddyStats.h"

namespace kirzo {

// What a companion is called, how it looks and what it can do. The numbers are in BuddyStats.h.
using ::getBuddyMaxLevel, ::getStaticBuddyData;

inline int getBuddyMaxLevel(const UserBuddyData* buddy) {
    return getBuddyMaxLevel(buddy->attr, buddy->rank, buddy->type);
}
inline const StaticBuddyData& getStaticBuddyData(const UserBuddyData* buddy) {
    return getStaticBuddyData(buddy->attr, buddy->rank, buddy->level, buddy->type);
}
void holdInBounds(UserBuddyData& buddy);    // clamps rank and level: replies may contain anything
int getExpPercent(int64_t exp, int level, int attr, int rank, int type);    // progress within the level
int getExpPercent(const UserBuddyData* buddy);
int calcKirzoPower(int rank, int level);    // its share of the party's power
int getUnlockLevel(int place);              // user level that unlocks a place in the party; -1: no such place

bool hasCostume(const UserBuddyData* buddy);
bool isEvolutionable(const UserBuddyData* buddy);
bool canUseBuddyToEvelution(const UserBuddyData* base, const UserBuddyData* material);
bool isBiggerLeftBuddy(Ref* a, Ref* b);    // for Array::sort: higher rank first, then higher level

// Metal companions
bool isValidBuddyNo(int no);
Ptr<UserBuddyData> makeMetalBuddyData(int no);    // null if `no` isn't a metal one

std::string getBuddyNameString(int attr, int rank, int type);    // empty if it has none

// Pictures. Sprites are null if there is no picture, or it isn't downloaded yet.
enum class BuddyFileType { large, face, medium, mediumFace, small };    // downloaded; named by full path
enum class BuddyLogoFileType { stage, medium, small, extraSmall };
enum class BuddyRareFileType { large, face, medium, small, extraSmall };
std::string getBuddyFilename(BuddyFileType file, int attr, int rank, int type);
std::string getBuddyLogoFilename(BuddyLogoFileType file, int attr, int rank, int type);
inline std::string getBuddyFilename(BuddyFileType file, const UserBuddyData* buddy) {
    return getBuddyFilename(file, buddy->attr, buddy->rank, buddy->type);
}
inline std::string getBuddyLogoFilename(BuddyLogoFileType file, const UserBuddyData* buddy) {
    return getBuddyLogoFilename(file, buddy->attr, buddy->rank, buddy->type);
}
std::string getBuddyRareFilename(BuddyRareFileType file, int rank);
std::string getBuddyAttackLogoFilename(int attr);
std::string getBuddyElementIconFilename(int attr, int type, bool small);

Ptr<Sprite> createBuddyIcon(BuddyFileType file, int attr, int rank, int type);
Ptr<Sprite> createBuddyIcon(BuddyFileType file, const UserBuddyData* buddy);
Ptr<Sprite> createBuddyLogo(BuddyLogoFileType file, int attr, int rank, int type);
Ptr<Sprite> createBuddyLogo(BuddyLogoFileType file, const UserBuddyData* buddy);
Ptr<Sprite> createBuddyRareIcon(BuddyRareFileType file, int rank);

}
