/*
 * Runs the heart button from press to confirmation to server request, and greys the button once
 * the heart is sent. Until then the button stays enabled, so a declined question can be asked
 * again.
 */
#include "game/screens/social/HeartSendParts.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/server/ConnectManager.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

constexpr Point placeInRow{497, 61};
constexpr int cells = 3;    // normal, pressed, grey

}

Ptr<ZTMenuItemSprite> HeartSendParts::createSendButton(const RankingCellData* row, const Callback& onSent) {
    auto parts = make<HeartSendParts>(row, onSent);
    auto button =
        ZTMenuItemSprite::create("btn_present_01.png", {parts, &HeartSendParts::pushSendHeart}, cells);
    button->setPosition(placeInRow);
    button->setEnabled(row->canSendHeart);
    // As a child, this node lives as long as the button, and didSendHeart finds the button as its
    // parent.
    button->addChild(parts);
    return button;
}

void HeartSendParts::pushSendHeart() {
    playSoundEffect(buttonSound);
    ZTDialog::showDialog(ZTDialogType::CONFIRM, t00217, {this, &HeartSendParts::confirmedSendHeart});
}

void HeartSendParts::confirmedSendHeart() {
    ConnectManager::connectToSendHeart(memberNo, rowIndex, {this, &HeartSendParts::didSendHeart});
}

void HeartSendParts::didSendHeart() {
    // Without a parent the cast gives null, and only the callback is left to do.
    if (auto* button = dynamic_cast<MenuItem*>(getParent())) button->setEnabled(false);
    onSent();
}

}
