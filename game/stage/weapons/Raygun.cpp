/*
 * Runs the leader's raygun from the rising cloud through the ray to its fade-out. start() plays
 * the blast, whose end calls endApparAnimation() to add the ripple and report through the first
 * callback. From then on update() can end the ray, after making the blast blink as a warning.
 * setExitAnimation() switches the hits off, and the second callback reports the end once the fade
 * is over.
 */
#include "game/stage/weapons/Raygun.h"

#include "game/phone/SoundManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/party/Player.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

constexpr float reach = 640;
constexpr float endTime = 6, warningTime = 4.2f, exitTime = 0.3f;    // seconds

// clang-format off

// The blast: a cloud in two halves rises over the leader.
const Part blastParts[] = {
    {"left",  "eff_bomb01.png", "figure", 0, {1, 1}},
    {"right", "eff_bomb01.png", "figure", 0, {1, 1}},
};

// The counts in the move and the scale of each half add up to 25, as in 9+7+4+1+2+1+1, so the call
// after d25 comes when the cloud has come to rest. The negative width mirrors the picture for the
// right half.
const State blastState{.rate = 30, .rows = {
    {"left",   {0, 252.8}, 1.4,         0,    0,    "move t9 0,72.3 d7 t4 0,-50 j1 0,10 j2 0,-10 j1 0,5 j1 0,-5;"
                                                    "scale t9 1.2 t7 1.1 t4 1 j1 1.02 j2 1 j1 1.01 j1 1;"
                                                    "fade t9 127 t7 255"},
    {"right",  {0, 252.8}, {-1.4, 1.4}, 0,    0,    "move t9 0,72.3 d7 t4 0,-50 j1 0,10 j2 0,-10 j1 0,5 j1 0,-5;"
                                                    "scale t9 -1.2,1.2 t7 -1.1,1.1 t4 -1,1 j1 -1.02,1.02 j2 -1,1 "
                                                    "j1 -1.01,1.01 j1 -1,1;"
                                                    "fade t9 127 t7 255"},
    {"figure", keep,       keep,        keep, keep, "then d25 call"},
}};

// While the ray lasts, rings rise one after the other, and sparks flash here and there.
const Part rippleParts[] = {
    {"ring1",  "eff_bomb02.png", "figure", 0, {0.5, 0.5}},
    {"ring2",  "eff_bomb02.png", "figure", 0, {0.5, 0.5}},
    {"ring3",  "eff_bomb02.png", "figure", 0, {0.5, 0.5}},
    {"spark1", "eff_bomb03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2", "eff_bomb03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3", "eff_bomb03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Each track's counts add up to 30, as in ring1's 10+13+5+2, and it ends on the value it starts
// from, so the whole figure can start over together. The rings set off 5 counts apart: ring3 at 0,
// ring2 at 5, ring1 at 10. A change to one count needs another in the same track to make up for
// it.
const State rippleState{.rate = 30, .loop = true, .rows = {
    {"ring1",  {0, 45}, 1.6, 0, 0,   "move d10 t13 0,121.9 t5 0,38.1 j2 0,-160;"
                                     "scale d10 t13 3.43 t5 4 j2 1.6; fade j10 255 d13 t5 0 d2"},
    {"ring2",  {0, 45}, 1.6, 0, 0,   "move d5 t13 0,121.9 t5 0,38.1 j7 0,-160;"
                                     "scale d5 t13 3.43 t5 4 j7 1.6; fade j5 255 d13 t5 0 d7"},
    {"ring3",  {0, 45}, 1.6, 0, 255, "move t13 0,121.9 t5 0,38.1 j12 0,-160;"
                                     "scale t13 3.43 t5 4 j12 1.6; fade d13 t5 0 j12 255"},
    {"spark1", {-235.8, 225.5}, 2, 0, 0,
        "go d4 t3 -255.8,245.5 j1 180,330 d5 t3 200,350 j1 -120,120 d5 t3 -140,130 j5 -235.8,225.5;"
        "scale d4 j4 1.4 j9 1.7 j13 2; turn d4 j4 40 j9 70 j13 -110;"
        "fade j4 255 t3 76 j1 0 j5 255 t3 76 j1 0 j5 255 t3 76 j1 0 d4"},
    {"spark2", {250.9, 284}, {-1.6, 1.6}, 0, 0,
        "go d6 t3 270.9,304 j1 -60,250 d5 t3 -70,275 j1 90,90 d5 t3 110,80 j3 250.9,284;"
        "scale d6 j4 2 j9 1.3 j11 -1.6,1.6; turn d6 j4 -30 j9 75 j11 -45;"
        "fade j6 255 t3 76 j1 0 j5 255 t3 76 j1 0 j5 255 t3 76 j1 0 d2"},
    {"spark3", {-80.8, 438.5}, {1.6, -1.6}, 0, 0,
        "go d8 t3 -90.8,460.5 j1 230,150 d5 t3 250,160 j1 -260,60 d5 t3 -280,50 j1 -80.8,438.5;"
        "scale d8 j4 1.5 j9 1.8 j9 1.6,-1.6; turn d8 j4 60 j9 -100 j9 40;"
        "fade j8 255 t3 76 j1 0 j5 255 t3 76 j1 0 j5 255 t3 76 j1 0"},
}};

// clang-format on

}

Ptr<Raygun> Raygun::create(Player* leader, const Callback& appeared, const Callback& ended) {
    auto raygun = make<Raygun>();
    raygun->setPlayer(leader);
    raygun->appearCallback = appeared;
    raygun->endCallback = ended;
    raygun->hitRadius = reach;
    return raygun;
}

void Raygun::setPlayer(Player* leader) { player = leader; }

void Raygun::start() {
    // The hits begin at once, while the cloud is still rising.
    during = isCollisionOn = true;
    appeared = flashing = false;
    elapsed = 0;
    if (player) setPosition(player->getPosition());
    // A second start() replaces the blast of the one before.
    if (blast) blast->removeFromParent();
    blast = playEffect(this, {}, -5, blastParts, blastState, {this, &Raygun::endApparAnimation});
    scheduleUpdate();
}

void Raygun::endApparAnimation() {
    ripple = playEffect(blast, {}, -5, rippleParts, rippleState);
    ripple->ignoreParentStatus = true;    // it doesn't blink with the blast
    appeared = true;
    playSoundEffect(g_SEName_shot_raygun);
    appearCallback();
}

void Raygun::update(float dt) {
    // The ripple, which setExitAnimation() needs, exists only once the ray has appeared.
    if (appeared && elapsed >= endTime) return setExitAnimation();
    if (!flashing && elapsed >= warningTime) setFlashAnimation();
    elapsed += dt;
    // Follows the leader sideways only; the height stays that of start().
    if (player) setPositionX(player->getPositionX());
}

void Raygun::setFlashAnimation() {
    // One blink takes 0.9 seconds, so the 1.8 left until the end hold two.
    flashing = true;
    // Any faster or paler and it would be a strobe.
    blast->runAction(forever(sequence(fadeTo(0.05, 160), delay(0.4), fadeTo(0.05, 255), delay(0.4))));
}

void Raygun::setExitAnimation() {
    during = isCollisionOn = false;
    // Without updates, the exit can't be set off a second time.
    unscheduleUpdate();
    // Each part fades on its own, so that hidden parts stay hidden.
    for (const Ptr<Node>& part : ripple->childrenNow()) {
        part->endAllActions();
        part->runAction(sequence(fadeTo(0.1, 0), removeSelf()));
    }
    // Stops the blinking, which would work against the fade.
    blast->endAllActions();
    blast->runAction(fadeTo(exitTime, 0));
    scheduleOnce({this, &Raygun::callEndFunc}, exitTime);
}

void Raygun::callEndFunc() {
    endCallback();    // which may remove the raygun
}

}
