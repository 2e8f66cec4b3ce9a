// A mistake in a data file is reported with its place.
#include "backend/DataFiles.h"

#include "backend/Shapes.h"
#include "backend/World.h"
#include "device/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

using namespace backend;
using testing::HasSubstr;

// Each row makes one mistake in otherwise valid data and names a part of the message it must
// cause. For example, 44 instead of 45 makes the odds of lottery 7 add up to 99.
TEST(DataFiles, MistakesAreReportedWithTheirLocation) {
    const struct {
        const char* name;
        const Json::Value& file;
        std::string right, wrong, told;
    } slips[] = {
        {"masters", masters(), R"("7":[45,)", R"("7":[44,)", "gachaOdds.7: the ranks add up to 99"},
        {"masters", masters(), R"("gachaOdds":)", R"("gachaOds":)", "gachaOdds: missing"},
        {"masters", masters(), R"("gemcost":50)", R"("gemcost":"50")", "purchasecoinmast[1].gemcost: not a"},
        {"masters", masters(), "[2,10,1,0,1]", "[2,10,1,0]", "userLevelMaster[1].scrolls: missing"},
        {"campaigns", campaigns(), R"("goldRush",1)", R"("goldrush",1)",
         "stamps.gifts[2]: no present is called goldrush"},
        {"campaigns", campaigns(), R"("buddy",1,0,5,)", R"("buddy",1,0,7,)", "no such buddy exists"},
        {"campaigns", campaigns(), R"("quests":)", R"("quest":)", "quests: missing"},
        {"campaigns", campaigns(), R"(["runs",3])", R"(["run",3])",
         "quests[1].conditions[0]: no condition is called run"},
        {"campaigns", campaigns(), R"("id":2,)", R"("id":1,)", "quests: two have the id 1"},
        {"campaigns", campaigns(), R"("treasures":[)", R"("treasures":[],"treasure":[)", "not 1 or more"},
        {"presets", presets(), R"("advanced":{)", R"("advanced":{"like":"full",)",
         "is like one that is like"},
        {"people", people(), R"("party":)", R"("team":)", "has no key called team"},
    };
    for (const auto& slip : slips) {
        // Compact text has no spaces between its parts, so `right` must be written without them
        // too. The change is made in this copy, not in the loaded data.
        std::string text = compact(slip.file);
        const size_t at = text.find(slip.right);
        // If a data file no longer contains the text, the test stops here with that text and
        // doesn't go on to check unchanged data.
        ASSERT_NE(at, std::string::npos) << slip.right;
        text.replace(at, slip.right.size(), slip.wrong);
        EXPECT_THAT(checkData(slip.name, parseJson(text)), HasSubstr(slip.told));
    }
}

// The message mustn't suggest starting over. A suite of its own: each process reads the data only once.
TEST(BrokenDataFile, IsBlamedRatherThanThePlayersSavedGame) {
    // The test breaks a file in a copy of the data, so the real folder stays as it is.
    // `dataFolder` must point to the copy before the world is made, because that is when the data
    // is read.
    const device::TemporaryFolder folder;
    std::filesystem::copy(dataFolder, folder.path, std::filesystem::copy_options::recursive);
    dataFolder = folder.path;
    std::ofstream(folder.path + "/masters.json") << "{\n\"userLevelMaster\": []\n\"shotMaster\": []}";
    // This isn't a database either, so the message must name the data file although the saved game
    // can't be read.
    std::ofstream(folder.path + "/world.db") << "some world";
    try {
        const World world(Settings{.database = folder.path + "/world.db"});
        FAIL();
    } catch (const std::exception& e) {
        EXPECT_THAT(e.what(), testing::AllOf(HasSubstr("/masters.json: "), HasSubstr("Line 3")));
    }
}
