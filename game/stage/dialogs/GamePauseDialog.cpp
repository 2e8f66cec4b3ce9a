/*
 * Builds the pause dialog and applies the player's choice of speed. The stored user setting is the
 * one source for the mark on the speed buttons: a tap saves the new speed, then the mark is drawn
 * again from what was saved. Volume is left to the sliders, and resuming to the scene.
 */
#include "game/stage/dialogs/GamePauseDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

// Indexed with the number of a MoveSpeedType in dispCheckMoveSpeed, so the order must match that
// enum; a further speed needs a further entry here.
constexpr float speedX[] = {166, 292, 418};    // slow, normal, fast
constexpr float speedY = 520;

}

bool GamePauseDialog::init() {
    addChild(ColorLayer::create({0, 0, 0, veilOpacity}, 640, float(winHeight)));
    add(this, Board::create(416), {0, 167}, lowerLeft);
    addSprite(this, "logo_pause_01.png", {260, 686}, upperLeft);
    // Bound to the scene, not to this dialog, which has no code to close itself.
    addButton(this, "btn_resume_01.png", {198, 316}, {GameScene::sharedInstance(), &GameScene::resume},
              upperLeft);

    addVolume("logo_se_01.png", 350, SlideType::effects);
    addVolume("logo_bgm_01.png", 100, SlideType::music);

    addSprite(this, "sence_bg_01.png", {160, 550}, upperLeft);
    addSprite(this, "logo_sense_01.png", {84, 586}, upperLeft);
    addButton(this, "btn_sence_01.png", {speedX[2], speedY}, {this, &GamePauseDialog::pushLarge}, upperLeft);
    addButton(this, "btn_sence_01.png", {speedX[1], speedY}, {this, &GamePauseDialog::pushMiddle}, upperLeft);
    addButton(this, "btn_sence_01.png", {speedX[0], speedY}, {this, &GamePauseDialog::pushSmall}, upperLeft);
    // Marks the stored speed without saving it again or playing the click.
    dispCheckMoveSpeed();
    return true;
}

// The slider gets its type and is not kept, so this dialog has no part in later changes. `left` is
// the slider's x; the title sits 14 further left, so 350 puts it at 336.
void GamePauseDialog::addVolume(const std::string& title, float left, SlideType type) {
    addSprite(this, title, {left - 14, 434}, upperLeft);
    addChild(SlideButton::create({left, 388}, type));
}

// Saving comes first: dispCheckMoveSpeed reads the speed back from the user, and the player
// controller is called without a value.
void GamePauseDialog::settingSensce(MoveSpeedType speed) {
    User::getInstance()->setMoveSpeedType(speed);
    dispCheckMoveSpeed();
    gameObjectManager->playerController->setTouchControllSpeed();
    playSoundEffect(clickSound);
}

void GamePauseDialog::dispCheckMoveSpeed() {
    // Takes the old mark away, or two speeds would look chosen. On the first call, from init,
    // there is none yet.
    if (check) check->removeFromParent();
    const float x = speedX[int(User::getInstance()->getMoveSpeedType())];
    check = addSprite(this, "btn_sence_03.png", {x, speedY}, upperLeft, 1);
}

}
