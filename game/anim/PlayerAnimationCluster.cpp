/*
 * Makes the hero for a character type and switches it between states. init builds the common
 * parts, then the aura, then the hero's own parts. setAnimation clears the old state and plays the
 * new one through virtual steps, so a hero changes only the steps in which it differs.
 */
#include "game/anim/PlayerAnimationCluster.h"

#include "game/anim/AssaultPlayerAnimation.h"
#include "game/anim/AwakenPlayerAnimation.h"
#include "game/anim/MagnetPlayerAnimation.h"
#include "game/anim/MokkaPlayerAnimation.h"
#include "game/anim/NormalPlayerAnimation.h"
#include "game/anim/RevivePlayerAnimation.h"
#include "rules/Heroes.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part common[] = {
    // name     picture          parent     z   anchor
    {"shadow",  "p_shadow.png",  "figure",  -10, {0.5, 0.5}, {.at = {0, -50}}},
    {"aura",    nullptr,         "figure",    0, {0.5, 0.5}},
    {"body",    nullptr,         "figure",    0, {0.5, 0.5}},
    {"damage",  nullptr,         "figure",    0, {0.5, 0.5}},
    {"clash",   "eff_clash.png", "damage",   10, {0.5, 0.5}},
};

// Starts invisible and is back at opacity 0 after 9 frames, so nothing has to hide it afterwards.
// Its z of 10 keeps it over the damage pictures.
const State clash{.rate = 30, .rows = {
    {"clash", {0, 0}, 0.8, 0, 0, "scale t3 1.3 t2 1.7 t4 2; fade t3 f d2 t4 0"},
}};
// Needs a rig with body1 and tail1 to tail4. body1 rises 2 + 2 and falls 1 + 1 + 2 within the 8
// frames, so the loop closes.
const State stride{.loop = true, .show = {"body"}, .rows = {
    {"body1", {0, 26},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"tail1", {0, -33}, 1, 0, full, "fade j2 0 j6 f"},
    {"tail2", {0, -31}, 1, 0, 0,    "fade j2 f j2 0 d4"},
    {"tail3", {0, -29}, 1, 0, 0,    "fade j4 f j2 0 d2"},
    {"tail4", {0, -30}, 1, 0, 0,    "move j7 0,-1 j1 0,1; fade j6 f j2 0"},
}};
// clang-format on

const State rest{.hide = {"body", "damage"}};

}

// Only RORADI and MOKKA use the evolution, and both give null for a value other than 0 or 1.
Ptr<PlayerAnimationCluster> PlayerAnimationCluster::create(int characterType, int evolution) {
    switch (characterType) {
    case RORADI: return NormalPlayerAnimation::create(evolution);
    case SAYURI: return MagnetPlayerAnimation::create();
    case HANZO: return AwakenPlayerAnimation::create();
    case HANA: return RevivePlayerAnimation::create();
    case KAGE: return AssaultPlayerAnimation::create();
    case MOKKA: return MokkaPlayerAnimation::create(evolution);
    default: return nullptr;
    }
}

bool PlayerAnimationCluster::init() {
    // Has to come first: the later builds name aura, body and damage as parents. No state is
    // played in init, so getState() gives none until setAnimation is called.
    parts.build(common);
    setAuraAnimation();
    initAnimation();
    return true;
}

void PlayerAnimationCluster::setAnimation(PLAYER_ANIME_STATE state) {
    resetRotateAndScale();
    parts.part<ZTSpriteCluster>("body")->stopAction();
    parts.part<ZTSpriteCluster>("damage")->stopAction();
    resetAnimation();
    switch (state) {
    // Both states look the same, but getState() still tells them apart.
    case PLAYER_ANIME_STATE::shot:
    case PLAYER_ANIME_STATE::run: setRunAnimation(); break;
    case PLAYER_ANIME_STATE::damage:
        // clash has no show list; the flash is seen once the hero's own table shows damage, its
        // parent.
        parts.play(clash);
        setDamageAnimation();
        break;
    case PLAYER_ANIME_STATE::flying: setFlyingAnimation(); break;
    default: return;
    }
    this->state = state;
}

void PlayerAnimationCluster::setRunAnimation() { parts.play(stride); }
void PlayerAnimationCluster::resetAnimation() { parts.play(rest); }

}
