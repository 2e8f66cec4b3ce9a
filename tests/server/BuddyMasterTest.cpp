#include "game/server/BuddyMaster.h"
#include "game/phone/Texts.h"
#include "game/stage/party/FireBuddy.h"

#include <gtest/gtest.h>

using namespace kirzo;

TEST(BuddyMaster, NumbersExistForEveryone) {
    for (int attr = -1; attr <= 9; ++attr)
        for (int rank = 0; rank <= 7; ++rank)
            for (int level : {0, 1, 10, 31})
                for (int type : {0, 1, 5, 50, 51, 99})
                    EXPECT_GT(getStaticBuddyData(attr, rank, level, type).attack, 0);
}

TEST(BuddyMaster, ProgressWithinALevel) {
    EXPECT_EQ(getExpPercent(20, 3, 0, 1, 0), 33);
    EXPECT_EQ(getExpPercent(0, 3, 0, 1, 0), 0);
    EXPECT_EQ(getExpPercent(0, 10, 0, 1, 0), 100);
    EXPECT_EQ(calcKirzoPower(6, 30), 800);
}

TEST(BuddyMaster, MetalOnesAreMadeFromTheirNumber) {
    const auto metal = makeMetalBuddyData(-112);
    EXPECT_EQ(std::tuple(metal->attr, metal->rank, metal->level, metal->type), std::tuple(1, 4, 10, 51));
    EXPECT_EQ(makeMetalBuddyData(-105), nullptr);
    EXPECT_TRUE(isValidBuddyNo(-101));
    EXPECT_FALSE(isValidBuddyNo(0));
}

TEST(BuddyMaster, EvolvesWithItsLike) {
    const auto base = UserBuddyData::create(1, 2, 3, 10, 0, 0, 0),
               young = UserBuddyData::create(2, 2, 3, 9, 0, 0, 0);
    const auto metal = makeMetalBuddyData(-103), top = UserBuddyData::create(4, 4, 3, 10, 0, 0, 0);
    EXPECT_TRUE(isEvolutionable(base));
    EXPECT_FALSE(isEvolutionable(young) || isEvolutionable(metal) || isEvolutionable(top));
    EXPECT_TRUE(canUseBuddyToEvelution(base, young));
    EXPECT_FALSE(canUseBuddyToEvelution(base, metal) || canUseBuddyToEvelution(base, top));

    auto buddies = Array::create({young, base, metal});
    buddies->sort(isBiggerLeftBuddy);
    EXPECT_EQ(buddies->at(0), metal.get());
    EXPECT_EQ(buddies->at(1), base.get());
}

TEST(BuddyMaster, Pictures) {
    const std::string folder = Files::shared().getWritablePath();
    EXPECT_EQ(getBuddyFilename(BuddyFileType::face, 2, 5, 0), folder + "buddy_f_2_5.png");
    EXPECT_EQ(getBuddyFilename(BuddyFileType::mediumFace, 9, 5, 2), folder + "buddy_m_m_9_0.png");
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::medium, 2, 5, 3), "logo_buddy_m_2_5_03.png");
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::medium, 2, 6, 3), "logo_buddy_m_2_4.png");
    EXPECT_EQ(getBuddyLogoFilename(BuddyLogoFileType::stage, 1, 2, 0), "bd01_name2.png");
    EXPECT_EQ(getBuddyRareFilename(BuddyRareFileType::large, 7), "ico_rare_06.png");
    EXPECT_EQ(getBuddyAttackLogoFilename(4), "logo_attack_02.png");
    EXPECT_EQ(getBuddyAttackLogoFilename(7), "logo_attack_01.png");
    EXPECT_EQ(getBuddyElementIconFilename(5, 0, true), "ico_element_s_04.png");
    EXPECT_EQ(getBuddyElementIconFilename(3, 51, false), "ico_element_03_02.png");
}

TEST(BuddyMaster, Names) {
    initTextManager(2);
    EXPECT_EQ(getBuddyNameString(2, 5, 3), "Love Fire");
    EXPECT_EQ(getBuddyNameString(2, 6, 0), "");
    initTextManager(1);
    EXPECT_EQ(getBuddyNameString(3, 4, 0), "クイーンメドゥーサ");
}

TEST(BuddyMaster, OneThatDoesNotExistRunsAsAPlainOne) {
    const auto entity = createBuddyEntity(2, 6, 25, 3, {10, 20});
    const auto* fire = dynamic_cast<FireBuddy*>(entity.get());
    ASSERT_TRUE(fire);
    EXPECT_EQ(std::tuple(fire->rank, fire->level, fire->costume), std::tuple(4, 10, 0));
    EXPECT_EQ(createBuddyEntity(8, 1, 1, 0, {}), nullptr);
}
