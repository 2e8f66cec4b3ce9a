/*
 * Plays the opening scene from the tables in GamePrologeTables.h. create() builds the parts and
 * starts the landing; the landing's callback starts the strike, the caging and, if there is one,
 * the chest's flight together. `finished` is set by the strike's callback, before the scene is
 * taken away.
 */
#include "game/stage/dialogs/GameProloge.h"

#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/StageSounds.h"
#include "game/stage/dialogs/GamePrologeTables.h"

namespace kirzo {

using namespace keyframes;

// Doesn't own the scene; the destructor clears it when the scene goes by itself.
GameProloge* GameProloge::instance = nullptr;

Ptr<GameProloge> GameProloge::create() {
    // Takes an earlier scene off first, so that two never play at once.
    remove();
    auto scene = make<GameProloge>();
    instance = scene;
    scene->noChildStatus = true;
    scene->parts.build(openingParts);
    // Remembered because moveAnimation needs it later: chestLeaves may be played only if the chest
    // was built.
    scene->hasChest = User::getInstance()->isTreasureAppear;
    if (scene->hasChest) scene->parts.build(openingChestParts);
    scene->parts.play(ogreLands, {scene.get(), &GameProloge::moveAnimation});
    return scene;
}

GameProloge::~GameProloge() {
    // A removed scene can outlive remove() if something still holds it. By then `instance` may
    // point to a newer scene, which must not be cleared.
    if (instance == this) instance = nullptr;
}

void GameProloge::remove() {
    if (instance) instance->removeFromParent();
    // Needed even though the destructor does the same, for the case that the scene is still held
    // and isn't destroyed yet.
    instance = nullptr;
}

// All of them start in the same call because their tables count frames from a common beginning.
// The callback of ogreStrikes comes once, that of buddiesCaged four times, once for each cry.
void GameProloge::moveAnimation() {
    parts.play(ogreStrikes, {this, &GameProloge::end});
    parts.play(buddiesCaged, {this, &GameProloge::soundDanmatuama});
    if (hasChest) parts.play(chestLeaves);
}

void GameProloge::soundDanmatuama() { playSoundEffect(g_SEName_buddy_death); }

}
