/*
 * Builds the party and drives it frame by frame, passing each change of state to the leader and
 * then to both companion clusters. The flags are the shared state: they stop an effect from
 * starting twice, tell update() what to skip and let a newly freed companion catch up. The leader
 * can be replaced during a stage, by a revival, a relay or the end of a friend's team; setLeader()
 * then hands the new one to the clusters. revival() and changeLeader() both finish in comeback(),
 * which ends what is still running before it clears the flags.
 */
#include "game/stage/party/PlayerController.h"

#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/EffectWarp.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/party/LeaderHome.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/stage/party/RevivePlayer.h"
#include "game/stage/weapons/Raygun.h"
#include "game/ui/Add.h"
#include "rules/Buddies.h"

#include <algorithm>

namespace kirzo {

namespace {

enum Depth { rescueDepth = -15, cloneDepth = -11, leaderDepth = -10, regularDepth = -5, warpDepth = -1 };

constexpr float fingerGain = 1.5f;
constexpr float grownSeconds = 6;

constexpr float rentalDistance = 3000;    // metres

UserCharaData chooseMyHero() {
    // MOKKA is tested apart from the range of the other kinds. With any other value of the switch,
    // the hero comes from User.
    const bool isChosen =
        g_d_no_usePlayer == MOKKA || (g_d_no_usePlayer >= RORADI && g_d_no_usePlayer <= KAGE);
    if (isChosen) {
        return {true, g_d_no_usePlayer, std::max(0, g_d_flg_playerEvolutionType), g_d_playerShotLv};
    }
    return User::getInstance()->getRunner();
}

}

PlayerController::PlayerController(bool isRental) : isRental(isRental || g_d_flg_rentalTeam) {}
PlayerController::~PlayerController() = default;

bool PlayerController::init() {
    setTouchControllSpeed();
    if (isRental) createFriendOrganization();
    else createMineOrganization();
    // Needs the leader, so it comes after the organization. It isn't rebuilt when the team
    // changes: freed companions stay and get the new leader through setLeader().
    rescueParty = add(this, BuddyCluster::create(leader), {0, 0}, center, rescueDepth);
    warpEffectLayer = add(this, ZTSpriteCluster::create(), {0, 0}, center, warpDepth);
    return true;
}

// ---- The members

void PlayerController::createMineOrganization() {
    const User& user = *User::getInstance();
    setLeader(chooseMyHero(), true);
    setRegularBuddy([&](int place) { return user.getActiveBuddy(place); });
}

void PlayerController::createFriendOrganization() {
    const FriendTeam& team = User::getInstance()->rentalTeam;
    setLeader(team.chara, false);
    setRegularBuddy([&](int place) { return team.buddies[place]; });
}

void PlayerController::setLeader(const UserCharaData& hero, bool isKimono) {
    if (leader) leader->removeFromParent();
    auto made = Player::create({hero.kind, hero.type, hero.level, false, isKimono});
    if (!made) made = Player::create({});    // a friend's hero whom this game doesn't know
    made->setShotLayer(gameObjectManager->shotLayer);
    // `leader` is a plain pointer; the child list keeps the hero alive. That is why the old one is
    // removed above and the pointer replaced here at once.
    addChild(leader = made, leaderDepth);
    for (BuddyCluster* party : parties()) party->setLeader(leader);
}

// Replaces the whole cluster. `buddyAt` gives the companion of a place or null, and an empty place
// is filled with an unmanned one, so that every place gets an entry.
template <class F> void PlayerController::setRegularBuddy(F buddyAt) {
    if (regularParty) regularParty->removeFromParent();
    regularParty = add(this, RegularBuddyCluster::create(leader), {0, 0}, center, regularDepth);
    for (int place = 0; place < partyPlaces; ++place) {
        if (const Ptr<UserBuddyData> buddy = buddyAt(place)) {
            regularParty->createBuddy(place, buddy->attr, buddy->rank, buddy->level, buddy->type);
        } else {
            regularParty->createUnmannedBuddy(place);
        }
    }
}

// While the party is being built, one or both may not exist yet.
std::vector<BuddyCluster*> PlayerController::parties() const {
    std::vector<BuddyCluster*> parties{regularParty, rescueParty};
    std::erase(parties, nullptr);
    return parties;
}

Point PlayerController::getLeaderPosition() const { return leader->getPosition(); }

std::vector<Ptr<Cannon>> PlayerController::getPlayers() const {
    std::vector<Ptr<Cannon>> players{leader};
    for (BuddyCluster* party : parties()) {
        for (const Ptr<Cannon>& member : party->getBuddys()) {
            // Placeholders are left out, so an index in this list doesn't match a place in the
            // party.
            if (!member->isPlaceholder()) players.push_back(member);
        }
    }
    return players;
}

int PlayerController::getBuddyNum() const { return regularParty->getBuddyNo() + rescueParty->getBuddyNo(); }

int PlayerController::getCombatPower() const {
    int power = leader->getKirzoPower();
    for (BuddyCluster* party : parties()) power += party->calcBuddyPower();
    // A clone doubles the whole party and not just the leader: 100 for him and 50 for the
    // companions make 300.
    return leader->getClone() ? 2 * power : power;
}

void PlayerController::addBuddy(int cageNo, Point point) {
    const Ptr<Buddy> buddy = rescueParty->createBuddyWithCageNo(cageNo, point);
    if (!buddy) return;
    // The newcomer missed the calls that went to the party when these states began, so the ones
    // still running are applied to it here.
    if (isWarping) buddy->setWarp(true);
    if (isRaygun) buddy->setRaygun(true);
    if (isDeadWalk) buddy->deadWalk();
}

// ---- A frame

void PlayerController::start() {
    leaderDead = isWarping = isRaygun = isCloned = isDeadWalk = isThousandWarp = isAbilityDash = false;
    exp = 0;
    prepareFeverWarp();
    // Counted from the present distance. Dashes push it further in startDash(), so the metres they
    // cover aren't taken from the friend's team.
    rentalEndDistance = gameObjectManager->getDistance() + rentalDistance;
    leader->setPosition(leaderHome);
    leader->start();
    for (BuddyCluster* party : parties()) party->start();
}

void PlayerController::update(float dt) {
    if (isPaused()) return;
    leader->update(dt);
    for (BuddyCluster* party : parties()) party->update(dt);
    // The leader's clone can be gone while the flag is still set; the companions' clones must then
    // go too.
    if (isCloned && !leader->getClone()) eraseClone();
    // The last run leaves this method below, before warpCheck() would move the effect, so it
    // follows the leader here.
    if (isDeadWalk && warpEffect) warpEffect->setPositionX(leader->getPositionX());
    if (isDeadWalk || leaderDead) return;
    // Must come before the test for death: a friend's fallen leader is replaced in there, and
    // `leader` then points to the player's own hero. The other way round, the fall would count as
    // the player's death.
    if (isRental) checkRentalDeadline();
    if (leader->isDead()) {
        // Set first, so that the return above keeps later frames from handling the same death
        // again.
        leaderDead = true;
        leader->becomeDead();
        return stopShot();
    }
    warpCheck();
}

// ---- Touches

// Keeps track of the finger even during a pause, so that the leader doesn't jump afterwards.
void PlayerController::informTouchedBegin(Point point) { lastTouch = point; }

void PlayerController::informTouchedMoves(Point point) {
    // Only the sideways part counts. At a rate of 1, a finger that moves 10 moves the leader 15.
    if (!isPaused()) leader->informMoves({(point.x - lastTouch.x) * fingerGain * touchMoveRate, 0});
    lastTouch = point;
}

void PlayerController::informTouchedEnd(Point point) { informTouchedMoves(point); }

void PlayerController::setTouchControllSpeed() { touchMoveRate = User::getInstance()->getMoveSpeedRate(); }

// ---- Shots

void PlayerController::startShot() {
    isShooting = true;
    leader->startShot();
    for (BuddyCluster* party : parties()) party->startShot();
}

void PlayerController::stopShot() {
    isShooting = false;
    leader->stopShot();
    for (BuddyCluster* party : parties()) party->stopShot();
}

// ---- Raygun

bool PlayerController::canRaygun() {
    if (isRaygun || leaderDead || leader->isDead()) return false;
    // The assignment is intended: a true answer claims the raygun at once, so a second call before
    // raygunStart() is refused.
    return isRaygun = true;
}

// The stage is paused until the ray has appeared. If there won't be one, the stage must resume at once.
void PlayerController::raygunStart() {
    isRaygunComing = true;
    if (raygun) return raygunAppear();    // called before a revival, and again after it
    if (!isRaygun || leaderDead || isDeadWalk) {
        // Called separately, because raygunEnd() returns at once if the claim has already been
        // given up, and the stage would stay paused.
        raygunAppear();
        return raygunEnd();
    }
    raygun =
        Raygun::create(leader, {this, &PlayerController::raygunAppear}, {this, &PlayerController::raygunEnd});
    gameObjectManager->addRaygun(raygun);
    raygun->start();
    gameObjectManager->resetKiller();
    gameObjectManager->enemyController->deathAllNormalEnemies(false);
    setRaygun(true);
}

void PlayerController::raygunAppear() {
    // raygunEnd() calls this again, so the flag makes sure that a single start resumes the stage
    // once.
    if (!isRaygunComing) return;
    isRaygunComing = false;
    gameObjectManager->resume();
}

void PlayerController::raygunEnd() {
    if (!isRaygun) return;
    // A ray that ends before it has appeared still has to release the pause. After a normal
    // appearance this does nothing.
    raygunAppear();
    isRaygun = false;
    if (raygun) raygun->removeFromParent();
    raygun = nullptr;
    gameObjectManager->successRaygun();
    setRaygun(false);
}

void PlayerController::setRaygun(bool on) {
    leader->setRaygun(on);
    for (BuddyCluster* party : parties()) party->setRaygun(on);
}

// ---- Power-ups

void PlayerController::callClone() {
    if (isCloned) return;
    isCloned = true;
    const Ptr<Cannon> clone = leader->createClone();
    clone->setMoveSpeed(20);
    if (leader->getPositionX() < leaderHome.x) clone->setCloneSide(Cannon::Side::right);
    addChild(clone, cloneDepth);
    for (BuddyCluster* party : parties()) party->callClone();
}

void PlayerController::eraseClone() {
    if (!isCloned) return;
    isCloned = false;
    leader->deleteClone();
    for (BuddyCluster* party : parties()) party->removeClone();
}

void PlayerController::callSmall() {
    // A second call during the growth is ignored and doesn't prolong it: the six seconds run from
    // the first one.
    if (isGrown) return;
    isGrown = true;
    // An unrivaled leader keeps his size, but the companions grow and the timer runs all the same.
    if (!leader->isUnrivaled()) leader->setSmall(true);
    for (BuddyCluster* party : parties()) party->callSmall();
    scheduleOnce({this, &PlayerController::resetSmall}, grownSeconds);
}

void PlayerController::resetSmall() {
    isGrown = false;
    leader->setSmall(false);
    for (BuddyCluster* party : parties()) party->resetSmall();
    setInvincibleFlash();
}

void PlayerController::setInvincibleFlash() {
    leader->invincibleFlash(true);
    for (BuddyCluster* party : parties()) party->setInvincibleFlash(true);
}

void PlayerController::reviveTakeOff() {
    // Heroes of another class have no kimono to lose, so for them nothing happens, not even the
    // flash.
    auto* hero = dynamic_cast<RevivePlayer*>(leader);
    if (!hero) return;
    hero->takeOffKimono();
    setInvincibleFlash();
}

void PlayerController::stickingToMultiGold() {
    auto sparkle = ZTSpriteCluster::create();
    if (leader->addEffect(sparkle, 0, 0)) EffectFactory::createMultiGold(sparkle, {0, 0}, 0);
}

// ---- Death and revival

void PlayerController::deadWalkStart() {
    // These three come first because they undo states in the members. warpEnd() also starts the
    // shots again, so stopShot() has to follow it, and prepareFeverWarp() then replaces the values
    // of a dash that was cut short.
    warpEnd();
    raygunEnd();
    eraseClone();
    isDeadWalk = true;
    stopShot();
    prepareFeverWarp();
    leader->deadWalk();
    for (BuddyCluster* party : parties()) party->setDeadWalk();
    setWarpAnimation();
    gameObjectManager->distanceManager->startWarp();
}

void PlayerController::deadWalkEnd() {
    // The last run doesn't set isWarping, so this does nothing unless a normal warp is still on.
    // The distance manager is therefore reset directly below.
    warpEnd();
    gameObjectManager->distanceManager->resetPlayerMoveSpeedRate();
    gameObjectManager->distanceManager->resetWarp();
}

bool PlayerController::isLeaderDeadFinish() const { return leader->isDeadFinish(); }

void PlayerController::deadConfirm() {
    // From here on checkRentalDeadline() is no longer called, so the friend's team isn't exchanged
    // after the end.
    isRental = false;
    leader->death();
    for (BuddyCluster* party : parties()) party->death();
    if (warpEffect) warpEffect->end();
    // deadWalk() had set him running again, so he tumbles a second time.
    leader->becomeDead();
}

void PlayerController::revival() {
    const UserCharaData hero = chooseMyHero();
    // After a relay the leader may be of another kind than the chosen hero; then the chosen one
    // returns. Otherwise the same object goes on.
    if (hero.kind != leader->getCharactorType()) setLeader(hero, false);
    regularParty->start();
    rescueParty->revival();
    comeback();
}

UserCharaData PlayerController::getRelayPlayer() const {
    UserCharaData relay{.level = 0};
    for (const UserCharaData& hero : User::getInstance()->getCharcterList()) {
        // There is no break, so the last match in the list wins. With a list of RORADI, SAYURI and
        // HANA and RORADI leading, HANA follows. Without a match the level stays 0, which the
        // callers test.
        if (hero.kind != leader->getCharactorType() && hero.kind != MOKKA) relay = hero;
    }
    return relay;
}

bool PlayerController::changeLeader() {
    // Looked up before setLeader(), because the answer depends on who leads now.
    const UserCharaData relay = getRelayPlayer();
    if (relay.level < 1) return false;
    for (BuddyCluster* party : parties()) party->takeover();
    setLeader(relay, true);
    // The figure that ran in during changeAnimation() is a separate object from the new leader and
    // would otherwise stand beside him.
    if (relayLeader) relayLeader->removeFromParent();
    relayLeader = nullptr;
    for (BuddyCluster* party : parties()) party->revival();
    comeback();
    return true;
}

// Both heroes move while the stage is paused.
void PlayerController::changeAnimation() {
    const UserCharaData relay = getRelayPlayer();
    if (relay.level < 1) return;
    auto enter = [this](const Ptr<Player>& figure, Point point, const Action& way) {
        figure->ignoreParentAction = true;
        figure->setPosition(point);
        addChild(figure, leaderDepth);
        figure->runAction(way);
    };
    // The leader himself must stay until changeLeader() replaces him, so he is hidden and a copy
    // runs off. The copy keeps his kind and evolution, which decide the figure.
    leader->setVisible(false);
    PlayerCreateData old = leader->getData();
    old.shotLevel = 1;
    // The old hero is gone after 4 + 2 + 6 + 10 = 22 thirtieths of a second. The new one waits 8
    // and is in place after 29.
    enter(Player::create(old), getLeaderPosition(),
          sequence(moveBy(4 / 30.0, {18, 0}), delay(2 / 30.0), moveBy(6 / 30.0, {-160, 12}),
                   moveBy(10 / 30.0, {-520, 30}), removeSelf()));
    relayLeader = Player::create({relay.kind, relay.type, relay.level, false, true});
    enter(relayLeader, {getLeaderPosition().x + 690, 127.5f},
          sequence(delay(8 / 30.0), moveTo(16 / 30.0, {leaderHome.x - 24, leaderHome.y + 12}),
                   moveTo(5 / 30.0, leaderHome)));
}

void PlayerController::pauseRelay(bool on) {
    for (const Ptr<Node>& child : getChildren()) {
        auto* figure = dynamic_cast<Player*>(child.get());
        // Finds the figures of changeAnimation() by the flag it gave them; the leader and other
        // children are passed over.
        if (!figure || !figure->ignoreParentAction) continue;
        if (on) figure->pause();
        else figure->resume();
    }
}

void PlayerController::comeback() {
    // Both must run before the flags are cleared below: warpEnd() returns at once when isWarping
    // is false, and the members would stay in their warp state.
    warpEnd();
    raygunEnd();
    leader->setPositionY(leaderHome.y);
    leader->start();
    leaderDead = isWarping = isDeadWalk = isThousandWarp = false;
    isShooting = true;
    setInvincibleFlash();
}

// ---- A friend's team

// It never dies: when its leader falls or its distance is up, it leaves, and the player's own takes over.
void PlayerController::checkRentalDeadline() {
    // A running warp is allowed to finish first, even when the distance is already up.
    if (isWarping || (!leader->isDead() && gameObjectManager->getDistance() < rentalEndDistance)) return;
    isRental = false;
    // Goes before the exchange, because the clone is deleted through the present leader.
    eraseClone();
    createMineOrganization();
    leader->start();
    for (BuddyCluster* party : parties()) party->start();
    setInvincibleFlash();
    // A ray in use outlives the exchange. It gets the new leader, and the new members get the
    // raygun state that they missed.
    if (raygun) {
        raygun->setPlayer(leader);
        setRaygun(true);
    }
    Sprite* farewell = addSprite(gameObjectManager->noticeLayer, "rental_end.png", {320, 165});
    farewell->setOpacity(0);
    farewell->runAction(sequence(fadeTo(0.5, 255), delay(1), fadeTo(0.5, 0), removeSelf()));
}

}
