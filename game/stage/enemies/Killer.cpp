/*
 * Runs a rock through two phases, the warning and the fall. init() puts it above its starting
 * point with flames and sparks and hangs a warning sign in the notice layer. Until the fall,
 * slide() draws rock and sign toward the leader; the sign's animation then calls goFall(). The
 * sign isn't a child of the rock, so death() and removal both have to take it away. hitToBeam()
 * notes a cosmic shot, and deathEffect() picks its picture by that note.
 */
#include "game/stage/enemies/Killer.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/weapons/Beam.h"
#include "game/ui/KeyframePlayer.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

constexpr float waitsAbove = 108, goneY = -916, radius = 86.4f;
constexpr int hitPoints = 999, scoreForShot = 500;
constexpr float fallFactor = 1.5f;    // of an enemy's speed
constexpr float aimSeconds = 1.5f, alertSeconds = 1.5f;
// The two multiply: while it aims, the rock covers about 0.6 * 0.03 = 1.8 percent of its gap to
// the leader per frame.
constexpr float aimShare = 0.6f, slideShare = 0.03f;    // of the way, per frame

// clang-format off
const Part warningParts[] = {
    {"column", "iron_warning03.png", "figure", 0, {0.5, 0}},
    {"ring",   "iron_warning01.png", "figure", 0, {0.5, 0.5}},
    {"mark",   "iron_warning02.png", "figure", 0, {0.5, 0.5}},
};

// The column narrows, the mark closes in and turns. At `call` the rock falls.
const State warning{.rate = 30, .rows = {
    {"column", {0, 0},   {5, 11}, 0, 0, "scale d11 t68 0.5,11; fade d6 t5 153 t68 255 d15 t15 0"},
    {"ring",   {0, 696}, 2,       0, 0, "scale t6 0.9 t3 1.3 t3 1 d68 t12 2; turn d12 t67 180; fade t6 255 d74 t12 0"},
    {"mark",   {0, 696}, 2,       0, 0, "scale d5 t3 1 t3 1.3 t3 1 d67 t11 3; fade d5 t3 255 d73 t11 0"},
    {"figure", keep,     keep, keep, keep, "then d80 call d29 remove"},
}};

const Part rockParts[] = {
    {"trail", "eff_meteo_04.png", "figure", 0, {0.5, 0}},
    {"glow",  "eff_meteo_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rock",  "eff_meteo_02.png", "figure", 0, {0.5, 0.5}},
};

// Both rows fill 120 frames, 19 + 2 * 40 + 20 + 1 for the trail, and end as they began, the rock
// after two full turns. So the loop shows no jump.
const State burning{.rate = 30, .loop = true, .rows = {
    {"trail", {0, 0}, 1, 0, full, "scale t19 0.8,0.9 (t20 1 t20 0.8,0.9)2 t20 1 d1"},
    {"rock",  {0, 0}, 1, 0, full, "turn t120 -720"},
}};

// Sparks that rise from it, in a loop of 120 frames.
constexpr int sparkFrames = 120, sparkAppears = 9, sparkFades = 20;
constexpr float firstRise = 62;       // points, while it appears
constexpr float fadedSpark = 0.4f;    // smaller ones grow to this scale as they fade
// A delay may be 91 at most, or addSpark() would be left with a negative rest in its 120 frames.
constexpr struct Spark {
    Point at;
    float scale;
    int delay;     // frames
    float rise;    // points
} sparks[] = {
    {{12, 158.7f}, 0.6f, 0, 200},  {{-28, 48.7f}, 0.6f, 13, 240},  {{52, -21.3f}, 0.4f, 27, 240},
    {{-48, -1.3f}, 0.4f, 8, 240},  {{22, 191.7f}, 0.2f, 30, 240},  {{-48, 211.7f}, 0.2f, 13, 240},
    {{-38, -1.3f}, 0.6f, 4, 200},  {{42, 48.7f}, 0.6f, 20, 240},   {{12, 19.7f}, 0.4f, 44, 240},
    {{-28, 188.7f}, 0.4f, 30, 240}, {{-38, 171.7f}, 0.2f, 36, 240}, {{-28, 171.7f}, 0.2f, 48, 240},
    {{-38, 38.7f}, 0.6f, 39, 200}, {{2, -1.3f}, 0.6f, 75, 240},    {{12, -11.3f}, 0.4f, 53, 240},
    {{-8, 178.7f}, 0.4f, 71, 240}, {{-18, 171.7f}, 0.2f, 75, 240}, {{-28, 11.7f}, 0.2f, 90, 240},
    {{12, 38.7f}, 0.6f, 50, 200},  {{42, -1.3f}, 0.6f, 33, 240},   {{-58, 148.7f}, 0.4f, 65, 240},
    {{22, 178.7f}, 0.4f, 21, 240}, {{12, 171.7f}, 0.2f, 42, 240},  {{-8, 171.7f}, 0.2f, 62, 240},
};

const Part burstParts[] = {
    {"flash",   "eff_meteo_bakuhatsu_1.png", "figure", 0, {0.5, 0.5}},
    {"smoke",   "eff_meteo_bakuhatsu_2.png", "figure", 0, {0.5, 0.5}},
    {"fire",    "eff_meteo_bakuhatsu_3.png", "figure", 0, {0.5, 0.5}},
    {"stones",  "eff_meteo_bakuhatsu_4.png", "figure", 0, {0.5, 0.5}},
    {"pebbles", "eff_meteo_bakuhatsu_4.png", "figure", 0, {0.5, 0.5}},
};

const State burst{.rate = 30, .rows = {
    {"flash",   {0, 0}, 1,   0, 255, "scale t3 1.1 t2 1; fade d3 t2 0"},
    {"smoke",   {0, 0}, 0.3, 0, 255, "scale t5 2.2 t5 2.8 t5 3; fade d10 t5 0"},
    {"fire",    {0, 0}, 0,   0, 0,   "scale t2 0.4 t8 0.6 t5 0.68; fade t2 153 t8 255 t5 0"},
    {"stones",  {0, 0}, 0.2, 0, 255, "scale t2 0.5 t3 1 t5 2 t5 2.2; fade d10 t5 0"},
    {"pebbles", {0, 0}, 0,   0, 255, "scale t5 0.2 t5 0.7 t5 0.8; fade d10 t5 0"},
}};
// clang-format on

constexpr double seconds(int frames) { return frames / 30.0; }

void addSpark(Node* rock, const Spark& spark) {
    const auto picture = Sprite::createOrEmpty("eff_meteo_01.png");
    picture->setPosition(spark.at);
    picture->setScale(spark.scale);
    picture->setBlend(additiveBlend);
    rock->addChild(picture);
    picture->setOpacity(0);    // not earlier: addChild() gives it the figure's opacity

    // The four spans add up to 120 frames for each spark: a delay of 13 gives 13 + 9 + 20 + 78.
    // That keeps the three sequences below in step each time the loop starts over.
    const double before = seconds(spark.delay), up = seconds(sparkAppears), away = seconds(sparkFades),
                 after = seconds(sparkFrames - spark.delay - sparkAppears - sparkFades);
    // The jump back to the start and to the old scale comes at the very end, while the opacity is
    // 0, so it can't be seen.
    picture->runAction(forever(
        group(sequence(delay(before), moveBy(up, {0, firstRise}), moveBy(away, {0, spark.rise - firstRise}),
                       delay(after), moveBy(0, {0, -spark.rise})),
              sequence(delay(before), fadeTo(up, 201), fadeTo(away, 0), delay(after)),
              sequence(delay(before + up), scaleTo(away, std::max(spark.scale, fadedSpark)), delay(after),
                       scaleTo(0, spark.scale)))));
}

}

Ptr<Killer> Killer::create(Point point) {
    auto killer = make<Killer>();
    killer->init(point);
    return killer;
}

void Killer::init(Point point) {
    // Level and score are 0; the points for a cosmic shot come from hitToBeam() instead.
    Enemy::init(point + Point{0, waitsAbove}, hitPoints, 0, 0);
    enemyType = EnemyType::killer;
    hitRadius = radius;
    outRunY = goneY;
    // Its own lane at first, so the first slide() doesn't move it.
    targetX = point.x;

    const auto rock = playEffect(body, {}, 0, rockParts, burning);
    for (const Spark& spark : sparks) addSpark(rock, spark);
    // The sign also serves as the timer: its animation calls goFall() after 80 frames, about 2.7
    // seconds. Without the sign the rock would never fall.
    warningSign = playEffect(gameObjectManager->noticeLayer, {point.x, 0}, 5, warningParts, warning,
                             Callback(this, &Killer::goFall));
    schedule(Callback(this, &Killer::playSE_alert), alertSeconds);
    playSE_alert();
}

void Killer::update(float dt) {
    if (isPaused()) return;
    Enemy::update(dt);
    if (!isActive) removeFromParent();
}

void Killer::removeFromParentAndCleanup(bool cleanup) {
    // Otherwise the sign would stay in the notice layer without its rock and could still call
    // goFall().
    noticeClean();
    Enemy::removeFromParentAndCleanup(cleanup);
}

void Killer::move(float dt) {
    if (falling) setPositionY(getPositionY() - calcMoveSpeed() * fallFactor * dt);
    else slide(dt);
}

// Lags behind the leader, and stops aiming in the last second, so that he can step aside.
void Killer::slide(float dt) {
    // From x = 100 with the leader at 200, the target becomes 160, and the next frame moves the
    // rock by 0.03 * 60 = 1.8. After aimSeconds the target stays fixed, but the rock goes on
    // creeping toward it.
    const float x = getPositionX();
    setPositionX(x + (targetX - x) * slideShare);
    // Once the rock falls, slide() is no longer called, so sign and rock keep the same x.
    if (warningSign) warningSign->setPositionX(getPositionX());
    warningTime += dt;
    if (warningTime >= aimSeconds) return;
    targetX = x + (gameObjectManager->playerController->getLeaderPosition().x - x) * aimShare;
}

void Killer::goFall() {
    falling = true;
    unschedule(Callback(this, &Killer::playSE_alert));
    playSoundEffect(g_SEName_killer_fall);
}

void Killer::playSE_alert() { playSoundEffect(g_SEName_killer_alert); }

void Killer::noticeClean() {
    // The pointer is weak because the sign removes itself at the end of its animation.
    if (warningSign) warningSign->removeFromParent();
}

void Killer::hitToBeam(Beam* beam) {
    // Other beams do nothing to it, since the base class isn't called.
    if (beam->getType() != BEAM_TYPE::cosmic) return;
    // Set before death(), because deathEffect() chooses between the burst and the broken block by
    // it.
    isShot = true;
    if (death(true)) gameObjectManager->addScore(scoreForShot, getPosition());
}

bool Killer::death(bool withEffect) {
    if (!Enemy::death(withEffect)) return false;
    // Both must end with the rock, or the alarm would go on and the sign would start the fall of a
    // dead one.
    unschedule(Callback(this, &Killer::playSE_alert));
    noticeClean();
    return true;
}

void Killer::deathEffect() {
    clearForDeathEffect();
    if (isShot) playEffect(effects, {}, 0, burstParts, burst);
    else EffectFactory::createBlockBreak(effects, 0);
    playSoundEffect(g_SEName_ene_death);
}

}
