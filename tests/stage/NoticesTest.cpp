/*
 * Sets off events in a running stage and checks by the pictures on screen which notices are
 * visible, since some of them share a place and hide one another. Both tests first clear the
 * friends' ranking and then keep one run going, so later checks depend on the notices and the time
 * left over from earlier steps.
 */
#include "game/stage/CourseShape.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/hud/GameComboCounter.h"
#include "tests/stage/Stage.h"

using namespace kirzo;

// The time of a hidden notice runs on, and it reappears for the rest of it.
TEST(Notices, AMoreImportantNoticeHidesOthersInTheSamePlace) {
    Stage run;
    // No friends to overtake: they would be announced, too.
    User::getInstance()->getRankingInfo()->getArray("ranking")->removeAll();
    g_initDistance = 4490;    // at 4500 the party gets faster, and the next goal is near
    g_d_ImmortalityFlg = true;
    g_d_flg_unnecessaryPrison = true;    // nobody else calls for help
    ASSERT_TRUE(run.run());
    Node* layer = gameObjectManager->noticeLayer;
    const auto nothingNew = [] {};
    const auto nearCage = [] { gameObjectManager->setBuddyNotice(320); };
    const auto reachGoal = [=] {
        EffectFactory::createAddBonusScore(3000, false, layer, 0);
        EffectFactory::createLuckZoneBonus(true, layer, 0);
    };
    const auto meetBoss = [=] { EffectFactory::createNearBossInfo(1, layer, 0); };
    const auto callFrog = [] { gameObjectManager->fireRaygun(); };
    // The time of the rows adds up: the frog is called at 6.2 seconds and has cleared the place by
    // 8.7, so the boss and the praise return for what is left of theirs.
    const struct {
        std::function<void()> happens;
        double seconds;
        const char* seen;
    } rows[] = {
        {nothingNew, 1, "SPEED UP! "},
        {nearCage, 0.4, "SPEED UP! HELP! "},
        {nothingNew, 1, "HELP! "},
        {nothingNew, 3, "5,000m "},
        {reachGoal, 0.3, "5,000m +3,000 PERFECT!! "},
        {meetBoss, 0.5, "5,000m ZenCat PERFECT!! "},
        {callFrog, 0.5, "5,000m FROG "},
        {nothingNew, 1, "5,000m "},    // the frog is still arriving
        {nothingNew, 1, "5,000m ZenCat PERFECT!! "},
    };
    // The text is put together in the order of this table, not in that of appearance, so the rows
    // above have to name their words in the same order, each with its trailing space.
    const char* const notices[][2] = {
        {"speed_up.png", "SPEED UP! "},
        {"buddy_help.png", "HELP! "},
        {"ico_arrow_tpoint_01.png", "5,000m "},
        {"j_name03.png", "FROG "},
        {"bs_name_01.png", "ZenCat "},
        {"socre_bonus_bg_01.png", "+3,000 "},
        {"Logo_turn_point_good_02.png", "PERFECT!! "},
    };
    for (const auto& row : rows) {
        row.happens();
        run.step(row.seconds);
        std::string seen;
        for (const auto& [picture, words] : notices) seen += run.shows(picture) ? words : "";
        EXPECT_EQ(seen, row.seen);
    }
}

// The corner belongs to the combo, unless a cage appears there.
TEST(Notices, ACallForHelpInTheRightmostLaneHidesTheComboButNoOtherNotice) {
    constexpr const char *logo = "logo_combo_01.png", *goal = "ico_arrow_tpoint_01.png";
    Stage run;
    User::getInstance()->getRankingInfo()->getArray("ranking")->removeAll();
    g_d_flg_unnecessaryPrison = true;
    ASSERT_TRUE(run.run());
    GameComboCounter& combo = *gameObjectManager->comboCounter;
    const auto announceCage = [&](int lane) {
        gameObjectManager->setBuddyNotice(laneX[lane]);
        run.step(0.5);
    };
    combo.addCombo(12);
    announceCage(3);
    EXPECT_TRUE(run.shows(logo)) << "beside it";
    run.step(3);
    ASSERT_TRUE(run.shows(goal));
    announceCage(4);
    EXPECT_FALSE(run.shows(logo));
    EXPECT_TRUE(run.shows(goal));
    // 12 + 1 makes the 13, which can be seen once the call is over.
    combo.addCombo(1);
    run.step(2);
    EXPECT_TRUE(run.shows(logo) && run.shows("13"));
    announceCage(4);
    run.step(1);
    // The combo ends while the call hides it. Its old 13 must not return when the place is free,
    // so stepUntil has to give up after 2 seconds.
    combo.resetCombo();
    EXPECT_FALSE(run.stepUntil([&] { return run.shows("13"); }, 2)) << "what is over doesn't come back";
}
