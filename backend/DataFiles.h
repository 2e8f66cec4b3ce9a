// What the world is made of: the files in data/, read once. A mistake in one is reported with its place.
#pragma once

#include <json/json.h>
#include <map>
#include <string>
#include <vector>

enum class QuestConditionType;

namespace backend {

const Json::Value& masters();      // prices, levels, lotteries
const Json::Value& campaigns();    // quests, presents, news
const Json::Value& people();       // friends and rivals
const Json::Value& presets();      // ready-made worlds

// Pages for a browser, by file name. Each has both languages; "frame.html" is what they share.
const std::map<std::string, std::string>& webPages();

// A level of the player: the experience it takes, and the presents it brings.
struct UserLevel {
    int level = 0, exp = 0, gems = 0, unused = 0, scrolls = 0;
    template <class V> void fields(V& v) {
        v("level", level), v("exp", exp), v("gems", gems), v("unused", unused), v("scrolls", scrolls);
    }
};
const UserLevel& userLevel(int level);    // all 0 if there is no such level
int topUserLevel();

// A level of a hero's attack.
struct Shot {
    int rate = 0, level = 0, power = 0, gold = 0, shotPower = 0, type = 0, gem = 0, kind = 0;
    template <class V> void fields(V& v) {
        v("rate", rate), v("level", level), v("power", power), v("gold", gold), v("shotPower", shotPower),
            v("type", type), v("gem", gem), v("kind", kind);
    }
};
const std::vector<Shot>& shots();

// The "player" or "store" of a preset. Missing keys come from the preset that it is "like".
Json::Value presetPart(const std::string& preset, const char* part);

// What a quest asks for, written as ["runs", 3].
struct Condition {
    QuestConditionType type;
    int count;
};
std::vector<Condition> conditionsOf(const Json::Value& quest);

void checkDataFiles();    // throws file, key and reason if something is wrong

extern std::string dataFolder;    // holds these files; a test may use its own

}
