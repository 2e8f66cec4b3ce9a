// The player's state after replies from the real server, for every preset, and after impossible ones.
#include "game/server/User.h"
#include "backend/DataFiles.h"
#include "tests/backend/Client.h"
#include "tests/server/Reply.h"

using namespace kirzo;
using backend::Goods;

namespace {

// Compares the player's state in the game with the ledger of a test server. One suite logs in with
// each preset, loads the companions, compares both sides, then plays a run and compares the totals
// again. The other spoils the log-in reply value by value and calls the getters after each change,
// then checks that an intact reply puts the counts right. The instance is fetched anew on each
// call, because startWithoutPhone replaces it and a reference kept from before could be out of
// date.
User& user() { return *User::getInstance(); }

void expectSameCounts(const backend::Ledger& ledger) {
    EXPECT_EQ(user().coin, ledger.count(Goods::gold));
    EXPECT_EQ(user().gem, ledger.count(Goods::gems));
    EXPECT_EQ(user().ticketCnt, ledger.count(Goods::ticket));
    EXPECT_EQ(user().get_bom_item_cnt(), ledger.count(Goods::frog));
    EXPECT_EQ(user().get_continue_item_cnt(), ledger.count(Goods::scroll));
    EXPECT_EQ(user().get_kawarimi_item_cnt(), ledger.count(Goods::leaderChange));
    EXPECT_EQ(user().get_hiryu_item_cnt(), ledger.count(Goods::lastRun));
    EXPECT_EQ(user().get_start_dash_item_cnt(), ledger.count(Goods::startDash));
    EXPECT_EQ(user().get_multi_gold_item_cnt(), ledger.count(Goods::goldRush));
    EXPECT_EQ(user().goldMaterialCnt, ledger.count(Goods::goldCheese));
    EXPECT_EQ(user().silverMaterialCnt, ledger.count(Goods::silverCheese));
    EXPECT_EQ(user().supergoldgachacnt, ledger.count(Goods::goldenTicket));
}

void expectSameBuddies(const backend::Ledger& ledger) {
    // With equal counts and each owned companion found below, the game can't have extra ones. A
    // failed ASSERT leaves only this helper, and the calling test goes on.
    ASSERT_EQ(user().getBuddyCount(), int(ledger.player.buddies.size()));
    for (const backend::Buddy& owned : ledger.player.buddies) {
        const auto buddy = user().getBuddy(owned.no);
        ASSERT_TRUE(buddy);
        EXPECT_EQ(std::tuple(buddy->attr, buddy->rank, buddy->level, buddy->type, buddy->exp),
                  std::tuple(owned.attr, owned.rank, owned.level, owned.type, owned.exp));
    }
    // Metal companions are kept as a count for each key, not as single entries.
    for (const auto& [key, count] : ledger.player.metal) EXPECT_EQ(user().getSubBuddyCnt(key), count);
}

class GameAndServer : public testing::TestWithParam<std::string> {
protected:
    GameAndServer() { startWithoutPhone(); }
};

}

TEST_P(GameAndServer, AgreeOnThePlayersData) {
    Client server(GetParam());
    server.world.clock().advance(backend::daySeconds);
    user().setLoginData(reply(server.login()).get());
    // The companions come with a request of their own, so they have to be loaded before the
    // comparison.
    const auto buddies = reply(server.ask("index", "buddy"));
    user().setAllBuddyList(buddies->getArray("buddylist"));
    user().setSubBuddy(buddies);

    const backend::Ledger ledger = server.world.look();
    expectSameCounts(ledger);
    expectSameBuddies(ledger);
    EXPECT_EQ(user().memberNo, ledger.player.sno);
    EXPECT_EQ(user().authcode, ledger.player.authcode);
    EXPECT_EQ(user().level, ledger.player.level);
    EXPECT_EQ(user().menuTutorialFlg, ledger.player.menuTutorialDone != 0);
    EXPECT_EQ(user().getCharcterList().size(), ledger.player.heroes.size());
    for (const backend::Hero& hero : ledger.player.heroes) {
        EXPECT_EQ(user().getCharacter(hero.kind).level, hero.level);
        EXPECT_GT(user().getShotInfo(hero.kind, hero.level, hero.type).rate, 0);
    }
    EXPECT_EQ(user().getGachaInfo().size(), 9u);
    EXPECT_GT(user().getItemGemCost(2), 0);
    EXPECT_GT(user().getPurchaseGem(0), 0);
    EXPECT_GT(user().getGoldPurchaseValue(0), 0);
    EXPECT_NE(user().getUrlMast(UrlViewType::worldWarHelp), "");
    EXPECT_GT(user().loginStampMaster.restsec, 0);
    const UserLoginStampInfo& given = user().userLoginStampInfo;
    // clearCnt counts from 1, so the fifth stamp is presents[4]. The log-in must have given at
    // least one, or this would read before the start.
    const LoginStampPresent& onTheSheet = user().loginStampMaster.presents[given.clearCnt - 1];
    EXPECT_EQ(std::pair(onTheSheet.presentid, onTheSheet.presentcnt),
              std::pair(given.presentId, given.presentCnt));

    // After a run, the totals arrive again
    server.start();
    const auto result = reply(server.finish(4000, 1234));
    user().setRunResult(result);
    // The same reply goes to both setters. The ledger is looked up again, as the copy above dates
    // from before the run.
    user().setQuestRemuneration(result);
    expectSameCounts(server.world.look());
}

// The preset names become test names, for which GoogleTest allows just letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(Presets, GameAndServer, testing::ValuesIn(backend::presets().getMemberNames()),
                         [](const auto& info) { return info.param; });

// Long tables take time and say nothing new.
void shorten(Json::Value& value) {
    // Cuts first and then goes down, so no time is spent on rows that are dropped. A plain value
    // has no parts and ends the recursion.
    if (value.isArray() && value.size() > 2) value.resize(2);
    for (Json::Value& part : value) shorten(part);
}

// Every value of a log-in is replaced by something else in turn, down to the third level.
TEST(User, SurvivesWrongValuesInTheLogInReply) {
    startWithoutPhone();
    Client server("collector");
    Json::Value login = server.login();
    shorten(login);
    // Each differs in kind from what most fields expect; 1e300 is a number, but fits no integer.
    const Json::Value strange[] = {Json::nullValue, "x", -1, 1e300, parse("[null, 7, []]"), parse("{}")};

    const auto take = [&login] {
        // The function needs its namespace here, as the new variable hides its name from this
        // point on.
        const auto reply = kirzo::reply(login);
        user().setLoginData(reply);
        user().setQuestRemuneration(reply);
        // Also asks for kinds outside the heroes, -1 and one past MOKKA, and below for one level
        // more than the hero has.
        for (int kind : {-1, int(RORADI), int(MOKKA), MOKKA + 1}) {
            const UserCharaData hero = user().getCharacter(kind);
            user().getShotInfo(kind, hero.level + 1, hero.type);
        }
        user().getExpGaugePercent();
        user().getOpenedBonusStage();
        user().getRankingPresent(1);
        user().getContinueItem(1);
        user().getSingleMessageFromMessageList(MessageMastType::present);
    };
    // A std::function, because the lambda has to call itself by name.
    const std::function<void(Json::Value&, int)> spoil = [&](Json::Value& part, int depth) {
        const Json::Value good = part;
        for (const Json::Value& other : strange) {
            part = other;
            take();
        }
        // Has to come before the way down: the loop below would otherwise walk through the last
        // strange value instead of the real parts.
        part = good;
        if (depth == 0) return;
        for (Json::Value& inner : part) spoil(inner, depth - 1);
    };
    for (Json::Value& part : login) spoil(part, 2);
    // The reply is whole again. Anything that a spoiled one left in the counts would show in the
    // comparison.
    take();
    expectSameCounts(server.world.look());
}
