// What drawing, fusing and selling companions costs and brings, and what upgrades do for heroes.
#include "tests/backend/Client.h"

#include "backend/DataFiles.h"
#include "backend/Handlers.h"
#include "rules/BuddyStats.h"

using backend::Goods;
using testing::ElementsAre;

namespace {

// `five` is "1" for five companions at once and "0" for a single draw. The pairs in `more` go to
// the end, and Client::body() fills in SNO and AUTH.
Pairs gacha(const char* kind, const char* five, const Pairs& more = {}) {
    Pairs pairs{{"sno", "SNO"}, {"kind", kind}, {"sver", "13"}, {"isfive", five}, {"authcode", "AUTH"}};
    pairs.insert(pairs.end(), more.begin(), more.end());
    return pairs;
}

Pairs fusion(const char* base, const std::vector<const char*>& materials, const char* goldCheese = "0") {
    Pairs pairs{{"sno", "SNO"}, {"left", base}};
    for (const char* material : materials) pairs.push_back({"right[]", material});
    // Fewer than two materials are followed by one "-1". So {"10"} is sent as 10 and -1, an empty
    // list as a single -1, and {"4", "5"} as it is.
    if (materials.size() < 2) pairs.push_back({"right[]", "-1"});
    pairs.insert(pairs.end(), {{"usegoldcnt", goldCheese}, {"usesilvercnt", "0"}, {"sver", "13"}});
    return pairs;
}

}

// The first draw is only held until the player accepts or redraws it. The box has 30 companions
// before and 31 after the redraw, so the first result is replaced and not added as well.
TEST(Lottery, ThePlayerCanRedrawOnceEvenAfterARestart) {
    Client game;
    game.login();
    // Fixes the next two results. Their ranks, 3 and 6, show which of the two draws a reply is
    // about.
    game.world.set(R"({"next": {"draws": [{"attr": 0, "rank": 3}, {"attr": 1, "rank": 6}]}})");
    const Json::Value drawn = game.ask("gacha", "", gacha("5", "0"));
    EXPECT_EQ(drawn["buddylist"].size(), 30u) << "not in the box yet";
    EXPECT_EQ(game.login()["gachainfo"]["retryinfo"]["getBuddyList"][0]["rank"], 3)
        << "still there after a restart";
    // While a draw is waiting for its redraw, another ordinary draw of this kind is refused.
    EXPECT_EQ(game.ask("gacha", "", gacha("5", "0"))["errorCode"], 1) << "one at a time";
    const Pairs again = gacha(
        "5", "0",
        {{"isretry", "1"}, {"slot1", "0"}, {"slot2", "0"}, {"slot3", "0"}, {"slot4", "0"}, {"slot5", "0"}});
    const Json::Value final = game.ask("gacha", "retry", again);
    EXPECT_EQ(final["result"]["getBuddyList"][0]["rank"], 6);
    EXPECT_EQ(final["buddylist"].size(), 31u);
    // The redraw has used up the waiting draw, so the same request finds nothing to draw again.
    EXPECT_EQ(game.ask("gacha", "retry", again)["errorCode"], 1) << "only once";
}

// Two draws with equal element and rank mark the second as "islucy" and bring one gold cheese. The
// player then keeps one of the two, so the box grows from 30 to 31.
TEST(Lottery, ThePlayerKeepsOneOfTwoIdenticalCompanionsAndGetsCheese) {
    Client game;
    game.login();
    game.world.set(R"({"thirdTab": 9, "next": {"draws": [{"attr": 2, "rank": 4}, {"attr": 2, "rank": 4}]}})");
    const Json::Value drawn = game.ask("gacha", "", gacha("9", "0"));
    EXPECT_THAT(column(drawn["result"]["getBuddyList"], "islucy"), ElementsAre(0, 1));
    // The preset has 5 gold cheese, as the first fusion test shows (4 are left after using 1), and
    // the lucky pair adds 1.
    EXPECT_EQ(drawn["userData"]["goldMaterialCnt"], 6);
    const Json::Value chosen = game.ask("gacha", "select", gacha("9", "0", {{"slot1", "1"}}));
    EXPECT_EQ(chosen["result"]["getBuddyList"].size(), 1u);
    EXPECT_EQ(chosen["buddylist"].size(), 31u);
}

// One of the lotteries changes every three days.
TEST(Lottery, StaysOpenForAFewMinutesAfterItEnds) {
    Client game;
    game.login();
    // Reports whether a draw was accepted, judged by the "result" in the reply.
    const auto isOpen = [&](const char* kind) {
        const bool isDrawn = game.ask("gacha", "", gacha(kind, "0")).isMember("result");
        // A successful draw leaves a retry or a choice open, which would block the next draw.
        // Clearing both means that a later refusal can only be about the time.
        game.world.set(R"({"player": {"retry": null, "select": null}})");
        return isDrawn;
    };
    // Five minutes past the three days, kind 5 can still be drawn. After another 300 seconds, ten
    // minutes past, it can't. Kind 9 stays open both times, which shows that moving the clock
    // doesn't close the others.
    game.world.clock().advance(3 * backend::daySeconds + 300);
    EXPECT_TRUE(isOpen("5"));
    EXPECT_TRUE(isOpen("9"));
    game.world.clock().advance(300);
    EXPECT_FALSE(isOpen("5"));
    EXPECT_TRUE(isOpen("9"));
}

// Checks the two reasons for a refusal separately: first a full box, then too little gold in a
// world with room.
TEST(Lottery, DrawsNothingWithoutEnoughGoldOrRoom) {
    Client game("full");
    game.login();
    const int gold = game.world.look().count(Goods::gold);
    EXPECT_FALSE(game.ask("gacha", "", gacha("7", "0")).isMember("result")) << "70 buddies fill the box";
    EXPECT_EQ(game.world.look().count(Goods::gold), gold);
    // The same client goes on in a new world, so it logs in again to get an authcode from there.
    game.world.reset("advanced");
    game.login();
    // A draw of kind 7 costs 1000 gold. With 999 it is refused, and with 1000 it succeeds and
    // leaves 0, so the comparison must allow an exact match.
    game.world.set(R"({"player": {"gold": {"free": 999, "paid": 0}}})");
    EXPECT_FALSE(game.ask("gacha", "", gacha("7", "0")).isMember("result")) << "one gold short";
    game.world.set(R"({"player": {"gold": {"free": 1000, "paid": 0}}})");
    EXPECT_EQ(game.ask("gacha", "", gacha("7", "0"))["result"]["coin"], 0) << "exactly enough gold";
}

TEST(Lottery, ExpensiveDrawsNeverGiveOneStarCompanions) {
    Client game;
    game.login();
    const auto ranks = [&](const char* kind) {
        return column(game.ask("gacha", "", gacha(kind, "1"))["result"]["getBuddyList"], "rank");
    };
    // Four rounds of five give 20 companions, each with at least two stars. The results are random
    // here, so more rounds make a wrong one likelier to show up.
    for (int draw = 0; draw < 4; ++draw)
        EXPECT_THAT(ranks("8"), testing::AllOf(testing::SizeIs(5), testing::Each(testing::Gt(1))));
    // Just one round, because a draw of this kind waits for its redraw and blocks the next one.
    EXPECT_THAT(ranks("5"), testing::AllOf(testing::SizeIs(5), testing::Each(testing::Gt(2)))) << "for gems";
}

// The "Example" for an evolution shows some of them, so players must be able to get them.
TEST(Lottery, CanDrawEveryCostumeExceptMetal) {
    // Starts with each pair of element and costume that has a rank above 0 and crosses off what
    // the draws bring. Whatever is left was never drawn, and the failure message lists it.
    Client game;
    game.login();
    std::set<std::pair<int, int>> missing;
    for (int attr = 0; attr < BUDDY_ELEMENTS; ++attr)
        for (int type = SWEETS; type <= LATEST_COSTUME; ++type)
            if (getCostumeRank(attr, type) > 0) missing.emplace(attr, type);
    backend::Asked five;
    five.values["kind"] = "9";
    five.values["isfive"] = "1";
    // Calls the handler directly on the ledger. Up to 1000 draws of five, or 5000 companions,
    // would take much longer over HTTP. The loop ends early once nothing is missing.
    game.world.change([&](backend::Ledger& ledger) {
        ledger.thirdTab = 9;
        for (int draw = 0; draw < 1000 && !missing.empty(); ++draw) {
            // The previous round's choice is still open and would block this draw, and its price
            // has been taken from the gems. Both are put right before each round.
            ledger.player.select.reset();
            ledger.player.gems.free = 1000;
            const Json::Value reply = backend::findRoute("gacha", "")->answer(ledger, five);
            for (const Json::Value& row : reply["result"]["getBuddyList"])
                missing.erase({row["attr"].asInt(), row["type"].asInt()});
        }
    });
    EXPECT_THAT(missing, testing::IsEmpty()) << "kinds and costumes that were never drawn";
}

TEST(Fusion, GivesTheResultShownInThePreview) {
    Client game;
    game.login();
    // Fixes how well the next fusion goes, so that chance can't make the preview and the real
    // result differ. A 1 is an ordinary success and a 3, used further down, a great one.
    game.world.set(R"({"next": {"fusion": [1]}})");    // buddy 9 is a Thunder of rank 1
    // The preview must come first and use nothing up: the same request follows as a real fusion
    // and still needs buddy 10 and the cheese.
    const Json::Value foretold = game.ask("composition", "anticipation", fusion("9", {"10"}, "1"));
    const Json::Value done = game.ask("composition", "", fusion("9", {"10"}, "1"))["result"];
    for (const char* key : {"level", "gainexp", "needcost", "compositiontype"})
        EXPECT_EQ(foretold[key], done[key]) << key;
    EXPECT_EQ(done["level"], 10) << "nothing beyond the cap";
    // 100 for the companion and 100 for the cheese.
    EXPECT_EQ(done["needcost"], 200) << "the cheese costs as much as the companion";
    EXPECT_EQ(done["afterGoldMaterialCnt"], 4);
    EXPECT_EQ(game.world.look().buddy(10), nullptr);
    // Asks for previews only, so 24 and its materials are still there for the next comparison and
    // for the real fusion at the end.
    const auto gain = [&](const char* material) {
        return game.ask("composition", "anticipation", fusion("24", {material}))["gainexp"].asInt();
    };
    const int usual = gain("1");
    EXPECT_GT(gain("3"), usual) << "as strong as 1, but a Spike like 24";
    game.world.set(R"({"next": {"fusion": [3]}})");
    EXPECT_EQ(game.ask("composition", "", fusion("24", {"1"}))["result"]["gainexp"], 2 * usual)
        << "a great success";
}

TEST(Fusion, RefusesWrongMaterialsAndTooLittleGold) {
    struct Case {
        const char* what;
        Pairs asked;
        int error;
    };
    Client game;
    game.login();
    // The cases share one world. A refused fusion must leave buddies 3, 4 and 5 alone, or the
    // evolution at the end of the test would fail.
    const Case cases[] = {
        {"itself", fusion("3", {"3", "4"}), 2},
        {"one that doesn't exist", fusion("3", {"4", "999"}), 2},
        {"the same one twice", fusion("3", {"4", "4"}), 2},
        {"too many metal ones", fusion("8", {"-113", "-113"}), 2},
        {"one too few", fusion("3", {"4"}), 3},
        {"another kind", fusion("3", {"4", "6"}), 3},
        {"more cheese than there is", fusion("8", {}, "6"), 4},
    };
    for (const Case& c : cases) EXPECT_EQ(game.ask("composition", "", c.asked)["errorid"], c.error) << c.what;
    // This evolution costs 9000 gold: one less is refused with error 1, and the exact amount is
    // enough. The companion gains a star, from 3 to 4, and starts again at level 1.
    game.world.set(R"({"player": {"gold": {"free": 8999, "paid": 0}}})");
    EXPECT_EQ(game.ask("composition", "", fusion("3", {"4", "5"}))["errorid"], 1);
    game.world.set(R"({"player": {"gold": {"free": 9000, "paid": 0}}})");
    const Json::Value evolved = game.ask("composition", "", fusion("3", {"4", "5"}))["result"];
    EXPECT_EQ(evolved["rank"], 4);
    EXPECT_EQ(evolved["level"], 1);
}

TEST(Companions, SellForThePriceThatTheGameShows) {
    Client game;
    game.login();
    for (const auto& [no, price] :
         {std::pair{"20", getStaticBuddyData(MASTER, 3, 8, PLAIN).salePrice},
          std::pair{"-113", getStaticBuddyData(FIRE, 4, 10, SUPERMETAL).salePrice}}) {
        // Read anew for each companion, since the first sale has already raised the gold.
        const int before = game.world.look().count(Goods::gold);
        EXPECT_EQ(game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}})["afterCoin"], before + price);
        // The second request has a number of its own, so the server sees a new sale and not a
        // repetition of the first. It must refuse it, as the companion is gone.
        EXPECT_EQ(game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}})["result"], 1) << "already sold";
    }
}

TEST(Companions, ANewPlayersFirstTwoHaveThreeStarsAndDifferentElements) {
    for (const char* attr : {"0", "1", "2", "3"})
        for (const char* seed : {"1", "2", "3", "4"}) {
            // Each of the 16 combinations of element and seed gets a new player, as these two
            // companions are given at the start of a game.
            Client game("new");
            game.world.set(std::string(R"({"seed": )") + seed + "}");
            // The two requests go out in the order they are written, so the choice is made before
            // the draw that must differ from it.
            const Json::Value first = game.ask("tutorialBuddySelect", "", {{"selectAttr", attr}}),
                              second = game.ask("gacha", "tutorialPlayGacha");
            EXPECT_EQ(first["rank"], 3);
            EXPECT_EQ(second["rank"], 3);
            EXPECT_NE(first["attr"], second["attr"]);
        }
}

// Without companions the game asks for a choice at every log-in, and an unfinished tour starts over.
TEST(Companions, APlayerWithoutCompanionsGetsTheSameFirstTwoAgain) {
    Client game("new");
    const auto count = [&] { return game.world.look().player.buddies.size(); };
    const auto choose = [&] { return game.ask("tutorialBuddySelect", "", {{"selectAttr", "2"}})["attr"]; };
    const auto draw = [&] { return game.ask("gacha", "tutorialPlayGacha")["attr"]; };
    // `take` runs three times. The second call must not add a companion, and the third, after a
    // sale, must bring the same element as the first. The last sale empties the box again for the
    // next caller.
    const auto expectAgain = [&](const auto& take, const char* no) {
        const Json::Value attr = take();
        take();
        EXPECT_EQ(count(), 1) << "a repeated request gives no second one";
        game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}});
        EXPECT_EQ(take(), attr);
        EXPECT_EQ(count(), 1);
        game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}});
    };
    // The same number is sold both times, so the companion that comes back must also have its old
    // number: 1 for the chosen one and 2 for the drawn one.
    expectAgain(choose, "1");
    expectAgain(draw, "2");
}

TEST(Heroes, HitHarderAfterEachUpgradeAndWhenTheyEvolve) {
    // The map sorts by form first and level second. The loop below thus goes from the last level
    // of one form to the first level of the next, which checks evolving as well as upgrades.
    std::map<int, std::map<std::pair<int, int>, int>> heroes;    // attack by form and level
    for (const backend::Shot& shot : backend::shots())
        heroes[shot.kind][{shot.type, shot.level}] = shot.shotPower;
    for (const auto& [kind, attacks] : heroes) {
        // Starting from 0 means that even the first attack must be positive.
        int before = 0;
        for (const auto& [form, attack] : attacks) {
            EXPECT_GT(attack, before) << "hero " << kind << ", level " << form.second;
            before = attack;
        }
    }
}
