// Which companions there are: kinds, costumes, ranks and level caps. How strong they are: BuddyStats.h.
#pragma once

// NOBODY stands for an empty place, and for the owner of weapons that no companion holds.
enum BuddyAttr { SPIKE, THUNDER, FIRE, SPLUSH, CURE, MASTER, MECHA, COSMO, NOBODY };
enum BuddyCostume { PLAIN, SWEETS, NEWYEAR, VALENTINE, FANTASY, SWAT, BEACH, METAL = 50, SUPERMETAL };

// Metal companions (type 50) and super metal ones (51) are stored only as counts, under these keys.
enum SubBuddyKey {
    METAL_50_SPIKE = -101,
    METAL_50_THUNDER = -102,
    METAL_50_FIRE = -103,
    METAL_50_SPLUSH = -104,
    METAL_51_SPIKE = -111,
    METAL_51_THUNDER = -112,
    METAL_51_FIRE = -113,
    METAL_51_SPLUSH = -114
};

constexpr int BUDDY_ATTRS = NOBODY, BUDDY_RANKS = 6, BUDDY_COSTUMES = 7, BUDDY_LEVELS = 30;
constexpr int BUDDY_ELEMENTS = 4;        // the first kinds; only they wear costumes
constexpr int LATEST_COSTUME = BEACH;    // apart from metal; BUDDY_COSTUMES has room for one more

constexpr int partyPlaces = 5;    // not counting the hero

constexpr bool isAttacker(int attr) { return attr != CURE && attr != MASTER; }    // the others never shoot
constexpr bool isMetalType(int type) { return type == METAL || type == SUPERMETAL; }
constexpr int getBuddyMinRank(int attr) {
    return attr == CURE || attr == MASTER ? 2 : attr == MECHA || attr == COSMO ? 5 : 1;
}
constexpr int getBuddyMaxRank(int attr) { return attr == CURE || attr == MASTER ? 3 : 6; }

// The rank at which a companion of this attribute can wear a type; -1: never.
constexpr int getCostumeRank(int attr, int type) {
    if (type == PLAIN) return getBuddyMaxRank(attr);
    if (attr < SPIKE || attr > SPLUSH) return -1;
    if (type == SWEETS || isMetalType(type)) return 4;
    if (type == NEWYEAR || (type >= FANTASY && type <= LATEST_COSTUME)) return 5;
    return type == VALENTINE && (attr == THUNDER || attr == FIRE) ? 5 : -1;
}

// The level cap; -1 for a companion that does not exist.
constexpr int getBuddyMaxLevel(int attr, int rank, int type) {
    if (attr < 0 || attr >= BUDDY_ATTRS || rank < getBuddyMinRank(attr) || rank > getBuddyMaxRank(attr) ||
        (!isMetalType(type) && (type < 0 || type > BUDDY_COSTUMES)))
        return -1;
    constexpr int caps[] = {10, 10, 10, 20, 30, 30};
    return type == METAL ? 5 : type == SUPERMETAL ? 10 : caps[rank - 1];
}

constexpr bool checkValidityBuddy(int attr, int rank, int level, int type) {
    return level <= getBuddyMaxLevel(attr, rank, type) && getBuddyMaxLevel(attr, rank, type) >= 0 &&
           (type == PLAIN || rank == getCostumeRank(attr, type));
}

constexpr int getSubBuddyKeyByNo(int no) {
    return (no <= -101 && no >= -104) || (no <= -111 && no >= -114) ? no : 0;
}
constexpr int metalAttr(int key) { return -key % 10 - 1; }
constexpr int metalType(int key) { return key <= METAL_51_SPIKE ? SUPERMETAL : METAL; }
constexpr int metalKey(int attr, int type) {
    return (type == SUPERMETAL ? METAL_51_SPIKE : METAL_50_SPIKE) - attr;
}
