/*
 * Runs three kinds of raid boss on one shared setup. Each init() hands initRaidBoss() a plan of
 * speeds and pauses, which fills in the hit points, bullets and damage rules from the raid record;
 * after that the fight goes through the overridden shot and arrival methods. The kraken also
 * switches between side steps, front attacks and body blows, and has to stop one pattern before he
 * starts the next.
 */
#include "game/stage/bosses/RaidBosses.h"

#include "game/server/User.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/ui/Add.h"
#include "rules/Buddies.h"

namespace kirzo {

namespace {

constexpr Size raidSize{460, 460};
constexpr float raidStayHeight = 770;

// For each raid boss, from 101 on: the attribute that hurts him less (krakens: more), and his bullets.
constexpr struct {
    int attribute;
    const char* bullet;
} kinds[] = {
    {THUNDER, "bs101_t1.png"}, {FIRE, "bs101_t2.png"},    {SPLUSH, "bs101_t3.png"}, {SPLUSH, "bs104_t1.png"},
    {FIRE, "bs105_t1.png"},    {THUNDER, "bs106_t1.png"}, {SPIKE, "bs107_t2.png"},  {SPLUSH, "bs107_t2.png"},
    {FIRE, "bs107_t2.png"},    {THUNDER, "bs107_t2.png"},
};
constexpr int firstRaidBoss = 101;

// The lanes on which the robot's blocks fall, by his level (2, 3) and the pattern drawn.
constexpr bool blockPatterns[2][4][5] = {
    {{0, 0, 0, 1, 1}, {1, 0, 0, 0, 1}, {1, 1, 0, 0, 0}, {0, 0, 0, 0, 0}},
    {{0, 0, 1, 1, 1}, {1, 1, 0, 0, 1}, {1, 0, 0, 1, 1}, {1, 1, 1, 0, 0}},
};

}

// --- what they share

void RaidBoss::initRaidBoss(const Plan& plan) {
    // The ID has to be 101 to 110, as the table has ten rows: 104 takes row 3.
    const auto& kind = kinds[raid.raidBossId - firstRaidBoss];
    bulletPicture = kind.bullet;
    attr = {raid.weakBuddyType, raid.weakAtk, kind.attribute};
    setAnchorPoint(center);
    initBoss(raid.raidBossId, raidSize, {raid.raidBossId, raid.maxHp, raid.dropCnt, raid.score});
    // Replaces the full hit points given to initBoss() with those left from the last run, so it
    // has to come after that call.
    hp = raid.lastHp;
    stayHeight = raidStayHeight;
    countsForCombo = false;
    live(plan);
    // The parameter hides the member of the same name, hence this->. The subclasses' plans leave
    // these two values out; bulletProfile() reads them from the member for each new bullet.
    this->plan.bulletHitPoints = raid.bulletHp;
    this->plan.bulletScore = raid.bulletScore;
    animation->setPosition(raidSize.width / 2, raidSize.height / 2);
    animation->setVisible(false);
    // The delay lets the subclass finish its init() first: the dragon creates the glow that his
    // appearanceProduction() uses only after this method has returned.
    scheduleOnce({this, &RaidBoss::appearanceProduction}, 0.1);
}

void RaidBoss::fireRaidBullet(Point from) {
    auto bullet = RaidBossBullet::create(bulletProfile(plan.attackShotSpeed), attr);
    bullet->getBodySprite()->setBlend(additiveBlend);
    bullet->goFrom(from);
    fire(bullet, bulletZ);
}

// --- dragon

bool RaidBoss1_Dragon::init() {
    initRaidBoss(
        {.exitDelay = 1, .pauseAfterAttack = 0.7, .shotSpeed = 13, .attackShotSpeed = 30, .sideSpeed = -200});
    auto glow = ZTSpriteCluster::create("eff_16bit.png");
    glow->ignoreParentStatus = true;
    glow->setBlend(additiveBlend);
    glow->setScale(3);
    glow->setOpacity(0);
    backGlow = add(this, glow, animation->getPosition(), center, -15);
    return true;
}

void RaidBoss1_Dragon::appearanceProduction() {
    RaidBoss::appearanceProduction();
    backGlow->setOpacity(255);
    std::vector<Action> flicker;
    // Eight steps of 0.1 seconds make a cycle of 0.8 seconds. Eight quarter turns are two full
    // ones, and the scale ends at 3 where it began, so the loop has no visible seam.
    for (float scale : {3.0f, 2.9f, 2.9f, 2.8f, 2.8f, 2.9f, 2.9f, 3.0f}) {
        flicker.push_back(delay(0.1));
        flicker.push_back(scaleTo(0, scale));
        flicker.push_back(rotateBy(0, 90));
    }
    backGlow->runAction(forever(sequenceOf(std::move(flicker))));
}

bool RaidBoss1_Dragon::death(bool withEffect) {
    if (!RaidBoss::death(withEffect)) return false;
    // The flicker repeats forever, so it has to be ended here or it would go on during the fade.
    backGlow->endAllActions();
    backGlow->runAction(fadeOut(1));
    return true;
}

void RaidBoss1_Dragon::createAdvanceShot() { fireRaidBullet(getPosition() - Point{0, 260}); }

void RaidBoss1_Dragon::createNormalShot() {
    if (!shotParent) return;
    auto fan = SectorBossBullet::create(bulletProfile(plan.shotSpeed), attr, shotParent.get());
    // Only the height follows the dragon; x is fixed at 320 wherever he stands. The spawner is a
    // child of the shot parent, not of the dragon, and fires on its own from here.
    fan->goFrom({320, getPositionY()}, 0.1, isClockwise);
    shotParent->addChild(fan);
    isClockwise = !isClockwise;
}

// --- robot

bool RaidBoss2_Robo::init() {
    initRaidBoss({.exitDelay = 0.8,
                  .pauseAfterAttack = 0.8,
                  .shotSpeed = 13,
                  .attackShotSpeed = 30,
                  .attack = {.attackSeconds = 0.8},
                  .sideSpeed = -200,
                  .shotInterval = 1});
    level = raid.lv;
    return true;
}

void RaidBoss2_Robo::createAdvanceShot() {
    fireRaidBullet(getPosition() + Point{isLeftGun ? -130.0f : 130.0f, -200});
    isLeftGun = !isLeftGun;
}

void RaidBoss2_Robo::endFrontAttack() {
    RaidBoss::endFrontAttack();
    // Makes every front attack begin with the left gun, even if the last one stopped after an odd
    // number of shots.
    isLeftGun = true;
}

void RaidBoss2_Robo::createNormalShot() {
    const int pattern = randomInt(5);
    // A draw of 0 drops a single block on a random lane, and at level 1 every draw does.
    if (pattern > 0 && level != 1) attackRaneBlock(pattern);
    else attackRandomBlock();
}

void RaidBoss2_Robo::dropBlock(int lane) {
    if (gameObjectManager) gameObjectManager->reserveTargetAndShotBlock({laneX[lane], getPositionY() - 200});
}

void RaidBoss2_Robo::attackRandomBlock() {
    dropBlock(randomInt(5));
    // No pattern has the number 0, so after a random block any pattern may come.
    lastPattern = 0;
}

// Never the same pattern twice in a row.
void RaidBoss2_Robo::attackRaneBlock(int pattern) {
    // A repeat moves on to the next pattern: 2 after 2 becomes 3. After 4 there is no next one, so
    // 4 after 4 becomes a random block.
    if (pattern == lastPattern && ++pattern > 4) return attackRandomBlock();
    lastPattern = pattern;
    if (level != 2 && level != 3) return;
    for (int lane = 0; lane < laneCount; ++lane) {
        // Levels count from 2 and patterns from 1 in this table. Level 2 with pattern 1 drops
        // blocks on lanes 3 and 4, counted from 0; level 2 with pattern 4 drops none.
        if (blockPatterns[level - 2][pattern - 1][lane]) dropBlock(lane);
    }
}

// --- kraken

bool RaidBoss3_Kraken::init() {
    initRaidBoss({.exitDelay = 1,
                  .pauseAfterAttack = 0.7,
                  .shotSpeed = 13,
                  .attackShotSpeed = 30,
                  .attack = {.animation = ENEMY_ANIME_STATE::shot},
                  .sideSpeed = -600,
                  .side = {{320, 400, 240}, 85},
                  .shotInterval = 0});
    // Has to follow initRaidBoss(), which assigns the whole of attr and thereby resets this flag
    // to false.
    attr.isWeakness = true;
    bodyBlow = addPattern<BAPBodyBlow>(
        BAPBodyBlow::Plan{.returnHeight = raidStayHeight, .waitSeconds = 0.5, .leavesOnExit = false},
        [this] { endAttack(); });
    bodyBlow->stop();
    return true;
}

void RaidBoss3_Kraken::arrivalStayPos(bool attacks) {
    constexpr int draws = 65, bodyBlows = 20;
    if (!attacks) return endFrontAttack();
    sideStep->stop();
    // Draws of 45 and more, 20 out of 65 or about 31 percent, lead to a body blow; the others lead
    // to a front attack.
    if (randomInt(draws) >= draws - bodyBlows) beginBodyBlow();
    else beginFrontAttack();
}

void RaidBoss3_Kraken::beginBodyBlow() {
    collectHimself();
    setAnimation(ENEMY_ANIME_STATE::attack);
    frontAttack->stop();
    bodyBlow->start();
}

void RaidBoss3_Kraken::endAttack() {
    setAnimation(ENEMY_ANIME_STATE::wait);
    bodyBlow->stop();
    // An exit requested during the charge was held back by goExit(), so it is made up for here.
    // The body blow is stopped first, because goExit() does nothing while it is attacking.
    if (isExitRequested()) goExit();
    else sideStep->start();
}

void RaidBoss3_Kraken::createAdvanceShot() {
    // A plain BossBullet, so the costume and attribute rules in attr are not passed on to the ink.
    auto ink = BossBullet::create(bulletProfile(plan.attackShotSpeed));
    ink->goFrom(getPosition() - Point{0, 200});
    fire(ink, bulletZ--);
}

// Returns from a charge before he leaves.
bool RaidBoss3_Kraken::doExit() {
    if (!RaidBoss::doExit()) return false;
    // A charge under way is left to run; endAttack() stops it and then sends him off.
    if (!bodyBlow->isAttacking()) bodyBlow->stop();
    return true;
}

void RaidBoss3_Kraken::goExit() {
    if (!bodyBlow->isAttacking()) RaidBoss::goExit();
}

}
