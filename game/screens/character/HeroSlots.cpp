/*
 * Builds the row of hero buttons and keeps its marks in step with the player's data. The
 * constructor fixes which slots exist, and a tap hands the slot's kind to the callback. refresh()
 * has to follow before the faces have a picture, and select() before the cursor marks a single
 * hero.
 */
#include "game/screens/character/HeroSlots.h"

#include "game/screens/character/HeroLook.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

constexpr int firstLateHero = HANA;    // heroes added later are marked as new

}

HeroSlots::HeroSlots(const std::function<void(int kind)>& choose) {
    const bool hasMascot = User::getInstance()->isPossessionCharacter(MOKKA);
    for (int slot = heroSlots - 1; slot >= (hasMascot ? 0 : 1); --slot) {
        // With the mascot, slots 0 to 5 stand at x 70 to 570 in steps of 100; without him, slots 1
        // to 5 spread from 86 to 550 in steps of 116.
        const float x = hasMascot ? 70 + 100.0f * slot : 86 + 116.0f * (slot - 1);
        slots.push_back(makeSlot(slot, x, {this, [choose, slot] { choose(getCharaKind(slot)); }}));
    }
}

HeroSlots::Slot HeroSlots::makeSlot(int slot, float x, const Callback& choose) {
    Slot made{getCharaKind(slot)};
    made.active = addSprite(this, "select_chara_bg_01.png", {x, 234});
    made.button = addButton(this, "btn_chara_01.png", {x + 6, 248}, choose);
    made.cursor = addSprite(this, "cursor_select_chara_01.png", {x + 6, 248});
    made.face = add(this, make<Sprite>(), {x, 252});
    made.lock = addSprite(this, "ico_rock_03.png", {x + 12, 240});
    made.newMark = addSprite(this, "ico_new_01.png", {x + 43, 295});
    return made;
}

void HeroSlots::refresh() {
    for (const Slot& slot : slots) refresh(slot);
}

void HeroSlots::refresh(const Slot& slot) {
    const User& user = *User::getInstance();
    const bool isOwned = user.isPossessionCharacter(slot.kind);
    // The lock depends on the player's level, not on whether he owns the hero.
    const bool isLocked = user.getCharaInfo(slot.kind).unlocklevel > user.level;
    // The mascot is left out by name, so he gets no mark whatever his number is.
    const bool isLate = slot.kind >= firstLateHero && slot.kind != MOKKA;
    ZTExternalSprite::setPicture(slot.face, HeroLook::of(slot.kind).face());
    slot.face->setColor(isOwned ? white : notOwned);
    slot.active->setVisible(user.getActiveCharacter().kind == slot.kind);
    slot.lock->setVisible(isLocked);
    slot.button->setPicture(isLocked ? "btn_chara_02.png" : "btn_chara_01.png");
    slot.newMark->setVisible(isLate && !isOwned && !user.isCharacterShown(slot.kind));
}

void HeroSlots::select(int kind) {
    // A kind without a slot, such as a mascot the player doesn't own, leaves no cursor visible.
    for (const Slot& slot : slots) slot.cursor->setVisible(slot.kind == kind);
}

}
