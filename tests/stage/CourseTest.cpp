// What appears when: formations, the course, and a special stage's course from the server.
#include "game/stage/enemies/Course.h"
#include "game/stage/CourseShape.h"
#include "game/stage/enemies/BlockGroup.h"
#include "tests/server/Reply.h"
#include "tests/stage/Stage.h"

#include <set>

using namespace kirzo;

namespace {

// A wave as a text: "0:0 1:0.5" is lane 0 and, half a row later, lane 1.
std::string nextWave(FormationArrayGenerator& generator) {
    std::ostringstream text;
    const auto& slots = generator.genarate();
    for (size_t i = 0; i < slots.size(); ++i) {
        // Empty slots are skipped but still counted by the index, as lane and row follow from it.
        if (!slots[i].objectType) continue;
        // The position in the stream is 0 before the first entry, so the text doesn't begin with a
        // space. The row comes from an integer division: with five lanes, slot 6 with an offset of
        // 0.5 reads "1:1.5".
        text << (text.tellp() ? " " : "") << i % laneCount << ":"
             << float(i / laneCount) + slots[i].rowOffset;
    }
    return text.str();
}

// Collects the object types from every wave of a formation. Formation 0 stands for no formation
// and gives an empty set.
std::set<int> typesIn(int formation) {
    std::set<int> types;
    if (formation == 0) return types;
    FormationArrayGenerator generator(formation);
    // Must stay a reference. The loop ends when genarate() returns this same address again, and a
    // copy would have an address that never comes back. A later wave with equal contents doesn't
    // end it, provided it is stored separately.
    const auto& first = generator.genarate();
    do {
        for (const FormationSingly& slot : generator.getSlots())
            if (slot.objectType) types.insert(slot.objectType);
    } while (&generator.genarate() != &first);
    return types;
}

// Tells whether a group can make an enemy of this type: a null pointer means that it can't. The
// derived struct is there to make generateEnemy() callable from outside.
template <class Group> bool knows(int type) {
    struct Asked : Group {
        using Group::generateEnemy;
    };
    return bool(make<Asked>()->generateEnemy(type, {}, 1));
}

}

TEST(Formation, WavesComeInOrderAndThenStartOver) {
    FormationArrayGenerator generator(23);
    std::string column;
    // Builds "2:0 2:1" and so on up to "2:9", ten rows in the middle lane.
    for (int row = 0; row < 10; ++row) column += (row ? " 2:" : "2:") + std::to_string(row);

    EXPECT_EQ(nextWave(generator), column);
    EXPECT_EQ(nextWave(generator), "0:6 1:4.5 2:3 3:1.5 4:0");
    EXPECT_EQ(nextWave(generator), "0:0 1:1.5 2:3 3:4.5 4:6");
    // Formation 23 ends with the same column that it starts with, so the text appears twice in a
    // row when the cycle closes.
    EXPECT_EQ(nextWave(generator), column);
    EXPECT_EQ(nextWave(generator), column) << "the first again";
    EXPECT_EQ(generator.getOccupiedCount(), 10);

    // A new formation begins with its own first wave, wherever the old one had got to.
    generator.setFormationId(3);
    EXPECT_EQ(nextWave(generator), "0:0 1:0.5 2:1 3:1.5");
    EXPECT_EQ(nextWave(generator), "1:1.5 2:1 3:0.5 4:0");
    generator.setFormationId(FormationArrayGenerator::lastFormation + 1);
    EXPECT_EQ(generator.getFormationId(), 0) << "there is no such formation";
}

// An unknown type would leave an empty stretch.
TEST(Course, FormationsContainOnlyKnownEnemiesItemsAndBlocks) {
    const Stage game;
    const Ptr<Scene> run = GameScene::scene({});    // hunters look for its leader
    // Ties each column of a stretch to the rule for its types. The pointer to member lets one loop
    // read all three columns.
    const struct {
        const char* name;
        int StretchFormation::*formation;
        bool (*knows)(int type);
    } columns[] = {
        {"enemies", &StretchFormation::enemies, knows<EnemyGroup>},
        {"items", &StretchFormation::items, [](int type) { return type == 1; }},
        {"blocks", &StretchFormation::blocks, knows<BlockGroup>},
    };
    for (const Stretch& stretch : course()) {
        for (const StretchFormation& formations : stretch.formations) {
            for (const auto& [name, formation, knows] : columns) {
                // A column with formation 0 yields no types and so passes.
                for (const int type : typesIn(formations.*formation))
                    EXPECT_TRUE(knows(type))
                        << "At metre " << stretch.metre << ", formation " << formations.*formation
                        << " can't be among the " << name << ": they have no type " << type << ".";
            }
        }
    }
}

TEST(Course, EachRunPicksItsFormationsWithTheRightChances) {
    startWithoutPhone();
    auto* rows = EnemyAppearDataExecutive::getInstance();
    std::map<std::array<int, 3>, int> expected, drawn;
    // The chances are percentages, so 400 runs should draw a formation 4 times per point: 25
    // percent gives 100. Adding up covers a combination that is listed more than once.
    for (const auto& [chance, enemies, items, blocks] : course()[1].formations)
        expected[{enemies, items, blocks}] += 4 * chance;
    for (int run = 0; run < 400; ++run) {
        // A fixed number for each run keeps the outcome the same every time the test is repeated.
        fixRandom(run);
        rows->decideEnemyFormation(false);
        const EnemyAppearData row = rows->appearDataAtIndex(1);
        ++drawn[{row.formationid, row.goldformationid, row.objectFormationid}];
    }
    // Finds combinations that were drawn but aren't in the table. It has to come before the loop,
    // because drawn[] there adds any that are missing.
    EXPECT_EQ(drawn.size(), expected.size());
    // With 400 draws the standard deviation is 10 at most, so 40 leaves plenty of room for chance.
    for (const auto& [formations, times] : expected) EXPECT_NEAR(drawn[formations], times, 40);
    // The index just past the last row must give an end mark, not a failure.
    EXPECT_EQ(rows->appearDataAtIndex(rows->getEneApperMaxDataNum()).bordermeter, -1);
}

TEST(Course, ComesFromTheServerInASpecialStage) {
    startWithoutPhone();
    auto* course = EnemyAppearDataExecutive::getInstance();
    // Asked for a special stage before the server has sent one, the table is empty.
    course->decideEnemyFormation(true);
    EXPECT_EQ(course->getEneApperMaxDataNum(), 0);

    const Ptr<Dictionary> start = reply(R"({
        "bonusstageappearlist": [
            {"no": 0, "bordermeter": 3000, "enemyno1": 4, "probability1": 100, "bomprovab": 5},
            {"no": 1, "bordermeter": 3250, "enemytype1": 2, "enemyno1": 3},
            {"no": -1, "bordermeter": 1}, {"no": 150, "bordermeter": 1}],
        "bonusstageformationlist": [
            {"stageno": 1, "formationid": 41, "goldformationid": 7, "objectFormationid": 0},
            {"stageno": 150, "formationid": 1}]})");
    course->createEnemyAppearDataForBonusStage(start);
    // The count follows the length of the list, although two of its entries carry the numbers -1
    // and 150, outside the rows 0 to 3.
    EXPECT_EQ(course->getEneApperMaxDataNum(), 4);
    const EnemyAppearData first = course->appearDataAtIndex(0), second = course->appearDataAtIndex(1);
    EXPECT_EQ(first.bordermeter, 3000);
    EXPECT_EQ(first.choices[0].enemyNo, 4);
    EXPECT_EQ(first.choices[0].probability, 100);
    EXPECT_EQ(first.bomprovab, 5);
    // Without an enemy type the number names an enemy. With type 2, as in the second row, the 3
    // becomes the turn of a boss instead.
    EXPECT_EQ(first.bossTurn, 0);
    EXPECT_EQ(second.bossTurn, 3);
    // The formations are matched by number: stageno 1 belongs to the row with no 1.
    EXPECT_EQ(second.formationid, 41);
    EXPECT_EQ(second.goldformationid, 7);
}
