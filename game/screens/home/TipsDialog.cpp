/*
 * Puts a dialog with the tip on the running scene and calls `onClose` after the player closes it.
 * The layout is made for two lines, and the parts above the text move up or down with the number
 * of lines.
 */
#include "game/screens/home/TipsDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

constexpr float lineHeight = 42;
constexpr int usualLines = 2;

}

void TipsDialog::show(const std::string& tip, const Callback& onClose) {
    Scene* scene = Director::shared().getRunningScene();
    // Without a running scene there is no dialog, and onClose isn't called.
    if (!scene) return;
    auto dialog = make<TipsDialog>();
    dialog->onClose = onClose;
    dialog->build(tip);
    add(scene, dialog, {float(displayHorizontalMargin), 0}, lowerLeft, dialogZ);
}

void TipsDialog::build(const std::string& tip) {
    const std::vector<std::string> lines = splitLines(tip);
    // The cast keeps the subtraction signed: one line gives -42, three give 42.
    const float growth = lineHeight * float(int(lines.size()) - usualLines);

    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    auto card = add(this, Node::create(), {0, lift()});
    add(card, Board::create(456 + growth), {0, 143}, lowerLeft)->setPlate("dialog_bg_05.png");
    addButton<TopPriorityMenu>(card, "btn_close_01.png", {319, 232}, {this, &TipsDialog::onPushClose});

    addSprite(card, "tips_info_bg_03.png", {320, 324});
    addSprite(card, "tips_info_bg_02.png", {320, 336}, lowerCenter)->setScale(126, (90 + growth) / 4);
    addSprite(card, "tips_info_bg_01.png", {320, 438 + growth});
    // Starts one line too high, because the loop subtracts first. Two lines stand at 394 and 352;
    // the last is at 352 for any number.
    float y = 352 + lineHeight * float(lines.size());
    for (const std::string& line : lines)
        addLabel(card, line, 30, {320, y -= lineHeight}, upperCenter, darkText);
    addSprite(card, "logo_tips_info_01.png", {320, 422 + growth});
    addSprite(card, "img_buddy_tips_01.png", {301, 606 + growth});
}

void TipsDialog::onPushClose() {
    playSoundEffect(buttonSound);
    // Removal may drop the last other reference, and `onClose` is a member that is still needed.
    const Ptr<TipsDialog> keep(this);
    removeFromParent();
    onClose();
}

}
