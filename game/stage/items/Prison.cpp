/*
 * Builds a cage out of four layered pictures that shake in a loop, and trades it for a new party
 * member on contact. create refuses an unknown number with null before it builds anything. A touch
 * goes through hasHit, which lets in only what isPicker accepts, to catchItem, which hands the
 * number and the position to the player controller and then takes the cage off the stage.
 */
#include "game/stage/items/Prison.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

// The companion inside shakes it.
// clang-format off
const Part parts[] = {
    {"shadow", "cage_h2.png", "figure", 0, {0.5, 0.5}},
    {"cage",   "cage01.png",  "figure", 0, {0.5, 0.5}},
    {"back",   "cage_h3.png", "figure", 0, {0.5, 0.5}},
    {"front",  "cage_h1.png", "figure", 0, {0.5, 0.0625}},
};

// All the tracks share the timings t4 t4 t4 t3 d1, so the four parts stay in step; change them
// together.
const State shaking{.rate = 30, .loop = true, .rows = {
    {"shadow", {5, -75}, 1, 0, full, "move t4 6,0 t4 -6,0 t4 -6,0 t3 6,0 d1"},
    {"cage",   {0, -60}, 1, 0, full, "move t4 10,0 t4 -10,0 t4 -10,0 t3 10,0 d1;"
                                     "turn t4 10 t4 -10 t4 -10 t3 10 d1"},
    {"back",   {0, -60}, 1, 0, full, "move t4 10,0 t4 -10,0 t4 -10,0 t3 10,0 d1"},
    {"front",  {0, -10}, 1, 0, full, "move t4 10,0 t4 -10,0 t4 -10,0 t3 10,0 d1;"
                                     "scale t4 1.12 t4 1 t4 1.12 t3 1 d1"},
}};
// clang-format on

}

// Treasure derives from Prison, so chests start out with this type as well.
Prison::Prison() { objectType = ObjectType::cage; }

Ptr<Prison> Prison::create(int cageNumber) {
    if (cageNumber != 99 && (cageNumber < 0 || cageNumber > 6)) return nullptr;
    auto prison = make<Prison>();
    prison->cageNumber = cageNumber;
    prison->hitOffset = {0, -50};
    playEffect(prison, {}, -10, parts, shaking);
    return prison;
}

void Prison::hasHit(Object* other) {
    if (isCollisionOn && isPicker(other)) catchItem();
}

void Prison::catchItem() {
    isCollisionOn = false;    // several may touch it in one frame
    gameObjectManager->playerController->addBuddy(cageNumber, getPosition());
    playSoundEffect(g_SEName_get_buddy);
    removeFromParent();
}

}
