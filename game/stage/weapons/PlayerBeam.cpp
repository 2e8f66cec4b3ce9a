/*
 * Turns the leader's shot into the slash of its hero at the first target it hits. hasHit() stops
 * and hides the shot, moves it to the target and plays the slash as its child, whose end calls
 * exit(). Until then the invisible shot stays in the scene to carry the effect.
 */
#include "game/stage/weapons/PlayerBeam.h"

#include "game/stage/effects/EffectFactory.h"
#include "rules/Heroes.h"

#include <algorithm>
#include <climits>

namespace kirzo {

namespace {

// Each hero's slash, and where its middle is in its own space.
struct Slash {
    int charactorType;
    void (*play)(Node*, const Callback&);
    Point middle;
};
constexpr Slash slashes[] = {
    {RORADI, EffectFactory::createSlashEffectAnimation_Normal, {30, 30}},
    {SAYURI, EffectFactory::createSlashEffectAnimation_Kunoichi, {30, 30}},
    {HANZO, EffectFactory::createSlashEffectAnimation_Musasabi, {30, 30}},
    {HANA, EffectFactory::createSlashEffectAnimation_Revive, {30, 30}},
    {KAGE, EffectFactory::createSlashEffectAnimation_Assult, {60, 60}},
    {MOKKA, EffectFactory::createSlashEffectAnimation_Mokka, {0, 0}},
};

float slashScale(int shotType) { return shotType == 5 ? 2 : shotType == 3 || shotType == 4 ? 1.4f : 1; }

// A random offset from the target's middle.
float scatter(float hitRadius) {
    // With a radius of 39 the range is 19: the number 24 gives 5, and 25, being odd, gives -6.
    const int number = randomInt(INT_MAX), range = int(hitRadius / 2);
    // Avoids a remainder by zero for radii below 2.
    if (range < 1) return 0;
    return float(number % 2 ? -(number % range) : number % range);
}

}

Ptr<PlayerBeam> PlayerBeam::create(const std::string& picture, int power, int shotType, int charactorType) {
    auto beam = make<PlayerBeam>();
    if (!beam->init(picture, BEAM_TYPE::leader, power)) return nullptr;
    beam->shotType = shotType;
    beam->charactorType = charactorType;
    return beam;
}

void PlayerBeam::hasHit(Object* target) {
    isCollisionOn = false;
    unscheduleUpdate();
    endAllActions();
    setOpacity(0);
    const float offset = scatter(target->hitRadius);
    // The same offset on both axes shifts the slash along a diagonal.
    setPosition(target->getPosition() + Point{offset, offset});

    const Slash* slash = std::ranges::find(slashes, charactorType, &Slash::charactorType);
    // A hero without a slash has no effect to call exit(), so the shot goes at once.
    if (slash == std::end(slashes)) return exit();
    const float scale = slashScale(shotType);
    slash->play(addEffectNode(slash->middle, scale), {this, &PlayerBeam::exit});
}

}
