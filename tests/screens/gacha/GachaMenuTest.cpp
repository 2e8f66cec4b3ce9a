// The lottery screen: what each tab offers, what a draw costs and brings, and what waits for a decision.
#include "game/screens/gacha/GachaMenu.h"
#include "engine/Http.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTTableView.h"
#include "tests/server/Reply.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

// Tests find a button by its picture. The two plain draw pictures serve more than one tab, so the
// right tab has to be open before one of them is tapped.
constexpr const char *yes = "btn_yes_01.png", *closeDraw = "btn_close_l_01.png", *ok = "btn_close_01.png",
                     *drawFree = "btn_free_summon_01.png", *drawWithTicket = "btn_ticket_summon_01.png",
                     *drawOne = "btn_recall_01.png", *drawFive = "btn_recall_5_01.png",
                     *drawOneOnSale = "btn_recall_sale_01.png", *drawFiveOnSale = "btn_recall_5_sale_01.png",
                     *decide = "btn_sgacha_decision_01.png";
// The index in tabs is the number that openTab() takes. The last point is the second companion of
// a pair in the select lottery, whose choice is sent as slot "1".
constexpr Point tabs[] = {{244, 90}, {402, 88}, {560, 88}}, otherCandidate{189, 608};

// Logs in with the given server state and phone, then opens the lottery, so each test begins on
// the first tab. The world comes first here, although the base class takes it second, because most
// tests change only that.
class Lottery : public LoggedIn {
public:
    explicit Lottery(const std::string& world = "{}", const Start& start = {}) : LoggedIn(start, world) {
        open(GachaMenu::scene());
    }
    void openTab(int tab) {
        tap(tabs[tab]);
        step(0.3);
    }
    // Logs in once more and comes back, which is how a change made to the server's world reaches
    // the screen. The loading screen must first be seen to appear: waiting only for its absence
    // would succeed at once, before the loading has begun.
    void startAnew() {
        show(TitleMenu::scene());
        EXPECT_TRUE(stepUntil([this] { return find<ImgLoadMenu>(); }));
        EXPECT_TRUE(stepUntil([this] { return !find<ImgLoadMenu>(); }));
        open(GachaMenu::scene());
    }
    // Draws until the player has to press `until`, and closes the dialogs of completed quests on the way.
    void draw(const char* button, const char* until) {
        // A draw takes two taps, the button and the "yes" of the question that follows. Tests in
        // which the game refuses before asking tap the button themselves.
        tap(button);
        tap(yes);
        step(0.3);
        // Several quests can be completed at once, so the number of dialogs isn't known
        // beforehand.
        while (find<ZTDialog>()) {
            tap(ok);
            step(0.3);
        }
        // Dialogs that open from here on stay open. The select lottery's test relies on this to
        // find the one about the cheese.
        EXPECT_TRUE(stepUntil([&] { return shows(until); }));
        step(1.5);
    }
    // Looks for the price as a text of its own and checks that the text begins inside the button,
    // as the same number might stand elsewhere. shows() comes first because find() would have no
    // node to offer for a missing text.
    bool hasPrice(const char* button, int price) {
        const std::string number = std::to_string(price);
        return shows(number) &&
               NodeUtil::getNodeRect(find(button)).contains(find(number)->convertToWorldSpace({}));
    }
    void press(const char* button) {
        tap(button);
        step(0.5);
    }
    // Returns what the latest request with this action sent, where "" stands for the plain draw.
    // Without such a request the result is a null value, so that a comparison fails instead of
    // reading the back of an empty list.
    Json::Value asked(const std::string& action = "") {
        const auto all = requests("gacha", action);
        return all.empty() ? Json::Value() : all.back().asked;
    }
};

}

TEST(Lottery, ADrawCostsWhatItsButtonSays) {
    // All cases run in one game, so their order matters: the free draw and the only ticket are
    // used up before the paid draws on the same tabs.
    const struct {
        const char* name;
        int tab;
        const char* button;
        int gold, gems, tickets, companions;    // what changes
    } cases[] = {
        {"free", 0, drawFree, 0, 0, 0, 1},        {"ticket", 1, drawWithTicket, 0, 0, -1, 1},
        {"gold", 0, drawOne, -1000, 0, 0, 1},     {"five for gold", 0, drawFive, -5000, 0, 0, 5},
        {"superior", 1, drawOne, -8000, 0, 0, 1}, {"five superior", 1, drawFive, -40000, 0, 0, 5},
    };
    Lottery game(R"({"player": {"items": {"goldenTicket": 1}}})");
    User& user = game.user();
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Read anew in each round, since the draws before have already changed the balance.
        const int gold = user.coin, tickets = user.supergoldgachacnt, companions = user.getBuddyCount();
        const int64_t gems = user.gem;
        game.openTab(c.tab);
        // A gold draw with -1000 looks for "1000" on its button and must find it. The free draw
        // and the ticket look for "0" and must not.
        EXPECT_EQ(game.hasPrice(c.button, -c.gold), c.gold < 0);
        game.draw(c.button, closeDraw);
        game.press(closeDraw);
        EXPECT_EQ(user.coin, gold + c.gold);
        EXPECT_EQ(user.gem, gems + c.gems);
        EXPECT_EQ(user.supergoldgachacnt, tickets + c.tickets);
        EXPECT_EQ(user.getBuddyCount(), companions + c.companions);
        EXPECT_EQ(game.differences(), "");
    }
}

// The prices arrive with the log-in, so the reply is changed first and the player then logs in
// again.
TEST(Lottery, ASaleShowsTheOldPriceAndChargesTheNewOne) {
    Lottery game(R"({"player": {"items": {"goldenTicket": 0}}})");
    game.world().fault({.name = "index", .action = "", .twist = [](Json::Value& reply) {
                            const Json::Value sale = parse(R"({"issale": 1, "value": 12000, "salevalue": 8000,
                                                           "issale5": 1, "value2": 60000, "salevalue2": 40000})");
                            // Replaces only these six fields of the entry and leaves the rest as
                            // the server sent it. The fields without a 5 or 2 at the end belong to
                            // the single draw, the others to the draw of five.
                            for (const std::string& key : sale.getMemberNames())
                                reply["gachainfo"]["gachaMaster"][7][key] = sale[key];
                        }});
    game.startAnew();
    game.openTab(1);
    for (const char* price : {"12000", "8000", "60000", "40000"}) EXPECT_TRUE(game.shows(price)) << price;
    EXPECT_TRUE(game.shows(drawFiveOnSale));
    // The sale price equals what this draw costs on an ordinary day, so a correct charge alone
    // wouldn't prove that the sale was on. The 12000 and the sale buttons do.
    const int gold = game.user().coin;
    game.draw(drawOneOnSale, closeDraw);
    EXPECT_EQ(game.user().coin, gold - 8000);
}

TEST(Lottery, APlayerWhoCantAffordADrawIsLedToTheRightStore) {
    Lottery poor("{}", {.preset = "poor"});
    // The free draw works without any money. Once it is gone, the tap on the same tab is about
    // gold.
    poor.draw(drawFree, closeDraw);
    poor.press(closeDraw);
    poor.tap(drawOne);
    ASSERT_TRUE(poor.find<ZTDialog>());
    EXPECT_EQ(poor.find<ZTDialog>()->getType(), ZTDialogType::BUY_GOLD);
    // The handlers are called directly, so the test doesn't depend on how the dialog arranges its
    // buttons. Cancelling must leave the lottery open, since the next line changes its tab.
    poor.find<ZTDialog>()->onPushCancel();
    poor.openTab(2);
    poor.tap(drawFive);
    EXPECT_EQ(poor.find<ZTDialog>()->getType(), ZTDialogType::BUY_GEM);
    poor.find<ZTDialog>()->onPushOk();
    poor.step(0.5);
    EXPECT_TRUE(poor.find<GemMenu>());
    // This one request is the free draw. The two that the player couldn't afford were stopped on
    // the phone and never reached the server.
    EXPECT_EQ(poor.requests("gacha", "").size(), 1u);
}

TEST(Lottery, APlayerWithNoRoomForCompanionsIsLedToFusion) {
    Lottery full("{}", {.preset = "full"});
    // Even a free draw is stopped, and before the question whether to draw: no "yes" is tapped
    // here.
    full.tap(drawFree);
    ASSERT_TRUE(full.find<ZTDialog>());
    EXPECT_EQ(full.find<ZTDialog>()->getType(), ZTDialogType::MAX_BUDDY);
    full.find<ZTDialog>()->onPushOk2();
    full.step(0.5);
    EXPECT_TRUE(full.find<GouseiMenu>());
}

// A card can always be reset, whatever the reveal did to its parts, on screens of any height.
class DrawnCard : public testing::TestWithParam<int> {};
// The places in the table hold for a height of 960; the second value shows how they move on a
// taller screen. The generated names, such as Height1136, consist of letters and digits because
// test names allow little else.
INSTANTIATE_TEST_SUITE_P(Lottery, DrawnCard, testing::Values(960, 1136),
                         [](const auto& info) { return "Height" + std::to_string(info.param); });

TEST_P(DrawnCard, ReturnsToItsStartPoseWhenReset) {
    // At 1136 there are 176 extra units. A part with half moves from 214 to 302, one with whole
    // from 615 to 791.
    constexpr float half = 0.5, whole = 1;    // of a taller screen's extra height
    const struct {
        const char* picture;
        // Many parts share a picture, so this counts among the nodes with the same one, from 0, in
        // the order in which nodesBelow() lists them. Adding or reordering such parts in the menu
        // shifts these numbers.
        int which;
        Point place;
        float lift, scale, turn;
    } parts[] = {
        {"logo_attack_01.png", 0, {320.5, 214}, half, 1, 0},
        {"buddy_info_attack_bg_02.png", 0, {320.5, 214}, half, 1, 0},
        {"ico_element_00.png", 0, {256, 284}, half, 1, 0},
        {"logo_buddy_m_0_6.png", 0, {321, 347}, half, 1, 0},
        {"buddy_0_6.png", 0, {320, 615}, whole, 0.404, 0},
        {"ico_rare_06.png", 0, {319, 423}, half, 1, 0},
        {"logo_get_01.png", 0, {320.1, 791}, whole, 0.491, 0},
        {"eff_logo_get_01.png", 0, {320.1, 792}, whole, 0.491, 0},
        {"eff_get_buddy_04.png", 0, {320, 620.1}, half, 1.195, 0},
        {"eff_get_buddy_04.png", 1, {321, 619.6}, half, 1.195, 7.7},
        {"eff_get_buddy_04.png", 7, {321.1, 619.5}, half, 1.195, 7.7},
        {"eff_get_buddy_03.png", 3, {319, 608.1}, half, 0.727, 0},
        {"eff_get_buddy_02.png", 0, {210, 702}, half, 0.673, 0},
        {"eff_get_buddy_02.png", 7, {320, 492}, half, 0.404, 0},
        {"eff_rare_04.png", 0, {103, 423}, half, 2.163, 0},
        {"eff_rare_03.png", 4, {536, 421}, half, 0.977, 0},
        {"eff_rare_02.png", 16, {454, 397}, half, 0.385, 0},
        {"eff_rare_04.png", 5, {560, 422}, whole, 2.163, 0},
        {"eff_rare_02.png", 29, {554, 454}, whole, 0.2892, 0},
    };
    const int height = GetParam();
    // The draw is fixed to attribute 0 and rank 6, as the table names that companion's pictures.
    Lottery game(R"({"next": {"draws": [{"attr": 0, "rank": 6}]}})", {.width = 640, .height = height});
    game.draw(drawFree, closeDraw);
    // Lets the animation run on, so that the reset has something to undo.
    game.step(1);
    auto* menu = game.find<GachaMenu>();
    menu->resetResultAnimation();
    EXPECT_FALSE(game.shows(closeDraw));
    for (const auto& part : parts) {
        SCOPED_TRACE(format("%s %d", part.picture, part.which));
        std::vector<Node*> nodes = nodesBelow(menu);
        // Removing the others keeps the order of the rest, which the index below depends on.
        std::erase_if(nodes, [&](Node* node) { return !Game::lookOf(node).ends_with(part.picture); });
        // Has to end the test on failure, as the next line would read past the end of the list.
        ASSERT_GT(nodes.size(), part.which);
        const Node* node = nodes[part.which];
        // A position counts from the parent, so the parent is the one to convert it. That makes
        // parts at different depths comparable.
        const Point place = node->getParent()->convertToWorldSpace(node->getPosition());
        EXPECT_NEAR(place.x, part.place.x, 0.01);
        EXPECT_NEAR(place.y, part.place.y + float(height - 960) * part.lift, 0.01);
        EXPECT_FLOAT_EQ(node->getScaleX(), part.scale);
        EXPECT_FLOAT_EQ(node->getScaleY(), part.scale);
        EXPECT_FLOAT_EQ(node->getRotation(), part.turn);
        // Being back in place isn't enough: the next reveal must also start with every one of
        // these parts hidden.
        EXPECT_FALSE(game.shows(nodes[part.which]));
    }
}

TEST(Lottery, TheRetryLotteryLetsThePlayerDrawAgainOnce) {
    Lottery game;
    game.openTab(2);
    const int companions = game.user().getBuddyCount();
    game.draw(drawOne, "btn_retry_l_01.png");
    // Nothing has been added yet. In this lottery the companion only counts once the player has
    // accepted it.
    EXPECT_EQ(game.user().getBuddyCount(), companions);
    game.press("btn_retry_l_01.png");
    game.tap(yes);
    // The second draw ends with the ordinary close button, and the two seconds after it give a
    // retry button time to show up by mistake.
    ASSERT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); }));
    game.step(2);
    EXPECT_FALSE(game.shows("btn_retry_l_01.png"));
    game.press(closeDraw);
    EXPECT_EQ(game.asked("retry")["isretry"], "1");
    EXPECT_EQ(game.asked("retry")["slot1"], "0") << "nobody is kept";
    // Two companions were drawn, but the first was given back, so only one is added.
    EXPECT_EQ(game.user().getBuddyCount(), companions + 1);
    EXPECT_EQ(game.differences(), "");
    EXPECT_TRUE(game.shows(drawFive));
}

// The player takes one of each pair, and gets cheese if both are the same.
TEST(Lottery, TheSelectLotteryGivesTheChosenCompanions) {
    // With thirdTab 9 the third tab holds the select lottery instead of the retry one. A single
    // draw there uses up two entries: the first pair is 2/4 twice, the second is 0/2 and 1/5.
    Lottery game(R"({"thirdTab": 9, "next": {"draws": [{"attr": 2, "rank": 4}, {"attr": 2, "rank": 4},
                                                       {"attr": 0, "rank": 2}, {"attr": 1, "rank": 5}]}})");
    game.openTab(2);
    game.draw(drawOne, decide);
    // Both candidates are the same, so the dialog about the cheese comes up before the choice.
    ASSERT_TRUE(game.find<ZTDialog>());
    game.press(ok);
    game.press(decide);
    ASSERT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); }));
    game.press(closeDraw);
    EXPECT_EQ(game.differences(), "");

    // This pair differs, so there is nothing to announce and the choice is real.
    game.draw(drawOne, decide);
    EXPECT_FALSE(game.find<ZTDialog>());
    game.tap(otherCandidate);
    game.press(decide);
    ASSERT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); }));
    game.press(closeDraw);
    EXPECT_EQ(game.asked("select")["slot1"], "1");
    EXPECT_EQ(game.differences(), "");
    // A new companion goes to the end of the list. Rank 5 is that of the second candidate; had the
    // tap been ignored, it would be 2.
    const int last = game.user().getBuddyCount() - 1;
    EXPECT_EQ(game.user().getBuddyList()->at<UserBuddyData>(last)->rank, 5);
}

TEST(Lottery, TheCheeseForIdenticalCompanionsIsAnnouncedEvenAfterAQuickChoice) {
    Lottery game(R"({"thirdTab": 9, "next": {"draws": [{"attr": 2, "rank": 4}, {"attr": 2, "rank": 4}]}})");
    game.openTab(2);
    game.draw(drawOne, "btn_skip_01.png");
    game.press("btn_skip_01.png");
    // The choice is made half a second after the skip, without waiting for the announcement, which
    // must still follow within two seconds.
    game.tap(decide);
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ZTDialog>(); }, 2));
}

// Both rounds of candidates can be skipped, at any moment.
TEST(Lottery, SkippingTheAnimationInTheSelectLotteryLeadsToTheChoice) {
    Lottery game(R"({"thirdTab": 9})");
    game.openTab(2);
    // These count from the end of draw(), which has let 1.5 seconds pass since the button
    // appeared. So 0.1 means about 1.6 seconds into the animation, and 4.5 about 6.
    for (const double moment : {0.1, 3.0, 4.5}) {
        game.draw(drawFive, "btn_skip_01.png");
        game.step(moment);
        game.press("btn_skip_01.png");
        EXPECT_TRUE(game.shows(decide)) << moment;
        EXPECT_FALSE(game.shows("btn_skip_01.png")) << moment;
        // Long enough for leftovers of the skipped animation to show themselves. The draws aren't
        // fixed here, so any number of pairs may turn out identical and bring a dialog.
        game.step(8);
        while (game.find<ZTDialog>()) game.press(ok);
        game.press(decide);
        ASSERT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); })) << moment;
        game.step(1);
        EXPECT_FALSE(game.find("eff_get_buddy_s_04.png")) << "those who were chosen glitter";
        game.press(closeDraw);
    }
    EXPECT_EQ(game.differences(), "");
}

// A draw that has been paid for is never lost: it waits until the player is back.
TEST(Lottery, AnUnfinishedDrawReopensAfterARestart) {
    // The choice is the button that settles the draw. Five pairs of the select lottery bring five
    // companions, just as five retry draws do.
    const struct {
        int lottery, count;
        const char *button, *choice;
    } cases[] = {
        {5, 1, drawOne, "btn_get_l_01.png"},
        {5, 5, drawFive, "btn_get_l_all_01.png"},
        {9, 1, drawOne, decide},
        {9, 5, drawFive, decide},
    };
    Lottery game;
    for (const auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.count) + " of lottery " + std::to_string(c.lottery));
        // The log-in tells the game what the third tab holds, so this must come before the
        // restart.
        game.world().set(R"({"thirdTab": )" + std::to_string(c.lottery) + "}");
        game.startAnew();
        game.openTab(2);
        game.tap(c.button);
        game.tap(yes);
        // The draw has been answered, but the player leaves without deciding.
        game.step(0.5);

        game.startAnew();
        // Counted after the restart and before the choice. If the draw had already been added by
        // then, the sum below would be too small.
        const int companions = game.user().getBuddyCount();
        game.step(2);
        // No tab was opened after this restart: the screen goes to the waiting draw by itself.
        game.press(c.choice);
        // Comparing the pointers is enough, as the table uses the same constant. Only the select
        // lottery shows the chosen companions once more and needs closing.
        if (c.choice == decide) {
            EXPECT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); }));
            game.press(closeDraw);
        }
        EXPECT_TRUE(game.shows(c.button));
        EXPECT_EQ(game.user().getBuddyCount(), companions + c.count);
        EXPECT_EQ(game.differences(), "");
        game.open(GachaMenu::scene());    // as when returning from a store, without a new list
        EXPECT_FALSE(game.shows(c.choice));
    }
}

TEST(Lottery, TwoUnfinishedDrawsOpenOneAfterTheOther) {
    Lottery game;
    game.openTab(2);
    game.draw(drawOne, "btn_get_l_01.png");
    // Marks a second draw as waiting while the first is still open. Settling the first must then
    // lead to the second instead of back to the tab.
    game.user().isSelectGacha = true;    // another server may keep one of each
    game.press("btn_get_l_01.png");
    EXPECT_TRUE(game.shows(decide));
}

TEST(Lottery, AFailedDrawShowsAnErrorAndLeavesTheGemsAlone) {
    // The first two faults replace the whole reply, while the third takes the result out of a real
    // one. Only the plain refusal lets the player stay on the screen.
    const struct {
        const char* name;
        backend::Fault fault;
        bool leadsToTitle;
    } cases[] = {
        {"refused", {.name = "gacha", .action = "", .text = R"({"errorCode": 1})"}, false},
        {"another phone", {.name = "gacha", .action = "", .text = R"({"authResult": 1})"}, true},
        {"incomplete", {.name = "gacha", .action = "", .remove = {"result"}}, true},
    };
    Lottery game;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        game.openTab(2);
        game.world().fault(c.fault);
        // Read in every round, as the restart at its end loads the player's balance again.
        const int64_t gems = game.user().gem;
        game.tap(drawFive);
        game.tap(yes);
        game.step(0.5);
        EXPECT_EQ(game.user().gem, gems);
        ASSERT_TRUE(game.find<ZTDialog>());
        game.press(ok);
        EXPECT_EQ(!!game.find<TitleMenu>(), c.leadsToTitle);
        EXPECT_EQ(!!game.find<GachaMenu>(), !c.leadsToTitle);
        game.startAnew();
    }
    // In all, the screen was opened four times and three draws failed, yet the list was asked for
    // just once.
    EXPECT_EQ(game.requests("gacha", "list").size(), 1u);
}

TEST(Lottery, BannersScrollByThemselvesAndOpenAWebPageWhenTapped) {
    const Point banner{320, 800};
    auto pages = [](Game& game) { return game.javaCalls("GKBUtil.showWebView").size(); };
    Lottery game;
    // The banner is put in by hand, and the restart below replaces it with those of the server.
    const auto plain = Dictionary::create({{"gachaid", 5}});    // without a page
    const auto reply = Dictionary::create({{"gachaBanner", Array::create({plain})}});
    game.user().setGachaBannerInfo(reply);
    game.tap(banner);
    EXPECT_EQ(pages(game), 0u);
    game.startAnew();

    game.openTab(2);
    // The arrows tell which page is open: the first has none to the left, the last none to the
    // right. The tap leads to the second page, the first five seconds to the last one, and the
    // next five back to the beginning.
    EXPECT_FALSE(game.shows("btn_scroll_left_s_01.png"));
    game.tap("btn_scroll_right_s_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.shows("btn_scroll_left_s_01.png"));
    game.tap(banner);
    EXPECT_EQ(pages(game), 1u);
    game.step(5);
    EXPECT_FALSE(game.shows("btn_scroll_right_s_01.png"));
    game.step(5);
    EXPECT_FALSE(game.shows("btn_scroll_left_s_01.png"));

    game.draw(drawOne, "btn_get_l_01.png");
    game.tap(banner);    // it is covered now
    EXPECT_EQ(pages(game), 1u);
}

// The corner of the button that closes "Your box is full" lies on a banner.
TEST(Lottery, ADoubleClickThatClosesADialogDoesntOpenABanner) {
    Lottery full("{}", {.preset = "full"});
    full.tap(drawFree);
    const Rect close = NodeUtil::getNodeRect(full.find("btn_close_xs_01.png"));
    // Ten units inside the corner with the smallest x and the greatest y.
    const Point place{close.x + 10, close.maxY() - 10};
    full.tap(place);
    // Follows without any time in between, when the dialog is already gone and the banner lies
    // bare.
    full.tap(place);
    EXPECT_FALSE(full.find<ZTDialog>());
    EXPECT_EQ(full.javaCalls("GKBUtil.showWebView").size(), 0u);
    // A little later the same tap does open the page. This proves that the place really is on a
    // banner and that the zero above wasn't a miss.
    full.step(0.3);
    full.tap(place);
    EXPECT_EQ(full.javaCalls("GKBUtil.showWebView").size(), 1u);
}

TEST(Lottery, BannersShowTheirPicturesAfterASlowOrRepeatedDownload) {
    Lottery game;
    // The table is looked up once and used after a change of tabs, so the screen has to keep it. A
    // frame without a name is taken as the sign of a downloaded picture; the cast throws if the
    // cell's first child is no sprite.
    const auto isDownloaded = [banners = game.find<ZTTableView>()] {
        const TableViewCell* page = banners->visibleCells().back();
        const auto& picture = dynamic_cast<Sprite&>(*page->getChildren()[0]);
        return picture.hasPicture() && picture.getFrame()->name.empty();
    };
    // One picture is merely late. The other fails six times and would arrive at the seventh
    // request, so seeing it at the end means that the game tried again after giving up.
    game.world().fault({.name = "banner/thunder.png", .delay = 0.5});
    game.world().fault({.name = "banner/katana.png", .times = 6, .status = 404});
    game.openTab(2);
    game.step(0.5);
    game.tap("btn_scroll_right_s_01.png");
    game.step(0.1);
    EXPECT_TRUE(isDownloaded());

    game.step(20);    // it has given up the third one
    EXPECT_TRUE(game.stepUntil([&] { return !game.shows("btn_scroll_right_s_01.png"); }, 15));
    game.step(0.5);
    EXPECT_TRUE(isDownloaded());    // it was asked for once more
}

// Requests go out one at a time: a draw would have to wait for the pictures.
TEST(Lottery, SwitchingTabsDoesntDownloadABannerAgain) {
    // The tabs take 5 times 0.3 seconds and the last step 0.5, 2 in all. One download of 1.5
    // seconds is over by then, while a second one after it would last until about 3.
    Lottery game;
    game.world().fault({.name = "banner/thunder.png", .times = -1, .delay = 1.5});
    for (const int tab : {2, 0, 2, 0, 2}) game.openTab(tab);
    game.step(0.5);
    EXPECT_EQ(Http::shared().countInFlight(), 0);
}

// The tap scrolls back to the first banner, and the next turn is due on the way.
TEST(Lottery, BannersKeepScrollingAfterATapOnTheOpenTab) {
    Lottery game;
    // A page is 484 wide and the offset grows negative, so -484 gives 1. While the table is
    // moving, the result is a fraction and equals no page.
    const auto page = [banners = game.find<ZTTableView>()] { return banners->getContentOffset().x / -484; };
    ASSERT_TRUE(game.stepUntil([&] { return page() == 1; }));
    // Pages turn about every five seconds, so the next turn is due some 0.25 seconds after the
    // tap, while the table is still on its way back.
    game.step(4.75);
    game.tap(tabs[0]);
    game.step(0.5);
    for (const int next : {1, 0}) EXPECT_TRUE(game.stepUntil([&] { return page() == next; }, 6)) << next;
}

// The tour of the menus can't be left before its draw.
TEST(Lottery, TheMenuTutorialDrawsACompanionAndLeadsToTheParty) {
    LoggedIn game({.preset = "starter"});
    // Has to be set before the screen opens, so this test starts from the plain log-in instead of
    // Lottery.
    game.user().menuTutorialStep = MenuTour::draw;
    game.open(GachaMenu::scene());
    game.tap(Point{86, 90});    // the close button, if there were no tour
    // During the tour a tap in the middle of the screen is enough to draw, with no question asked.
    game.tap(Point{320, 600});
    EXPECT_TRUE(game.stepUntil([&] { return game.shows(closeDraw); }));
    game.step(1);
    EXPECT_EQ(game.requests("gacha", "tutorialPlayGacha").size(), 1u);
    game.tap(closeDraw);
    game.step(0.5);
    EXPECT_EQ(game.user().menuTutorialStep, MenuTour::formation);
    EXPECT_TRUE(game.user().getBuddy(2));
    EXPECT_EQ(game.differences(), "");
    game.tap(Point{320, 600});
    game.step(0.5);
    EXPECT_TRUE(game.find<SelectBuddyMenu>());
}
