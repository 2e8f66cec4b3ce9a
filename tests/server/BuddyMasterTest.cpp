/*
 * Checks the rules for companions by calling free functions with hand-picked arguments and
 * comparing exact results, with no screen or server running. Most of the tests stand alone. The
 * text language is shared state: it has to be set before a name is looked up, and it stays as the
 * last call left it.
 */
#include "game/server/BuddyMaster.h"
#include "game/phone/Texts.h"
#include "game/stage/party/FireBuddy.h"

#include <gtest/gtest.h>

using namespace kirzo;

TEST(BuddyMaster, EveryCompanionHasAnAttackValueAndEveryAttackerShoots) {
    // The grid includes FIRE at rank 6, which the last test treats as invalid, so the lookup has
    // to give usable numbers for such companions too.
    for (int attr = -1; attr <= 9; ++attr)
        for (int rank = 0; rank <= 7; ++rank)
            for (int level : {0, 1, 10, 31})
                for (int type : {0, 1, 5, 50, 51, 99}) {
                    const StaticBuddyData& numbers = getStaticBuddyData(attr, rank, level, type);
                    ASSERT_GT(numbers.attack, 0) << "kind " << numbers.attr;
                    ASSERT_TRUE(numbers.shotRate > 0 || !isAttacker(numbers.attr))
                        << "kind " << numbers.attr << " never shoots";
                }
}

TEST(BuddyMaster, CalculatesACompanionsLevelProgressAndKirzoPower) {
    EXPECT_EQ(getExpPercent(20, 3, SPIKE, 1, PLAIN), 33);
    EXPECT_EQ(getExpPercent(0, 3, SPIKE, 1, PLAIN), 0);
    // Level 10 gives 100 even with no experience, while level 3 with none gives 0.
    EXPECT_EQ(getExpPercent(0, 10, SPIKE, 1, PLAIN), 100);
    EXPECT_EQ(calcKirzoPower(6, 30), 800);
}

TEST(BuddyMaster, ReadsAMetalCompanionsKindAndRankFromItsNumber) {
    const auto metal = makeMetalBuddyData(-112);
    EXPECT_EQ(std::tuple(metal->attr, metal->rank, metal->level, metal->type),
              std::tuple(THUNDER, 4, 10, SUPERMETAL));
    // The negative numbers have gaps: -101 is valid, but -105 gives null, so a result must be
    // checked before use.
    EXPECT_EQ(makeMetalBuddyData(-105), nullptr);
    EXPECT_TRUE(isValidBuddyNo(-101));
    EXPECT_FALSE(isValidBuddyNo(0));
}

TEST(BuddyMaster, ACompanionAtTopLevelEvolvesWithAnotherOfItsKindAndRank) {
    const auto base = UserBuddyData::create(1, FIRE, 3, 10, 0, 0, PLAIN),
               young = UserBuddyData::create(2, FIRE, 3, 9, 0, 0, PLAIN);
    const auto metal = makeMetalBuddyData(-103), top = UserBuddyData::create(4, CURE, 3, 10, 0, 0, PLAIN);
    EXPECT_TRUE(isEvolutionable(base));
    EXPECT_FALSE(isEvolutionable(young) || isEvolutionable(metal) || isEvolutionable(top));
    // Only the base has to be at top level; its partner may still be at level 9.
    EXPECT_TRUE(canUseBuddyToEvelution(base, young));
    EXPECT_FALSE(canUseBuddyToEvelution(base, metal) || canUseBuddyToEvelution(base, top));

    // The youngest goes in first, so a list left unsorted fails. Metal comes before level 10,
    // which comes before level 9.
    auto buddies = Array::create({young, base, metal});
    buddies->sort(isBiggerLeftBuddy);
    EXPECT_EQ(buddies->at(0), metal.get());
    EXPECT_EQ(buddies->at(1), base.get());
}

TEST(BuddyMaster, KnowsTheFileNamesOfACompanionsPictures) {
    const std::string folder = Files::shared().getWritablePath();
    EXPECT_EQ(getBuddyFilename(BuddyFileType::face, FIRE, 5, PLAIN), folder + "buddy_f_2_5.png");
    EXPECT_EQ(getBuddyFilename(BuddyFileType::mediumFace, 9, 5, NEWYEAR), folder + "buddy_m_m_9_0.png");
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::medium, FIRE, 5, VALENTINE), "logo_buddy_m_2_5_03.png");
    // FIRE has no rank 6, so the name falls back to rank 4 and loses the costume ending that rank
    // 5 has above.
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::medium, FIRE, 6, VALENTINE), "logo_buddy_m_2_4.png");
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::stage, SPIKE + 1, 2, PLAIN), "bd01_name2.png");
    EXPECT_EQ(getBuddyRareFilename(BuddyRareFileType::large, 7), "ico_rare_06.png");
    EXPECT_EQ(getBuddyAttackLogoFilename(CURE), "logo_attack_02.png");
    EXPECT_EQ(getBuddyAttackLogoFilename(COSMO), "logo_attack_01.png");
    EXPECT_EQ(getBuddyElementIconFilename(MASTER, PLAIN, true), "ico_element_s_04.png");
    EXPECT_EQ(getBuddyElementIconFilename(SPLUSH, SUPERMETAL, false), "ico_element_03_02.png");
}

TEST(BuddyMaster, NamesCompanionsInThePlayersLanguage) {
    initTextManager(2);
    EXPECT_EQ(getBuddyNameString(FIRE, 5, VALENTINE), "Love Fire");
    EXPECT_EQ(getBuddyNameString(FIRE, 6, PLAIN), "");
    initTextManager(1);
    EXPECT_EQ(getBuddyNameString(SPLUSH, 4, PLAIN), "クイーンメドゥーサ");
}

TEST(BuddyMaster, AnInvalidCompanionIsReplacedByThePlainOneOfItsKind) {
    const auto entity = createBuddyEntity(FIRE, 6, 25, VALENTINE, {10, 20});
    const auto* fire = dynamic_cast<FireBuddy*>(entity.get());
    ASSERT_TRUE(fire);
    // Rank 6 becomes 4, level 25 becomes 10 and the costume is dropped, the same fallback as for
    // the logo.
    EXPECT_EQ(std::tuple(fire->rank, fire->level, fire->costume), std::tuple(4, 10, PLAIN));
    EXPECT_EQ(createBuddyEntity(NOBODY, 1, 1, PLAIN, {}), nullptr);
}
