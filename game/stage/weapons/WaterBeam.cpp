/*
 * Adds poison and a memory of enemies met to a Beam. A piercing shot passes through the same enemy
 * over many frames, so hitIfCollided() accepts a collision only if checkFirstHit() hasn't recorded
 * that enemy yet.
 */
#include "game/stage/weapons/WaterBeam.h"

#include <algorithm>

namespace kirzo {

Ptr<WaterBeam> WaterBeam::create(const std::string& picture, int power, int poisonLevel, bool isPiercing) {
    auto beam = make<WaterBeam>();
    beam->poisonLevel = poisonLevel;
    beam->isPiercing = isPiercing;
    return beam->init(picture, BEAM_TYPE::water, power) ? beam : nullptr;
}

bool WaterBeam::hitIfCollided(Object* other) {
    // Read before the base call, so that a change made during it can't affect the test below.
    const bool wasPiercing = isPiercing;
    return Beam::hitIfCollided(other) && (!wasPiercing || checkFirstHit(other));
}

bool WaterBeam::checkFirstHit(Object* enemy) {
    if (!enemy) return false;
    // Enemies that no longer exist are dropped first, which keeps the list short.
    std::erase_if(enemiesMet, [](const WeakPtr<Object>& met) { return !met; });
    if (std::ranges::find(enemiesMet, enemy, &WeakPtr<Object>::get) != enemiesMet.end()) return false;
    enemiesMet.emplace_back(enemy);
    return true;
}

}
