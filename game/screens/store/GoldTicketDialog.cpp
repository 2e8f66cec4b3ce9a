/*
 * Shows the gold of a golden ticket run and counts the total up to twice that amount in about a
 * second and a half. The constructor lays the dialog over the running scene and starts the
 * updates, which stop by themselves once the total is reached. Closing calls the callback first
 * and then removes the dialog, whether or not the counting has finished.
 */
#include "game/screens/store/GoldTicketDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr float countTime = 1.5f;    // seconds
constexpr float goldRoom = 148;      // beside its coin

}

void GoldTicketDialog::show(int gold, const Callback& closed) {
    Scene* scene = Director::shared().getRunningScene();
    if (!scene) return;
    add(scene, make<GoldTicketDialog>(gold, closed), {float(displayHorizontalMargin), 0}, lowerLeft, dialogZ);
}

GoldTicketDialog::GoldTicketDialog(int gold, const Callback& closed) : ticketGold(gold), closed(closed) {
    for (int veil = 0; veil < 2; ++veil) addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    auto content = add(this, Node::create(), {0, lift()});

    add(content, Board::create(594, 242, 186), {0, 62}, lowerLeft)->setPlate("dialog_life_gold_01.png");
    addSprite(content, "parts_life_gold_01.png", {321, 843});
    addButton<TopPriorityMenu>(content, "btn_close_l_01.png", {317, 161},
                               {this, &GoldTicketDialog::onPushClose});

    addSprite(content, "life_gold_bg_01.png", {322, 375});
    addSprite(content, "ico_coin_02.png", {316, 322});
    totalGoldNum = addNumber(content, ticketGold, {levelDigits}, {494, 323});
    addNumber(content, 2, {levelDigits, NumAlign::left}, {402, 385});
    addSprite(content, "ico_coin_03.png", {154, 386});
    addNumber(content, ticketGold, {levelDigits}, {312, 385})->fitInto(goldRoom);
    addSprite(content, "logo_info_life_gold_01.png", {322, 643}, {0.502, 0.634});
    scheduleUpdate();
}

void GoldTicketDialog::update(float dt) {
    // Doubled in 64 bits, so that large amounts don't overflow.
    const int64_t total = 2 * int64_t(ticketGold);
    // For 1000 gold: 1000 / 1.5 is rounded up to 667, which makes 1334 per second. At 60 frames
    // per second that is 23 a frame, and 2000 is reached after 87 frames.
    const double perSecond = 2 * std::ceil(ticketGold / countTime);
    // Rounding up moves the number by at least 1 in each frame that takes time, and the minimum
    // makes it end exactly on the total. The comparison below depends on that. With 0 gold it
    // stops at the first update.
    shownGold = std::min(total, shownGold + int64_t(std::ceil(dt * perSecond)));
    totalGoldNum->setNum(int(shownGold));
    if (shownGold == total) unscheduleUpdate();
}

void GoldTicketDialog::onPushClose() {
    playSoundEffect(buttonSound);
    // The callback may take away the scene that holds the dialog, so `self` keeps it alive for the
    // removal.
    const Ptr<Ref> self(this);
    closed();
    removeFromParent();
}

}
