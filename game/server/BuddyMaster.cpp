/*
 * Works out what a companion can do, what it is called and which pictures show it, from its
 * attribute, rank, level and type. The functions keep no state between calls and combine the
 * tables here with the numbers from BuddyStats.h. File names of companions and their logos go
 * through pictureName, which falls back to a plain picture, and the create functions turn such
 * names into sprites.
 */
#include "game/server/BuddyMaster.h"

#include "game/phone/Texts.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int metalRank = 4;
constexpr int highestRank = 9, highestLevel = 99;    // more than any companion has yet
constexpr int unlockLevels[] = {1, 3, 4, 5, 6};

// clang-format off
const struct {
    // The table holds the address of each text variable, so a lookup reads the text as it is at
    // that moment.
    int attr, rank, type;
    const char* const* text;
} names[] = {
    {SPIKE,   1, PLAIN,     &t00160},
    {SPIKE,   2, PLAIN,     &t00149},
    {SPIKE,   3, PLAIN,     &t00150},
    {SPIKE,   4, PLAIN,     &t00256},
    {SPIKE,   4, SWEETS,    &t00371},
    {SPIKE,   5, PLAIN,     &t00368},
    {SPIKE,   5, NEWYEAR,   &t00440},

    {THUNDER, 1, PLAIN,     &t00151},
    {THUNDER, 2, PLAIN,     &t00152},
    {THUNDER, 3, PLAIN,     &t00153},
    {THUNDER, 4, PLAIN,     &t00257},
    {THUNDER, 4, SWEETS,    &t00370},
    {THUNDER, 5, PLAIN,     &t00400},
    {THUNDER, 5, NEWYEAR,   &t00441},
    {THUNDER, 5, VALENTINE, &t00472},

    {FIRE,    1, PLAIN,     &t00154},
    {FIRE,    2, PLAIN,     &t00155},
    {FIRE,    3, PLAIN,     &t00156},
    {FIRE,    4, PLAIN,     &t00258},
    {FIRE,    4, SWEETS,    &t00369},
    {FIRE,    5, PLAIN,     &t00428},
    {FIRE,    5, NEWYEAR,   &t00442},
    {FIRE,    5, VALENTINE, &t00473},

    {SPLUSH,  1, PLAIN,     &t00157},
    {SPLUSH,  2, PLAIN,     &t00158},
    {SPLUSH,  3, PLAIN,     &t00159},
    {SPLUSH,  4, PLAIN,     &t00259},
    {SPLUSH,  4, SWEETS,    &t00372},
    {SPLUSH,  5, PLAIN,     &t00389},
    {SPLUSH,  5, NEWYEAR,   &t00443},

    {CURE,    2, PLAIN,     &t00273},
    {CURE,    3, PLAIN,     &t00274},
    {MASTER,  2, PLAIN,     &t00275},
    {MASTER,  3, PLAIN,     &t00276},
    {MECHA,   5, PLAIN,     &t00471},
};
// clang-format on

constexpr const char* fileNames[] = {"buddy_%d_%d%s.png", "buddy_f_%d_%d%s.png", "buddy_m_%d_%d%s.png",
                                     "buddy_m_m_%d_%d%s.png", "buddy_s_%d_%d%s.png"};
// The enum value is the index, so the order must match BuddyLogoFileType. The stage pattern has no
// place for a type.
constexpr const char* logoNames[] = {"bd0%d_name%d.png", "logo_buddy_m_%d_%d%s.png",
                                     "logo_buddy_s_%d_%d%s.png", "logo_buddy_xs_%d_%d%s.png"};
// The order must match BuddyRareFileType.
constexpr const char* rareNames[] = {"ico_rare_0%d.png", "ico_rare_f_0%d.png", "ico_rare_m_0%d.png",
                                     "ico_rare_s_0%d.png", "ico_rare_xs_0%d.png"};

// A companion that does not exist looks like a plain one.
std::string pictureName(const char* pattern, int attr, int rank, int type) {
    // Level 1 stands in for any level, as only the kind of companion matters here.
    const bool exists = checkValidityBuddy(attr, rank, 1, type);
    // An attribute out of range becomes rank 0; otherwise the rank is capped at 4. If rank 6 of a
    // valid attribute fails the check, its picture is that of rank 4, without a type suffix. An
    // existing companion of type 3 gets the suffix _03.
    if (!exists) rank = attr >= BUDDY_ATTRS ? 0 : std::min(rank, 4);
    return format(pattern, attr, rank, exists && type ? format("_%02d", type) : "");
}

}

// ---- What it can do

void holdInBounds(UserBuddyData& buddy) {
    // A rank of 12 becomes 9, and one of -1 becomes 0.
    buddy.rank = std::clamp(buddy.rank, 0, highestRank);
    buddy.level = std::clamp(buddy.level, 0, highestLevel);
}

int getExpPercent(int64_t exp, int level, int attr, int rank, int type) {
    // This must come first, because the lines below look up the following level, which the highest
    // one doesn't have.
    if (level >= getBuddyMaxLevel(attr, rank, type)) return 100;
    const int64_t start = getStaticBuddyData(attr, rank, level, type).exp;
    const int64_t next = getStaticBuddyData(attr, rank, level + 1, type).exp;
    // If the level starts at 100 and the next at 300, 150 points give 50 * 100 / 200 = 25 percent.
    // When the next level needs no more points, the answer is 100, which also avoids a division by
    // zero.
    return next > start ? int(std::clamp<int64_t>((exp - start) * 100 / (next - start), 0, 100)) : 100;
}

int getExpPercent(const UserBuddyData* buddy) {
    return getExpPercent(buddy->exp, buddy->level, buddy->attr, buddy->rank, buddy->type);
}

// Rank 3 at level 5 gives 300 + 50 - 100 = 250.
int calcKirzoPower(int rank, int level) { return rank * 100 + level * 10 - 100; }

int getUnlockLevel(int place) {
    // Places count from 0: place 2 opens at level 4, and place 5 gives -1.
    return place >= 0 && place < int(std::size(unlockLevels)) ? unlockLevels[place] : -1;
}

bool hasCostume(const UserBuddyData* buddy) {
    // The type isn't looked at, so a plain companion of these ranks counts too.
    return buddy->attr < BUDDY_ELEMENTS && (buddy->rank == 4 || buddy->rank == 5);
}

bool isEvolutionable(const UserBuddyData* buddy) {
    // Only plain companions evolve, and only once they stand at the highest level of their present
    // rank.
    return buddy->type == PLAIN && buddy->rank < getBuddyMaxRank(buddy->attr) &&
           buddy->level == getBuddyMaxLevel(buddy);
}

bool canUseBuddyToEvelution(const UserBuddyData* base, const UserBuddyData* material) {
    // The levels may differ, and so may the types, as long as the material isn't metal.
    return base->attr == material->attr && base->rank == material->rank && !isMetalType(material->type);
}

bool isBiggerLeftBuddy(Ref* a, Ref* b) {
    const auto *left = dynamic_cast<UserBuddyData*>(a), *right = dynamic_cast<UserBuddyData*>(b);
    // Pairs compare the rank first, so rank 4 at level 1 comes before rank 3 at level 50. Equal
    // companions give false, as a sort order requires.
    return std::pair(left->rank, left->level) > std::pair(right->rank, right->level);
}

// ---- Metal companions

bool isValidBuddyNo(int no) { return no >= 1 || getSubBuddyKeyByNo(no); }

Ptr<UserBuddyData> makeMetalBuddyData(int no) {
    // Numbers that don't belong to a metal companion stop here, before an attribute and a type are
    // derived from them.
    if (!getSubBuddyKeyByNo(no)) return nullptr;
    const int attr = metalAttr(no), type = metalType(no);
    // A metal companion is made at its highest level straight away, always with rank 4.
    return UserBuddyData::create(no, attr, metalRank, getBuddyMaxLevel(attr, metalRank, type), 0, 1, type);
}

// ---- What it is called and how it looks

std::string getBuddyNameString(int attr, int rank, int type) {
    // Attribute, rank and type must all match; there is no fallback to the plain name as there is
    // for pictures.
    for (const auto& name : names) {
        if (name.attr == attr && name.rank == rank && name.type == type) return *name.text;
    }
    return {};
}

std::string getBuddyFilename(BuddyFileType file, int attr, int rank, int type) {
    // This is the folder where HttpConnector::save puts downloaded pictures.
    return Files::shared().getWritablePath() + pictureName(fileNames[int(file)], attr, rank, type);
}

std::string getBuddyLogoFilename(BuddyLogoFileType file, int attr, int rank, int type) {
    return pictureName(logoNames[int(file)], attr, rank, type);
}

std::string getBuddyRareFilename(BuddyRareFileType file, int rank) {
    // Ranks above BUDDY_RANKS share the picture of the highest one.
    return format(rareNames[int(file)], std::min(rank, BUDDY_RANKS));
}

std::string getBuddyAttackLogoFilename(int attr) {
    // From CURE to MECHA, the picture's number is the attribute less 2; all other attributes use
    // picture 1.
    return format("logo_attack_0%d.png", attr >= CURE && attr <= MECHA ? attr - 2 : 1);
}

std::string getBuddyElementIconFilename(int attr, int type, bool small) {
    const char* size = small ? "_s" : "";
    // These two share a picture whatever their type, so they must return before the metal suffix
    // is chosen.
    if (attr == CURE || attr == MASTER) return format("ico_element%s_04.png", size);
    const char* metal = type == METAL ? "_01" : type == SUPERMETAL ? "_02" : "";
    return format("ico_element%s_0%d%s.png", size, attr, metal);
}

Ptr<Sprite> createBuddyIcon(BuddyFileType file, int attr, int rank, int type) {
    return Sprite::create(getBuddyFilename(file, attr, rank, type));
}
Ptr<Sprite> createBuddyIcon(BuddyFileType file, const UserBuddyData* buddy) {
    return Sprite::create(getBuddyFilename(file, buddy));
}

Ptr<Sprite> createBuddyLogo(BuddyLogoFileType file, int attr, int rank, int type) {
    return Sprite::create(getBuddyLogoFilename(file, attr, rank, type));
}
Ptr<Sprite> createBuddyLogo(BuddyLogoFileType file, const UserBuddyData* buddy) {
    return Sprite::create(getBuddyLogoFilename(file, buddy));
}

Ptr<Sprite> createBuddyRareIcon(BuddyRareFileType file, int rank) {
    return Sprite::create(getBuddyRareFilename(file, rank));
}

}
