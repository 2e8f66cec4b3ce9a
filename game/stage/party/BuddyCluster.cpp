/*
 * Keeps the companions in numbered slots, each aiming at a place beside the leader or beside an
 * earlier member. update moves the members and then gives them new aims. A fallen one leaves his
 * slot to a placeholder and falls on in a separate list; when he is gone, the placeholder goes too
 * and the later ones move up. Newcomers take the first placeholder or the end of the row. The
 * cloned and grown flags are remembered so that someone freed later gets the same state.
 */
#include "game/stage/party/BuddyCluster.h"

#include "game/phone/SoundManager.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/party/BuddyRescueSprite.h"
#include "game/ui/Add.h"
#include "rules/Buddies.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr Point normalSpacing = {35, 75};
constexpr float grownWidth = 4;    // times the normal spacing

// The place that each one follows (-1: the leader), and on which side
constexpr struct {
    // A reference is always a lower slot. With the leader at x 300 and a settled party, slot 1 is
    // at 335, slot 3 at 370, and slot 4, on the left of slot 1, is back at 300.
    int reference;
    float side;
} formation[partyPlaces] = {{-1, -1}, {-1, 1}, {0, -1}, {1, 1}, {1, -1}};

// What cages hold, by level: the chances of ranks 1 to 3 in a thousand. They are the same for katana,
// thunder, fire and water, except for the katana buddy of rank 1.
struct CageLevel {
    int firstKatana, chances[3];
};
// Each level adds up to 1000 over the four attributes. The first is 350 + 50 + 0 for katana and 3
// * (150 + 50 + 0) for the others. Keep that total when changing a chance.
constexpr CageLevel cageLevels[] = {
    {350, {150, 50, 0}}, {130, {150, 100, 5}}, {50, {50, 180, 20}}, {0, {0, 200, 50}}, {0, {0, 150, 100}},
};
constexpr int firstCage = 99;    // a plain katana buddy

struct Find {
    int attribute = SPIKE, rank = 1;
};

// Adds up the chances until they reach the draw. At level 1 the katana ranks end at 400 and
// thunder rank 1 at 550, so a draw of 420 gives thunder rank 1. Numbers outside 1 to 5, such as 0
// and 6, give the default, a katana buddy of rank 1.
Find chooseCageBuddy(int cageNo) {
    if (cageNo < 1 || cageNo > int(std::size(cageLevels))) return {};
    const CageLevel& level = cageLevels[cageNo - 1];
    const int draw = randomInt(1000);
    int sum = 0;
    for (int attribute : {SPIKE, THUNDER, FIRE, SPLUSH}) {
        for (int rank = 1; rank <= 3; ++rank) {
            sum += attribute == SPIKE && rank == 1 ? level.firstKatana : level.chances[rank - 1];
            if (sum >= draw) return {attribute, rank};
        }
    }
    return {};
}

}

BuddyCluster::BuddyCluster(Player* leader) : BuddyCluster(leader, true) {}

BuddyCluster::BuddyCluster(Player* leader, bool isAhead)
    : leader(leader), isAhead(isAhead), spacing(normalSpacing), memberLayer(addLayer(-5)),
      dyingLayer(addLayer(-10)), cloneLayer(addLayer(-5)), effectLayer(addLayer(0)),
      rescueLayer(addLayer(1)) {
    memberLayer->noChildStatus = true;
}

// The order of the layers decides what covers what: the dying at -10 are behind the members, and
// the rescue pictures at 1 are in front.
ZTSpriteCluster* BuddyCluster::addLayer(int z) {
    return add(this, ZTSpriteCluster::create(), {0, 0}, center, z);
}

// ---- Places

Point BuddyCluster::calcBuddyPosition(int slot) const {
    const auto [reference, side] = formation[slot];
    // A slot whose reference doesn't exist falls back on the leader himself.
    const bool hasReference = reference >= 0 && reference < int(buddys.size());
    const Point from = hasReference ? buddys[reference]->getPosition() : leader->getPosition();
    return {std::clamp(from.x + side * spacing.x, 0.0f, courseWidth),
            from.y + (isAhead ? spacing.y : -spacing.y)};
}

// The slot is an existing one or the next at the end, as findFreeSlot returns it; a higher one
// would still be appended at the end.
void BuddyCluster::addBuddy(const Ptr<Cannon>& member, int slot) {
    if (slot < int(buddys.size())) {
        buddys[slot]->death();    // ends its support for others
        buddys[slot]->removeFromParent();
        buddys[slot] = member;
    } else {
        buddys.push_back(member);
    }
    // Placeholders hold a slot but are never drawn.
    if (member->isPlaceholder()) return;
    memberLayer->addChild(member, drawOrder(slot));
    if (gameObjectManager) member->setShotLayer(gameObjectManager->shotLayer);
}

int BuddyCluster::getBuddyNo() const {
    return int(std::ranges::count_if(
        buddys, [](auto& member) { return !member->isPlaceholder() && !member->isDead(); }));
}

// A fallen member's place is free even while he is still falling.
int BuddyCluster::findFreeSlot() const {
    return int(
        std::find_if(buddys.begin(), buddys.end(), [](auto& member) { return member->isPlaceholder(); }) -
        buddys.begin());
}

void BuddyCluster::update(float dt) {
    for (int slot = 0; slot < int(buddys.size()); ++slot) {
        // This copy keeps the member alive, since disposeOfDead puts another object into the slot.
        const Ptr<Cannon> member = buddys[slot];
        member->update(dt);
        if (member->isDead()) disposeOfDead(slot);
        else member->setAimPos(calcBuddyPosition(slot));
    }
    updateDying(dt);
}

// Runs once for each death, as isDispDie then turns it away. During the leader's dead walk the
// fallen keep their slots.
void BuddyCluster::disposeOfDead(int slot) {
    const Ptr<Cannon> member = buddys[slot];
    if (member->isDispDie() || leader->isDeadWalk()) return;
    createDieAnimation(member);
    member->settedDispDie();
    // The placeholder starts where the member fell and goes on moving in formation, so those who
    // take their place from this slot don't jump while he falls.
    buddys[slot] = Cannon::create(member->getPosition());
    dying.push_back({member, buddys[slot]});
    // No cleanup, because he lives on in dyingLayer. Cannon's version of this call also deletes
    // his clone.
    member->removeFromParentAndCleanup(false);
    dyingLayer->addChild(member);
}

void BuddyCluster::updateDying(float dt) {
    // Goes backwards so that erasing an entry doesn't skip another.
    for (size_t i = dying.size(); i-- > 0;) {
        dying[i].member->update(dt);
        if (!dying[i].member->isDeadFinish()) continue;
        // Closes the gap: if slot 1 of four goes, slots 2 and 3 become 1 and 2 and need a new draw
        // order. If a newcomer has taken the slot, the placeholder is no longer there and nothing
        // moves.
        std::erase(buddys, dying[i].placeholder);
        dying[i].member->removeFromParent();
        dying.erase(dying.begin() + i);
        for (int slot = 0; slot < int(buddys.size()); ++slot) buddys[slot]->setZOrder(drawOrder(slot));
    }
}

// The soul rises 200 in 0.64 seconds, most of it in the first fifth of a second, fades out at the
// end and removes itself.
void BuddyCluster::createDieAnimation(Cannon* member) {
    Sprite* soul = addSprite(effectLayer, "buddy_loss.png", member->getPosition(), {0.5, 0.54f});
    soul->setOpacity(0);
    soul->runAction(sequence(
        group(sequence(delay(0.03), moveBy(0.17, {0, 190}), moveBy(0.27, {0, 6.1f}), moveBy(0.17, {0, 3.9f})),
              sequence(fadeTo(0.03, 255), delay(0.43), fadeTo(0.17, 0))),
        removeSelf()));
    playSoundEffect(g_SEName_buddy_death);
}

// ---- Start and revival

void BuddyCluster::restart(Cannon* member) {
    member->start();
    const int percent = leader->getSupportPercent();
    if (percent) member->addPowerUpSupport({leader.get(), SupporterType::awakenedLeader, percent});
}

void BuddyCluster::start() {
    for (const Ptr<Cannon>& member : buddys) {
        if (member->isPlaceholder()) continue;
        restart(member);
        // The cast relies on everyone who isn't a placeholder being a Buddy.
        member->setVisible(!static_cast<Buddy*>(member.get())->isCaged());
    }
}

void BuddyCluster::revival() {
    for (const Ptr<Cannon>& member : buddys) {
        if (!member->isPlaceholder() && !member->isDead()) restart(member);
    }
}

void BuddyCluster::takeover() {
    // Supports are found by the supporter's pointer, so this has to run while leader is still the
    // old one.
    for (const Ptr<Cannon>& member : buddys) member->expirePowerUpSupport(leader);
}

// ---- Newcomers

Ptr<Buddy> BuddyCluster::createBuddy(int attribute, int rank, int level, int type) {
    // Without a placeholder this is the size of the row, so a full row gives partyPlaces and is
    // refused.
    const int slot = findFreeSlot();
    if (slot >= partyPlaces) return nullptr;
    auto buddy = createBuddyEntity(attribute, rank, level, type, calcBuddyPosition(slot));
    if (!buddy) return nullptr;
    addBuddy(buddy, slot);
    restart(buddy);
    return buddy;
}

Ptr<Buddy> BuddyCluster::createBuddyWithCageNo(int cageNo, Point point) {
    const Find find = cageNo == firstCage ? Find() : chooseCageBuddy(cageNo);
    const auto buddy = createBuddy(find.attribute, find.rank, 1, PLAIN);
    if (!buddy) {
        gameObjectManager->dispBuddyBonus(point);
        gameObjectManager->addScore(100, point);
        playSoundEffect(g_SEName_get_buddy);
        return nullptr;
    }
    // He is in the party at once but stays hidden until the picture reaches him. If there is no
    // picture, nothing else would free him, so it is done here.
    buddy->setIncudation(true);
    if (auto picture = BuddyRescueSprite::create(buddy, point)) rescueLayer->addChild(picture);
    else buddy->setIncudation(false);

    // The newcomer is already counted: as the third one alive he brings 5 * 3 + 5 = 20 points.
    gameObjectManager->addScore(5 * getBuddyNo() + 5, point);
    // Has to follow setIncudation, so that the clone is made caged too and is freed together with
    // him.
    if (isCloned) addClone(buddy);
    if (isGrown) buddy->setSmall(true);
    return buddy;
}

// ---- For every member. Placeholders ignore these calls.

void BuddyCluster::startShot() {
    for (const Ptr<Cannon>& member : buddys) {
        if (!member->isPlaceholder() && !static_cast<Buddy*>(member.get())->isCaged()) member->startShot();
    }
}
void BuddyCluster::stopShot() {
    for (const Ptr<Cannon>& member : buddys) member->stopShot();
}
void BuddyCluster::setWarp(bool on) {
    for (const Ptr<Cannon>& member : buddys) member->setWarp(on);
}
void BuddyCluster::setRaygun(bool on) {
    for (const Ptr<Cannon>& member : buddys) member->setRaygun(on);
}
void BuddyCluster::setDeadWalk() {
    for (const Ptr<Cannon>& member : buddys) member->deadWalk();
}
void BuddyCluster::setInvincibleFlash(bool on) {
    for (const Ptr<Cannon>& member : buddys) member->invincibleFlash(on);
}
void BuddyCluster::death() {
    for (const Ptr<Cannon>& member : buddys) member->death();
}

void BuddyCluster::callClone() {
    isCloned = true;
    for (const Ptr<Cannon>& member : buddys) {
        if (!member->isPlaceholder() && !member->isDead()) addClone(member);
    }
}

void BuddyCluster::addClone(Cannon* member) {
    auto clone = member->createClone();
    if (!clone) return;
    clone->setMoveSpeed(10);
    // Takes the side of the leader's clone so that the clones swing out together.
    if (leader->getClone()) clone->setCloneSide(leader->getClone()->getCloneSide());
    cloneLayer->addChild(clone, member->getZOrder() - 1);
}

void BuddyCluster::removeClone() {
    isCloned = false;
    for (const Ptr<Cannon>& member : buddys) member->deleteClone();
}

// Despite its name, setSmall(true) doubles their size. The sideways spacing goes from 35 to 140,
// and the forward one stays at 75.
void BuddyCluster::callSmall() {
    isGrown = true;
    spacing.x = grownWidth * normalSpacing.x;
    for (const Ptr<Cannon>& member : buddys) member->setSmall(true);
}

void BuddyCluster::resetSmall() {
    isGrown = false;
    spacing = normalSpacing;
    for (const Ptr<Cannon>& member : buddys) member->setSmall(false);
}

// Caged members don't count yet, so the total rises when the rescue picture frees one.
int BuddyCluster::calcBuddyPower() const {
    int power = 0;
    for (const Ptr<Cannon>& member : buddys) {
        if (member->isPlaceholder() || member->isDead()) continue;
        if (!static_cast<Buddy*>(member.get())->isCaged()) power += member->getKirzoPower();
    }
    return power;
}

}
