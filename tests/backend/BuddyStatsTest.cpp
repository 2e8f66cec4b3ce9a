#include "rules/BuddyStats.h"

TEST(BuddyStats, ReachTheirFiguresAtTheCaps) {
    struct Case {
        int attr, rank, type, cap, exp, attack, price;
        float shotRate;
    };
    for (const Case& c :
         {Case{0, 1, 0, 10, 225, 19, 450, 25}, Case{1, 4, 0, 20, 19000, 240, 40400, 16},
          Case{2, 6, 0, 30, 130500, 607, 321000, 4}, Case{3, 5, 4, 30, 65250, 228, 160500, 14},
          Case{0, 5, 5, 30, 48935, 103, 127870, 25}, Case{4, 3, 0, 10, 1800, 90, 5400, 0},
          Case{6, 5, 0, 30, 65250, 117, 160500, 11.7f}, Case{7, 6, 0, 30, 130500, 240, 321000, 5}}) {
        SCOPED_TRACE(testing::Message() << c.attr << " " << c.rank << " " << c.type);
        EXPECT_EQ(getBuddyMaxLevel(c.attr, c.rank, c.type), c.cap);
        const StaticBuddyData& row = getStaticBuddyData(c.attr, c.rank, c.cap, c.type);
        EXPECT_EQ(row.exp, c.exp);
        EXPECT_EQ(row.attack, c.attack);
        EXPECT_EQ(row.salePrice, c.price);
        EXPECT_FLOAT_EQ(row.shotRate, c.shotRate);
    }
}

TEST(BuddyStats, KnowWhoExists) {
    EXPECT_EQ(getBuddyMaxLevel(6, 4, 0), -1);
    EXPECT_EQ(getBuddyMaxLevel(0, 4, 50), 5);
    EXPECT_TRUE(checkValidityBuddy(0, 4, 20, 1));
    EXPECT_FALSE(checkValidityBuddy(0, 5, 1, 3)) << "a costume of two kinds only";
    EXPECT_EQ(&getStaticBuddyData(0, 6, 3, 1), &getStaticBuddyData(0, 4, 3, 0)) << "reads as the plain one";
    int looks = 0;
    for (int attr = 0; attr < BUDDY_ATTRS; ++attr)
        for (int rank = 1; rank <= BUDDY_RANKS; ++rank)
            for (int type = 0; type <= BUDDY_COSTUMES; ++type)
                looks += checkValidityBuddy(attr, rank, 1, type);
    EXPECT_EQ(looks, 54);
}
