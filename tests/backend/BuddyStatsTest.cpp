/*
 * Checks the table of companion values against fixed figures, and which combinations of element,
 * rank and costume exist. The first test asks for the level cap of a combination and then reads
 * its row at that cap. The second covers the gaps: -1 or false where there is no such companion,
 * and another row where a lookup falls back.
 */
#include "rules/BuddyStats.h"

TEST(BuddyStats, HaveTheExpectedValuesAtTheLevelCap) {
    struct Case {
        int attr, rank, type, cap, exp, attack, price;
        float shotRate;
    };
    const Case cases[] = {
        {SPIKE, 1, PLAIN, 10, 225, 19, 450, 25},          {THUNDER, 4, PLAIN, 20, 19000, 240, 40400, 16},
        {FIRE, 6, PLAIN, 30, 130500, 607, 321000, 4},     {SPLUSH, 5, FANTASY, 30, 65250, 228, 160500, 14},
        {SPIKE, 5, SWAT, 30, 48935, 103, 127870, 25},     {CURE, 3, PLAIN, 10, 1800, 90, 5400, 0},
        {MECHA, 5, PLAIN, 30, 65250, 117, 160500, 11.7f}, {COSMO, 6, PLAIN, 30, 130500, 240, 321000, 5},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << "attr " << c.attr << ", rank " << c.rank << ", type " << c.type
                                        << ". If you have tuned it, change its figures here, too.");
        EXPECT_EQ(getBuddyMaxLevel(c.attr, c.rank, c.type), c.cap);
        // Looked up at the expected cap, so a wrong cap shows in the check above and not as
        // shifted figures here.
        const StaticBuddyData& row = getStaticBuddyData(c.attr, c.rank, c.cap, c.type);
        EXPECT_EQ(row.exp, c.exp);
        EXPECT_EQ(row.attack, c.attack);
        EXPECT_EQ(row.salePrice, c.price);
        EXPECT_FLOAT_EQ(row.shotRate, c.shotRate);
    }
}

TEST(BuddyStats, ExistForEveryCompanionAndForNothingElse) {
    EXPECT_EQ(getBuddyMaxLevel(MECHA, 4, PLAIN), -1);
    EXPECT_EQ(getBuddyMaxLevel(SPIKE, 4, METAL), 5);
    EXPECT_TRUE(checkValidityBuddy(SPIKE, 4, 20, SWEETS));
    EXPECT_FALSE(checkValidityBuddy(SPIKE, 5, 1, VALENTINE)) << "only two other kinds wear this costume";
    // Addresses are compared, since equal values wouldn't prove that it's the same row.
    EXPECT_EQ(&getStaticBuddyData(SPIKE, 6, 3, SWEETS), &getStaticBuddyData(SPIKE, 4, 3, PLAIN))
        << "falls back to the plain one";
    int looks = 0;
    for (int attr = 0; attr < BUDDY_ATTRS; ++attr)
        for (int rank = 1; rank <= BUDDY_RANKS; ++rank)
            for (int type = 0; type <= BUDDY_COSTUMES; ++type)
                looks += checkValidityBuddy(attr, rank, 1, type);
    EXPECT_EQ(looks, 54);
}
