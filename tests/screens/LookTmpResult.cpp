/*
 * Drives the real screens through the end of a run, the bonus wheel and the social pages, and
 * saves pictures and films for a person to look at. The tests assert nothing themselves; the last
 * one just prints the game's differences. Environment variables choose the phone, the player, the
 * language and the figures of the run, so one test can be repeated in many variants. The tests
 * build a Game from start(), pass the title screen with title() and then open the screen in
 * question. Those for the result screen get their run from run(), and pictures are named by out().
 */
#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/TitleMenu.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/screens/result/ResultKillBossDialog.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/LastRankingMenu.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/screens/social/MessageMenu.h"
#include "game/screens/social/ToldMenu.h"
#include "game/screens/store/GoldTicketDialog.h"
#include "game/screens/start/ImgLoadMenu.h"
#include "game/server/User.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/ZTTableView.h"
#include "tests/support/Game.h"
using namespace kirzo;
namespace {
// Asks whether the variable exists, not what it says: EN=0 switches English on just as EN=1 does.
bool has(const char* n) { return getenv(n); }
// A variable that is set but isn't a number gives 0, not d, because atoi does the reading.
int num(const char* n, int d) { return getenv(n) ? atoi(getenv(n)) : d; }
Start start() {
    Start s;
    s.english = has("EN"), s.lowSpec = has("LOW");
    s.width = 640, s.height = 960;
    // SIZE looks like 720x1280. If it can't be read, 640 by 960 stays; if it has just one number,
    // that is the width and the height stays 960.
    if (const char* size = getenv("SIZE")) sscanf(size, "%dx%d", &s.width, &s.height);
    s.preset = getenv("PRESET") ? getenv("PRESET") : "starter";
    return s;
}
// OUT has to be set, since a string can't be made from null. It is joined to the name as it is, so
// a folder needs its slash at the end.
std::string out(const char* name) { return std::string(getenv("OUT")) + name + ".png"; }
void longNames(Game& game) {
    game.world().change([](backend::Ledger& l) {
        int i = 0;
        for (auto& p : l.friends) {
            p.name = has("EN") ? "Bartholomew Wolfeschlegelstein " + std::to_string(i) : "長い名前の友だちですよこんにちは" + std::to_string(i);
            // The comma makes both assignments depend on the if. The first four friends get
            // 987654321, 987653321 and so on, very wide scores that still differ; the others keep
            // theirs.
            if (i < 4) p.week = 987654321.0 - i * 1000, p.best = p.week;
            ++i;
        }
    });
}
// Changes to the world come before the title screen is shown, so that the log-in already finds
// them. A player without a companion ends up at the first choice of one instead of the main menu,
// so either screen ends the wait.
void title(Game& game) {
    if (has("LONG")) longNames(game);
    if (getenv("WORLD")) game.world().set(getenv("WORLD"));
    game.show(TitleMenu::scene());
    game.stepUntil([&] { return game.find<MainMenu>() || game.find<TutorialBuddySelectMenu>(); });
}
GameResultArgs run() {
    GameResultArgs run;
    run.score = num("SCORE", 215000);
    run.distance = num("DISTANCE", 1300);
    run.coin = num("GOLD", 500);
    run.maxCombo = num("COMBO", 123);
    run.isGoldTicket = has("TICKET");
    run.bossResults = Array::create();
    // The three tables have nine entries each, so BOSSES may be at most 9. The last boss is always
    // number 6 with result 3, whatever the tables say: with the usual five, the ids are 0, 7, 3,
    // 2, 6 and the results 0, 1, 2, 1, 3.
    const int ids[] = {0, 7, 3, 2, 4, 5, 2, 6, 6}, results[] = {0, 1, 2, 1, 2, 1, 1, 1, 3}, stages[] = {0, 1, 2, 3, 4, 5, 6, 0, 2};
    const int n = num("BOSSES", 5);
    for (int i = 0; i < n; ++i) {
        auto b = Dictionary::create();
        b->set("bossId", i == n - 1 ? 6 : ids[i]); b->set("result", i == n - 1 ? 3 : results[i]); b->set("bg_stage", stages[i]);
        if (has("BONUS")) b->set("bg_bs_stg", 1);
        run.bossResults->append(b);
    }
    // Each call pays the gold to the user again, so call run() once for each result screen.
    User::getInstance()->addCoin(run.coin);
    return run;
}
}
TEST(LookResult, Chain) {
    Game game(start());
    title(game);
    // The treasure is written into the reply to "finish", so this has to be in place before the
    // result screen opens. The value of TREASURE is the article's id.
    if (has("TREASURE")) { backend::Fault f{.name = "finish"}; f.merge["remunerationMapMap"]["treasure"]["articleid"] = num("TREASURE", 1); f.merge["remunerationMapMap"]["treasure"]["cnt"] = 3; game.world().fault(f); }
    game.show(ResultMenu::scene(run()));
    game.savePicture(out("-0"));
    int dialog = 0;
    if (has("TICKET")) { game.step(0.5); game.savePicture(out("-ticket1")); game.step(2); game.savePicture(out("-ticket2")); game.tap("btn_close_l_01.png"); }
    game.saveFilm(out("-1count"), num("COUNT", 3), 12);
    if (has("SKIP")) game.tap(Point{400, 300});
    // Goes through at most twelve dialogs. The large close button without the small one means that
    // no dialog is left, which ends the loop.
    while (dialog < 12 && game.stepUntil([&] { return game.shows("btn_close_01.png") || (game.shows("btn_close_l_01.png")); }, 60)) {
        if (!game.shows("btn_close_01.png")) break;
        const std::string name = "-2dialog" + std::to_string(dialog++);
        // The counter has already moved on here: the first dialog is saved as -2dialog0 but
        // compared as 1. With SHORT, the first four dialogs are filmed and later ones get just the
        // still picture ending in z.
        if (dialog < 5 || !has("SHORT")) game.saveFilm(out(name.c_str()), 2.2, 11);
        game.savePicture(out((name + "z").c_str()));
        game.tap("btn_close_01.png");
    }
    game.step(1);
    game.savePicture(out("-3end"));
}
TEST(LookResult, Boss) {
    Game game(start());
    title(game);
    game.show(ResultMenu::scene(run()));
    // The dialog is put on top of the result screen by hand, so the run needn't lead to it.
    auto d = make<ResultKillBossDialog>(Callback());
    game.find<ResultMenu>()->addChild(d);
    d->show();
    game.saveFilm(out("-boss"), 2.2, 11);
}
TEST(LookResult, Roulette) {
    Game game(start());
    title(game);
    // The wheel needs just a root layer to stand on, so an empty scene replaces the result screen
    // here.
    auto scene = Scene::create();
    auto screen = make<ZTRootLayer>(true);
    scene->addChild(screen);
    game.show(scene);
    BonusRoulettDialog::show(num("GOLD", 12345), screen, {}, {}, {});
    game.step(0.1);
    game.savePicture(out("-roul0"));
    game.tap("btn_roulette_turn_01.png");
    game.saveFilm(out("-roul1"), 6, 30);
    // The spin counts as paid once resultGold differs from the stake. The fallback 12345 must be
    // the same as in the call to show().
    game.stepUntil([&] { return game.find<BonusRoulettDialog>()->resultGold != num("GOLD", 12345); });
    game.saveFilm(out("-roul2"), 3.5, 15);
    game.savePicture(out("-roul2z"));
    // A second spin isn't offered after every first one, so the button is looked for before it is
    // tapped.
    if (game.shows("btn_roulette_turn_02.png")) {
    game.tap("btn_roulette_turn_02.png"); game.step(0.5);
    game.savePicture(out("-roul3a"));
    game.tap("btn_yes_01.png");
    game.step(14);
    game.savePicture(out("-roul3"));
    }
}
TEST(LookSocial, All) {
    Game game(start());
    title(game);
    game.stepUntil([&] { return game.find<MainMenu>() || game.find<TutorialBuddySelectMenu>(); });
    game.step(1);
    // Eight rounds, because closing one dialog may bring up the next, with a different close
    // button.
    for (int i = 0; i < 8; ++i) for (const char* b : {"btn_close_01.png", "btn_close_xs_01.png", "btn_close_l_01.png"}) if (game.shows(b)) game.tap(b), game.step(0.7);
    game.savePicture(out("-home1"));
    if (game.shows("tab_rank_worldwar_02.png")) { game.tap("tab_rank_worldwar_02.png"); game.step(0.5); game.savePicture(out("-home2")); }
    game.show(TutorialBuddySelectMenu::scene());
    game.step(0.5);
    game.savePicture(out("-starter1"));
    game.tap("btn_tutorial_start_01.png");
    game.step(0.2);
    game.savePicture(out("-starter2"));
    game.tap("btn_list_select_01.png");
    game.step(0.2);
    game.savePicture(out("-starter3"));
    game.show(MessageMenu::scene(MessageFrom::home));
    game.step(1);
    game.savePicture(out("-messages"));
    if (game.shows("btn_list_receives_02.png")) {
    game.tap("btn_list_receives_02.png"); game.step(1); game.savePicture(out("-messages1")); if (game.shows("btn_no_01.png")) game.tap("btn_no_01.png"); if (game.shows("btn_close_01.png")) game.tap("btn_close_01.png"); game.step(0.5); }
    game.tap("btn_all_receive_01.png");
    game.step(1);
    game.savePicture(out("-messages2"));
    game.show(InvitationMenu::scene());
    game.step(1);
    game.savePicture(out("-invite"));
    // The same page again, now as it looks without an invitation event.
    User::getInstance()->hasInviteEvent = false;
    game.show(InvitationMenu::scene());
    game.step(1);
    game.savePicture(out("-invite2"));
    game.show(LastRankingMenu::scene());
    game.step(1.5);
    game.savePicture(out("-last1"));
    if (game.shows("btn_close_01.png")) game.tap("btn_close_01.png");
    game.step(1);
    game.savePicture(out("-last2"));
    game.show(ToldMenu::scene(ToldType::finalBossKilled, User::getInstance()->getMupoGameFriendInfo()));
    game.step(1);
    game.savePicture(out("-told"));
    // A reference to the user's own data, not a copy: what is filled in here is what the ranking
    // page finds, so it must happen before the scene is made.
    auto& p = *User::getInstance()->getWorldRankingLastWeekData();
    p.rank = 3; p.classUpDownType = 1; p.afterClassId = 4; p.beforeClassId = 3;
    // Adds the rows from rank 12 up to rank 1. Scores fall with the rank: without LONG, rank 1 has
    // 1000000 and rank 4 has 250000.
    for (int i = 12; i > 0; --i) {
        WorldRankingData d; d.sno = std::to_string(i); d.name = has("LONG") ? "Bartholomew Wolfeschlegelstein" : "Player " + d.sno; d.rank = i; d.score = (has("LONG") ? 987654321 : 1000000) / i; d.leaderId = i % 5;
        // Row 3 becomes the player's own, to agree with p.rank above.
        if (i == 3) d.sno = User::getInstance()->memberNo;
        p.rankingList.push_back(d);
    }
    WorldRankingPresent pr; pr.presentType = 1; pr.presentNum = 5000; p.presentDtoList.push_back(pr);
    game.show(LastWorldRankingMenu::scene());
    game.saveFilm(out("-world0"), 2, 6);
    game.savePicture(out("-world1"));
    game.tap("btn_close_01.png");
    game.step(0.5);
    game.savePicture(out("-world2"));
    game.tap("btn_close_01.png");
    game.step(0.5);
    game.savePicture(out("-world3"));
}
TEST(LookResult, Store) {
    Game game(start());
    // Without gems the second spin can't be paid for, which leads from the wheel to the store.
    // This must be set before the log-in.
    game.world().set(R"({"player": {"gems": {"free": 0}, "bonusStages": {"1": 2}, "run": {"bonusStage": 1}}})");
    title(game);
    game.show(ResultMenu::scene(run()));
    game.stepUntil([&] { return game.shows("btn_roulette_turn_01.png"); });
    game.tap("btn_roulette_turn_01.png");
    game.stepUntil([&] { return game.shows("btn_roulette_turn_02.png"); });
    game.tap("btn_roulette_turn_02.png"); game.step(0.3);
    game.tap("btn_yes_01.png"); game.step(0.3);
    game.savePicture(out("-s1"));
    // Either a question or the offer to buy gems may be open by now, so the button that is there
    // gets tapped.
    game.tap(game.shows("btn_yes_01.png") ? "btn_yes_01.png" : "btn_buy_gem_01.png"); game.step(0.7);
    game.savePicture(out("-s2"));
    game.tap("btn_close_s_01.png"); game.step(0.5);
    game.savePicture(out("-s3"));
    game.tap("btn_roulette_stop_01.png"); game.step(0.7);
    game.savePicture(out("-s4"));
    game.stepUntil([&] { return game.shows("btn_close_01.png") || game.shows("btn_close_l_01.png"); }, 60);
    game.step(1);
    game.savePicture(out("-s5"));
    std::cout << game.differences() << "\n";
}
