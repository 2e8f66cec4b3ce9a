// The stats of every kind of companion: experience, attack, shot rate and sale price. The game and the game
// server both compile them in, so that the price the player sees is the price paid.
#pragma once

#include "rules/Buddies.h"

#include <algorithm>
#include <array>

struct StaticBuddyData {
    int attr, rank, type, level;
    int exp;    // total since level 1; -1 above the level cap
    int attack;
    float shotRate;    // a shot every 6 / shotRate seconds; 0: never shoots
    int unused1, unused2;
    int salePrice;    // 0 above the level cap
    int reserved;
};

// Masters and healers don't shoot, so their numbers mean something else: how many others a master strengthens
// and by how many percent, and how likely, in percent, a healer is to revive a fallen companion.
constexpr int getMasterTargets(const StaticBuddyData& master) { return int(master.shotRate); }
constexpr int getMasterPercent(const StaticBuddyData& master) { return master.attack; }
constexpr int getCurePercent(const StaticBuddyData& healer) { return healer.attack; }

namespace buddy_stats {

struct Attack {
    int first, last;
};    // at level 1 and at the cap, with even steps between

constexpr Attack attacks[BUDDY_ATTRS][BUDDY_RANKS] = {
    {{10, 19}, {20, 29}, {28, 37}, {32, 70}, {65, 94}, {190, 248}},           // Spike
    {{20, 65}, {60, 150}, {60, 150}, {100, 240}, {230, 317}, {290, 377}},     // Thunder
    {{10, 55}, {60, 105}, {120, 165}, {140, 235}, {240, 356}, {520, 607}},    // Fire
    {{5, 23}, {25, 43}, {55, 100}, {75, 170}, {170, 228}, {130, 159}},        // Splush
    {{}, {33, 60}, {63, 90}, {}, {}, {}},                                     // Cure
    {{}, {35, 80}, {55, 100}, {}, {}, {}},                                    // Master
    {{}, {}, {}, {}, {30, 117}, {62, 120}},                                   // Mecha
    {{}, {}, {}, {}, {267, 325}, {182, 240}},                                 // Cosmo
};
constexpr Attack costumeAttacks[BUDDY_ELEMENTS][LATEST_COSTUME - SWAT + 1] = {    // SWAT, beach
    {{72, 103}, {140, 198}},
    {{253, 349}, {253, 349}},
    {{264, 392}, {264, 392}},
    {{187, 251}, {187, 251}}};

constexpr int attackAt(int attr, int rank, int type, int level, int cap) {
    if (attr == THUNDER && rank == 4)    // learns fast up to level 10, then half as fast
        return level <= 10 ? 90 + 10 * level : 140 + 5 * level;
    const Attack a = type >= SWAT ? costumeAttacks[attr][type - SWAT] : attacks[attr][rank - 1];
    return a.first + (a.last - a.first) * (level - 1) / (cap - 1);
}

constexpr float shotRateAt(int attr, int rank, int type, int level) {
    const bool quick = type == SWEETS || type == FANTASY;
    switch (attr) {
    case SPIKE: return quick ? 27 : 25;
    case THUNDER: return quick ? 17 : rank <= 2 ? 8 : 16;
    case FIRE: return quick ? 5 : 4;
    case SPLUSH: return type == SWEETS ? 11 : type == FANTASY ? 14 : rank == 5 ? 12 : 10;
    case MASTER: return rank == 3 ? 3 : 2;
    case MECHA: return (rank == 5 ? 30 + 3 * (level - 1) : 47 + 2 * (level - 1)) / 10.0f;
    case COSMO: return (40 + level / 3) / 10.0f;
    default: return 0;
    }
}

constexpr int expAt(int rank, int type, int level) {
    constexpr int steps[] = {5, 20, 40, 100, 150, 300};
    if (level == 1) return 0;
    if (type == SWAT || type == BEACH) return 110 * level * (level - 1) / 2 + 1085 * (level - 2) / 28;
    return steps[rank - 1] * level * (level - 1) / 2;
}

constexpr int salePriceAt(int rank, int exp) {
    constexpr int first[] = {0, 450, 1800, 2400, 30000, 60000};
    const int price = first[rank - 1] + 2 * exp;
    return price < 10 ? 10 : price;
}

constexpr StaticBuddyData row(int attr, int rank, int type, int level) {
    StaticBuddyData r{attr, rank, type, level, -1, 0, 0, 0, 0, 0, 0};
    const int cap = getBuddyMaxLevel(attr, rank, type);
    if (level > cap) return r;
    r.exp = expAt(rank, type, level);
    r.attack = attackAt(attr, rank, type, level, cap);
    r.shotRate = shotRateAt(attr, rank, type, level);
    r.salePrice = salePriceAt(rank, r.exp);
    return r;
}

constexpr auto plainRows() {
    std::array<StaticBuddyData, BUDDY_ATTRS * BUDDY_RANKS * BUDDY_LEVELS> rows{};
    for (int attr = 0, i = 0; attr < BUDDY_ATTRS; ++attr)
        for (int rank = 1; rank <= BUDDY_RANKS; ++rank)
            for (int level = 1; level <= BUDDY_LEVELS; ++level) rows[i++] = row(attr, rank, PLAIN, level);
    return rows;
}

constexpr auto costumeRows() {
    std::array<StaticBuddyData, BUDDY_ATTRS * BUDDY_COSTUMES * BUDDY_LEVELS> rows{};
    for (int attr = 0, i = 0; attr < BUDDY_ATTRS; ++attr)
        for (int type = 1; type <= BUDDY_COSTUMES; ++type)
            for (int level = 1; level <= BUDDY_LEVELS; ++level, ++i)
                if (const int rank = getCostumeRank(attr, type); rank > 0)
                    rows[i] = row(attr, rank, type, level);
    return rows;
}

}

inline constexpr auto buddyStatTable = buddy_stats::plainRows();        // plain and metal
inline constexpr auto costumeStatTable = buddy_stats::costumeRows();    // all other costumes

// The stats of one companion. One that doesn't exist gets those of the plain companion of its attribute, with
// rank and level moved into its range; a rank above 4 counts as 4.
constexpr const StaticBuddyData& getStaticBuddyData(int attr, int rank, int level, int type) {
    attr = std::clamp(attr, 0, BUDDY_ATTRS - 1);
    if (!checkValidityBuddy(attr, rank, level, type)) {
        type = PLAIN;
        rank = std::clamp(rank < 5 ? rank : 4, getBuddyMinRank(attr), getBuddyMaxRank(attr));
    }
    level = std::clamp(level, 1, getBuddyMaxLevel(attr, rank, type));
    return type == PLAIN || isMetalType(type)
               ? buddyStatTable[(attr * BUDDY_RANKS + rank - 1) * BUDDY_LEVELS + level - 1]
               : costumeStatTable[(attr * BUDDY_COSTUMES + type - 1) * BUDDY_LEVELS + level - 1];
}
