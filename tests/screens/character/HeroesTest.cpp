// The hero screen: what it shows of each hero, and what it sells.
#include "game/screens/character/HeroLook.h"
#include "game/screens/character/SelectCharacterMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

constexpr const char *decide = "btn_determ_01.png", *buy = "btn_buy_01.png", *upgrade = "btn_upgrade_01.png",
                     *evolve = "btn_evolution_01.png", *yes = "btn_yes_01.png", *either = "logo_or_01.png";

// On the hero screen, as the preparation screen opens it: with the price lists loaded.
class Heroes : public LoggedIn {
public:
    // The argument is the player's part of the world as JSON text. One reply fills both the
    // heroes' data and the shot data, and the wait lets it arrive before the screen that uses them
    // is opened.
    explicit Heroes(const std::string& player = "{}") : LoggedIn({}, R"({"player": )" + player + "}") {
        const auto question =
            Dictionary::create({{"sno", user().memberNo}, {"m", "list"}, {"authcode", user().authcode}});
        HttpConnector::create({listener.get(),
                               [this](Ref* reply) {
                                   user().setCharaInfo(dynamic_cast<Dictionary*>(reply));
                                   user().setShotMast(dynamic_cast<Dictionary*>(reply));
                               }})
            ->connect(serverAddress + "chara.qvx", question);
        step(0.5);
        open(SelectCharacterMenu::scene());
    }
    // The row of heroes is laid out differently once MOKKA is owned. Slot 3 is then at 70 + 300 =
    // 370, and otherwise at 86 + 232 = 318. Without him the slots count from 1, as slot 0 would
    // lie at -30, outside the screen.
    void choose(int kind) {
        const int slot = getCharaSlot(kind);
        const bool hasMascot = user().isPossessionCharacter(MOKKA);
        tap(Point{hasMascot ? 70.0f + 100 * slot : 86.0f + 116 * (slot - 1), 234});
        step(2.5);
    }
    void confirm() {
        tap(yes);
        step(3);
    }
    // Confirms a question that names a price in gold, and pays it.
    void payGold() {
        // A dialog must be open by now, since its price is read here. The rest is worked out
        // before confirming, so the check works for whatever price the question names.
        step(0.3);
        EXPECT_FALSE(shows(either)) << "there is only one price";
        const int rest = user().coin - find<ZTDialog>()->price;
        confirm();
        EXPECT_EQ(user().coin, rest);
    }

private:
    // The request gets only a bare pointer to this node, so the fixture keeps it alive as long as
    // the test runs.
    Ptr<Node> listener = Node::create();
};

}

TEST(Heroes, CanBeBoughtUpgradedEvolvedAndChosen) {
    Heroes game(R"({"level": 10, "gold": {"free": 250000, "paid": 0}, "gems": {"free": 500, "paid": 0},
                    "heroes": [[0, 15, 0]]})");
    game.choose(1);
    game.tap(buy);
    game.payGold();
    EXPECT_TRUE(game.user().isPossessionCharacter(1));
    // Hero 1 costs 20000: 250000 - 20000 = 230000.
    EXPECT_EQ(game.user().coin, 230000);
    game.tap("btn_close_01.png");
    game.step(0.3);

    game.tap(upgrade);
    game.payGold();
    EXPECT_EQ(game.user().getCharacter(1).level, 2);

    game.choose(0);    // at the top level of his first form
    game.tap(evolve);
    game.step(0.3);
    EXPECT_TRUE(game.shows("arrow_buy_evo_01.png"));
    game.payGold();
    EXPECT_EQ(game.user().getCharacter(0).type, 1);

    game.choose(2);    // sold for gems or gold
    game.tap(buy);
    game.step(0.3);
    EXPECT_TRUE(game.shows(either));
    // The gold price is the second one while both are offered. Choosing gold opens another
    // question in which it is the only price, so it must reappear there as price before payGold()
    // can check it.
    const int price = game.find<ZTDialog>()->secondPrice;
    game.tap("btn_buy_gold_m_01.png");
    game.step(0.3);
    EXPECT_EQ(game.find<ZTDialog>()->price, price);
    game.payGold();
    EXPECT_TRUE(game.user().isPossessionCharacter(2));
    game.tap("btn_close_01.png");
    game.step(0.3);
    EXPECT_EQ(game.differences(), "");

    game.choose(1);
    game.tap(decide);
    game.step(0.5);
    EXPECT_EQ(game.user().getActiveCharacter().kind, 1);
    EXPECT_TRUE(game.find<ShopMenu>());
}

TEST(Heroes, CanEvolveEvenIfTheirPicturesAreMissing) {
    Heroes game(R"({"gold": {"free": 150000, "paid": 0}, "heroes": [[0, 15, 0]]})");
    for (const char* picture : {"img_chara_01.png", "img_chara_01_01.png"}) {
        // The picture has to go from the disk and from the texture cache, because a texture that
        // is still loaded would hide the missing file.
        Files::shared().remove(Files::shared().getWritablePath() + picture);
        TextureCache::shared().remove(Files::shared().getWritablePath() + picture);
    }
    game.tap(evolve);
    game.step(0.3);
    game.confirm();
    EXPECT_EQ(game.user().getCharacter(0).type, 1);
    EXPECT_TRUE(game.shows(upgrade));
}

TEST(Heroes, TappingBuyShowsWhatThePlayerStillNeeds) {
    // clang-format off
    const struct {
        // Hero 1 costs 20000 gold, so 19999 is one short and asks for more gold, while exactly
        // 20000 gets the question whether to buy. For hero 3, 29 gems are too few, and the 90000
        // gold doesn't help. Hero 2 has two prices, so a player without gold or gems is offered
        // both.
        int level, gold, gems, hero;
        ZTDialogType answer;
    } cases[] = {
        {2, 90000, 90, 1, ZTDialogType::OK},    // the player's level is too low
        {9, 19999, 90, 1, ZTDialogType::BUY_GOLD},
        {9, 20000, 0, 1, ZTDialogType::CONFIRM},
        {9, 90000, 29, 3, ZTDialogType::BUY_GEM},
        {9, 0, 0, 2, ZTDialogType::BUY_GEM_OR_COIN},
    };
    // clang-format on
    Heroes game(R"({"heroes": [[0, 1, 0]]})");
    for (const auto& [level, gold, gems, hero, answer] : cases) {
        game.user().level = level;
        game.user().coin = gold;
        game.user().gem = gems;
        // Opening the screen again gives each case a fresh start with the new level and money,
        // without the dialog of the case before.
        game.open(SelectCharacterMenu::scene());
        game.choose(hero);
        game.tap(buy);
        game.step(0.3);
        ASSERT_TRUE(game.find<ZTDialog>()) << hero;
        EXPECT_EQ(game.find<ZTDialog>()->getType(), answer) << hero;
    }
}

TEST(Heroes, ARefusedPurchaseChangesNothing) {
    Heroes game(R"({"level": 10, "gold": {"free": 150000, "paid": 0}, "heroes": [[0, 3, 0]]})");
    game.choose(1);
    game.tap(buy);
    // The game still believes in its 150000 gold and has already asked the question, so the
    // refusal can only come from the server after confirming.
    game.world().set(R"({"player": {"gold": {"free": 5, "paid": 0}}})");    // spent on another phone
    game.confirm();
    EXPECT_FALSE(game.user().isPossessionCharacter(1));
    EXPECT_EQ(game.user().coin, 150000);
    // The first tap closes the message about the refusal, the second one leaves the hero screen.
    game.tap("btn_close_01.png");
    game.step(0.3);
    game.tap("btn_close_s_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<ShopMenu>());
    EXPECT_EQ(game.user().getActiveCharacter().kind, 0);
}
