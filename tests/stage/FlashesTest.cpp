// Nothing may blink or light up three times a second or more.
#include "game/stage/bosses/Boss.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/stage/weapons/Raygun.h"
#include "game/stage/weapons/Weapon.h"
#include "tests/stage/Sight.h"
#include "tests/stage/Stage.h"

using namespace kirzo;

namespace {

// Stays half a flash below the limit of three.
constexpr double most = 2.5;    // flashes a second

class Flashes : public testing::Test {
protected:
    // Returns the flashes in the worst second.
    double countWhile(const std::function<void()>& happens = [] {}) {
        // Steps the stage for 90 frames and looks at every second one, which gives 45 pictures.
        // The callback runs before each step, so what it causes is already in the next picture.
        Sight sight;
        for (int frame = 0; frame < 90; ++frame) {
            happens();
            stage.step();
            if (frame % 2) sight.look();
        }
        return sight.worst().aSecond;
    }

    // As large as the pictures that Sight examines.
    Stage stage{{.width = Sight::width, .height = Sight::height}};
};

}

TEST_F(Flashes, ABossUnderFireDoesntFlashTooFast) {
    Stage::addPictures(raidAtlases);
    const Ptr<Boss> robot = Boss::createRaidBoss({.raidBossId = 105, .lastHp = 1});
    stage.screen()->addChild(robot);
    robot->setPosition(320, 700);
    const auto blow = make<Weapon>();
    // Hits him on every frame, faster than real weapons would, as the hardest case for his
    // flashing.
    const auto strike = [&] {
        robot->hitToWeapon(blow.get());
        robot->update(1 / 60.f);
    };
    EXPECT_LE(countWhile(strike), most);
}

TEST_F(Flashes, TheFrogDoesntFlashTooFastBeforeItLeaves) {
    const auto frog = Raygun::create(nullptr, {}, {});
    stage.screen()->addChild(frog);
    frog->setPosition(320, 230);
    frog->start();
    // Skips ahead to the time shortly before it leaves, so that the count covers its last moments.
    stage.step(4.1);
    EXPECT_LE(countWhile(), most);
}

TEST_F(Flashes, ARevivedPartyDoesntFlashTooFast) {
    ASSERT_TRUE(stage.run());
    PlayerController& party = *gameObjectManager->playerController;
    // The leader and his companions are set flashing together, because their light adds up on the
    // screen.
    party.getLeader()->invincibleFlash(true);
    party.getRegularParty()->setInvincibleFlash(true);
    EXPECT_LE(countWhile(), most);
}
