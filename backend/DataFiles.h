// What the world is made of: the files in data/, read once. Whoever makes a slip in one is told its place.
#pragma once

#include "rules/Quests.h"

#include <json/json.h>
#include <string>
#include <vector>

namespace backend {

const Json::Value& masters();      // prices, levels, lotteries
const Json::Value& campaigns();    // quests, presents, news
const Json::Value& people();       // friends and rivals
const Json::Value& presets();      // ready-made worlds

// What a preset says of "player" or "store", together with the preset that it changes.
Json::Value presetPart(const std::string& preset, const char* part);

// What a quest asks for, written as ["runs", 3].
struct Condition {
    QuestConditionType type;
    int count;
};
std::vector<Condition> conditionsOf(const Json::Value& quest);

void checkDataFiles();    // throws what is wrong: the file, the key, the reason

extern std::string dataFolder;    // where they lie; a test may have its own

}
