// What quests ask for, as numbers that the game and the game server share.
#pragma once

#include <array>
#include <string_view>

enum class QuestConditionType {
    logins = 0,
    runs = 2,
    hearts = 5,      // sent to friends who have no score this week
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

enum class QuestCounter { server, game };    // the game counts what happens in a run

struct QuestConditionName {
    std::string_view name;
    QuestConditionType type;
    QuestCounter counter;
};

// Their names in campaigns.json, and who counts them.
// clang-format off
constexpr auto questConditionNames = [] {
    using enum QuestConditionType;
    using enum QuestCounter;
    return std::to_array<QuestConditionName>({
        {"logins", logins, server}, {"runs", runs, server}, {"distance", distance, server}, {"score", score, server},
        {"hearts", hearts, server}, {"hiredTeams", hiredTeams, server},
        {"gemPack1", gemPack1, server}, {"gemPack2", gemPack2, server}, {"gemPack3", gemPack3, server},
        {"gemPack4", gemPack4, server}, {"gemPack5", gemPack5, server},
        {"goldPack1", goldPack1, server}, {"goldPack2", goldPack2, server}, {"goldPack3", goldPack3, server},
        {"goldPack4", goldPack4, server},
        {"premiumDraws", premiumDraws, server}, {"premiumFives", premiumFives, server},
        {"raidBosses", raidBosses, server}, {"finalRaidBoss", finalRaidBoss, server},
        {"boss1", boss1, game}, {"boss2", boss2, game}, {"boss3", boss3, game}, {"boss4", boss4, game},
        {"boss5", boss5, game}, {"boss6", boss6, game}, {"metalBoss", metalBoss, game}, {"finalOgre", finalOgre, game},
        {"anyBoss", anyBoss, game},
        {"collectionItem1", collectionItem1, game}, {"collectionItem2", collectionItem2, game},
        {"collectionItem3", collectionItem3, game}, {"collectionItem4", collectionItem4, game},
        {"collectionItem5", collectionItem5, game},
    });
}();
// clang-format on

// Requests may contain numbers without a row; nobody counts those.
constexpr bool isCountedByGame(QuestConditionType type) {
    for (const QuestConditionName& row : questConditionNames)
        if (row.type == type) return row.counter == QuestCounter::game;
    return false;
}
