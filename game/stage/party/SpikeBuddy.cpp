/*
 * Chooses a shot pattern by rank, with the beach costume always using that of rank 6, and lets a
 * rank 6 buddy cut enemies it collides with. The shots pass through settingShot, which marks and
 * launches them. The volley counter lives across createShot calls and decides when a special
 * volley is due. The sword pointers are set in createAnimation and stay null below rank 6.
 */
#include "game/stage/party/SpikeBuddy.h"

#include "game/anim/buddy/NormalBuddyRank6Animation.h"
#include "game/stage/enemies/Enemy.h"
#include "game/stage/weapons/SlantingBeam.h"
#include "game/stage/weapons/SquallBeam.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr float pi = 3.14f;
constexpr float toDegrees = 180 / pi;
constexpr int straightShots = 4;    // between two special ones

// Rank 5: four shots side by side, and how far each slides out in every fourth volley
constexpr struct { float x, slide; } squall[] = {{-50, -192}, {-10, -89.6f}, {10, 89.6f}, {50, 192}};

constexpr float fan[] = {135, 120, 105, 90, 75, 60, 45};    // degrees, anticlockwise from the right

}

Ptr<BuddyAnimationCluster> SpikeBuddy::createAnimation() {
    if (rank < 6) return NormalBuddyAnimation::create(rank, costume);
    auto blade = Weapon::create("bd51_ktn1.png", 3 * basePower, SPIKE, PLAIN);
    blade->hitRadius = blade->getContentSize().height;
    auto figure = NormalBuddyRank6Animation::create(blade);
    sword = blade;
    swordsman = figure;
    return figure;
}

std::string SpikeBuddy::decisionShotFileName() const {
    return format("bld%s_frd0%d%s.png", shotCostume(), rank, gradeLetter());
}

// ---- Shots

bool SpikeBuddy::createShot() {
    const int pattern = costume == BEACH ? 6 : rank;
    if (pattern == 6) shootFan();
    else if (pattern == 5) shootSquall();
    else if (pattern == 4) {
        // Two mirrored shots share the power, so both together deal that of a single one.
        for (float side : {-1, 1}) {
            auto shot = Beam::create(shotFile, BEAM_TYPE::straight, getShotPower() / 2);
            if (!shot) continue;
            shot->setScale(-2 * side, 1.5f);
            settingShot(shot, muzzle + Point{20 * side, 0});
        }
    } else settingShot(Beam::create(shotFile, BEAM_TYPE::straight, getShotPower()), muzzle);
    return true;
}

void SpikeBuddy::settingShot(const Ptr<Beam>& shot, Point from) {
    // Accepts null, so callers can pass on the result of a create call unchecked.
    if (!shot) return;
    shot->attribute = attribute;
    shot->costume = costume;
    launch(shot, getPosition() + from);
}

void SpikeBuddy::shootSquall() {
    // The counter restarts at 1, not 0: volleys 5, 9, 13 and so on spread.
    const bool spreads = volley == straightShots;
    volley = spreads ? 1 : volley + 1;
    for (auto [x, slide] : squall) {
        auto shot = SquallBeam::create(shotFile, getShotPower(), getShotGrade(),
                                       costume != FANTASY && costume != SWAT);
        settingShot(shot, muzzle + Point{x, 0});
        if (shot && spreads) shot->setSideSlipBy({slide, 50});
    }
}

void SpikeBuddy::shootFan() {
    constexpr float scales[] = {0.8f, 1.2f, 2};
    // The grade must be 1 to 3 here; grade 2 gives 1.2.
    const float scale = costume == BEACH ? 1 : scales[getShotGrade() - 1];
    if (volley < straightShots) {
        ++volley;
        auto shot = Beam::create(shotFile, BEAM_TYPE::straight, getShotPower());
        if (shot) shot->setScale(scale);
        return settingShot(shot, muzzle);
    }
    // Restarting at 0 puts four straight shots before every fan, so volleys 5, 10 and 15 are fans.
    volley = 0;
    for (float angle : fan) {
        const Point velocity = {18 * std::cos(angle / toDegrees), 18 * std::sin(angle / toDegrees)};
        auto shot = SlantingBeam::create(shotFile, getShotPower(), velocity);
        if (!shot) continue;
        // With x before y, atan2 measures clockwise from straight up: the ray at 45 degrees gets
        // rotation 45, the one at 135 gets -45.
        shot->setRotation(std::atan2(velocity.x, velocity.y) * toDegrees);
        shot->setScale(scale);
        shot->hitRadius *= scale;
        settingShot(shot, {0, 0});
    }
}

// ---- The sword

bool SpikeBuddy::hitIfCollided(Object* other) {
    if (swordsman && !isDead() && other->getObjectType() == ObjectType::enemy) {
        auto* enemy = static_cast<Enemy*>(other);
        if (enemy->getEnemyType() != EnemyType::block && enemy->getEnemyType() != EnemyType::killer) {
            cut(enemy);
            if (clone) static_cast<SpikeBuddy*>(clone.get())->cut(enemy);
        }
    }
    // A cut doesn't replace the contact; Buddy still handles it.
    return Buddy::hitIfCollided(other);
}

void SpikeBuddy::cut(Enemy* enemy) {
    if (!swordsman->doSwordAttack()) return;
    // Turns the clockwise rotation from upright into an anticlockwise angle from the right: 30
    // becomes 60. The hit circle's centre then lies one radius along the blade, so the circle
    // reaches back to the buddy.
    const float angle = (90 - sword->getRotation()) / toDegrees;
    sword->hitOffset = getPosition() + Point{std::cos(angle), std::sin(angle)} * sword->hitRadius;
    enemy->hitIfCollided(sword);
}

}
