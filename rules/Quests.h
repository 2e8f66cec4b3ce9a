// What quests ask for, by the numbers that game and game server share.
#pragma once

#include <array>
#include <string_view>

enum class QuestConditionType {
    logins = 0,
    runs = 2,
    hearts = 5,      // sent to friends
    gemPack1 = 6,    // bought; the smallest first
    gemPack2,
    gemPack3,
    gemPack4,
    gemPack5,
    premiumDraws = 11,
    collectionItem1 = 12,    // collected; one of each colour
    collectionItem2,
    collectionItem3,
    collectionItem4,
    collectionItem5,
    boss5 = 17,
    boss6 = 18,
    premiumFives = 19,    // five draws at once
    goldPack1 = 20,       // bought; the smallest first
    goldPack2,
    goldPack3,
    goldPack4,
    anyBoss = 24,
    boss1 = 25,
    boss2,
    boss3,
    boss4,
    metalBoss = 29,
    distance = 30,
    score = 31,
    finalRaidBoss = 36,    // at his last level
    raidBosses = 41,
    finalOgre = 42,
    hiredTeams = 43
};

struct QuestConditionName {
    std::string_view name;
    QuestConditionType type;
};

// As campaigns.json calls them.
// clang-format off
constexpr auto questConditionNames = [] {
    using enum QuestConditionType;
    return std::to_array<QuestConditionName>({
        {"logins", logins}, {"runs", runs}, {"hearts", hearts},
        {"gemPack1", gemPack1}, {"gemPack2", gemPack2}, {"gemPack3", gemPack3}, {"gemPack4", gemPack4},
        {"gemPack5", gemPack5}, {"premiumDraws", premiumDraws}, {"premiumFives", premiumFives},
        {"collectionItem1", collectionItem1}, {"collectionItem2", collectionItem2},
        {"collectionItem3", collectionItem3}, {"collectionItem4", collectionItem4},
        {"collectionItem5", collectionItem5},
        {"goldPack1", goldPack1}, {"goldPack2", goldPack2}, {"goldPack3", goldPack3}, {"goldPack4", goldPack4},
        {"anyBoss", anyBoss}, {"boss1", boss1}, {"boss2", boss2}, {"boss3", boss3}, {"boss4", boss4},
        {"boss5", boss5}, {"boss6", boss6}, {"metalBoss", metalBoss}, {"finalOgre", finalOgre},
        {"distance", distance}, {"score", score},
        {"finalRaidBoss", finalRaidBoss}, {"raidBosses", raidBosses}, {"hiredTeams", hiredTeams},
    });
}();
// clang-format on

// What happens in a run is counted by the game, everything else by the game server.
constexpr bool isCountedByGame(QuestConditionType type) {
    using enum QuestConditionType;
    return (type >= collectionItem1 && type <= boss6) || (type >= anyBoss && type <= metalBoss) ||
           type == finalOgre;
}
