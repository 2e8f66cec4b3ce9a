/*
 * Shows a dialog with three buttons over the running scene, each of which leads to answer(), which
 * reports the choice and removes the dialog. Without a running scene nothing is shown, and the
 * callback is never called.
 */
#include "game/ui/ReviewDialog.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

namespace kirzo {

void ReviewDialog::show(const Callback& callback, int gold) {
    Scene* scene = Director::shared().getRunningScene();
    if (!scene) return;
    auto dialog = make<ReviewDialog>();
    dialog->callback = callback;
    dialog->build(gold);
    add(scene, dialog, {float(displayHorizontalMargin), 0}, lowerLeft, dialogZ);
}

void ReviewDialog::build(int gold) {
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    // Only the content is lifted; the veil stays where it covers the screen.
    auto content = add(this, Layer::create(), {0, lift()}, lowerLeft);

    add(content, Board::create(440), {0, 160}, lowerLeft)->setPlate(crestPlate);
    // The veil swallows touches at dialogPriority, so the buttons need the earlier top priority.
    addButton<TopPriorityMenu>(content, "btn_later_01.png", {449, 248}, {this, &ReviewDialog::callbackLater});
    addButton<TopPriorityMenu>(content, "btn_cancel_01.png", {197, 248},
                               {this, &ReviewDialog::callbackCancel});
    addButton<TopPriorityMenu>(content, "btn_review_01.png", {322, 384},
                               {this, &ReviewDialog::callbackReview});
    addTextBox(content, format(t00271, gold), 30, {884, 144}, Align::center, {321, 622}, upperCenter,
               darkText);
}

void ReviewDialog::callbackReview() {
    answer(ReviewAnswer::review);
    androidShowReviewPage();
}

void ReviewDialog::answer(ReviewAnswer answer) {
    // Comes before the removal, which can destroy the dialog and this callback with it.
    callback(Integer::create(int(answer)).get());
    removeFromParent();
}

}
