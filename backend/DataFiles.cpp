/*
 * Loads the data folder's JSON files and web pages on first use and keeps them until the program
 * ends. Each accessor holds a local static, which C++ initializes once even if several threads ask
 * together; if loading throws, the next call tries again. Typed tables such as the user levels are
 * built from `masters` in the same way. So `dataFolder` must be set before the first access, as a
 * later change doesn't reload anything.
 */
#include "backend/DataFiles.h"

#include "backend/Goods.h"
#include "backend/Player.h"
#include "backend/Shapes.h"
#include "rules/Buddies.h"
#include "rules/Quests.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace backend {

namespace {

// Each file has a shape of the same name.
Json::Value readData(const std::string& name) {
    const std::string path = dataFolder + "/" + name + ".json";
    Json::Value data = readJsonFile(path);
    // `checkData` answers with the reason, or with an empty text if the data fits its shape.
    if (const std::string wrong = checkData(name, data); wrong.size())
        throw std::runtime_error(path + ": " + wrong);
    return data;
}

std::map<std::string, std::string> readPages() {
    std::map<std::string, std::string> pages;
    for (const auto& file : std::filesystem::directory_iterator(dataFolder + "/pages")) {
        std::ifstream in(file.path());
        // The braces build a string from the whole stream; the empty second iterator marks its
        // end.
        pages[file.path().filename()] = {std::istreambuf_iterator<char>(in), {}};
    }
    return pages;
}

template <class Row> std::vector<Row> rowsOf(const char* table) {
    std::vector<Row> rows;
    read(masters()[table], rows);
    return rows;
}

const std::vector<UserLevel>& userLevels() {
    static const auto rows = rowsOf<UserLevel>("userLevelMaster");
    return rows;
}

void check(const Player& player) {
    if (player.level < 1) throw std::domain_error("nobody has level " + std::to_string(player.level));
    // Called only for its exception, which an unknown item name raises.
    for (const auto& [item, count] : player.items) goodsRow(item);
    for (const Buddy& buddy : player.buddies)
        if (!checkValidityBuddy(buddy.attr, buddy.rank, buddy.level, buddy.type))
            throw std::domain_error("no such buddy exists: " + compact(write(buddy)));
}

}

std::string dataFolder = BACKEND_DATA;

const Json::Value& masters() {
    static const Json::Value data = readData("masters");
    return data;
}
const Json::Value& campaigns() {
    static const Json::Value data = readData("campaigns");
    return data;
}
const Json::Value& people() {
    static const Json::Value data = readData("people");
    return data;
}
const Json::Value& presets() {
    static const Json::Value data = readData("presets");
    return data;
}
const std::map<std::string, std::string>& webPages() {
    static const auto pages = readPages();
    return pages;
}

const UserLevel& userLevel(int level) {
    static const UserLevel none;
    // Levels count from 1 and rows from 0, so level 3 is the third row, at index 2. The place in
    // the table decides, not the row's own `level`, so the rows must be in order without gaps.
    return level >= 1 && level <= topUserLevel() ? userLevels()[level - 1] : none;
}
int topUserLevel() { return int(userLevels().size()); }

const std::vector<Shot>& shots() {
    static const auto rows = rowsOf<Shot>("shotMaster");
    return rows;
}

// Collects the part from the preset it is "like", however long that chain is, then lays its own
// keys over it. If the parent has gold 5 and gems 1 and the preset has gold 9, the result is gold
// 9 and gems 1. A key is replaced whole: nested objects aren't merged.
Json::Value presetPart(const std::string& name, const char* part) {
    const Json::Value& preset = presets()[name];
    if (preset.isNull()) {
        std::string names;
        for (const std::string& known : presets().getMemberNames())
            names += (names.empty() ? "" : ", ") + known;
        throw std::invalid_argument("There is no preset \"" + name + "\", only " + names + ".");
    }
    Json::Value all =
        preset.isMember("like") ? presetPart(preset["like"].asString(), part) : Json::objectValue;
    for (const std::string& key : preset[part].getMemberNames()) all[key] = preset[part][key];
    return all;
}

std::vector<Condition> conditionsOf(const Json::Value& quest) {
    std::vector<Condition> conditions;
    for (const Json::Value& row : quest["conditions"]) {
        const auto known =
            std::ranges::find(questConditionNames, row[0].asString(), &QuestConditionName::name);
        conditions.push_back({known->type, row[1].asInt()});
    }
    return conditions;
}

void checkDataFiles() {
    // Called only to load and check these files now, rather than at some later request.
    masters(), campaigns(), people();
    for (const std::string& name : presets().getMemberNames()) {
        try {
            Player player;
            // Reads the merged part, so a mistake in a parent can also be reported under the name
            // of a preset that is like it.
            read(presetPart(name, "player"), player);
            check(player);
        } catch (const std::exception& e) {
            throw std::runtime_error(dataFolder + "/presets.json: " + name + ".player: " + e.what());
        }
    }
}

}
