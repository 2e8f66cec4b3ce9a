/*
 * Runs the screen on which a hero is chosen, bought and upgraded. The field kind holds the hero on
 * show, and nearly everything visible is worked out again from it and from the User data. Tapping
 * a slot goes through choose, which redraws only the hero, while a finished trade goes through
 * refresh, which also updates the counters and slots. init builds all the nodes first, because
 * refresh uses them without checking that they exist.
 */
#include "game/screens/character/SelectCharacterMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/character/AttackStep.h"
#include "game/screens/character/HeroEffects.h"
#include "game/screens/character/HeroLook.h"
#include "game/screens/character/HeroPayment.h"
#include "game/screens/character/HeroPrice.h"
#include "game/screens/character/HeroSlots.h"
#include "game/screens/character/HeroTrade.h"
#include "game/screens/character/HeroUpgradePanel.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

constexpr float ownedX = 228, notOwnedX = 328;    // an owned hero leaves room for his attack

}

Ptr<Scene> SelectCharacterMenu::scene() { return sceneOf<SelectCharacterMenu>(); }

SelectCharacterMenu::SelectCharacterMenu() : ZTRootLayer(true, menuMusic) {}

// ---- Contents

bool SelectCharacterMenu::init() {
    // The screen opens on the hero who leads now. This has to be set before refresh, which draws
    // whatever kind says.
    kind = User::getInstance()->getActiveCharacter().kind;
    addBackground();
    slots = add(this, make<HeroSlots>([this](int kind) { choose(kind); }), {}, lowerLeft);
    addPortrait();
    addDescription();
    price = add(this, make<HeroPrice>(), {}, lowerLeft);
    addLock();
    addTrade();
    addMascotLooks();
    // Added after the other contents, so that effects are drawn over them. addTrade could already
    // hand the node to the upgrade panel, because it is created together with this object.
    addChild(effects);
    refresh();
    return ZTRootLayer::init();
}

void SelectCharacterMenu::addBackground() {
    constexpr Color4 floor{3, 1, 5, 255};
    addChild(ColorLayer::create(floor, 640, float(winHeight)));
    addSprite(this, "img_chara_bg_01.png", {320, belowTop(480)});
    addSprite(this, "img_buddy_bg_02.png", {320, 86});
    decideButton = addButton(this, "btn_determ_01.png", {322, 90}, {this, &SelectCharacterMenu::pushDecide});
    addButton(this, "btn_close_s_01.png", {86, 90}, {this, &SelectCharacterMenu::pushBack});
}

void SelectCharacterMenu::addPortrait() { portrait = add(this, make<Sprite>(), {ownedX, lift() + 706}); }

void SelectCharacterMenu::addDescription() {
    // The middle row of the frame is three thin pictures stretched to fill the space between the
    // bottom and top edges. Height and stretch belong together: changing one alone opens a gap or
    // an overlap.
    constexpr float height = 403, stretch = 21.5;
    addSprite(this, "chara_info_frame_03.png", {320, 346});
    addSprite(this, "chara_info_frame_02_03.png", {598, height})->setScaleY(stretch);
    addSprite(this, "chara_info_frame_02_02.png", {320, height})->setScale(131, stretch);
    addSprite(this, "chara_info_frame_02_01.png", {42, height})->setScaleY(stretch);
    addSprite(this, "chara_info_frame_01.png", {320, 460});
    sentence = add(this, ZTLabelTTF::create("", 20, {476, 48}), {319, 434}, upperCenter);
    logo = add(this, make<Sprite>(), {319, 466});
}

void SelectCharacterMenu::addLock() {
    // The lock's parts are placed relative to this node, so one offset lifts them all by the same
    // amount as the portrait.
    add(this, lock, {0, lift()}, lowerLeft);
    addSprite(lock, "ico_rock_01.png", {321, 630});
    addSprite(lock, "lv_rock_bg_01.png", {362, 644});
    unlockLevel = addNumber(lock, 0, {plainLevelDigits, NumAlign::center}, {358, 643});
}

void SelectCharacterMenu::addTrade() {
    auto payment = make<HeroPayment>();    // below the header, which hides its coins and gems
    // The trade keeps only a weak pointer to the payment, so it is this layer that keeps it alive.
    addChild(payment);
    trade = add(this,
                make<HeroTrade>(payment.get(),
                                [this](int kind, bool hasEvolved) {
                                    // The hero who was traded becomes the one shown. The evolution
                                    // effect starts after refresh, when the new look is already in
                                    // place. This callback uses the header and the upgrade panel,
                                    // which are created further down, so it must not run while the
                                    // trade is being constructed.
                                    this->kind = kind;
                                    refresh();
                                    if (hasEvolved) playHeroEvolution(effects, kind);
                                }),
                {}, lowerLeft);
    header = add(this, HeaderLayer::create(HeadFrom::heroes), {}, lowerLeft);
    // The lambda reads kind when the button is pressed, so the upgrade goes to the hero then on
    // show.
    upgradePanel =
        add(this, make<HeroUpgradePanel>(effects, Callback(this, [this] { trade->buyShot(kind); })), {},
            lowerLeft);
}

void SelectCharacterMenu::addMascotLooks() {
    // Both buttons share one place, as refreshMainChara shows at most one of them: the one that
    // leads to the look not worn now.
    constexpr Point place{90, 532};
    santaButton = addButton(this, "btn_switch_santa_01.png", place, {this, [this] { wear(0); }});
    kirzoButton = addButton(this, "btn_switch_kirzo_01.png", place, {this, [this] { wear(1); }});
}

// ---- What is shown

void SelectCharacterMenu::refresh() {
    const User& user = *User::getInstance();
    header->setNum(user.coin, user.gem);
    refreshMainChara();
    slots->refresh();
}

void SelectCharacterMenu::refreshMainChara() {
    const User& user = *User::getInstance();
    const HeroLook hero = HeroLook::of(kind);
    const CharaInfo& info = user.getCharaInfo(kind);
    const bool isOwned = user.isPossessionCharacter(kind);
    slots->select(kind);
    ZTExternalSprite::setPicture(portrait, hero.picture());
    portrait->setColor(isOwned ? white : notOwned);
    portrait->setPositionX(isOwned ? ownedX : notOwnedX);
    logo->setPicture(hero.logo());
    sentence->setString(hero.sentence());

    price->setVisible(!isOwned);
    price->show(info);
    // Reaching the level is enough: with an unlock level of 10, the lock shows at player level 9
    // and is gone at 10.
    lock->setVisible(info.unlocklevel > user.level);
    unlockLevel->setNum(info.unlocklevel);
    showDecideButton();

    // The order of the tests matters: the character's own record is read only once the hero is
    // known to be owned.
    const bool hasLooks = kind == MOKKA && isOwned && user.getCharacter(kind).type == 1;
    santaButton->setVisible(hasLooks && hero.isEvolved);
    kirzoButton->setVisible(hasLooks && !hero.isEvolved);
    upgradePanel->setVisible(isOwned);
    // Showing the panel also starts its effects, so they play again on each redraw of an owned
    // hero.
    if (isOwned) upgradePanel->show(hero, AttackStep::of(kind));
    else showUnlocked(info);
}

void SelectCharacterMenu::showDecideButton() {
    const User& user = *User::getInstance();
    const bool isOwned = user.isPossessionCharacter(kind), isActive = user.getActiveCharacter().kind == kind;
    decideButton->setPicture(!isOwned   ? "btn_buy_01.png"
                             : isActive ? "btn_determ_02.png"
                                        : "btn_determ_01.png");
    // Only the hero who already leads has nothing to decide. For one not owned the button buys,
    // and it stays enabled even while the lock is shown.
    decideButton->setEnabled(!isOwned || !isActive);
}

// Played once for each hero that the player's level unlocks.
void SelectCharacterMenu::showUnlocked(const CharaInfo& price) {
    User& user = *User::getInstance();
    if (price.unlocklevel > user.level || user.isCharacterShown(kind)) return;
    // Plays on the screen itself and not in the effects layer, so choosing another hero does not
    // cut it short.
    playHeroUnlock(this);
    user.setCharacterShown(kind);
}

// ---- What the player does

void SelectCharacterMenu::choose(int kind) {
    this->kind = kind;
    // Must come before the redraw, which starts the new hero's effects in this same layer. The
    // other way round, they would be removed at once.
    effects->removeAllChildren();
    refreshMainChara();
}

void SelectCharacterMenu::wear(int mascotForm) {
    // The new form is stored first, because the redraw takes the look from the user data. The
    // slots need their own refresh, since choose only moves the selection.
    User::getInstance()->setActiveMokkaEvolutionType(mascotForm);
    choose(kind);
    slots->refresh();
}

void SelectCharacterMenu::pushDecide() {
    User& user = *User::getInstance();
    // Buying keeps the player on this screen, and the trade reports back through its callback.
    // Choosing an owned hero makes him the leader and leaves.
    if (!user.isPossessionCharacter(kind)) return trade->buy(kind);
    user.changeCharacterKind(kind);
    pushBack();
}

void SelectCharacterMenu::pushBack() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(ShopMenu::scene());
}

}
