// The party on a stage that stands still: the test moves it itself.
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/enemies/BlockGroup.h"
#include "game/stage/enemies/NormalEnemy.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/CureBuddy.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/stage/party/RevivePlayer.h"
#include "tests/stage/Stage.h"

#include <set>

using namespace kirzo;

namespace {

constexpr float frame = 1 / 60.f;

// Holds the game and the current party. open() replaces both the global gameObjectManager's run
// and party, so pointers taken before a second call belong to the previous run.
class Party : public testing::Test {
protected:
    Party() { open(); }

    // Tests that change the user's heroes or hired team call this again, since the party is made
    // from them when the scene is created. isRunning is cleared before the scene is shown, so that
    // game.step() doesn't move the party on top of the test's own updates.
    void open() {
        const Ptr<Scene> run = GameScene::scene({});
        gameObjectManager->isRunning = false;
        game.show(run);
        party = gameObjectManager->playerController;
        party->setPosition(0, 0);
        party->setVisible(true);
        party->start();
        party->resume();
    }
    // Anything above zero runs at least one update, and move(frame) runs exactly one.
    void move(float seconds) {
        for (; seconds > 0; seconds -= frame) party->update(frame);
    }
    // Also runs scheduled calls, such as blinks and volleys.
    void play(double seconds) {
        for (; seconds > 0; seconds -= frame) {
            party->update(frame);
            game.step();
        }
    }
    // Filling a slot again replaces whoever stood there. The pointer doesn't own the companion,
    // and it is null if the slot holds something other than a Buddy.
    Buddy* companion(int slot, int attribute, int rank = 1, int level = 1) {
        party->getRegularParty()->createBuddy(slot, attribute, rank, level, PLAIN);
        return dynamic_cast<Buddy*>(party->getRegularParty()->getBuddys()[slot].get());
    }
    static void touch(Cannon* member) {
        const Ptr<NormalEnemy> enemy = NormalEnemy::create(1, {0, 0});
        member->hasHit(enemy);
    }
    Point fromLeader(Cannon* member) const { return member->getPosition() - party->getLeaderPosition(); }

    Game game;
    PlayerController* party = nullptr;
};

}

TEST_F(Party, TheFingerMovesTheHero) {
    // The hero goes 1.5 times as far as the finger and continues from where the last row left him:
    // from 320, a slide of 40 leads to 380, and 40 back to 320 again. The longer slides would end
    // at 770 and -310, and are held at 590 and 50. The finger's height changes nothing.
    const struct {
        float from, to, leader;
    } cases[] = {{300, 340, 380}, {340, 300, 320}, {300, 600, 590}, {600, 0, 50}};
    for (auto [from, to, leader] : cases) {
        party->informTouchedBegin({from, 500});
        party->informTouchedMoves({to, 100});
        move(1);
        EXPECT_NEAR(party->getLeaderPosition().x, leader, 0.1) << from << " to " << to;
        EXPECT_EQ(party->getLeaderPosition().y, 230);
    }

    // While the stage is paused, the finger comes down elsewhere and slides.
    party->pause();
    // The finger last lay at 0 and now comes down at 500. Only the 2 after the pause may count: 50
    // + 2 * 1.5 = 53. Measured from the old spot, the hero would jump by 453.
    party->informTouchedBegin({500, 0});
    party->informTouchedMoves({300, 0});
    party->resume();
    party->informTouchedMoves({302, 0});
    move(1);
    EXPECT_NEAR(party->getLeaderPosition().x, 53, 0.1);
}

TEST_F(Party, CompanionsKeepTheirPlacesBehindTheHero) {
    const Point places[] = {{-35, -75}, {35, -75}, {-70, -150}, {70, -150}, {0, -150}};
    for (int slot = 0; slot < 5; ++slot) companion(slot, SPIKE);
    move(3);
    for (int slot = 0; slot < 5; ++slot) {
        const Point place = fromLeader(party->getRegularParty()->getBuddys()[slot]);
        EXPECT_NEAR(place.x, places[slot].x, 1) << slot;
        EXPECT_NEAR(place.y, places[slot].y, 1) << slot;
    }
    // After this call the first slot stands four times as far to the side: -35 becomes -140.
    party->callSmall();
    move(3);
    EXPECT_NEAR(fromLeader(party->getRegularParty()->getBuddys()[0]).x, -140, 1);
}

TEST_F(Party, InvincibilityEndsWithTheEffectThatGaveIt) {
    Cannon* leader = party->getLeader();
    // One touch under the effect and one right after it: the leader has to survive the first and
    // fall from the second. start() brings him back from the previous check.
    const auto protects = [&](const std::function<void()>& begin, const std::function<void()>& end) {
        leader->start();
        begin();
        touch(leader);
        const bool wasSafe = !leader->isDead();
        end();
        touch(leader);
        return wasSafe && leader->isDead();
    };
    EXPECT_TRUE(protects([&] { leader->setWarp(true); }, [&] { leader->setWarp(false); }));
    EXPECT_TRUE(protects([&] { leader->setRaygun(true); }, [&] { leader->setRaygun(false); }));
    EXPECT_TRUE(protects([&] { leader->setSmall(true); }, [&] { leader->setSmall(false); }));
    EXPECT_TRUE(protects([&] { leader->invincibleFlash(true); }, [&] { play(2.2); }));
    // The second blink begins one second after the first. It has to protect at once, and to end
    // within 2.2 seconds of its own start.
    const auto blinkTwice = [&] {
        leader->invincibleFlash(true);
        play(1);
        leader->invincibleFlash(true);
    };
    EXPECT_TRUE(protects(blinkTwice, [&] { play(2.2); }));
    // Growing back ends one protection but must leave that of the warp. A single flag shared by
    // the effects would be cleared here.
    const auto growInWarp = [&] {
        leader->setWarp(true);
        leader->setSmall(true);
        leader->setSmall(false);
    };
    EXPECT_TRUE(protects(growInWarp, [&] { leader->setWarp(false); }));
}

TEST_F(Party, FreedCompanionsCloseTheGapWhenOneFalls) {
    BuddyCluster* rescued = party->getRescueParty();
    int score = gameObjectManager->getScore();
    // The five places give 5 points more each time, starting at 10. The sixth companion finds no
    // free place and gives 100, and the number stays at 5.
    for (int points : {10, 15, 20, 25, 30, 100}) {
        party->addBuddy(4, {320, 600});
        EXPECT_EQ(gameObjectManager->getScore() - score, points);
        score = gameObjectManager->getScore();
    }
    ASSERT_EQ(rescued->getBuddyNo(), 5);
    std::set<int> elements;
    for (const Ptr<Cannon>& freed : rescued->getBuddys())
        elements.insert(static_cast<Buddy*>(freed.get())->attribute);
    EXPECT_GT(elements.size(), 1) << "a cage may hold anybody";
    play(4);    // until their pictures have reached the party
    const Ptr<Cannon> first = rescued->getBuddys()[0], second = rescued->getBuddys()[1];
    touch(first);
    play(frame);
    EXPECT_TRUE(rescued->getBuddys()[0]->isPlaceholder());

    party->addBuddy(1, {320, 600});    // while one falls; the others keep their places
    EXPECT_EQ(rescued->getBuddyNo(), 5);
    EXPECT_EQ(rescued->getBuddys()[1], second);
    play(10);
    EXPECT_EQ(rescued->getBuddyNo(), 5);

    touch(second);
    play(10);
    EXPECT_EQ(rescued->getBuddys().size(), 4);
}

TEST_F(Party, TwoMastersStrengthenDifferentCompanions) {
    for (int slot : {0, 1, 2}) companion(slot, SPIKE, 3, 1);
    auto* first = companion(3, MASTER, 2, 10);
    companion(4, MASTER, 2, 1);
    party->getRegularParty()->start();
    // Sorted, as the test doesn't care which master supports whom. Without support the power is
    // 28, and fractions are dropped: 28 * 1.35 = 37.8 gives 37, and 28 * 1.8 = 50.4 gives 50.
    const auto powers = [&] {
        std::vector<int> powers;
        for (int slot : {0, 1, 2})
            powers.push_back(party->getRegularParty()->getBuddys()[slot]->getShotPower());
        std::sort(powers.begin(), powers.end());
        return powers;
    };
    EXPECT_EQ(powers(), (std::vector{37, 50, 50})) << "35 % from one, 80 % from the other";
    // This master gave 80 % to two companions, and both lose it with the fall; the 37 from the
    // other master remains.
    touch(first);
    EXPECT_EQ(powers(), (std::vector{28, 28, 37}));
    companion(4, SPIKE);
    EXPECT_EQ(powers(), (std::vector{28, 28, 28})) << "a companion who has been replaced supports nobody";
}

TEST_F(Party, ACompanionsPowerReturnsToNormalAfterAMastersSupport) {
    auto* supported = companion(0, SPIKE, 3, 1);
    auto* master = companion(1, MASTER, 2, 1);
    // The normal power has to be kept, not computed back: 28 with 40 % more is 39, and 39 / 1.4
    // would drop to 27.
    for (int percent : {40, 65}) {
        supported->addPowerUpSupport({master, SupporterType::masterBuddy, percent});
        supported->expirePowerUpSupport(master);
    }
    EXPECT_EQ(supported->getShotPower(), 28);
}

TEST_F(Party, FallenCompanionsDontCountTowardsItsSize) {
    for (int slot = 0; slot < 5; ++slot) companion(slot, SPIKE);
    EXPECT_EQ(party->getBuddyNum(), 5);
    party->getRegularParty()->death();
    play(5);
    EXPECT_EQ(party->getBuddyNum(), 0) << "a lonely leader meets more cages";
    party->getRegularParty()->start();
    EXPECT_EQ(party->getBuddyNum(), 5);
}

TEST_F(Party, ACureBuddyRevivesFallenCompanions) {
    auto* cure = companion(0, CURE, 3, 10);    // 90 %
    auto* other = companion(1, SPIKE);
    int revived = 0;
    // About 36 of 40 are expected; asking for more than 28 leaves room for bad luck.
    for (int i = 0; i < 40; ++i) {
        other->start();
        touch(other);
        play(frame);
        revived += !other->isDead();
    }
    EXPECT_GT(revived, 28);
    party->getLeader()->death();
    other->start();
    touch(other);
    play(frame);
    EXPECT_TRUE(other->isDead()) << "not without a leader";
    EXPECT_FALSE(cure->isDead());
}

TEST_F(Party, ASecondCureBuddyTakesOverWhenTheFirstFalls) {
    auto* best = companion(0, CURE, 2, 10);    // too low to bring herself back
    companion(1, CURE, 2, 5);
    // A cure can fail, so up to 20 falls are tried before it counts as missing. start() puts the
    // fallen one back on their feet for each.
    const auto isRevived = [&](Cannon* fallen) {
        bool isAlive = false;
        for (int i = 0; i < 20 && !isAlive; ++i) {
            fallen->start();
            touch(fallen);
            play(frame);
            isAlive = !fallen->isDead();
        }
        return isAlive;
    };
    EXPECT_TRUE(isRevived(best));
    best->start();
    // The second cure buddy may raise her every time, so she is touched until a cure fails and she
    // stays down.
    while (!best->isDead()) {
        touch(best);
        play(frame);
    }
    EXPECT_TRUE(isRevived(companion(2, SPIKE)));
}

TEST_F(Party, ACompanionLightsUpEveryTimeItIsRevived) {
    Stage::addPictures(stageAtlases);
    auto* cure = static_cast<CureBuddy*>(companion(0, CURE, 3, 10));
    auto* other = companion(1, SPIKE);
    for (int i = 0; i < 3; ++i) {
        while (!cure->applyCure(other)) {
        }
        // The light is there half a second after the cure and gone after a full one, so a leftover
        // from an earlier round can't pass for a new one.
        play(0.5);
        EXPECT_TRUE(game.shows("eff_revive1.png")) << i;
        play(0.5);
        EXPECT_FALSE(game.shows("eff_revive1.png"));
    }
}

TEST_F(Party, AMechasFlyingFistsDisappearWhenItFalls) {
    Stage::addPictures({"tex_common_01"});
    auto* mecha = static_cast<MechaBuddy*>(companion(0, MECHA, 5));
    const auto wave = BlockGroup::createSingle({320, 700}, 1);
    gameObjectManager->groundObjectController->getBlockCluster()->addChild(wave);
    auto* block = static_cast<Enemy*>(wave->getChildren()[0].get());
    const auto isOut = [&] { return game.shows("bld_fre05b.png") || game.shows("bld_fre05c.png"); };
    mecha->startAttack(block);
    move(frame);
    EXPECT_TRUE(isOut());
    EXPECT_TRUE(block->isPunchReserved);
    // No frame passes between the touch and the checks: the fall itself has to remove the fists
    // and release the block.
    touch(mecha);
    EXPECT_FALSE(isOut());
    EXPECT_FALSE(block->isPunchReserved) << "others may have it";
}

TEST_F(Party, EightEnergyPointsStartADash) {
    auto* buddy = companion(0, SPIKE);
    party->addExp(7);
    move(frame);
    EXPECT_FALSE(party->isWarp());
    party->addExp(1);
    move(frame);
    EXPECT_TRUE(party->isWarp());
    EXPECT_FALSE(buddy->isShooting());
    // Energy gained during the dash isn't saved for the next one: the count is 0 at its end, not
    // 5.
    party->addExp(5);
    touch(buddy);
    EXPECT_FALSE(buddy->isDead());
    party->warpEnd();
    EXPECT_FALSE(party->isWarp());
    EXPECT_TRUE(buddy->isShooting());
    EXPECT_EQ(party->getExp(), 0);
}

TEST_F(Party, ARevivedHeroDoesntContinueTheDash) {
    party->addExp(8);
    move(frame);
    party->getLeader()->death();
    move(frame);
    ASSERT_TRUE(party->isLeaderDead());
    party->revival();
    EXPECT_FALSE(party->isWarp());
    // startWarp() serves as a question here: it would refuse if the course were still in a warp.
    EXPECT_TRUE(gameObjectManager->distanceManager->startWarp()) << "the course has left it, too";
}

TEST_F(Party, TheRunDoesntFreezeIfTheHeroFallsBeforeTheFrogArrives) {
    // A true answer also reserves the frog, so asking has an effect and a second question gets a
    // no.
    ASSERT_TRUE(party->canRaygun());
    EXPECT_FALSE(party->canRaygun()) << "it is taken";
    party->getLeader()->death();
    move(frame);
    gameObjectManager->pause();    // as an item's animation does
    // This call is what ends the pause, so it has to do so even if no leader is left to use the
    // frog.
    party->raygunStart();
    EXPECT_EQ(gameObjectManager->pauseCount, 0);
    EXPECT_FALSE(party->doShootRaygun());
}

// The frog may be called before a revival, and again after it.
TEST_F(Party, TheRunResumesWhenTheFrogArrivesOrIsAlreadyThere) {
    ASSERT_TRUE(party->canRaygun());
    // The second round finds the frog already there; still, its pause must be undone like the
    // first.
    for (int i = 0; i < 2; ++i) {
        gameObjectManager->pause();
        party->raygunStart();
        play(1);
        EXPECT_EQ(gameObjectManager->pauseCount, 0);
    }
}

TEST_F(Party, ThePlayersTeamTakesOverWhenAHiredHeroFalls) {
    User& user = *User::getInstance();
    user.setCharacter(0, 0, 1);
    user.rentalTeam.chara = {true, 77, 5, 99};    // an unknown hero
    user.isRentalInUse = true;
    user.rentalTeam.buddies[0] = UserBuddyData::create(1, COSMO, 3, 1, 0, 1, PLAIN);    // unknown, too
    open();
    EXPECT_TRUE(party->getRegularParty()->getBuddys()[0]->isPlaceholder());
    // Holding the hired hero keeps his address from being reused, which the comparison below
    // relies on.
    const Ptr<Player> hired = party->getLeader();
    touch(hired);
    move(frame);
    EXPECT_NE(party->getLeader(), hired.get());
    EXPECT_FALSE(party->isLeaderDead());
}

TEST_F(Party, AHiredTeamLeavesAfter3000Metres) {
    User::getInstance()->rentalTeam.chara = {true, 1, 0, 1};
    User::getInstance()->isRentalInUse = true;
    open();
    const Ptr<Player> hired = party->getLeader();
    // Only the distance advances in the loop; the party notices it in the one update at the end.
    const auto runTo = [&](float metres) {
        while (gameObjectManager->getDistance() < metres)
            gameObjectManager->distanceManager->updateDistance(0.1f);
        move(frame);
    };
    runTo(2900);
    EXPECT_EQ(party->getLeader(), hired.get());
    // A warp puts off the departure: the 3,000 are passed during it, but the hero changes in the
    // first frame after it.
    party->warpStart();
    runTo(3001);
    EXPECT_EQ(party->getLeader(), hired.get()) << "not in a warp";
    party->warpEnd();
    move(frame);
    EXPECT_NE(party->getLeader(), hired.get());
}

TEST_F(Party, TheMagnetHeroCollectsItemsFromAfar) {
    const auto item = gameObjectManager->itemController->createItem(ItemKind::smallCoin);
    const Ptr<Enemy> enemy = NormalEnemy::create(1, {0, 0});
    enemy->isCollisionOn = item->isCollisionOn = true;
    // The longer reach is for items only: hero 1 gets one at 240 but not at 400, and an enemy at
    // 120 doesn't touch him. Hero 0 misses an item even at 120.
    const struct {
        int hero;
        Object* other;
        float distance;
        bool touches;
    } cases[] = {{1, item, 240, true}, {1, item, 400, false}, {1, enemy, 120, false}, {0, item, 120, false}};
    for (const auto& [hero, other, distance, touches] : cases) {
        const Ptr<Player> leader = Player::create({.charactorType = hero});
        leader->setPosition(other->getPosition() + Point{distance, 0});
        EXPECT_EQ(leader->hitIfCollided(other), touches) << "hero " << hero << ", " << distance;
        EXPECT_EQ(leader->hitRadius, 25) << "he still has to come close to a goal";
    }
}

TEST_F(Party, AnotherHeroTakesOverFromAFallenOne) {
    User& user = *User::getInstance();
    EXPECT_FALSE(party->changeLeader()) << "there is none";
    for (int kind : {SAYURI, HANA, MOKKA}) user.setCharacter(kind, 0, 4);
    party->getLeader()->death();
    move(frame);
    EXPECT_TRUE(party->isLeaderDead());
    ASSERT_TRUE(party->changeLeader());
    EXPECT_FALSE(party->isLeaderDead());
    auto* hero = dynamic_cast<RevivePlayer*>(party->getLeader());
    ASSERT_TRUE(hero);
    // Lets the protection after the change run out, so that it is the kimono that saves him below.
    play(2.2);

    // His kimono absorbs one touch, and any other in the same frame.
    touch(hero);
    touch(hero);
    EXPECT_FALSE(hero->isDead());
    play(5);    // he undresses, and is vulnerable again
    touch(hero);
    EXPECT_TRUE(hero->isDead());
}

// Four pictures take turns, even while the hero and his clone blink.
TEST_F(Party, AHerosKimonoNeverShowsTwoPicturesAtOnce) {
    Stage::addPictures({"tex_common_01"});
    User::getInstance()->setCharacter(3, 0, 4);
    ASSERT_TRUE(party->changeLeader());
    party->callClone();
    // In every frame the four pictures together must be seen twice, once on the hero and once on
    // his clone: 1 would mean a gap, 3 an overlap.
    for (int i = 0; i < 60; ++i) {
        play(frame);
        int shown = 0;
        for (int picture = 1; picture <= 4; ++picture)
            shown += game.count(format("p04_kimono%d.png", picture));
        ASSERT_EQ(shown, 2) << "frame " << i;
    }

    party->reviveTakeOff();
    play(3);
    party->changeAnimation();
    EXPECT_FALSE(game.shows("p04_sode1.png")) << "another one takes over, and he leaves without it";
}
