/*
 * Builds the settings screen in its constructor and keeps the chosen follow speed in User. The
 * `moveSpeeds` table drives both the speed buttons and the check mark: a press stores the type in
 * User, and the mark is then placed by what User returns. The volume sliders get only a position
 * and a type, so this class has no part in their changes. Closing replaces the scene with a new
 * one chosen by `from`.
 */
#include "game/screens/home/OptionMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/SlideButton.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

// The buttons and the check mark share this x, so moving a button here moves its mark too.
constexpr struct {
    MoveSpeedType type;
    float x;
} moveSpeeds[] = {
    {MoveSpeedType::slow, 194},
    {MoveSpeedType::normal, 320},
    {MoveSpeedType::fast, 446},
};

}

Ptr<Scene> OptionMenu::scene(MenuFrom from) { return sceneOf<OptionMenu>(from); }

OptionMenu::OptionMenu(MenuFrom from) : ZTRootLayer(true, menuMusic), from(from) {
    // What is placed from `top` keeps its distance to the upper edge on a taller screen; the
    // buttons with a plain y keep theirs to the lower edge.
    const float top = float(winHeight);
    addPage(this);
    addSprite(this, "logo_option_01.png", {318, top - 182});
    addRecord();
    addMoveSpeed();
    addVolumes();
    addButton(this, "btn_announce_01.png", {200, 250}, {this, &OptionMenu::showNotice});
    addButton(this, "btn_help_01.png", {448, 250}, {this, &OptionMenu::showHelp});
    addButton(this, "btn_close_l_01.png", {324, 92}, {this, &OptionMenu::back});
}

void OptionMenu::addRecord() {
    const float top = float(winHeight);
    addLabel(this, format(t00007, KirzoGKBUtil::getGameVersion()), 20, {318, top - 224}, upperCenter,
             softText);
    addSprite(this, "num_distance_l_bg_01.png", {321, top - 324});
    addSprite(this, "logo_longest_record_01.png", {186, top - 271});
    addNumber(this, User::getInstance()->getMaxDistanceRecord(),
              {.digits = largeDistanceDigits, .align = NumAlign::center}, {321, top - 326});
}

void OptionMenu::addVolumes() {
    const float y = lift();
    addSprite(this, "logo_bgm_01.png", {123, y + 407});
    addChild(SlideButton::create({100, y + 374}, SlideType::music));
    addSprite(this, "logo_se_01.png", {354, y + 407});
    addChild(SlideButton::create({350, y + 374}, SlideType::effects));
}

// ---- How fast the hero follows

void OptionMenu::addMoveSpeed() {
    const float y = lift();
    addSprite(this, "option_bg_01.png", {320, y + 449});
    addSprite(this, "logo_sense_01.png", {196, y + 559});
    addSprite(this, "sence_bg_01.png", {319, y + 490});
    for (const auto& speed : moveSpeeds) {
        addButton(this, "btn_sence_01.png", {speed.x, y + 478},
                  {this, [this, type = speed.type] { setMoveSpeed(type); }});
    }
    // The mark must exist before placeCheckMark uses it; its x of 0 only lasts until then.
    checkMark = addSprite(this, "btn_sence_03.png", {0, y + 478}, center, 1);
    placeCheckMark();
}

void OptionMenu::setMoveSpeed(MoveSpeedType type) {
    playSoundEffect(buttonSound);
    playSoundEffect(clickSound);
    // Stored first, because placeCheckMark takes no type and reads it back from User.
    User::getInstance()->setMoveSpeedType(type);
    placeCheckMark();
}

// With `normal` stored, the mark goes to x 320. A stored type that isn't in the table leaves it
// where it was.
void OptionMenu::placeCheckMark() {
    for (const auto& speed : moveSpeeds) {
        if (speed.type == User::getInstance()->getMoveSpeedType()) checkMark->setPositionX(speed.x);
    }
}

// ---- Ways out

void OptionMenu::showNotice() {
    playSoundEffect(buttonSound);
    KirzoGKBUtil::showBrqView(BRQCategory::notice);
}

void OptionMenu::showHelp() {
    playSoundEffect(buttonSound);
    KirzoGKBUtil::showBrqView(BRQCategory::help);
}

void OptionMenu::back() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(screenBehind(from));
}

}
