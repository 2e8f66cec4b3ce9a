#include "bench/Cost.h"
#include "bench/Memory.h"
#include "bench/Stopwatch.h"

#include "engine/OffscreenSurface.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/character/SelectCharacterMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/home/OptionMenu.h"
#include "game/screens/home/QuestMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/MessageMenu.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/PurchaseGoldMenu.h"
#include "game/screens/store/SelectScrollBuyMenu.h"
#include "game/stage/DebugSwitches.h"
#include "tests/stage/Stage.h"

#include <cstdio>
#include <cstring>
#include <set>

using namespace kirzo;

namespace {

struct Screen {
    const char* name;
    Ptr<Scene> (*open)();
};
const Screen screens[] = {
    {"home", [] { return MainMenu::scene(); }},
    {"world war", [] { return MainMenu::scene({}, RankingShowState::world); }},
    {"preparation", ShopMenu::scene},
    {"result", [] { return ResultMenu::scene({.score = 123456, .distance = 3000, .coin = 1200}); }},
    {"gem store", [] { return GemMenu::scene(HeadFrom::home); }},
    {"gold store", [] { return PurchaseGoldMenu::scene(HeadFrom::home); }},
    {"item store", SelectScrollBuyMenu::scene},
    {"heroes", SelectCharacterMenu::scene},
    {"companions", SelectBuddyMenu::scene},
    {"lottery", [] { return GachaMenu::scene(); }},
    {"fusion", [] { return GouseiMenu::scene(); }},
    {"messages", [] { return MessageMenu::scene(MenuFrom::home); }},
    {"quests", [] { return QuestMenu::scene(MenuFrom::home); }},
    {"friends", InvitationMenu::scene},
    {"options", [] { return OptionMenu::scene(MenuFrom::home); }},
};
constexpr float hour = 3600, lookSeconds = 4, runSeconds = 60;

// A player who owns everything and has seen all announcements.
class Player : public Game {
public:
    Player() : Game({.preset = "full", .english = true}) {
        stepUntil([this] { return find<MainMenu>(); });
        User& user = *User::getInstance();
        user.isNoticeShown = user.isLoginStampShown = true;
        user.worldWarTutorial = true;
        user.clearEventList();
        user.setFormationTutorial(true);
    }

private:
    std::unique_ptr<OffscreenSurface> gl = OffscreenSurface::create(1080, 1920);
};

struct Place {
    std::string name;
    Point middle;
    bool isList;
};

// Everything that can be tapped or dragged, but only one of those that look the same.
std::vector<Place> findPlaces() {
    std::vector<Place> places;
    std::set<std::string> names;
    const Size screen = Director::shared().getWinSize();
    for (Node* node : nodesBelow(Director::shared().getRunningScene())) {
        const auto* item = dynamic_cast<MenuItem*>(node);
        const auto* list = dynamic_cast<ScrollView*>(node);
        if (!node->isVisibleWithAncestors() || !(list || (item && item->isEnabled()))) continue;
        const Size size = list ? list->getViewSize() : node->getContentSize();
        const Point middle = node->convertToWorldSpace({size.width / 2, size.height / 2});
        std::string name = list ? "a list" : "";
        for (Node* part : nodesBelow(node)) {
            const auto* sprite = dynamic_cast<Sprite*>(part);
            if (name.empty() && sprite && sprite->getFrame()) name = sprite->getFrame()->name;
        }
        if (Rect{0, 0, screen.width, screen.height}.contains(middle) && names.insert(name).second)
            places.push_back({name, middle, list != nullptr});
    }
    return places;
}

// Stops when another screen appears, which has a line of its own.
void look(Game& game, double seconds) {
    const Scene* screen = Director::shared().getRunningScene();
    for (double left = seconds; left > 0 && Director::shared().getRunningScene() == screen; left -= 1 / 60.0)
        game.step();
}

void touch(Game& game, const Place& place) {
    if (!place.isList) {
        game.tap(place.middle);
        return look(game, 1.5);
    }
    for (const Point way : {Point{0, 300}, {0, 300}, {0, -300}, {300, 0}, {-300, 0}}) {
        game.drag(place.middle, place.middle + way, 0.1);
        look(game, 1);
    }
}

void measure(Game& game, Stopwatch& watch, const Screen& screen, Cost& line) {
    game.show(screens[0].open());
    game.step(1);
    std::strcpy(line.name, screen.name);
    const double start = wallMilliseconds();
    const Ptr<Scene> scene = screen.open();
    line.change = float(wallMilliseconds() - start);
    game.show(scene);
    line.change += watch.wall;

    watch.begin();
    look(game, 1.5);
    line.worst = watch.longest;
    watch.begin();
    look(game, lookSeconds);
    line.frame = watch.mean();
    line.memory = memoryInUse(game.world());
    for (const Place& place : findPlaces()) {
        game.show(screen.open());
        game.step(1.5);
        watch.begin();
        touch(game, place);
        if (watch.longest <= line.worst) continue;
        line.worst = watch.longest;
        std::snprintf(line.cause, sizeof line.cause, "after %s", place.name.c_str());
    }
}

}

int countScreens() { return std::size(screens); }

void measureScreens(Cost* lines) {
    Player game;
    Stopwatch& watch = Stopwatch::attach();
    for (const Screen& screen : screens) measure(game, watch, screen, *lines++);
}

// Every screen and a run, over and over; then home.
void measureHour(Cost* lines) {
    g_d_ImmortalityFlg = true;
    Player game;
    Stopwatch& watch = Stopwatch::attach();
    while (Director::shared().getTime() < hour) {
        for (const Screen& screen : screens) {
            game.show(screen.open());
            game.step(lookSeconds);
        }
        game.show(AtlasLoadingMenu::scene(AtlasLoadingType::toStage, {}, {}));
        game.step(runSeconds);
        AtlasLoadingMenu::openResult({});
        game.stepUntil([&] { return game.find<ResultMenu>(); });
    }
    game.show(screens[0].open());
    game.step(1);
    watch.begin();
    game.step(lookSeconds);
    std::strcpy(lines->name, "home after an hour");
    lines->frame = watch.mean();
    lines->memory = memoryInUse(game.world());
}
