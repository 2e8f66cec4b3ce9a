// What outside callers rely on, though nothing in the game calls it.
#include "game/screens/prepare/ShopTutorial.h"
#include "game/server/Event.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "tests/server/Reply.h"
#include "tests/support/Game.h"

#include <fstream>
#include <regex>
#include <set>

using namespace kirzo;

namespace {

// Named like "NodeUtil::expandGemButton". User inherits from many classes, whose functions count as User's.
std::set<std::string> functionsOfTheLibrary() {
    std::set<std::string> names;
    // Lists the symbols that the library defines and exports, with readable names. If the tool
    // gives no output, the set stays empty and every name looked up in it is missing.
    FILE* list = popen("nm --dynamic --defined-only --demangle '" LIBRARY "'", "r");
    // Takes ordinary and weak functions, the latter being inline ones, for instance. The name ends
    // at its parameters or at a tag in brackets. A first class that begins with User is cut down
    // to that: kirzo::UserItems::get() would give "User::get".
    const std::regex function(R"(^\w+ [TW] kirzo::(?:(User)\w*::)?([\w:]+)[\[(])");
    // Readable names with their parameters can become very long, and fgets would deliver a longer
    // line in pieces.
    char line[10000];
    while (fgets(line, sizeof line, list)) {
        std::cmatch found;
        if (std::regex_search(line, found, function))
            names.insert(found[1].matched ? "User::" + found[2].str() : found[2].str());
    }
    pclose(list);
    return names;
}

}

TEST(OutsideCallers, FindAllTheirFunctionsInTheLibrary) {
    const std::set<std::string> functions = functionsOfTheLibrary();
    std::ifstream source(AGREED_NAMES);
    int count = 0;
    for (std::string line; std::getline(source, line);) {
        std::smatch name;
        // Matches a line with nothing but one indented name and its comma: "
        // &User::getNotifyData," gives "User::getNotifyData".
        if (!std::regex_search(line, name, std::regex(R"(^ +&([\w:]+),$)"))) continue;
        EXPECT_TRUE(functions.contains(name[1])) << name[1];
        ++count;
    }
    // If the list couldn't be opened or the pattern no longer fitted, the loop would check nothing
    // and still pass.
    EXPECT_GT(count, 70);
}

TEST(OutsideCallers, CanAskForPricesQuestsAndWhereBossesAppear) {
    Game game({.english = true});
    // The stage has to be shown first, since the question about bosses goes through its object
    // manager.
    game.show(GameScene::scene({}));
    User& user = *User::getInstance();
    const auto priceIn = [&](const char* json) {
        const Ptr<Dictionary> answer = reply(json);
        user.setRentalBuddyCost(answer);
        return format("%d by %d", user.rentalCost, user.rentalPayType);
    };
    const auto bossOf = [](int turn) {
        return gameObjectManager->enemyController->getBossAppearDistance(turn);
    };
    EXPECT_EQ(DailyQuest::getProgressInfoString(), "8/10 m");
    EXPECT_EQ(DailyQuest::getQuestDetailString(), "Defeat \nRoninCat 10 time(s)!");
    // The three answers go to the same user in turn. One without a pay type gives 1, and one
    // without any price sets both numbers to 0, although the call before had left 200.
    EXPECT_EQ(priceIn(R"({"rentalcost": {"paytype": 1, "cost": 300}})"), "300 by 1");
    EXPECT_EQ(priceIn(R"({"rentalcost": {"cost": 200}})"), "200 by 1");
    EXPECT_EQ(priceIn("{}"), "0 by 0");
    // Turns 0 to 9 have a distance; the first turn beyond them gives -1.
    EXPECT_EQ(bossOf(0), 1500);
    EXPECT_EQ(bossOf(9), 1500);
    EXPECT_EQ(bossOf(10), -1);
}

TEST(OutsideCallers, CantCrashTheGameWithInvalidArguments) {
    Game game;
    game.show(GameScene::scene({}));
    User& user = *User::getInstance();
    user.isSalesComposition = 1;
    // A missing answer must leave the value of 1 as it is.
    user.setSalesCompositionFlg(nullptr);
    EXPECT_EQ(user.isSalesComposition, 1);
    user.setMoveSpeedType(MoveSpeedType(3));
    EXPECT_EQ(user.getMoveSpeedRate(), 1);
    // The nearest wrong indexes on either side: one before the first and one after the last.
    for (const int index : {-1, InstallBuddyImgManager::getImageCnt()})
        EXPECT_EQ(InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex(index), nullptr);
    // An unknown page still gives a layer, just without content, so that callers needn't expect
    // null.
    EXPECT_TRUE(ShopTutorial::create(ShopTutorial::Page(8), {})->getChildren().empty());
    // Without a new state the current one stays, and the game can take its next step.
    GameStateManager::instance->replaseState(nullptr);
    game.step(1);
    EXPECT_EQ(GameStateManager::getState(), StateId::wait);
}
