// The stores: a player who has paid gets the goods, whatever is late, lost or refused.
#include "game/phone/CallbackWrapper.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/PurchaseGoldMenu.h"
#include "game/screens/store/SelectScrollBuyMenu.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

constexpr const char *closeDialog = "btn_close_01.png", *buyGems = "btn_buy_gem_01.png",
                     *buyGold = "btn_buy_gold_01.png", *yes = "btn_yes_01.png";
// The button of the same row in the gem store and in the gold store.
constexpr Point firstOffer{442, 640};

class Store : public LoggedIn {
public:
    using LoggedIn::LoggedIn;
    // Goes through a whole purchase: the tap on the offer opens a question, and the button there
    // starts the payment. The last two seconds leave time for the shop and the server to answer,
    // so callers can check the result directly.
    void buyGemsInStore(HeadFrom from = HeadFrom::home) {
        open(GemMenu::scene(from));
        tap(firstOffer);
        step(0.5);
        tap(buyGems);
        step(2);
    }
};

}

TEST(Stores, BoughtGemsArriveAndAreReportedToTheServerOnce) {
    // The shop answers once or twice, or the balance fails to load. In all three cases the server
    // must hear of the purchase exactly once. A new game per round lets the count of requests
    // start at zero.
    for (const char* phone : {R"("shopAnswers": 1)", R"("shopAnswers": 2)", R"("failBalance": 6)"}) {
        Store game({}, format(R"({"phone": {%s, "shopDelay": 0.2}})", phone));
        const int64_t before = game.user().gem;
        game.buyGemsInStore();
        EXPECT_GT(game.user().gem, before) << phone;
        EXPECT_EQ(game.requests("gemnotice").size(), 1u) << phone;
        EXPECT_EQ(game.differences(), "");
    }
}

// The shop took the money, then nothing more was heard of it.
TEST(Stores, GemsArriveEvenIfTheShopNeverAnswersAfterThePayment) {
    Store game({}, R"({"phone": {"shopAnswers": 0}})");
    game.buyGemsInStore();
    // At this point the player has paid but has no gems yet.
    EXPECT_NE(game.differences(), "");
    game.step(10);
    // Choosing an offer again makes the game find the unfinished purchase. It delivers those gems
    // and says so in a dialog, without a second payment.
    game.tap(firstOffer);
    game.step(1);
    EXPECT_TRUE(game.find<ZTDialog>());
    EXPECT_EQ(game.differences(), "");

    game.world().set(R"({"phone": {"shopAnswers": 1}})");    // the next one is a purchase like any other
    const int64_t before = game.user().gem;
    game.buyGemsInStore();
    EXPECT_GT(game.user().gem, before);
    EXPECT_EQ(game.differences(), "");
}

// The connection breaks before the new balance arrives. The way to the title would end a run.
TEST(Stores, ARunContinuesEvenIfTheGemBalanceCantBeLoaded) {
    Store game;
    for (const HeadFrom from : {HeadFrom::stage, HeadFrom::result}) {
        // Set again for each round, since the first purchase may have used it up.
        game.world().set(R"({"phone": {"failBalance": 7}})");
        game.buyGemsInStore(from);
        game.tap("btn_close_01.png");
        game.step(0.5);
        EXPECT_FALSE(TitleMenu::isRunning());
        EXPECT_EQ(game.differences(), "");
    }
}

TEST(Stores, GemsCanBeBoughtRightAfterACancelledPurchase) {
    // The player cancels this purchase in the phone's own dialog.
    Store game({}, R"({"phone": {"purchaseCodes": [3]}})");
    game.open(GemMenu::scene(HeadFrom::home));
    game.tap(firstOffer);
    game.step(0.5);
    game.tap(buyGems);
    // Registering an object reveals the next free number. Whatever the game registers from now on
    // gets this number or a higher one, while the purchase itself has a lower one.
    const int question = CallbackWrapper::regist(make<Ref>());
    for (int frame = 0; frame < 30; ++frame) {    // the phone answers nothing else
        game.step();
        // Drops ten numbers from there on in each frame, so that later questions to the phone stay
        // unanswered. The store must be usable again without them.
        for (int next = 0; next < 10; ++next) CallbackWrapper::unregist(question + next);
    }
    game.tap(firstOffer);
    game.step(0.5);
    EXPECT_TRUE(game.shows(buyGems));
}

TEST(Stores, SellNoMoreGemsThanThePlayerCanHold) {
    // The player holds 99800 gems, so the first offer would go beyond the limit. The dialog then
    // has just an OK button and no way to buy.
    Store game({.english = true}, R"({"player": {"gems": {"free": 99000, "paid": 800}}})");
    game.open(GemMenu::scene(HeadFrom::home));
    EXPECT_TRUE(game.shows("49")) << "dollars, and 99 cents";
    game.tap(firstOffer);
    game.step(0.5);
    ASSERT_TRUE(game.find<ZTDialog>());
    EXPECT_EQ(game.find<ZTDialog>()->getType(), ZTDialogType::OK);
}

// The server also refuses if the game doesn't know about the latest gold.
TEST(Stores, SellNoMoreGoldThanThePlayerCanHold) {
    // This is 999950000 in gold. The first offer adds 82500 and would make it 1000032500.
    constexpr const char* almostFull = R"({"player": {"gold": {"free": 999900000, "paid": 50000}}})";
    for (const bool isKnown : {true, false}) {
        Store game({}, isKnown ? almostFull : "{}");
        game.open(PurchaseGoldMenu::scene(HeadFrom::home));
        const int64_t gems = game.user().gem;
        game.tap(firstOffer);
        game.step(0.5);
        if (!isKnown) {
            // The gold changes on the server after the question has opened, so the game still
            // believes that there is room. The refusal has to come from the server.
            game.world().set(almostFull);
            game.tap(buyGold);
            game.step(1);
        }
        ASSERT_TRUE(game.find<ZTDialog>());
        EXPECT_EQ(game.find<ZTDialog>()->getType(), ZTDialogType::OK);
        // Compares with the server's own count: a refused purchase must not cost any gems.
        EXPECT_EQ(game.world().look().count(backend::Goods::gems), gems);
    }
}

// During a run, the store opens on the stage itself: only the store takes taps, and it leaves nothing behind.
TEST(Stores, TheGemStoreWorksOnTopOfAnotherScreen) {
    Store game;
    game.open(MainMenu::scene());
    Node* screen = game.find<MainMenu>();
    const int children = screen->getChildrenCount();
    int closed = 0;
    // The store is added as a child above the menu instead of as a scene. The callback is its way
    // to tell the stage that it has closed.
    screen->addChild(make<GemMenu>(HeadFrom::stage, Callback(screen, [&] { ++closed; })), 100);
    game.step(0.3);
    const int64_t before = game.user().gem;
    game.tap(firstOffer);
    game.step(0.5);
    game.tap(buyGems);
    game.step(2);
    EXPECT_GT(game.user().gem, before);
    game.tap("btn_gem_balance_01.png");
    game.step(1);
    // The first tap closes the list of balances and the second the store itself, as both use the
    // same picture for their button.
    game.tap("btn_close_s_01.png");
    game.step(0.3);
    game.tap("btn_close_s_01.png");
    game.step(0.3);
    EXPECT_EQ(closed, 1);
    // The store must have removed itself and everything it added to the screen below.
    EXPECT_EQ(screen->getChildrenCount(), children);
}

TEST(Stores, SellGoldForGems) {
    Store game;
    game.open(PurchaseGoldMenu::scene(HeadFrom::home));
    const int before = game.user().coin;
    // Gives the reply an unusual number, to show that the dialog takes the amount from the offer
    // that was bought.
    game.world().fault({.name = "buycoin", .twist = [](Json::Value& reply) { reply["pid"] = 99; }});
    game.tap(firstOffer);
    game.step(0.5);
    game.tap(buyGold);
    game.step(1);
    EXPECT_EQ(game.user().coin, before + 82500);
    // The quest's reward lies on top, so it has to be closed before the dialog about the purchase
    // can be checked.
    game.tap(closeDialog);    // a quest's reward
    game.step(0.5);
    EXPECT_EQ(game.find<ZTDialog>()->number, 82500) << "whatever number the answer has";
    EXPECT_EQ(game.differences(), "");
    game.tap(closeDialog);
    game.step(1);
    EXPECT_TRUE(game.shows(std::to_string(before + 82500)));

    // Opening the list of balances fetches the current gold, and the store behind it must then
    // show the same amount.
    game.world().set(R"({"player": {"gold": {"free": 777, "paid": 0}}})");    // spent on another phone
    game.tap("btn_gold_balance_01.png");
    game.step(0.5);
    game.tap("btn_close_s_01.png");
    game.step();
    EXPECT_TRUE(game.shows("777"));

    game.tap(firstOffer);
    game.step(0.5);
    // The question is already open when the gems vanish, so the game itself still sees enough of
    // them. The refusal must leave the gold at 777.
    game.world().set(R"({"player": {"gems": {"free": 0, "paid": 0}}})");    // spent on another phone, too
    game.tap(buyGold);
    game.step(1);
    EXPECT_TRUE(game.find<ZTDialog>());
    EXPECT_EQ(game.user().coin, 777);
}

// The question's own button appears under the mouse.
TEST(Stores, ADoubleClickOnBuyDoesntSkipTheConfirmation) {
    // This point lies both on a row's button and on the button of the question that opens above
    // it.
    constexpr Point buy{490, 300};
    Store game;
    game.open(PurchaseGoldMenu::scene(HeadFrom::home));
    const int64_t gems = game.user().gem;
    game.tap(buy);
    game.step(0.1);
    // Comes 0.1 seconds after the question has opened and must be ignored. The third tap, a second
    // later, does pay.
    game.tap(buy);
    game.step(1);
    EXPECT_TRUE(game.shows(buyGold));
    EXPECT_EQ(game.user().gem, gems);
    game.tap(buy);
    game.step(1);
    EXPECT_LT(game.user().gem, gems);
}

// A sale may begin while the store is open: the answer to a purchase says so.
TEST(Stores, MarkASaleThatBeginsWhileTheyAreOpen) {
    // One line per store: how to open it, the request that a purchase sends, the button that
    // confirms it, and the names in the reply for the list of offers, the extra amount and the
    // sign of a sale.
    const struct {
        Ptr<Scene> (*open)(HeadFrom);
        const char *request, *buy, *packs, *amount, *flag;
    } stores[] = {
        {GemMenu::scene, "gemnotice", buyGems, "purchaseInfo", "salesGem", "isSalesGem"},
        {PurchaseGoldMenu::scene, "buycoin", buyGold, "purchasecoinmast", "salesCoin", "isSalesGold"},
    };
    constexpr const char *ribbon = "ico_sale_03.png", *mark = "ico_sale_02.png";
    Store game;
    for (const auto& store : stores) {
        SCOPED_TRACE(store.request);
        // Changes the reply to the purchase itself, so the sale can't be known when the store
        // opens. One offer, at index 1, gets an extra 77777.
        game.world().fault({.name = store.request, .twist = [&](Json::Value& reply) {
                                reply[store.packs][1][store.amount] = 77777;
                                reply[store.flag] = 1;
                            }});
        game.open(store.open(HeadFrom::home));
        const int marks = game.count(mark);
        EXPECT_FALSE(game.shows(ribbon));
        game.tap(firstOffer);
        game.step(0.5);
        game.tap(store.buy);
        game.step(2);
        EXPECT_TRUE(game.shows("77777"));
        EXPECT_TRUE(game.shows(ribbon));
        // Exactly one more mark, because the sale concerns one offer. The ribbon belongs to the
        // store as a whole.
        EXPECT_EQ(game.count(mark), marks + 1);
    }
}

// The finger keeps tapping where a row's button is under the dialog's.
TEST(Stores, ThePlayerPaysOnceForRepeatedTapsEvenIfTheReplyIsLost) {
    Store game({}, R"({"player": {"gems": {"free": 1000, "paid": 0}}})");
    game.open(PurchaseGoldMenu::scene(HeadFrom::home));
    // The server carries out the purchase, but its reply gets lost. The game can't know whether
    // the player has paid.
    game.world().fault({.name = "buycoin", .drop = true});
    // All the taps hit the same point, where they first choose an offer, then confirm it, and then
    // land on whatever comes next. None of the later ones may start another purchase.
    for (int taps = 0; taps < 75; ++taps) game.tap(Point{442, 340});
    EXPECT_TRUE(game.shows("btn_retry_01.png"));
    // The server has taken the price of 200 once, in spite of the 75 taps and the open retry
    // question.
    EXPECT_EQ(game.world().look().count(backend::Goods::gems), 1000 - 200);
}

TEST(Stores, SellReviveScrollsForGems) {
    Store game;
    game.open(SelectScrollBuyMenu::scene());
    // Remembers the count before the purchase, as the offer chosen below adds six scrolls to
    // whatever the player already has.
    const int before = game.user().continueItemCnt;
    game.tap(Point{442, 530});
    game.step(0.5);
    game.tap(yes);
    game.step(2);
    EXPECT_EQ(game.user().continueItemCnt, before + 6);
    EXPECT_EQ(game.differences(), "");
}
