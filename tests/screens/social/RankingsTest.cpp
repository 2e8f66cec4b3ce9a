// The rankings on the home screen.
#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/buddy/FriendBuddyRentalMenu.h"
#include "game/screens/buddy/WorldWarProfileMenu.h"
#include "game/screens/social/RankingListTable.h"
#include "game/screens/social/RankingRows.h"
#include "game/screens/social/WeekRankingTableView.h"
#include "game/screens/social/WorldWarRankingTableView.h"
#include "game/server/KirzoGKBUtil.h"
#include "tests/screens/social/SocialGame.h"

using namespace kirzo;

namespace {

// Builds a row in the form that friend lists and score lists share. An empty name leaves out
// "nickName" altogether, so a test can have a row without one. The score falls as the grade grows,
// for example 999 for grade 1 and 997 for grade 3, so both give the same order.
Ptr<Dictionary> person(const std::string& memberNo, const std::string& name, int grade = 0) {
    auto row = Dictionary::create();
    row->set("memberNo", memberNo);
    if (!name.empty()) row->set("nickName", name);
    row->set("grade", grade);
    row->set("score", 1000 - grade);
    return row;
}

// The home screen with nothing but its rankings.
void openHome(Game& game, RankingShowState tab) {
    // Each call starts from a new home screen, so rows and buttons reflect the player's state at
    // that moment. Tests call this again after a change to look at the result.
    game.show(MainMenu::scene());
    // The home screen may bring its own rankings. Then their tab is switched, because a second
    // table on top would double the pictures that tests count.
    if (auto* rankings = game.find<RankingListTable>()) rankings->changeRanking(tab);
    else game.find<MainMenu>()->addChild(RankingListTable::create(tab));
    game.step(0.5);
}

// `row` counts from the top, from 0
Point inRow(int row, Point place) {
    // Rows are 144 high and y grows upwards, so the lower edge of row 0 lies at winHeight - 412.
    // `place` is measured from the row's lower left corner: {497, 61} in row 0 becomes {537,
    // winHeight - 351}.
    return {40 + place.x, float(winHeight) - 268 - 144 * (row + 1) + place.y};
}

bool has(const Ptr<TableViewCell>& cell, const char* picture) {
    const std::vector<Node*> nodes = nodesBelow(cell);
    return std::ranges::any_of(nodes, [&](Node* node) { return Wanted(picture).matches(node); });
}

// Writes one letter per cell: '^' for the promotion line, 'v' for the relegation line and 'o' for
// a cell with neither. Index 0 is the lowest cell, so the loop runs backwards to give the string
// from top to bottom.
std::string kinds(const Ptr<WorldWarRankingTableView>& table) {
    std::string kinds;
    for (int i = table->numberOfCellsInTableView(nullptr) - 1; i >= 0; --i) {
        auto cell = table->tableCellAtIndex(nullptr, i);
        kinds += has(cell, "bg_rank_range_01.png") ? '^' : has(cell, "bg_rank_outside_01.png") ? 'v' : 'o';
    }
    return kinds;
}

}

TEST(RankingRows, ShowFriendsWithAndWithoutScores) {
    SocialGame game;
    User& user = game.user();
    user.getMupoGameFriendInfo()->removeAll();
    // "3" is there twice on purpose: a friend listed twice must still get a single row among those
    // without a score.
    for (const char* memberNo : {"1", "2", "3", "3"})
        user.getMupoGameFriendInfo()->append(person(memberNo, memberNo));
    Array* scores = user.getRankingInfo()->getArray("ranking");
    scores->removeAll();
    // The scores arrive out of order, as grades 2, 3 and 1, and must come out as 1, 2, 3. Friend
    // "2" keeps the name from the friend list, not the one in the score row.
    scores->append(person("2", "ignored", 2));
    scores->append(person("99", "", 3));
    scores->append(person(user.memberNo, "", 1));

    const RankingRows rows;
    ASSERT_EQ(rows.rankingDataList.size(), 3);
    EXPECT_TRUE(rows.rankingDataList[0]->isMine);
    EXPECT_EQ(rows.rankingDataList[0]->nickname, user.getNickname());
    EXPECT_EQ(rows.rankingDataList[1]->nickname, "2");
    EXPECT_EQ(rows.rankingDataList[2]->photoURL, "list_rank_ico_master_01.png") << "no friend, no photo";
    ASSERT_EQ(rows.noScoreRankings.size(), 2) << "one for each friend without a score";
    EXPECT_EQ(rows.noScoreRankings[1]->memberNo, "3");
    EXPECT_TRUE(rows.isFriend("3"));
}

TEST(WeekRanking, LetsThePlayerSendSushiAndHireATeam) {
    SocialGame game;
    openHome(game, RankingShowState::friends);
    const int hearts = game.count("btn_present_01.png");
    game.tap(inRow(0, {497, 61}));
    game.step(0.5);
    game.tap("btn_yes_01.png");
    game.step(0.5);
    EXPECT_EQ(game.requests("heart", "send").size(), 1);
    EXPECT_EQ(game.count("btn_present_01.png"), hearts) << "it stays, in grey";

    game.tap(inRow(0, {388, 62}));
    game.step(0.5);
    EXPECT_TRUE(game.find<FriendBuddyRentalMenu>());
    ASSERT_TRUE(game.user().rentalBuddy);
    openHome(game, RankingShowState::friends);
    EXPECT_EQ(game.count("btn_hire_02.png"), 1);
}

TEST(WeekRanking, LetsThePlayerOfferATeamForHire) {
    SocialGame game(R"({"player": {"scores": {"week": 900000}}})");    // his own row is the first
    openHome(game, RankingShowState::friends);
    // `isOpen` is the state expected after the round's taps. The first round withdraws the team
    // and the second offers it again, so the same button has to work in both directions.
    for (const bool isOpen : {false, true}) {
        game.tap("btn_hire_04.png");
        game.step(0.5);
        game.tap("btn_yes_01.png");
        game.step(0.5);
        EXPECT_EQ(game.shows("logo_hire_closed_01.png"), !isOpen);
        EXPECT_EQ(game.world().look().player.lends, int(isOpen));
    }
}

TEST(WeekRanking, EndsWithAButtonToInviteFriends) {
    SocialGame game;
    for (const bool isTourOver : {true, false}) {
        game.user().menuTutorialFlg = isTourOver;
        // The table is asked directly for cell 0, the lowest one, without showing a screen.
        const auto ranking = WeekRankingTableView::create(make<RankingRows>());
        EXPECT_TRUE(has(ranking->tableCellAtIndex(nullptr, 0), "btn_list_invitation_m_01.png"));
    }
}

TEST(WeekRanking, ShowsHowMuchTimeIsLeft) {
    SocialGame game("{}", {.english = true});
    // This is 93810 seconds: one day, two hours, three minutes and 30 seconds. The spare 30
    // seconds keep the minutes at 3 while the screen opens.
    game.user().rankingResetTime = KirzoGKBUtil::getNow() + ((24 + 2) * 60 + 3) * 60 + 30;
    openHome(game, RankingShowState::friends);
    EXPECT_TRUE(game.shows("1d 2h 3m to go"));
}

TEST(WorldBattle, HidesTheProfileButtonIfTheProfileIsUnavailable) {
    SocialGame game;
    game.user().worldRankingShowFlg = true;
    WorldRankingInfo& period = *game.user().getWorldRankingInfo();
    // With two players, places 1 to 2 and a line from 3 on leave no relegation line in this group.
    // Row 1 from the top is therefore the player with rank 2.
    period.upRank = 2;
    period.downRank = 3;
    period.rankingList = {{.sno = "404", .name = "Gone", .rank = 2, .showFlg = 1},
                          {.sno = game.user().memberNo, .name = "Kirzo", .rank = 1, .showFlg = 1}};
    openHome(game, RankingShowState::world);
    ASSERT_EQ(game.count("btn_profile_01.png"), 2);
    // Empties the list of sounds, so that the check below counts just those of the next tap.
    game.takeSounds();
    game.tap(inRow(1, {498, 60}));
    EXPECT_THAT(game.takeSounds(), testing::Contains(buttonSound).Times(1));
    game.step(0.5);
    game.tap("btn_close_01.png");
    game.step(0.5);
    // The button that led nowhere is gone, while the one in the player's own row remains and still
    // opens a profile.
    EXPECT_EQ(game.count("btn_profile_01.png"), 1);
    game.tap(inRow(0, {498, 60}));
    game.step(0.5);
    EXPECT_TRUE(game.find<WorldWarProfileMenu>());
}

TEST(WorldBattle, ShowsMokkaInTheLookThePlayerChose) {
    SocialGame game;    // who hasn't entered yet
    game.user().setCharacter(MOKKA, 1, 1);
    game.user().changeCharacterKind(MOKKA);
    for (const int look : {0, 1}) {
        game.user().setActiveMokkaEvolutionType(look);
        // The table is created anew for each look. Without any ranking list it still has one cell,
        // the player's own.
        const auto table = WorldWarRankingTableView::create(make<RankingRows>());
        EXPECT_EQ(has(table->tableCellAtIndex(nullptr, 0), "list_rank_ico_100_01.png"), look == 1);
    }
}

TEST(WorldBattle, DrawsPromotionAndRelegationLinesInGroupsOfAnySize) {
    SocialGame game;
    WorldRankingInfo& period = *game.user().getWorldRankingInfo();
    // upRank is the last place that is promoted, downRank the first that is relegated. With 6
    // players, 2 and 5 give "oo^oovoo": a line after place 2 and one before place 5. A rank of 0
    // draws no line, nor does a downRank beyond the last player. An upRank beyond the last player
    // puts the line below everybody, as in "ooo^". A group of one has no lines, and an empty group
    // still shows one row.
    const struct {
        int players, upRank, downRank;
        const char* fromTop;
    } rows[] = {
        {6, 2, 5, "oo^oovoo"}, {6, 2, 7, "oo^oooo"}, {6, 0, 5, "oooovoo"}, {6, 0, 0, "oooooo"},
        {6, 2, 0, "oo^oooo"},  {3, 10, 25, "ooo^"},  {1, 1, 1, "o"},       {0, 1, 1, "o"},
    };
    for (const auto& row : rows) {
        // `period` refers to the user's own data, so the table created below sees these values.
        period.upRank = row.upRank;
        period.downRank = row.downRank;
        period.rankingList.clear();
        // The list starts with the last place, in the same direction as the table's indices, which
        // count from the bottom.
        for (int place = row.players; place > 0; --place)
            period.rankingList.push_back({.sno = std::to_string(place), .name = "", .rank = place});
        EXPECT_EQ(kinds(WorldWarRankingTableView::create(make<RankingRows>())), row.fromTop) << row.players;
    }
}
