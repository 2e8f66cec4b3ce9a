// Enemies on a stage that stands still: the test moves them itself.
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/enemies/ApproachEnemy.h"
#include "game/stage/enemies/BomEnemy.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/enemies/EnemyGroup.h"
#include "game/stage/enemies/Killer.h"
#include "game/stage/enemies/ReturnEnemy.h"
#include "game/stage/enemies/StayEnemy.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/weapons/Beam.h"
#include "tests/server/Reply.h"
#include "tests/stage/Stage.h"

using namespace kirzo;

namespace {

// Sets up a scene whose run is halted, so that enemies move just as far as a test updates them.
// Most tests create an enemy, bring it into play with move(), hit it with shoot() and then look at
// its state.
class Enemies : public testing::Test {
protected:
    Enemies() {
        // The scene has to be made first, because the manager used below belongs to it. The run is
        // halted before the scene is shown, so nothing advances on its own.
        const Ptr<Scene> run = GameScene::scene({});
        gameObjectManager->isRunning = false;
        game.show(run);
    }

    // Moves it until it leaves play. Returns the seconds that this took.
    static float live(Enemy* enemy, float atMost = 20) {
        // Updates in steps of one frame, as in a game, and gives up after atMost seconds, so an
        // enemy that never leaves can't hang the test.
        float seconds = 0;
        for (; enemy->isActive && seconds < atMost; seconds += frame) enemy->update(frame);
        return seconds;
    }
    // The same loop with a time limit: it ends early if the enemy leaves play before then.
    static void move(Enemy* enemy, float seconds) { live(enemy, seconds); }

    // A water shot only poisons if it has a poison level.
    static void shoot(Enemy* enemy, BEAM_TYPE type, int power, int poisonLevel = 0) {
        const Ptr<Beam> beam = Beam::create("bbg_blk02.png", type, power);
        if (type == BEAM_TYPE::water) beam->attribute = SPLUSH;
        beam->poisonLevel = poisonLevel;
        enemy->hitToBeam(beam);
    }

    static constexpr float frame = 1 / 60.f;
    // As a member it exists before the constructor's body runs, which already needs it to make the
    // scene.
    Game game;
};

}

TEST_F(Enemies, SoldiersCowardsAndHuntersMoveDifferently) {
    const Ptr<Enemy> soldier = NormalEnemy::create(1, {64, 1100}),
                     coward = ReturnEnemy::create(1, {64, 1100}),
                     hunter = ApproachEnemy::create(1, {64, 1100}, 576);
    // At 1100 he is still above the screen, whose height is 960, and can't be hit.
    EXPECT_FALSE(soldier->isCollisionOn) << "not in sight yet";
    for (Enemy* enemy : {soldier.get(), coward.get(), hunter.get()}) {
        move(enemy, 0.5);
        EXPECT_TRUE(enemy->isCollisionOn);
        live(enemy);
        // Leaving play and dying are different things: an enemy that got away is inactive but not
        // dead.
        EXPECT_FALSE(enemy->isActive);
        EXPECT_FALSE(enemy->isDead());
    }
    // The soldier walks straight down and out at the bottom. The coward turns and leaves at the
    // top, and the hunter drifts from 64 towards the 576 he was given.
    EXPECT_LT(soldier->getPositionY(), -120);
    EXPECT_EQ(soldier->getPositionX(), 64);
    EXPECT_GT(coward->getPositionY(), 960 + 120);
    EXPECT_GT(hunter->getPositionX(), 300);
    // A number without an enemy gives null instead of an object.
    EXPECT_EQ(NormalEnemy::create(10, {}), nullptr);
    EXPECT_EQ(StayEnemy::create(0, {}), nullptr);
}

TEST_F(Enemies, PoisonSlowsAndHurtsAnEnemyUntilItDies) {
    const Ptr<Enemy> enemy = NormalEnemy::create(3, {64, 900}), healthy = NormalEnemy::create(3, {64, 900}),
                     standing = StayEnemy::create(3, {64, 900});
    for (Enemy* one : {enemy.get(), healthy.get(), standing.get()}) move(one, frame);
    const float start = enemy->getPositionY();
    shoot(enemy, BEAM_TYPE::water, 20, 2);
    shoot(enemy, BEAM_TYPE::water, 20, 4);    // does not poison again
    shoot(healthy, BEAM_TYPE::water, 20);
    shoot(standing, BEAM_TYPE::water, 20, 2);
    for (Enemy* one : {enemy.get(), healthy.get(), standing.get()}) move(one, 0.6f);

    // The two shots take 40 and the poison another 40 within 0.6 seconds, which leaves 30 of 110.
    // The healthy enemy loses just the 20 of his shot.
    EXPECT_EQ(enemy->getHp(), 110 - 4 * 20);
    EXPECT_EQ(healthy->getHp(), 110 - 20);
    // In the same time the poisoned enemy covers half the way of the healthy one.
    EXPECT_NEAR(start - enemy->getPositionY(), (start - healthy->getPositionY()) / 2, 2);
    EXPECT_NEAR(enemy->getPositionY(), standing->getPositionY(), 3) << "he comes down like the others now";
    // With 30 hit points left, the poison must finish him before he walks out at the bottom.
    live(enemy);
    EXPECT_TRUE(enemy->isDead());
}

TEST_F(Enemies, ACowardKeepsRunningAwayWhenPoisoned) {
    const Ptr<Enemy> coward = ReturnEnemy::create(8, {64, 700});
    // Long enough for him to have turned round. The shot has a power of 1, so what follows comes
    // from the poison: it may slow him but not send him down again.
    move(coward, 1.2f);
    const float y = coward->getPositionY();
    shoot(coward, BEAM_TYPE::water, 1, 2);
    move(coward, 0.2f);
    EXPECT_GT(coward->getPositionY(), y);
}

TEST_F(Enemies, KillingABombSoldierKillsHisWholeWave) {
    const int before = gameObjectManager->getScore();
    // Every choice is enemy 3 and the chance of a bomb soldier is 100, so the wave doesn't depend
    // on luck.
    EnemyAppearData row{.choices = {{3, 100}, {3, 100}, {3, 100}, {3, 100}, {3, 100}}, .bomprovab = 100};
    FormationArrayGenerator generator(7);    // a column of ten, most of them above the screen
    generator.genarate();
    const Ptr<EnemyGroup> wave = EnemyGroup::create(row, generator);
    gameObjectManager->enemyController->addEnemyGroup(wave);
    // Two thirds of a second brings the front of the column into play while the rest is still
    // above the screen.
    for (int i = 0; i < 40; ++i) wave->update(frame);
    auto* bomb = static_cast<Enemy*>(wave->getChildren()[0].get());
    ASSERT_EQ(bomb->getEnemyType(), EnemyType::bomb);
    EXPECT_TRUE(bomb->damage(1));
    // A few updates let the explosion pass from the bomb soldier to the others.
    for (int i = 0; i < 2; ++i) wave->update(frame);

    EXPECT_TRUE(wave->isCleared());
    // That is 10 for the bomb soldier, 270 for the nine others and 10 for the row: 290.
    EXPECT_EQ(gameObjectManager->getScore() - before, 10 + 9 * 30 + 10);    // + 10 for ten in a row
    // A wave is cleared once its enemies are dead, but finished a good two seconds later at most.
    for (int i = 0; i < 130; ++i) wave->update(frame);
    EXPECT_TRUE(wave->isFinished());
}

TEST_F(Enemies, ABombSoldierExplodesAtTheFirstHit) {
    // The pictures have to be loaded, as the check at the end looks for one by its name.
    Stage::addPictures(stageAtlases);
    const Ptr<BomEnemy> bomb = BomEnemy::create({64, 900});
    gameObjectManager->addChild(bomb);
    EXPECT_EQ(bomb->getEnemyType(), EnemyType::bomb);
    EXPECT_EQ(bomb->getEnemyNo(), 1);
    EXPECT_EQ(bomb->getScore(), 10);
    move(bomb, frame);
    shoot(bomb, BEAM_TYPE::straight, 1);
    EXPECT_TRUE(bomb->isDead());
    game.step(0.1);
    EXPECT_TRUE(game.shows("eff_yubaku1.png"));
}

TEST_F(Enemies, ABurningRockStopsFollowingTheHeroBeforeItFalls) {
    Stage::addPictures(stageAtlases);
    Player* leader = gameObjectManager->playerController->getLeader();
    leader->setPosition({100, 230});
    const int notices = gameObjectManager->noticeLayer->getChildrenCount();
    const Ptr<Killer> rock = Killer::create({400, 960});
    // The warning is put up by create(), before the rock itself has been added to a layer.
    EXPECT_EQ(gameObjectManager->noticeLayer->getChildrenCount(), notices + 1) << "the warning";
    gameObjectManager->killerLayer->addChild(rock);
    // The halted run doesn't move the rock, so it is updated by hand, and the game is stepped
    // along with it for everything else on the screen.
    auto wait = [&](float seconds) {
        for (float t = 0; t < seconds; t += frame) {
            rock->update(frame);
            game.step();
        }
    };
    wait(1.5f);
    const float aimed = rock->getPositionX();
    // It started at 400 and has come more than half the way to the leader at 100.
    EXPECT_LT(aimed, 250);
    leader->setPosition({600, 230});
    // This brings the rock to 2.6 seconds, still waiting. With the next 0.3 it falls, so the fall
    // begins between 2.6 and 2.9 seconds.
    wait(1.1f);
    EXPECT_FALSE(rock->isFalling());
    wait(0.3f);
    EXPECT_TRUE(rock->isFalling());
    // The leader now stands at 600, so a rock that still followed him would be further right than
    // before.
    EXPECT_LE(rock->getPositionX(), aimed);

    const Node* lane = game.find("iron_warning03.png");
    // Half the width of the warning lane as it is drawn, scale included. One unit inside it the
    // leader is hit, exactly on the edge he isn't.
    const float edge = lane->getContentSize().width * lane->getScaleX() / 2;
    rock->isCollisionOn = true;
    for (const float aside : {edge - 1, edge}) {
        leader->setPosition(rock->getPosition() + Point{aside, 0});
        EXPECT_EQ(leader->checkHitObjectRadius(rock), aside < edge) << "a leader beside its lane is safe";
    }

    // Fire does nothing even at 5000, while a cosmic shot destroys the rock at a power of 1.
    shoot(rock, BEAM_TYPE::fire, 5000);
    EXPECT_FALSE(rock->isDead());
    shoot(rock, BEAM_TYPE::cosmic, 1);
    EXPECT_TRUE(rock->isDead());
    EXPECT_EQ(gameObjectManager->noticeLayer->getChildrenCount(), notices);
    wait(2.1f);
    // It removes itself after its end. The test's own pointer keeps it alive, so it can still be
    // asked for its parent.
    EXPECT_EQ(rock->getParent(), nullptr);
}

// A shot makes it burst into flames; anything else that clears it away leaves dust.
TEST_F(Enemies, ACosmicShotOrADashDestroysABurningRock) {
    constexpr const char *fire = "eff_meteo_bakuhatsu_2.png", *dust = "eff_boxbomb2.png";
    Stage::addPictures(stageAtlases);
    for (const bool isShot : {true, false}) {
        const Ptr<Killer> rock = Killer::create({400, 500});
        // Handed to the manager, because the dash clears the rocks through the game and not
        // through this pointer.
        gameObjectManager->addKiller(rock);
        move(rock, frame);
        if (isShot) shoot(rock, BEAM_TYPE::cosmic, 1);
        else gameObjectManager->playerController->warpStart();
        EXPECT_TRUE(rock->isDead());
        game.step(0.1);
        // The two checks together demand exactly one of the effects in each case.
        EXPECT_EQ(game.shows(fire), isShot);
        EXPECT_EQ(game.shows(dust), !isShot);
        rock->removeFromParent();
    }
}

// The rows are so short that the run soon passes the end of the table.
TEST_F(Enemies, TheCourseStartsOverAfterItsLastRow) {
    const Ptr<Dictionary> start = reply(R"({"bonusstageappearlist": [
        {"no": 0, "bordermeter": 0}, {"no": 1, "bordermeter": 120}, {"no": 2, "bordermeter": 240}]})");
    EnemyAppearDataExecutive* course = EnemyAppearDataExecutive::getInstance();
    course->createEnemyAppearDataForBonusStage(start);
    // Comes after the rows have been loaded, since it sets up the course from them.
    course->decideEnemyFormation(true);
    auto* controller = gameObjectManager->enemyController;
    controller->start();

    std::vector<int> rows;
    while (gameObjectManager->getDistance() < 950) {
        controller->update(frame);
        const int row = controller->getCurrentRow().bordermeter;
        // Notes a row when it changes, not on every frame. The test for an empty list comes first,
        // because back() needs an element.
        if (rows.empty() || rows.back() != row) rows.push_back(row);
        // The run is halted, so the distance has to be moved on here, or the loop would never end.
        gameObjectManager->distanceManager->updateDistance(frame);
    }
    EXPECT_EQ(rows, (std::vector{0, 120, 240, 0, 120}));
}
