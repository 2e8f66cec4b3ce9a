/*
 * Gives the player a kimono that stands between him and an enemy's touch. While data.isKimono is
 * set, a touch only starts the undressing item animation and doesn't reach Player. takeOffKimono
 * then clears the flag, moves the figure from the body to the effect layer and lets it fly off,
 * and comeback hides it. From then on touches are handled by Player as usual.
 */
#include "game/stage/party/RevivePlayer.h"

#include "game/anim/PlayerAnimationCluster.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/items/ItemUseController.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

constexpr float undressingSeconds = 2;

// clang-format off
const Part kimonoParts[] = {
    {"sleeve1", "p04_sode1.png",   "figure", 0, {0.75, 0.72}},
    {"sleeve2", "p04_sode2.png",   "figure", 0, {0.25, 0.72}},
    {"cloth1",  "p04_kimono1.png", "figure", 0, {0.5, 0.8}},
    {"cloth2",  "p04_kimono2.png", "figure", 0, {0.5, 0.8}},
    {"cloth3",  "p04_kimono3.png", "figure", 0, {0.5, 0.8}},
    {"cloth4",  "p04_kimono4.png", "figure", 0, {0.5, 0.8}},
};

// The steps of each track add up to 8, so the parts stay in step when the loop restarts. The four
// cloths take turns, each showing for 2 of the 8.
const State wave{.loop = true, .rows = {
    {"sleeve1", {-20, -6}, {1, 0.96}, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                               "scale t2 0.999,0.899 t2 1,0.96 t2 1 j1 1 j1 1,0.96;"
                                               "turn t2 -4.5 t2 2.6 t2 4.9 j1 -3 d1"},
    {"sleeve2", {20, -6},  1,         0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                               "scale t2 0.999,0.959 t2 1,0.9 t2 1,0.96 d2;"
                                               "turn t2 4.8 t2 -3 t2 -4.7 j1 2.9 d1"},
    {"cloth1",  {0, -7.3}, 1,         0, full, "fade j2 0 j6 f"},
    {"cloth2",  {0, -5.3}, 1,         0, 0,    "fade j2 f j2 0 d4"},
    {"cloth3",  {0, -3.3}, 1,         0, 0,    "fade j4 f j2 0 d2"},
    {"cloth4",  {0, -4.3}, 1,         0, 0,    "move j7 0,-1 j1 0,1; fade j6 f j2 0"},
}};

// The wind carries it to the left and down.
const State flyOff{.rate = 15, .rows = {
    {"figure", keep, keep, keep, keep,
        "move t1 -62.3,18.15 t1 -58.2,15.95 t1 -55,14.25 t1 -51.7,12.6 t1 -47.5,10.75 t1 -43.4,9 "
        "t1 -40.5,7.55 t1 -37.4,5.95 t1 -34.2,4.35 t1 -31.15,2.6 t1 -28,0.85 t1 -24.7,-1.2 t1 -21.2,-3.6 "
        "t1 -17.5,-4.95 t1 -20.1,-7.75 t1 -25.9,-13.45 t1 -30,-21.3 t1 -31.9,-30.9 t1 -31.6,-41.5 "
        "t1 -28.95,-52 t1 -23.65,-62.3"},
}};
// clang-format on

}

bool RevivePlayer::init() {
    Player::init();
    // Without a kimono the figure stays null, so the other methods test the flag or the pointer
    // before they use it.
    if (!data.isKimono) return true;
    kimono = Figure::create();
    getBody()->addChild(kimono, 10);
    KeyframePlayer parts(*kimono);
    parts.build(kimonoParts);
    parts.play(wave);
    return true;
}

void RevivePlayer::removeFromParentAndCleanup(bool cleanup) {
    // Once taken off, the figure hangs on the effect layer, where removing the player wouldn't
    // reach it.
    if (kimono) kimono->removeFromParent();
    Player::removeFromParentAndCleanup(cleanup);
}

// He undresses after the item's animation; until then further touches do nothing.
void RevivePlayer::hitToEnemy(Object* enemy) {
    if (!data.isKimono) return Player::hitToEnemy(enemy);
    // isUndressing stays set for good. It covers the time until takeOffKimono clears
    // data.isKimono.
    if (isUndressing || g_d_ImmortalityFlg || contactGuard || isUnrivaled()) return;
    isUndressing = true;
    gameObjectManager->itemUseController->setItemAnimation(SKILL_NAME::undressing);
}

void RevivePlayer::takeOffKimono() {
    if (!data.isKimono) return;
    data.isKimono = false;
    // The clone wears its own kimono. It merely hides it, so only one is seen flying.
    if (clone) static_cast<RevivePlayer*>(clone.get())->takeOffKimono();
    if (isClone()) return kimono->setVisible(false);
    // Ends the looping wave before flyOff moves the same figure.
    kimono->endAllActions();
    gameObjectManager->effectLayer->addChild(kimono);
    // On the effect layer the figure no longer follows the body, so it has to start from the
    // player's position.
    kimono->setPosition(getPosition());
    KeyframePlayer(*kimono).play(flyOff);
    scheduleOnce({this, &RevivePlayer::comeback}, undressingSeconds);
}

void RevivePlayer::comeback() {
    kimono->setVisible(false);
    setAnimation(PLAYER_ANIME_STATE::run);
}

}
