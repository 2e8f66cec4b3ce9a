/*
 * Sets up the hero's side of a party and plays its exit. The power display exists from
 * construction on, and addLeader ties the hero to it. march then fades the level badge and number,
 * hides the power and walks hero and companions below the screen. Subclasses supply the companions
 * through takeBuddy.
 */
#include "game/screens/prepare/ShopParty.h"

#include "game/phone/Display.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

// The fade ends at 0.55 + 0.21 = 0.76 s, before the first step at 0.9 s.
constexpr double restTime = 0.9, marchTime = 1.6, fadeDelay = 0.55, fadeTime = 0.21;    // seconds
constexpr Point exitPlace{320, -80};
// The offsets also apply at the exit, so slot 0 walks to {285, -155}. The table's length sets
// which slots takeBuddy is asked for, 0 to 4.
constexpr Point order[] = {{-35, -75}, {35, -75}, {-70, -150}, {70, -150}, {0, -150}};    // behind the hero
constexpr int levelDepth = 110;

Action marchOff(Point behind) { return sequence(delay(restTime), moveTo(marchTime, exitPlace + behind)); }

}

void fadeAtStart(Node* node) {
    if (node) node->runAction(sequence(delay(fadeDelay), fadeOut(fadeTime)));
}

ShopParty::ShopParty() {
    setContentSize(640, float(winHeight));
    power = add(this, KirzoPowerInfo::create({504, 672 + lift()}, {507, 603 + lift()}), {}, lowerLeft);
}

// If no Player can be made, leader stays null and march skips him, but the level is still shown.
void ShopParty::addLeader(const PlayerCreateData& hero, Point place, int level, float levelY) {
    const Ptr<Player> player = Player::create(hero);
    if (player) {
        player->setPosition(place);
        player->start();
        addChild(player);
    }
    leader = player;
    power->character = player;
    fadeOutNodes.push_back(addSprite(this, "lv_bg_s_01.png", {340, levelY}, center, levelDepth));
    fadeOutNodes.push_back(
        addNumber(this, level, {smallLevelDigits, NumAlign::center}, {351, levelY}, levelDepth));
}

void ShopParty::march(const Callback& left) {
    if (leader) leader->runAction(marchOff({0, 0}));
    for (int slot = 0; slot < int(std::size(order)); ++slot) {
        if (Node* buddy = takeBuddy(slot)) buddy->runAction(marchOff(order[slot]));
    }
    for (const WeakPtr<Node>& node : fadeOutNodes) fadeAtStart(node);
    power->setVisible(false);
    clear();
    // The wait of 2.5 s runs on the layer itself, so `left` is called even without a hero.
    runAction(sequence(delay(restTime + marchTime), call(left)));
}

}
