/*
 * Builds heroes from a table with one row per kind and runs what they share: shot values,
 * animation, shots and the clone. create() corrects the data and picks the class, the constructor
 * derives the shot type, and init() uses that for the picture name and asks User for the rest.
 * Animation changes go through setAnimation(), which passes them on to the clone. Methods that
 * look up their kind again don't test for null; they rely on create() having refused unknown
 * kinds.
 */
#include "game/stage/party/Player.h"

#include "game/anim/PlayerAnimationCluster.h"
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/party/LeaderHome.h"
#include "game/stage/party/MokkaPlayer.h"
#include "game/stage/party/RevivePlayer.h"
#include "game/stage/weapons/PlayerBeam.h"

#include <algorithm>

namespace kirzo {

namespace {

// What all heroes of a kind share. The shot type is the number in `shotFile`.
struct Kind {
    int charactorType;
    const char* shotFile;
    // Both ends are included. Shot types start at 1, so 0, 0 means that none of them turns.
    int firstSpinning, lastSpinning;    // shot types that turn in flight
    int supportPercent;
    bool canEvolve;
};
// clang-format off
constexpr Kind kinds[] = {
    {RORADI, "bld_a%02d.png",    4,  8,  0, true},
    {SAYURI, "bld_b%02d.png",    4,  5,  0, false},
    {HANZO,  "bld_c%02d.png",    0,  0, 10, false},
    {HANA,   "bld_d%02d.png",    0,  0,  0, false},
    {KAGE,   "bld_e%02d.png",    1, 10,  0, false},
    {MOKKA,  "bld_100_%02d.png", 0,  0,  0, true},
};
// clang-format on

const Kind* kindOf(int charactorType) {
    auto kind = std::find_if(std::begin(kinds), std::end(kinds),
                             [=](const Kind& kind) { return kind.charactorType == charactorType; });
    return kind == std::end(kinds) ? nullptr : kind;
}

// Picks up items from afar.
class MagnetPlayer : public Player {
public:
    explicit MagnetPlayer(const PlayerCreateData& data) : Player(data) {}

    bool hitIfCollided(Object* other) override {
        // The radius is widened just for this one test and put back below, so that enemies and
        // other code meet the usual 25.
        hitRadius = other->getObjectType() == ObjectType::item ? 250 : 25;
        const bool isHit = Player::hitIfCollided(other);
        hitRadius = 25;
        return isHit;
    }
};

}

Ptr<Player> Player::create(PlayerCreateData data) {
    const Kind* kind = kindOf(data.charactorType);
    if (!kind) return nullptr;
    // Reduced to 0 or 1, because the constructor multiplies it by 5 to reach the second set of
    // shot types.
    data.evolutionType = kind->canEvolve && data.evolutionType > 0;
    data.shotLevel = std::clamp(data.shotLevel, 1, 15);
    switch (data.charactorType) {
    case SAYURI: return make<MagnetPlayer>(data);
    case HANA: return make<RevivePlayer>(data);
    case MOKKA: return make<MokkaPlayer>(data);
    default: return make<Player>(data);
    }
}

// Three levels share a shot type: levels 1 to 3 give 1, and 13 to 15 give 5. An evolved hero at
// level 7 gets (7 + 2) / 3 + 5 = 8.
Player::Player(const PlayerCreateData& data)
    : data(data), shotType((data.shotLevel + 2) / 3 + 5 * data.evolutionType) {
    objectType = ObjectType::leader;
}

bool Player::init() {
    Cannon::init();
    setPosition(leaderHome);
    shotFile = format(kindOf(data.charactorType)->shotFile, shotType);
    const ShotInfo shot =
        User::getInstance()->getShotInfo(data.charactorType, data.shotLevel, data.evolutionType);
    basePower = shot.shotPower;
    // A rate below 1 gives 0, which also avoids a division by zero. A rate of 12 gives 0.5.
    shotInterval = shot.rate < 1 ? 0 : 6.0f / shot.rate;
    power = shot.power;
    auto figure = PlayerAnimationCluster::create(data.charactorType, data.evolutionType);
    getBody()->addChild(figure);
    // Must be set before start(), which reaches setAnimation() and dereferences it.
    animation = figure;
    start();
    return true;
}

void Player::start() {
    Cannon::start();
    setAnimation(PLAYER_ANIME_STATE::run);
}

void Player::setAnimation(PLAYER_ANIME_STATE state) {
    animation->setAnimation(state);
    if (!clone) return;
    // The cast holds because makeClone() builds the clone through create(), so it is a Player too.
    static_cast<Player*>(clone.get())->setAnimation(state);
    clone->setOpacity(cloneOpacity);
}

// ---- States

void Player::setWarp(bool on) {
    Cannon::setWarp(on);
    // Brings the hero back from the flying pose that useAbility() gave him for his dash.
    if (!on && animation->getState() != PLAYER_ANIME_STATE::run) setAnimation(PLAYER_ANIME_STATE::run);
}

void Player::setRaygun(bool on) {
    Cannon::setRaygun(on);
    contactGuard = on;
}

void Player::deadWalk() {
    Cannon::deadWalk();
    if (gameObjectManager) EffectFactory::createDeadWalkSakura(gameObjectManager->noticeLayer, {0, 0}, 10);
    setAnimation(PLAYER_ANIME_STATE::run);
}

void Player::becomeDead() {
    // A second call changes nothing while he is tumbling. After deadWalk() has set him running
    // again, a new call takes effect.
    if (animation->getState() == PLAYER_ANIME_STATE::damage) return;
    setAnimation(PLAYER_ANIME_STATE::damage);
    moving = false;
}

bool Player::hasAbility(PlayerAbilityType type) const {
    const bool canFly = data.charactorType == RORADI && data.evolutionType;
    // Heroes without the dash answer true to `none`, and the flying one answers false to it.
    return type == (canFly ? PlayerAbilityType::flyingDash : PlayerAbilityType::none);
}

void Player::useAbility() {
    if (!hasAbility(PlayerAbilityType::flyingDash)) return;
    setAnimation(PLAYER_ANIME_STATE::flying);
    animation->resume();    // the stage may be paused
}

int Player::getSupportPercent() const { return kindOf(data.charactorType)->supportPercent; }

void Player::hitToEnemy(Object* enemy) {
    if (!g_d_ImmortalityFlg) Cannon::hitToEnemy(enemy);
}

// ---- The clone

Ptr<Cannon> Player::makeClone() {
    PlayerCreateData copy = data;
    copy.isClone = true;
    return create(copy);
}

Ptr<Cannon> Player::createClone() {
    auto made = Cannon::createClone();
    // init() has left the new figure running, so it is brought to the leader's present pose.
    static_cast<Player*>(made.get())->setAnimation(animation->getState());
    return made;
}

// ---- Shots

bool Player::createShot() {
    const Kind& kind = *kindOf(data.charactorType);
    auto shot = PlayerBeam::create(shotFile, getShotPower(), shotType, data.charactorType);
    if (!shot) return true;
    if (shotType >= kind.firstSpinning && shotType <= kind.lastSpinning) {
        // 30 degrees in 0.1 seconds makes a full turn in 1.2 seconds.
        shot->runAction(forever(rotateBy(0.1, 30)));
    }
    shot->setScale(getShotScale());
    launch(shot, getPosition() + Point{0, 20});
    return true;
}

}
