/*
 * Plays the game by chance and checks after each act whether it still behaves. play() alternates
 * between act(), which plays on in a run or draws a habit by weight, and look(), which examines
 * the nodes, the recorded requests, the player's goods and the memory. Times such as touchedAt,
 * overlaySince and untrueSince are values of the player's clock, and a complaint follows when one
 * lies too far back. Others, such as isMisled, logInsToNews and isRunOpen, suspend checks while a
 * difference would prove nothing. Every step goes into the diary, and the first failure ends the
 * play.
 */
#include "tests/support/WildPlayer.h"

#include "engine/Http.h"
#include "game/screens/buddy/ActiveBuddyFrame.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/screens/fusion/MaterialSetArea.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/BuddyMaster.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/LoadingOverlay.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/Mishaps.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <numeric>

extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();    // only with the sanitizers

namespace kirzo {

namespace {

constexpr double longestDeaf = 90;       // seconds without anything to tap; a reply may take 30
constexpr double longestWait = 200;      // the same with a broken server: several replies may be late
constexpr double longestOverlay = 30;    // without a request; changing the language takes 8 or more
constexpr int mostDialogs = 6;           // as many as may follow a run that ends on a new day
constexpr double longestUntrue = 10;     // seconds during which the game may show wrong goods
// These lead to places that take several right steps to reach.
constexpr const char* farButtons[] = {"btn_start",   "btn_union_l", "btn_evo",
                                      "btn_upgrade", "btn_determ",  "btn_told"};
constexpr size_t memoryAtHome = 8 << 20;      // bytes above the lowest value ever seen there
constexpr size_t mostTextures = 128 << 20;    // bytes, at home

bool isRunning() {
    return GameStateManager::getState() == StateId::run && gameObjectManager && gameObjectManager->isRunning;
}

}

// ---- What it does

// clang-format off
const WildPlayer::Habit WildPlayer::habits[] = {
    {600, &WildPlayer::tapItem      },
    {60,  &WildPlayer::tapAnywhere  },
    {80,  &WildPlayer::drag         },
    {50,  &WildPlayer::placeBuddy   },
    {30,  &WildPlayer::hold         },
    {20,  &WildPlayer::useTwoFingers},
    {60,  &WildPlayer::wait         },
    {20,  &WildPlayer::slowDown     },
    {8,   &WildPlayer::pressBack    },
    {8,   &WildPlayer::leaveApp     },
    {3,   &WildPlayer::loseSurface  },
    {8,   &WildPlayer::pullNetwork  },
    {8,   &WildPlayer::changePhone  },
    {3,   &WildPlayer::changeFortune},
};
// clang-format on

WildPlayer::WildPlayer(Game& game, unsigned seed, bool isServerBroken, const std::string& diary)
    : game(game), dice(seed), isServerBroken(isServerBroken), diary(diary, std::ios::app) {}

// The clock adds up the time that passed in the Director and may start at the value saved by an
// earlier life. touchedAt therefore starts at the clock, not at 0, or the earlier lives would
// count as time without a touch. The last act may run past the end.
void WildPlayer::play(double seconds) {
    touchedAt = clock;
    for (const double end = clock + seconds; clock < end && !testing::Test::HasFailure();) {
        const double before = Director::shared().getTime();
        // The fault is set before the act, so that the requests of this act can already meet it.
        if (isServerBroken && random(10) == 0) spoilReply();
        act();
        clock += Director::shared().getTime() - before;
        if (Director::shared().hasEnded()) return note("closed the app");
        look();
    }
}

void WildPlayer::act() {
    // Outside a run, the kind of the next run is drawn anew before each act; the last draw before
    // the run starts is the one that counts.
    if (!GameScene::sharedInstance()) chooseRun();
    // Seven times in eight a run is simply played on. Otherwise the usual habits get their turn,
    // such as going back or leaving the app.
    if (isRunning() && random(8)) return run();
    static const int all = std::accumulate(std::begin(habits), std::end(habits), 0,
                                           [](int sum, const Habit& habit) { return sum + habit.weight; });
    const bool isLesson = clock - touchedAt > 8;    // some tutorials wait until a companion is placed
    if (isLesson || random(2)) placeBuddy();
    // The weights add up to 958. A draw of 650 leaves 50 after tapItem() and falls below 0 at
    // tapAnywhere(), which is then chosen.
    int left = random(all);
    for (const Habit& habit : habits) {
        if ((left -= habit.weight) >= 0) continue;
        (this->*habit.act)();
        break;
    }
    // Some habits, such as changePhone(), play no frame themselves. step() plays at least one, so
    // the clock moves on and play() comes to its end.
    game.step(randomSeconds(0, 0.7));
}

// Chooses a target by weight, puts a finger on its middle, and checks which item the game shows as
// pressed before lifting the finger. A press that is answered counts as proof that the game still
// takes touches.
void WildPlayer::tapItem() {
    const std::vector<Node*> targets = findTargets();
    if (targets.empty()) return;
    std::vector<std::string> names;
    std::vector<double> weights;
    for (Node* target : targets) {
        names.push_back(nameOf(target));
        const bool leadsFar = std::ranges::any_of(
            farButtons, [&](const char* button) { return names.back().find(button) != std::string::npos; });
        // What has been tapped often becomes unlikely: a new button weighs 1, one with nine taps
        // about 0.06, and five times that if it leads far. Looking up a new name enters it with 0,
        // which does no harm, as saving skips such counts.
        weights.push_back(std::pow(1 + taps[names.back()], -1.2) * (leadsFar ? 5 : 1));
        // Whatever covers a button probably covers everything drawn before it, too.
        if (deaf.contains(names.back()))
            for (double& weight : weights) weight = std::min(weight, 0.0001);
    }
    // Walks along the weights until the drawn share is used up. With weights 1 and 0.25, a draw of
    // 0.9 gives 1.125, which passes the first and ends at the second. The bound on the index also
    // catches rounding at the end.
    double left = std::accumulate(weights.begin(), weights.end(), 0.0) * randomSeconds(0, 1);
    size_t choice = 0;
    while (choice + 1 < targets.size() && (left -= weights[choice]) >= 0) ++choice;

    const Size size = targets[choice]->getContentSize();
    const Point point = targets[choice]->convertToWorldSpace({size.width / 2, size.height / 2});
    game.fingerDown(point);
    // The game needs a frame to take the touch and mark the item as selected.
    game.step();
    // If one dialog covers another, their buttons are in the same place.
    const std::vector<Node*> present = findTargets();
    // From here on the old targets must not be used, as the frame may have deleted some. Only a
    // MenuItem can answer; a tap on a plain table cell counts as in vain.
    const auto pressed = std::ranges::find_if(present, [](Node* node) {
        const auto* item = dynamic_cast<MenuItem*>(node);
        return item && item->isSelected();
    });
    const bool answers = pressed != present.end();
    // The name must be taken while the finger is still down: lifting it may open another screen
    // and delete the item.
    const std::string name = answers ? nameOf(*pressed) : names[choice];
    game.fingerUp(point);
    game.step();
    note((answers ? "tap " : "tap in vain ") + name);
    if (answers) {
        touchedAt = clock;
        // An answer may change what is on the screen, so names that were covered before get their
        // full weight again.
        deaf.clear();
        ++taps[name];
    } else {
        deaf.insert(name);
    }
}

void WildPlayer::tapAnywhere() {
    const Point point = randomPoint();
    note(format("tap at %.0f, %.0f", point.x, point.y));
    game.tap(point);
}

void WildPlayer::drag() {
    // Half of the drags go straight up or down, as one scrolls a list.
    const Point from = randomPoint(), to = random(2) ? randomPoint() : Point{from.x, randomPoint().y};
    const double seconds = randomSeconds(0.03, 0.5);
    note(format("drag from %.0f, %.0f to %.0f, %.0f in %.2f s", from.x, from.y, to.x, to.y, seconds));
    game.drag(from, to, seconds);
}

// From the list into the team, or onto the desk where companions are fused; now and then the other way round.
void WildPlayer::placeBuddy() {
    const auto* desk = game.find<MaterialSetArea>();
    const UserBuddyData* base = desk && desk->getBase() ? desk->getBase()->buddyData.get() : nullptr;
    std::vector<Point> buddies, places;
    for (Node* node : nodesBelow(Director::shared().getRunningScene())) {
        if (!node->isVisibleWithAncestors()) continue;
        const auto* cell = dynamic_cast<BuddyTableCell*>(node);
        // A cell fits if it has a companion left to place. If the desk holds a base that can
        // evolve, the companion must also be usable for that.
        const bool fits = cell && cell->getRestCount() > 0 &&
                          (!base || !isEvolutionable(base) ||
                           canUseBuddyToEvelution(base, cell->buddyData));    // others can't evolve the base
        if (fits) buddies.push_back(node->convertToWorldSpace({}));
        if (dynamic_cast<ActiveBuddyFrame*>(node)) places.push_back(node->convertToWorldSpace({}));
    }
    // A visible desk takes precedence over the frames of the team.
    if (desk && desk->isVisible()) places = {placeOn(*desk)};
    if (buddies.empty() || places.empty()) return;
    // One drag in eight starts at a place instead of the list, which moves companions within the
    // team. A few of the others go backwards, from a place to the list.
    if (random(8) == 0) buddies = places;
    else if (random(12) == 0) std::swap(buddies, places);
    const Point from = buddies[random(int(buddies.size()))], to = places[random(int(places.size()))];
    note(format("place a companion from %.0f, %.0f to %.0f, %.0f", from.x, from.y, to.x, to.y));
    game.drag(from, to, randomSeconds(0.1, 0.5));
}

// Where the next companion belongs; now and then it becomes the new base.
Point WildPlayer::placeOn(const MaterialSetArea& desk) {
    using Frame = MaterialSetArea::Frame;
    // Without a base, the base always comes first. With one, four companions in five go to the
    // materials.
    const Frame wanted = desk.getBase() && random(5) ? Frame::materials : Frame::base;
    Point point = randomPoint();
    // Finds the frame by trying random points. After 200 misses it settles for the last one, so a
    // drag may also end beside the desk.
    for (int i = 0; i < 200 && desk.getFrameAt(point) != wanted; ++i) point = randomPoint();
    return point;
}

void WildPlayer::hold() {
    const std::vector<Node*> targets = findTargets();
    const Node* target = targets.empty() ? nullptr : targets[random(int(targets.size()))];
    const Point point = target ? target->convertToWorldSpace({20, 20}) : randomPoint();
    const double seconds = randomSeconds(0.5, 2.5);
    note(format("hold %.0f, %.0f for %.1f s", point.x, point.y, seconds));
    game.fingerDown(point);
    game.step(seconds);
    // The nested act may be another hold. As that happens in at most one case in three each time,
    // the nesting ends soon.
    if (random(3) == 0) act();    // with a finger on the glass
    game.fingerUp(point);
}

void WildPlayer::useTwoFingers() {
    const std::vector<Node*> targets = findTargets();
    // Both fingers may get the same target, which is a case worth trying, too.
    const auto choose = [&] {
        return targets.empty() ? randomPoint()
                               : targets[random(int(targets.size()))]->convertToWorldSpace({15, 15});
    };
    const Point first = choose(), second = choose();
    note(format("two fingers at %.0f, %.0f and %.0f, %.0f", first.x, first.y, second.x, second.y));
    game.fingerDown(first, 0);
    // Without this frame, both fingers come down within the same one; the same goes for lifting
    // them below.
    if (random(2)) game.step();
    game.fingerDown(second, 1);
    game.step();
    game.fingerUp(first, 0);
    if (random(2)) game.step();
    game.fingerUp(second, 1);
}

void WildPlayer::wait() {
    const double seconds = randomSeconds(0.5, 6);
    note(format("wait %.1f s", seconds));
    game.step(seconds);
}

// The phone is busy with something else.
void WildPlayer::slowDown() {
    const int frames = 1 + random(60);
    const double seconds = randomSeconds(0.02, 0.3);
    note(format("%d frames of %.2f s", frames, seconds));
    // At most 60 frames of 0.3 s, so up to 18 s of the game's time pass in a few pictures.
    for (int i = 0; i < frames; ++i) game.hang(seconds);
}

void WildPlayer::pressBack() {
    note("back");
    game.pressBack();
}

void WildPlayer::leaveApp() {
    constexpr double absences[] = {1, 30, 600, 4000, 90000, 700000};    // seconds, up to another week
    const double seconds = absences[random(std::size(absences))];
    note(format("leave for %.0f s", seconds));
    // This holds for the last two absences, 90000 and 700000 s, both longer than a day. The goods
    // are then not compared until the game has logged in again.
    if (seconds > 80000) expectNews();
    game.leaveApp();
    game.world().clock().advance(seconds);
    game.returnToApp();
}

void WildPlayer::loseSurface() {
    note("lose the surface");
    game.loseSurface();
}

void WildPlayer::pullNetwork() {
    const double seconds = randomSeconds(0.5, 20);
    note(format("no network for %.1f s", seconds));
    // The fault has no limit of uses; look() ends it by clearing the list of faults once
    // networkBackAt is reached.
    game.world().fault({.times = -1, .cut = true});
    networkBackAt = clock + seconds;
}

void WildPlayer::changePhone() {
    const std::string change = mishaps::ofThePhone(dice);
    note("the phone: " + change);
    game.world().set(change);
}

void WildPlayer::changeFortune() {
    const std::string fortune = mishaps::ofThePlayer(dice);
    note("fortune: " + fortune);
    // The server's ledger changes at once but the game's goods don't, so the comparison has to
    // pause until the next log-in.
    expectNews();
    game.world().set(fortune);
}

// A log-in under way may be a retry, which gets the reply that was meant for the first attempt.
void WildPlayer::expectNews() { logInsToNews = TitleMenu::isRunning() ? 2 : 1; }

void WildPlayer::run() {
    const double seconds = randomSeconds(1, 5);
    note(format("run for %.1f s%s", seconds, isSerious ? "" : " with closed eyes"));
    // The drag itself fills the time of this act, so no further steps are needed.
    if (!isSerious) return game.drag(randomPoint(), randomPoint(), seconds);
    // The same runner stays for the whole run, over many calls, until chooseRun() drops it.
    if (!runner) runner.emplace(dice(), 100 + random(3000));
    // The condition is also the player's hand: whenever it is asked, the runner plays a sixtieth
    // of a second. It becomes true early if the run ends or its objects are gone.
    game.stepUntil(
        [&] {
            if (GameStateManager::getState() != StateId::run || !gameObjectManager) return true;
            runner->play(1 / 60.f);
            return false;
        },
        seconds);
}

// Half of the runs are played to get far. Some start far out, where nobody can fall, to meet all enemies.
void WildPlayer::chooseRun() {
    isSerious = random(2);
    runner.reset();
    const bool isFar = random(3) == 0;
    // These switches are global and keep their values, so each one is set for an ordinary run,
    // too.
    g_initDistance = isFar ? random(30000) : 0;
    g_d_ImmortalityFlg = isFar;
    g_d_flg_metalBossAppear = random(4) == 0;
    g_d_flg_phantomAppear = random(4) == 0;
}

void WildPlayer::spoilReply() {
    const backend::Fault fault = mishaps::ofAReply(dice);
    // The game can take a twisted or empty reply for a real one and go on with wrong data. From
    // then on, its requests and goods prove nothing about its own mistakes, so the flag is never
    // taken back here.
    isMisled |= fault.twist || fault.text == "{}";
    note(format("the next reply: status %d, text \"%s\"%s%s%s, %.1f s late", fault.status,
                fault.text.value_or("as it should be").c_str(), fault.cut ? ", cut" : "",
                fault.drop ? ", lost" : "", fault.twist ? ", twisted" : "", fault.delay));
    game.world().fault(fault);
}

// ---- What it checks

void WildPlayer::look() {
    // A networkBackAt of 0 means that the network is there. Clearing removes the whole list of
    // faults, not just the one from pullNetwork().
    if (networkBackAt > 0 && clock >= networkBackAt) {
        networkBackAt = 0;
        game.world().faults.clear();
        note("the network is back");
    }
    // A set, so that a class counts once per look, however many of its nodes there are.
    std::set<std::string> seen;
    for (const Node* node : nodesBelow(Director::shared().getRunningScene())) seen.insert(className(node));
    for (const std::string& name : seen) ++visits[name];
    if (GameScene::sharedInstance()) ++visits[format("run %d", int(GameStateManager::getState()))];
    // This has to come before the checks below: it updates isRunOpen and logInsToNews, which
    // lookAtGoods() relies on, and lookAtMemory() may empty the list of requests.
    noteRequests();
    for (const std::string& violation : game.world().requests.violations())
        if (!isMisled) complain(violation);
    lookAtTouch();
    lookAtOverlays();
    lookAtGoods();
    lookAtMemory();
}

void WildPlayer::lookAtTouch() {
    // A run is played without menu items, so its time doesn't count as time without an answer.
    if (isRunning()) touchedAt = clock;
    if (clock - touchedAt > (isServerBroken ? longestWait : longestDeaf))
        complain("nothing can be tapped any more");
}

void WildPlayer::lookAtOverlays() {
    // An overlay is fine while a request is under way. Without one, nothing is left that would
    // remove it, so it must go away by itself in time.
    const bool isHeld = Http::shared().countInFlight() == 0 && game.find<LoadingOverlay>() &&
                        !game.find<ZTDialog>();    // a dialog offers a way on
    const auto nodes = nodesBelow(Director::shared().getRunningScene());
    const auto dialogs =
        std::ranges::count_if(nodes, [](Node* node) { return dynamic_cast<ZTDialog*>(node); });
    if (dialogs > mostDialogs) complain(format("%d dialogs on top of each other", int(dialogs)));
    // The time starts again whenever the overlay is gone or has a reason. One that is held since
    // 100 s is reported at the first look after 130 s.
    if (!isHeld) overlaySince = -1;
    else if (overlaySince < 0) overlaySince = clock;
    else if (clock - overlaySince > longestOverlay) complain("an overlay blocks touches for no reason");
}

void WildPlayer::lookAtGoods() {
    const auto* dialog = game.find<ZTDialog>();
    const bool isWaiting =
        game.find<LoadingOverlay>() || (dialog && dialog->getType() == ZTDialogType::RETRY);
    // In each of these states the game and the server may rightly differ for a while, for example
    // during a run whose result the server has yet to receive.
    const bool isQuiet = !isWaiting && !isMisled && logInsToNews == 0 && !isRunOpen && networkBackAt == 0 &&
                         Http::shared().countInFlight() == 0 && !GameScene::sharedInstance() &&
                         !game.screenName().empty() && !TitleMenu::isRunning();
    // Without quiet there is nothing to compare, and the time below starts again. A difference is
    // thus reported only if it was seen at every look for more than ten seconds.
    const std::string differences = isQuiet ? game.differences() : "";
    if (differences.empty()) untrueSince = -1;
    else if (untrueSince < 0) untrueSince = clock;
    else if (clock - untrueSince > longestUntrue)
        complain("the game shows goods that differ from the server's:\n" + differences);
}

void WildPlayer::lookAtMemory() {
    // Memory is compared on one screen, with its pictures loaded and no request under way, so that
    // the values can be measured against each other.
    if (!__sanitizer_get_current_allocated_bytes || game.screenName() != "MainMenu" ||
        !AtlasLoadManager::isAtlasLoaded() || Http::shared().countInFlight() > 0)
        return;
    game.world().requests.clear();    // in a long game, the list would look like a leak
    // The number is a position in the list just emptied, so both must go back together.
    requests = 0;
    const size_t now = __sanitizer_get_current_allocated_bytes(), textures = TextureCache::shared().bytes();
    // The lowest value so far is the measure. If that was 100 MB, more than 108 MB at home is a
    // fault, even if it grew slowly over many visits.
    leastMemory = std::min(leastMemory, now);
    if (now > leastMemory + memoryAtHome)
        complain(format("%zu KB of memory at home, up from %zu", now >> 10, leastMemory >> 10));
    if (textures > mostTextures) complain("too many pictures at home:\n" + TextureCache::shared().describe());
}

// ---- Small things

std::vector<Node*> WildPlayer::findTargets() const {
    const Size screen = Director::shared().getWinSize();
    std::vector<Node*> targets = nodesBelow(Director::shared().getRunningScene());
    // Keeps enabled menu items and table cells whose middle is on the screen, since tapItem() aims
    // there. The order of drawing is preserved; tapItem() needs it to tell what lies below a
    // covered button.
    std::erase_if(targets, [&](Node* node) {
        const auto* item = dynamic_cast<MenuItem*>(node);
        const bool isCell = dynamic_cast<TableViewCell*>(node) || dynamic_cast<BuddyTableCell*>(node);
        if (!(item && item->isEnabled()) && !isCell) return true;
        const Size size = node->getContentSize();
        const Point place = node->convertToWorldSpace({size.width / 2, size.height / 2});
        return !node->isVisibleWithAncestors() || !Rect{0, 0, screen.width, screen.height}.contains(place);
    });
    return targets;
}

// The name is the key for taps and deaf: screen, class, and the first picture or text found in the
// target. Targets that look the same on a screen share one count.
std::string WildPlayer::nameOf(Node* target) const {
    std::string name = game.screenName() + " " + className(target);
    for (Node* node : nodesBelow(target)) {
        const std::string look = Game::lookOf(node);
        // Just the first line, because the diary and the file of counts hold one entry per line.
        if (!look.empty()) return name + " " + look.substr(0, look.find('\n'));
    }
    // With nothing to show, the width at least tells some targets apart.
    return name + format(" %.0f wide", target->getContentSize().width);
}

Point WildPlayer::randomPoint() {
    const Size screen = Director::shared().getWinSize();
    return {float(random(int(screen.width))), float(random(int(screen.height)))};
}

void WildPlayer::note(const std::string& what) {
    // endl writes each line out at once; the process gets killed, and lines still in the buffer
    // would be lost.
    diary << format("%7.1f %-20s %s", clock, game.screenName().c_str(), what.c_str()) << std::endl;
}

void WildPlayer::noteRequests() {
    // Continues after the requests that earlier looks have handled.
    for (const backend::Recorded& each : game.world().requests.recorded(requests)) {
        ++requests;
        // Calls to the Java side are in the same list, but with names such as "GKBUtil.purchase";
        // the capital letter keeps them out of the diary.
        const bool isToServer = std::islower(each.name[0]) && each.name.find('/') == std::string::npos;
        // A log-in that delivers the player's data brings the game up to date: it counts towards
        // the awaited news and ends the wait for an open run.
        if (each.name == "index" && each.answer.isMember("userdata")) {
            logInsToNews = std::max(logInsToNews - 1, 0);
            isRunOpen = false;
        }
        if (each.name == "start" && each.answer.isMember("ticketCnt")) isRunOpen = true;
        if (each.name == "finish" && each.action.empty() && each.status == 200) isRunOpen = false;
        if (isToServer)
            note(format("    %s %s %d %s", each.name.c_str(), each.action.c_str(), each.status,
                        backend::compact(each.asked).substr(0, 100).c_str()));
    }
}

// Also lists what could have been tapped, which helps to tell a blocked screen from an empty one.
// The failure doesn't stop the current look, so further complaints may follow before play() ends.
void WildPlayer::complain(const std::string& what) {
    note("FAULT: " + what);
    for (Node* target : findTargets()) note("  can be tapped: " + nameOf(target));
    ADD_FAILURE() << what << "\n" << game.describeScreen();
}

}
