// What a missing, wrong or repeated part of a reply means, one rule per test.
#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "rules/Buddies.h"
#include "tests/server/Reply.h"

#include <climits>

using namespace kirzo;

namespace {

// Feeds small hand-written replies to the setters of the User singleton and reads back what they
// leave in it. The fixture makes a new User for each test, so no test sees state from another.
// Within a test the calls build on each other: a first reply sets values, a later one leaves parts
// out or sends them wrong, and the checks tell which values stay, which fall back to zero and
// which are held within bounds. The helpers before the tests build ranking tables and turn
// companion lists into plain numbers that can be compared.
class UserRules : public testing::Test {
protected:
    User& user = startWithoutPhone();
};

// Keeps the order of the list. An entry is used without a check, so the list must hold nothing but
// UserBuddyData.
std::vector<int> numbersOf(const Array* buddies) {
    std::vector<int> numbers;
    for (int i = 0; i < buddies->count(); ++i) numbers.push_back(buddies->at<UserBuddyData>(i)->no);
    return numbers;
}

Ptr<RankingScore> rankingRow(int64_t memberNo, int grade, double score) {
    auto row = make<RankingScore>();
    row->memberNo = memberNo;
    row->grade = grade;
    row->score = score;
    return row;
}

// The player's own row stands apart in myScore and isn't added to the list. Member numbers are
// 1000 + grade, so grade 7 is member 1007, and scores fall as the grade number rises: 999999 for
// grade 1, 999998 for grade 2.
Ptr<RankingInfo> ranking(int ownGrade, int first, int last) {
    auto info = make<RankingInfo>();
    info->myScore = rankingRow(1000 + ownGrade, ownGrade, 512.75);
    // Both ends are included: 193 to 203 gives 11 rows.
    for (int grade = first; grade <= last; ++grade)
        info->ranking.push_back(rankingRow(1000 + grade, grade, 1e6 - grade));
    return info;
}

}

TEST_F(UserRules, AReplyWithoutTotalsKeepsTheGoldButClearsTheRunItems) {
    // 7 appears in none of the replies below, so a 7 found later was kept and a 0 was written.
    user.coin = user.bomItemCnt = user.hiryuItemCnt = user.kawarimiItemCnt = user.startDashItemCnt =
        user.multiGoldItemCnt = 7;
    // This coin stands outside userData and must not be read. The pointer from get() lasts until
    // the end of the statement, as the temporary that owns the reply does, so don't store it.
    user.setUserData(reply(R"({"coin": 1})").get());
    user.setRunResult(reply(R"({"userData": null})").get());
    EXPECT_EQ(std::tuple(user.coin, user.hiryuItemCnt), std::tuple(7, 7)) << "no userData";
    // The gem count doesn't fit into 32 bits. A coin of the wrong type and a null bom leave the
    // old 7, while the four items that aren't mentioned at all go to 0.
    user.setUserData(reply(R"({"userData": {"gem": 4000000000, "coin": "many", "bom": null}})").get());
    EXPECT_EQ(user.gem, 4000000000);
    EXPECT_EQ(std::tuple(user.coin, user.bomItemCnt), std::tuple(7, 7)) << "kept";
    EXPECT_EQ(user.hiryuItemCnt + user.kawarimiItemCnt + user.startDashItemCnt + user.multiGoldItemCnt, 0);
}

TEST_F(UserRules, ExtremeNumbersDontOverflow) {
    // The sum would be 4294967294, so it has to stop at the largest int.
    user.supergoldgachacnt = user.freeGachaCnt = 2147483647;
    EXPECT_EQ(user.countFreeDraws(), 2147483647);
    // Here the sum, -2147483652, is below the smallest int. Wrapped round it would be a large
    // positive number of draws.
    user.freeGachaCnt = -2147483647;
    user.supergoldgachacnt = -5;
    EXPECT_EQ(user.countFreeDraws(), 0);
    user.coin = 2147483647;
    user.addCoin(2);
    EXPECT_EQ(user.coin, 2147483647);
    // Both ways of changing gold stop at the limit: taking 2 from the smallest int must not turn
    // the player rich.
    user.coin = INT_MIN;
    user.reduceCoin(2);
    EXPECT_EQ(user.coin, INT_MIN);
    // Numbers may also come as text. This is the smallest 64-bit value, so taking the 5
    // uncelebrated gems from it would wrap round to a huge positive number and hasGem would say
    // yes.
    user.setUserData(reply(R"({"userData": {"gem": "-9223372036854775808"}})").get());
    user.uncelebratedGem = 5;
    EXPECT_FALSE(user.hasGem(1));
    // The number of days in the longest time must not turn negative when it is stored, and a time
    // long past counts as no days left.
    EXPECT_GT(User::getRemainingTime(INT64_MAX).days, 0);
    EXPECT_EQ(User::getRemainingTime(INT64_MIN).days, 0);

    // The places are filled first, so the count that arrives next has to empty them. A count below
    // zero is treated as owning none, and both places then read -1.
    for (int place : {0, 1}) user.setActiveBuddy(place, METAL_50_FIRE);
    user.setSubBuddy(reply(R"({"subBuddyList": [[-103, -2147483648]]})").get());
    EXPECT_EQ(std::pair(user.getActiveBuddyNo(0), user.getActiveBuddyNo(1)), std::pair(-1, -1));

    // Level 5 starts at 10 and level 6 at 11, so the progress is 2147483637 out of 1. Multiplied
    // by 100 in 32 bits that would overflow and could come out negative.
    const auto login =
        reply(R"({"userdata": {"level": 5, "exp": 2147483647}, "userLevelMaster": [[5, 10], [6, 11]]})");
    user.setLoginData(login);
    EXPECT_GE(user.getExpGaugePercent(), 100);
    user.setLoginData(reply(R"({"userdata": {"level": 2147483647}})").get());
    EXPECT_LT(user.level, 1000) << "dashes grow with it";

    const Ptr<RankingInfo> places = ranking(1, 1, 8);
    // Rivals are looked for 5 grades up and down from the player's own, which overflows at both
    // extremes. The smallest grade is treated like the top of the table, so all 8 rows are in
    // reach; the largest has no row near it.
    for (int grade : {INT_MIN, INT_MAX}) {
        places->myScore->grade = grade;
        user.setRankingInfo(places);
        EXPECT_EQ(user.getNearlyRankingInfo()->getArray("ranking")->count(), grade < 0 ? 8 : 0);
    }
    // The row holds both extremes of int. What is read from it has to be small enough for later
    // sums, and a negative shotPower would give enemies strength instead of taking it.
    user.setShotMast(reply(R"({"shotMaster": [[20, 1, 2147483647, 0, -2147483648, 0, 0, 0]]})").get());
    const ShotInfo shot = user.getShotInfo(0, 1, 0);
    EXPECT_LT(shot.power, 1000000) << "companions add to it";
    EXPECT_GE(shot.shotPower, 0) << "enemies lose it";
}

TEST_F(UserRules, ANullObjectInAReplyCountsAsMissing) {
    const auto start = reply(R"({"raidInfo": null, "invitationEventData": null, "worldRankingData": null,
        "friendChara": null})");
    // Sets a value first, so that a null taken for an empty object would show as a changed upRank.
    user.setWorldRankingInfo(reply(R"({"worldRankingData": {"upRank": 9}})").get());
    user.setWorldRankingInfo(start);
    EXPECT_EQ(user.getWorldRankingInfo()->upRank, 9);
    user.setRaidInfo(start);
    EXPECT_FALSE(user.getRaidInfo()->isPresent);
    user.setUserInviteEventInfo(start->getDictionary("invitationEventData"));
    EXPECT_FALSE(user.hasInviteEvent());
    // Type 0 tells that no hero was read. An object without a type gives 1 instead, as the hero of
    // kind 3 shows in the test of friends' heroes.
    EXPECT_EQ(readFriendTeam(start).chara.type, 0);
}

TEST_F(UserRules, QuestRewardsAreGivenToThePlayer) {
    // The reply brings a ticketRecoverTime of 9 but no tickets, so the 300 has to survive it.
    user.ticketRecoverTime = 300;
    // Gold goes to coin, lastSpurt to hiryuItemCnt and goldCheese to goldMaterialCnt. The metal
    // companions stand beside questRemuneration, not in it, and the same call reads them too.
    user.setQuestRemuneration(
        reply(R"({"questRemuneration": {"gold": 5, "lastSpurt": 2, "goldCheese": 3, "ticketRecoverTime": 9,
        "addCharaList": [{"kind": 3, "type": 0, "level": 4}, {"kind": 555}], "bonusStage": [{"id": 1, "num": 2}]},
        "subBuddyList": [[-101, 2], [-112, 1]]})")
            .get());
    EXPECT_EQ(std::tuple(user.coin, user.hiryuItemCnt, user.goldMaterialCnt), std::tuple(5, 2, 3));
    EXPECT_EQ(user.ticketRecoverTime, 300) << "counts only together with the tickets";
    EXPECT_EQ(user.getCharacter(3).level, 4);
    EXPECT_EQ(user.getCharcterList().size(), 2u);
    EXPECT_EQ(user.getOpenedBonusStage()->getInt("stageId"), 1);
    EXPECT_EQ(user.getSubBuddyCnt(-112), 1);
}

TEST_F(UserRules, CompanionsAreListedOnceAndLeaveThePartyWhenDeleted) {
    // A row may be an object or an array, whose seventh value is the type. The null row is
    // skipped, and the second number 5 replaces the first, so attr ends as 2 and the list has two
    // entries.
    user.setAllBuddyList(
        reply(R"({"rows": [{"no": 5, "attr": 1}, [8, 2, 3, 4, 5, 0, 6], null, {"no": 5, "attr": 2}]})")
            ->getArray("rows"));
    EXPECT_EQ(numbersOf(user.getBuddyList()), (std::vector{5, 8}));
    EXPECT_EQ(user.getBuddy(5)->attr, 2);
    EXPECT_EQ(user.getBuddy(8)->type, 6);

    // One companion may stand at several places, and deleting it has to clear each of them. Place
    // 5 is outside the party, whose places are 0 to 4, so nothing is stored there.
    user.setActiveBuddy(1, 5);
    user.setActiveBuddy(3, 5);
    user.setActiveBuddy(4, 8);
    user.setActiveBuddy(5, 8);
    user.deleteBuddy(5);
    EXPECT_EQ(user.getActiveBuddyNo(1), -1);
    EXPECT_EQ(user.getActiveBuddyNo(3), -1);
    EXPECT_EQ(user.getActiveBuddy(4)->no, 8);
    EXPECT_EQ(user.getActiveBuddy(5), nullptr);
    // Unlike deleteBuddy, clearing the list leaves the party's numbers alone. They lead to no
    // companion until a list with that number is set again.
    user.clearBuddyList();
    EXPECT_EQ(user.getActiveBuddyNo(4), 8) << "the place keeps the number";
    EXPECT_EQ(user.getActiveBuddy(4), nullptr);
}

TEST_F(UserRules, ThePartyHasNoMoreMetalCompanionsThanThePlayerOwns) {
    // Three places want the same metal companion and only two are owned. Places 0 and 2 use them
    // up in order, so place 4 gets none.
    for (int place : {0, 2, 4}) user.setActiveBuddy(place, -112);
    user.setSubBuddy(reply(R"({"subBuddyList": [[-112, 2]]})").get());
    EXPECT_EQ(user.getActiveBuddy(2)->level, 10);
    EXPECT_EQ(user.getActiveBuddy(4), nullptr);
}

TEST_F(UserRules, AddingAFavoriteAgainChangesNothing) {
    user.setBuddyFavorite(3);
    // If the second call stored the number again, the single removal below would leave one behind.
    user.setBuddyFavorite(3);
    // Metal companions have negative numbers and can't become favorites.
    user.setBuddyFavorite(-101);
    user.removeBuddyFavorite(3);
    EXPECT_FALSE(user.isBuddyFavorite(3));
    EXPECT_FALSE(user.isBuddyFavorite(-101));
}

TEST_F(UserRules, TheExperienceGaugeShowsProgressToTheNextLevel) {
    user.level = 5;
    EXPECT_EQ(user.getExpGaugePercent(), 0) << "without the table";
    user.setLevelInfo(
        reply(R"({"userLevelMaster": [[5, 200, 5, 0, 0], [6, 300, 1, 0, 1], [41, 9, 9, 9, 9]]})").get());
    // Level 5 runs from 200 to 300, so 299 gives 99 * 100 / 100 = 99. Experience below the start
    // of the level, such as 100, gives 0 and not a negative percentage.
    for (const auto& [exp, percent] : std::vector<std::pair<int, int>>{{100, 0}, {200, 0}, {299, 99}}) {
        user.exp = exp;
        EXPECT_EQ(user.getExpGaugePercent(), percent) << exp;
    }
    // 40 is the highest level. Its gauge is full, and the row for 41 in the table above is not
    // used.
    user.level = 40;
    EXPECT_EQ(user.getExpGaugePercent(), 100);
    EXPECT_EQ(user.getNeedExpForLevelUp(41), 0);
    EXPECT_FALSE(user.getUserLevelMasterForLevelUp(0));
    EXPECT_EQ(user.getUserLevelMasterForLevelUp(6)->scrolls, 1);
}

TEST_F(UserRules, TheFirstHeroAndHeroesNotInThePriceListAreFree) {
    user.setCharaInfo(
        reply(
            R"({"charaMaster": [{"kind": 0, "coin": 9}, {"kind": 2, "coin": 80000, "gem": 20, "paytype": 3}]})")
            .get());
    // The price of 9 in the list is ignored for hero 0. Hero 7 isn't in the list at all and gets a
    // price of 0 as well.
    EXPECT_EQ(user.getCharaInfo(0).coin, 0);
    EXPECT_EQ(user.getCharaInfo(2).coin, 80000);
    EXPECT_EQ(user.getCharaInfo(7).coin, 0);
}

TEST_F(UserRules, TheRivalsForARunAreThoseRankedClosestToThePlayer) {
    // Gives the number of rows shown with the first and last grade. The list must not be empty, as
    // front() and back() need an element.
    const auto shown = [this](int ownGrade, int rows) {
        user.setRankingInfo(ranking(ownGrade, 1, rows).get());
        std::vector<int> grades;
        const auto nearly = user.getNearlyRankingInfo();
        for (int i = 0; i < nearly->getArray("ranking")->count(); ++i)
            grades.push_back(nearly->getArray("ranking")->getDictionary(i)->getInt("grade"));
        return std::tuple(int(grades.size()), grades.front(), grades.back());
    };
    EXPECT_EQ(user.getNearlyRankingInfo(), nullptr);
    // A second, separately sent table around the player's place. It is needed when the player
    // stands near the end of the main one.
    user.setNearlyRankingInfo(ranking(198, 193, 203).get());
    // Five rows on either side of the player make 11. Grade 6 is the last whose window starts at
    // the top, 1 to 11; grade 7 moves it to 2 to 12.
    EXPECT_EQ(shown(6, 200), std::tuple(11, 1, 11));
    EXPECT_EQ(shown(7, 200), std::tuple(11, 2, 12));
    // Grade 0 shows the table from its top.
    EXPECT_EQ(shown(0, 8), std::tuple(8, 1, 8));
    // The window would be 145 to 155, but the table ends at 152, so 8 rows remain.
    EXPECT_EQ(shown(150, 152), std::tuple(8, 145, 152));
    // The main table ends at 200, so grades 201 to 203 can come only from the separate table set
    // above.
    EXPECT_EQ(shown(198, 200), std::tuple(11, 193, 203));
    // The score of 512.75 loses its fraction when read as an int.
    EXPECT_EQ(user.getRankingInfo()->getDictionary("myScore")->getInt("score"), 512);
    EXPECT_EQ(user.getFriendRankingGrade("1007"), 7);
    // The whole member number has to match: 7 is a grade here, and not the end of 1007.
    EXPECT_EQ(user.getFriendRankingGrade("7"), -1);
}

TEST_F(UserRules, FriendsAreAddedOnce) {
    const auto friends = Array::create();
    // Friends with a member number are told apart by it, so the two with 5 count once. Those with
    // -1 are told apart by mid, which leaves "a" and "d" in the other list.
    for (const auto& [memberNo, mid] :
         std::vector<std::pair<int64_t, const char*>>{{-1, "a"}, {5, "b"}, {-1, "a"}, {5, "c"}, {-1, "d"}}) {
        auto info = make<FriendInfo>();
        info->memberNo = memberNo;
        info->mid = mid;
        friends->append(info);
    }
    user.setMupoFriendInfo(friends);
    user.removeMupoFriendInfo("a");
    // Sending the same friends again after a removal must not add anyone twice.
    user.setMupoFriendInfo(friends);
    EXPECT_EQ(user.getMupoGameFriendInfo()->count(), 1);
    ASSERT_EQ(user.getMupoFriendInfo()->count(), 2);
    EXPECT_EQ(user.getMupoFriendInfo()->getDictionary(0)->getInt("isInvited"), 1);
}

TEST_F(UserRules, AFriendsHeroAndValidCompanionsAreReadFromAReply) {
    // Only positions 1 and 3 are usable. The others have an attr or rank out of range or a
    // position outside the party, and a bad entry doesn't spoil the good ones next to it.
    const FriendTeam team =
        readFriendTeam(reply(R"({"friendBuddies": {"buddiesList": [{"position": 1, "rank": 3},
        {"position": 3, "attr": 2, "rank": 1}, {"position": 4, "attr": 8}, {"position": 99999999}, {"position": -1},
        {"position": 2, "rank": 99}, {"position": 0, "attr": -5, "rank": 1}]},
        "friendChara": {"kind": 100, "type": 1, "level": 12, "selectedtype": 0}})")
                           .get());
    EXPECT_FALSE(team.getBuddy(0));
    EXPECT_EQ(team.getBuddy(1)->rank, 3);
    EXPECT_EQ(team.getBuddy(3)->attr, 2);
    EXPECT_FALSE(team.getBuddy(2) || team.getBuddy(4) || team.getBuddy(5));

    struct Case {
        const char* reply;
        int kind, type, level;
    };
    // The friend has the hero of type 1 at level 12. With type 0 selected the level is 15, and
    // with type 1 it is the 12 that was sent. A missing type reads as 1 and a missing level as 1.
    for (const Case& c :
         {Case{R"({"friendChara": {"kind": 100, "type": 1, "level": 12, "selectedtype": 0}})", 100, 0, 15},
          {R"({"friendChara": {"kind": 100, "type": 1, "level": 12, "selectedtype": 1}})", 100, 1, 12},
          {R"({"friendChara": {"kind": 3}})", 3, 1, 1},
          {R"({})", 0, 0, 1}}) {
        const UserCharaData chara = readFriendTeam(reply(c.reply).get()).chara;
        EXPECT_EQ(std::tuple(chara.kind, chara.type, chara.level), std::tuple(c.kind, c.type, c.level))
            << c.reply;
    }
}

TEST_F(UserRules, LastWeeksWorldBattleDoesntChangeTheCurrentOne) {
    // Has to be set before the reply: the flag is taken from the row whose sno is the player's own
    // number.
    user.memberNo = "7";
    user.setWorldRankingInfo(
        reply(R"({"worldRankingData": {"worldId": 3, "upRank": 10, "downRank": 25, "name": "June",
        "rankingList": [{"sno": "7", "score": 5, "showFlg": 1}, {"sno": "8"}]}})")
            .get());
    user.setWorldRankingLastWeek(
        reply(R"({"lastWeekWorldRankingData": {"rank": 2, "upRank": 1, "rankingList": [],
        "presentDtoList": [{"presentType": 2, "presentNum": 5}]}})")
            .get());
    // Within a reply that has the object, a missing downRank becomes 0, while the worldId, the
    // name and the list of the earlier reply stay.
    user.setWorldRankingInfo(reply(R"({"worldRankingData": {"upRank": 9}})").get());
    const WorldRankingInfo& now = *user.getWorldRankingInfo();
    EXPECT_EQ(std::tuple(now.worldId, now.upRank, now.downRank, now.name), std::tuple(3, 9, 0, "June"));
    EXPECT_EQ(now.rankingList.size(), 2u);
    EXPECT_EQ(now.rankingList[1].score, 0);
    EXPECT_TRUE(user.worldRankingShowFlg);
    EXPECT_EQ(user.getWorldRankingLastWeekData()->presentDtoList[0].presentNum, 5);
}

TEST_F(UserRules, UnfinishedAndFreeLotteryDrawsAreReadFromAReply) {
    user.setRetryGachaInfo(
        reply(
            R"({"retryinfo": {"isretry": 1, "isfive": 1, "getBuddyList": [{"slotno": 2, "rank": 5}, {"slotno": 5}]}})")
            .get());
    // With isretry 0 there is no unfinished draw, and the companions in the same reply are not
    // taken over: slot 2 keeps rank 5.
    user.setRetryGachaInfo(
        reply(R"({"retryinfo": {"isretry": 0, "getBuddyList": [{"slotno": 2, "rank": 1}]}})").get());
    EXPECT_FALSE(user.isRetryGacha);
    EXPECT_EQ(user.getGetGachaBuddyInfo(2).rank, 5);
    // Draws are found by slot and round together, so three rows for slot 2 don't overwrite each
    // other. Rounds count from 0.
    user.setSelectGachaInfo(reply(R"({"selectgachainfo": {"isselect": 1, "getBuddyList": [
        {"slotno": 2, "round": 1, "rank": 3}, {"slotno": 2, "round": 0, "rank": 4}, {"slotno": 2, "round": 2}]}})")
                                .get());
    EXPECT_EQ(user.getSelectGetGachaBuddyInfo(2, 1).rank, 3);
    EXPECT_FALSE(user.getSelectGetGachaBuddyInfo(2, 1).isFirstRound);
    EXPECT_TRUE(user.getSelectGetGachaBuddyInfo(2, 0).isFirstRound);

    user.setFreeGachaUserInfo(reply(R"({"freegachainfo": {"istoday": 1, "cnt": 2}})").get());
    EXPECT_EQ(user.getFreeGachaCnt(), 2);
    // Without cnt the 2 from before stays, and a free draw not yet used today makes it 3.
    user.setFreeGachaUserInfo(reply(R"({"freegachainfo": {"istoday": 0}})").get());
    EXPECT_EQ(user.getFreeGachaCnt(), 3) << "today's comes on top";
}

TEST_F(UserRules, AUsedUpSpecialStageIsSkipped) {
    user.setOpenedBonusStage(
        reply(R"({"b": [{"id": 3, "num": 0}, {"id": 5, "num": 2, "titlejp": "t"}, {"id": 7, "num": 1}]})")
            ->getArray("b"));
    EXPECT_EQ(user.getOpenedBonusStage()->getInt("stageId"), 5);
    EXPECT_EQ(user.getOpenedBonusStage()->getText("titleJp"), "t");
    // A num of -1 is not passed over like 0. It ends the search, so stage 5 isn't offered although
    // it has 2 left.
    user.setOpenedBonusStage(reply(R"({"b": [{"id": 3, "num": -1}, {"id": 5, "num": 2}]})")->getArray("b"));
    EXPECT_FALSE(user.getOpenedBonusStage());
    user.setOpenedBonusStage(nullptr);
    EXPECT_FALSE(user.getOpenedBonusStage());
}

TEST_F(UserRules, AnInvitationCampaignEndsOnTimeOrWhenTheServerDropsIt) {
    user.setUserInviteEventInfo(reply(R"({"restTime": 60})").get());
    // The numbers in these names count from 1 and the array from 0: presentId2 is entry 1 and
    // clearCnt4 is entry 3.
    user.setUserInviteEventInfo(reply(R"({"userInvitationCnt": 3, "presentId2": 8, "clearCnt4": 10})").get());
    EXPECT_TRUE(user.hasInviteEvent()) << "what a reply leaves out stays";
    // Ends the campaign but leaves its counts and presents, as the check below shows.
    user.setUserInviteEventInfo(nullptr);
    EXPECT_FALSE(user.hasInviteEvent());
    EXPECT_EQ(std::tuple(user.userInvitationCnt, user.inviteEventInfo[1].presentId,
                         user.inviteEventInfo[3].clearCnt),
              std::tuple(3, 8, 10));
    const Ptr<Dictionary> next = reply(R"({"userInvitationCnt": 0})");
    user.setUserInviteEventInfo(next);
    EXPECT_TRUE(user.hasInviteEvent()) << "the next one, without a known end";
    user.setUserInviteEventInfo(reply(R"({"restTime": -1})").get());
    EXPECT_FALSE(user.hasInviteEvent());
    user.setUserInviteEventInfo(next);
    EXPECT_TRUE(user.hasInviteEvent()) << "one that has expired doesn't prevent it";
}

TEST_F(UserRules, LogInStampsStartAtZeroInANewCampaign) {
    user.setLoginStampMaster(
        reply(
            R"({"loginStampMaster": {"basemast": {"id": 8, "restsec": 60}, "presentmast": [{"no": 12, "presentid": 5}, {"no": 13}]}})")
            .get());
    // Present number 12 is at index 11.
    EXPECT_EQ(user.loginStampMaster.presents[11].presentid, 5);
    user.saveLoginStampCnt(4);
    // The same id means the same campaign, so the 4 stamps and the remaining time stay. Another id
    // sets the stamps back to 0, and a master without any campaign clears the id and the time too.
    user.setLoginStampMaster(reply(R"({"loginStampMaster": {"basemast": {"id": 8, "startDay": 2}}})").get());
    EXPECT_EQ(std::tuple(int(user.loginStampCnt), user.loginStampMaster.restsec), std::tuple(4, 60));
    user.setLoginStampMaster(reply(R"({"loginStampMaster": {"basemast": {"id": 9}}})").get());
    EXPECT_EQ(std::tuple(int(user.loginStampId), int(user.loginStampCnt)), std::tuple(9, 0));
    user.setLoginStampMaster(reply(R"({"loginStampMaster": {}})").get());
    EXPECT_EQ(std::tuple(int(user.loginStampId), user.loginStampMaster.restsec), std::tuple(0, 0));

    user.setUserLoginStampInfo(reply(R"({"userloginstamp": {"isClear": 1, "clearCnt": 5}})").get());
    // Without the object isClear stays as it was, but clearCnt goes to 0.
    user.setUserLoginStampInfo(reply("{}").get());
    EXPECT_EQ(std::tuple(user.userLoginStampInfo.isClear, user.userLoginStampInfo.clearCnt),
              std::tuple(1, 0));
}

TEST_F(UserRules, TheLatestMessagesAndPagesFromTheServerAreUsed) {
    // Before any list has arrived, the game's own text is used.
    EXPECT_EQ(user.getSingleMessageFromMessageList(MessageMastType::highScore), t00144);
    user.setMessageListFromMap(
        reply(
            R"({"messageList": [{"type": "11", "messageJp": "はい", "messageEn": null}, {"type": "10", "messageEn": "%s gives %d, %s%n"},
        {"type": "10", "messageEn": "second"}]})")
            .get());
    EXPECT_EQ(user.getSingleMessageFromMessageList(MessageMastType::invitation), t00070)
        << "no English words";
    EXPECT_EQ(user.getMessageFromMessageList(MessageMastType::present).size(), 2u);
    // The first of the two messages is used. The second %s has no argument left and %n is not
    // supported, so both print nothing.
    EXPECT_EQ(format(user.getSingleMessageFromMessageList(MessageMastType::present), "Aya", 500),
              "Aya gives 500, ");

    const auto pages =
        reply(R"({"urlMast": [{"viewType": "500", "url": "old"}], "notify": [{"notiId": 1, "text": "a"}]})");
    user.setUrlMast(pages);
    user.setNotifyData(pages);
    // A page of the same viewType replaces the old address, and a notice sent twice is listed
    // once.
    user.setUrlMast(reply(R"({"urlMast": [{"viewType": "500", "url": "new"}]})").get());
    user.setNotifyData(pages);
    EXPECT_EQ(user.getUrlMast(UrlViewType::login), "new");
    EXPECT_EQ(user.getUrlMast(UrlViewType::inquiry), "");
    EXPECT_EQ(user.getNotifyData().size(), 1u);
}
