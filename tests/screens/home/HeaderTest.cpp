/*
 * Puts the header on a test screen, taps its gold and gem counters and looks at what opens. Each
 * case tells the header where it stands, and closing a store must lead back to the preparation
 * screen. The marks for sales and the experience come from the shared User, which is filled in
 * before the layers are created.
 */
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/home/UserLevelInfoLayer.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/server/User.h"
#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

constexpr Point goldCounter{150, 908}, gemCounter{490, 904};
constexpr const char *goldStore = "logo_gold_01.png", *gemStore = "logo_gem_01.png";

}

TEST(Header, OpensStoresThatLeadBackToItsScreen) {
    Screen screen;
    const struct {
        HeadFrom from;
        bool goldEnabled, gemEnabled;
        Point tap;
        const char* opens;    // null: the "+" is disabled
    } cases[] = {
        {HeadFrom::preparation, true, true, gemCounter, gemStore},
        {HeadFrom::preparation, true, true, goldCounter, goldStore},
        {HeadFrom::gacha, false, true, goldCounter, nullptr},
        {HeadFrom::gacha, true, false, gemCounter, nullptr},
        {HeadFrom::stage, true, false, goldCounter, nullptr},
    };
    for (const auto& [from, goldEnabled, gemEnabled, tap, opens] : cases) {
        screen.open();
        // Created for the home screen and changed afterwards, so setFrom() alone must decide. On
        // the stage the gold counter stays closed even though it is enabled.
        auto header = HeaderLayer::create(HeadFrom::home, goldEnabled, gemEnabled);
        header->setFrom(from);
        screen.layer->addChild(header);
        screen.step(0.1);
        screen.tap(tap);
        screen.step(0.1);
        // A null matches neither name, so both stores have to be absent then.
        EXPECT_EQ(screen.shows(goldStore), opens == goldStore) << int(from);
        EXPECT_EQ(screen.shows(gemStore), opens == gemStore) << int(from);
        if (!opens) continue;
        screen.tap(opens == gemStore ? "btn_close_s_01.png" : "btn_close_l_01.png");
        screen.step();
        EXPECT_TRUE(screen.find<ShopMenu>()) << opens;
    }
}

TEST(Header, MarksSalesAndShowsFullExperienceAtTheHighestLevel) {
    Screen screen;
    User& user = *User::getInstance();
    user.isSalesGem = 1;
    // Only a value of 1 marks a sale, hence a single icon.
    user.isSalesGold = 2;
    user.level = 40;
    screen.layer->addChild(HeaderLayer::create(HeadFrom::home));
    screen.layer->addChild(UserLevelInfoLayer::create());
    EXPECT_EQ(screen.count("ico_sale_02.png"), 1);
    EXPECT_TRUE(screen.shows("100%"));
}
