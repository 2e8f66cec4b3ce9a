/*
 * Compares the game's presents with the server's table of goods, so that a reward has one meaning
 * on both sides. A row of that table has a number for quests (type) and one for all other uses
 * (kind), and both must lead to the same present. The remaining tests walk through the campaigns
 * for gifts and treasures that the game could not name, and check the finished announcements word
 * for word.
 */
#include "game/server/Presents.h"
#include "backend/DataFiles.h"
#include "backend/Goods.h"
#include "game/phone/Texts.h"
#include "game/server/Event.h"

#include <gmock/gmock.h>
#include <map>
#include <set>

using namespace kirzo;

// Quests number the goods differently from everything else, and the server has its own table of them.
TEST(Presents, MeanTheSameToTheGameAndTheServer) {
    using enum backend::Goods;
    // Every good that a row pays needs an entry here: at() throws for a missing one, and the test
    // fails.
    const std::map<backend::Goods, std::string> names{
        {gold, "Gold"},
        {gems, "Gem"},
        {frog, "Frog"},
        {scroll, "Revive"},
        {ticket, "Sushi"},
        {silverCheese, "Silver Cheese"},
        {goldCheese, "Gold Cheese"},
        {buddy, "Buddy Kirzo"},
        {bonusStage, "Special!"},
        {goldRush, "Gold Rush"},
        {leaderChange, "Relay"},
        {startDash, "2000Dash"},
        {lastRun, "Blossom"},
        {mascot, ""},
        {goldenTicket, "Golden Ticket"},
    };
    initTextManager(2);
    std::set<int> kinds;
    for (const backend::GoodsRow& row : backend::goodsRows()) {
        EXPECT_EQ(Event::getPresentItemName(row.kind), names.at(row.pays)) << row.name;
        ASSERT_TRUE(findPresentOfType(row.type)) << row.name;
        EXPECT_EQ(findPresentOfType(row.type)->kind, row.kind) << row.name;
        kinds.insert(row.kind);
        if (const Present* present = findPresentOfKind(row.kind); present && row.pays != bonusStage) {
            // A row without an amount of its own is tried with 123, a number that no name contains
            // by chance.
            const int amount = row.amount ? row.amount : 123;
            EXPECT_THAT(describePresent(*present, amount), testing::HasSubstr(std::to_string(amount)))
                << row.name;
        }
    }
    // Checks the other direction too: the game may not know a kind that the server's table lacks.
    for (int kind = 0; kind <= 100; ++kind)
        EXPECT_EQ(!!findPresentOfKind(kind), kinds.contains(kind)) << kind;
    EXPECT_EQ(Event::getPresentImageFileName(0), "");
}

// A gift is written as its name and a count.
static std::set<std::string> giftsIn(const Json::Value& data) {
    // An array that starts with a text is a gift, so ["gold", 500] gives "gold". Other arrays and
    // objects are searched part by part, and plain values give nothing.
    if (data.isArray() && !data.empty() && data[0].isString()) return {data[0].asString()};
    std::set<std::string> gifts;
    if (data.isArray() || data.isObject())
        for (const Json::Value& part : data) gifts.merge(giftsIn(part));
    return gifts;
}

// Campaigns mustn't give Start Dash or Last Spurt: outside quests, these have names that players don't know.
TEST(Presents, HaveTheSameNameInCampaignsAndQuests) {
    Json::Value campaigns = backend::campaigns();
    campaigns.removeMember("quests");
    const std::set<std::string> gifts = giftsIn(campaigns);
    // Without this, a search that finds no gifts would let the loop pass unnoticed.
    EXPECT_TRUE(gifts.contains("gold"));
    for (const std::string& gift : gifts) {
        const backend::GoodsRow& row = backend::goodsRow(gift);
        const Present* present = findPresentOfKind(row.kind);
        ASSERT_TRUE(present) << gift;
        EXPECT_EQ(present->name, findPresentOfType(row.type)->name) << gift;
    }
}

// A run's result names treasures by number: ResultTreasureDialog.cpp lists them.
TEST(Presents, TheResultScreenKnowsEveryTreasure) {
    for (const Json::Value& treasure : backend::campaigns()["treasures"]) {
        const std::string name = treasure[0].asString();
        EXPECT_THAT(backend::goodsRow(name).treasure, testing::AllOf(testing::Ge(1), testing::Le(5))) << name;
    }
}

TEST(Presents, AreAnnouncedWithTheirReasonAndAmount) {
    initTextManager(2);
    const std::string header = "Event Bonus from\nthe game team\n";
    EXPECT_EQ(Event::createDialogMessage(Event::invitations, 3, 1, 500),
              header + "Sent 3 invitations!\nYou received 500 Gold!");
    EXPECT_EQ(Event::createDialogMessage(Event::dailyLogin, 1, 9, 2),
              header + "Daily Login!\nYou received Relay x 2!");
    // Event 0 has no reason to tell and kind 12 no present to name, so only the header and the
    // line break are left.
    EXPECT_EQ(Event::createDialogMessage(0, 0, 12, 1), header + "\n");
    EXPECT_EQ(Event::getPresentImageFileName(8, 2, 5, 0),
              Files::shared().getWritablePath() + "buddy_f_2_5.png");
    EXPECT_EQ(DailyQuest::getBossName(7), "Golden Cat");
}
