#include "game/stage/party/PlayerController.h"

#include "game/server/User.h"

namespace kirzo {

PlayerController::PlayerController(bool isRental) : isRental(isRental) {}
PlayerController::~PlayerController() = default;

bool PlayerController::init() {
    const UserCharaData& hero = User::getInstance()->getActiveCharacter();
    auto made = Player::create({hero.kind, hero.type, hero.level});
    addChild(leader = made, -10);
    auto regular = RegularBuddyCluster::create(leader);
    addChild(regularParty = regular, -5);
    auto rescued = BuddyCluster::create(leader);
    addChild(rescueParty = rescued, -15);
    return true;
}
void PlayerController::start() { isControllable = true; }
void PlayerController::update(float dt) { leader->update(dt); }
void PlayerController::pause() { ZTSpriteCluster::pause(); }
void PlayerController::resume() { ZTSpriteCluster::resume(); }
void PlayerController::informTouchedBegin(Point point) { lastTouch = point; }
void PlayerController::informTouchedMoves(Point point) {
    leader->informMoves({1.5f * (point.x - lastTouch.x) * touchMoveRate, 0});
    lastTouch = point;
}
void PlayerController::informTouchedEnd(Point point) { informTouchedMoves(point); }
void PlayerController::setTouchControllSpeed() { touchMoveRate = User::getInstance()->getMoveSpeedRate(); }
const std::vector<Ptr<Cannon>>& PlayerController::getPlayers() {
    players.assign(1, leader);
    return players;
}
int PlayerController::getBuddyNum() const { return 0; }
int PlayerController::getCombatPower() const { return leader->getKirzoPower(); }
void PlayerController::addBuddy(int cageNo, Point point) {}
void PlayerController::startShot() {}
void PlayerController::stopShot() {}
void PlayerController::addExp(int points) {}
void PlayerController::warpStart() {}
void PlayerController::warpEnd() {}
void PlayerController::startThousandWarp() {}
void PlayerController::startPlayerAbiltyDash() {}
bool PlayerController::canRaygun() { return false; }
void PlayerController::raygunStart() {}
void PlayerController::raygunEnd() {}
void PlayerController::callClone() {}
void PlayerController::callSmall() {}
void PlayerController::reviveTakeOff() {}
void PlayerController::stickingToMultiGold() {}
void PlayerController::deadWalkStart() {}
void PlayerController::deadWalkEnd() {}
void PlayerController::deadConfirm() {}
void PlayerController::revival() {}
UserCharaData PlayerController::getRelayPlayer() const { return {}; }
bool PlayerController::changeLeader() { return false; }
void PlayerController::changeAnimation() {}

}
