/*
 * Asks the player for a review, in a dialog above the running scene whose text names an amount of
 * gold. show() stores the callback, builds the board and attaches it. The chosen answer goes to
 * the callback as a boxed number, after which the dialog removes itself.
 */
#include "game/screens/start/ReviewDialog.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr int aboveEverything = 1073741823;
constexpr uint8_t veilOpacity = 153;
constexpr Color3 textColor{82, 67, 55};

// The board's body between its lower and its upper edge.
constexpr float bodyBottom = 160.2f, bodyHeight = 440;
// The three strips join without a gap: 30 + 64 = 94, 94 + 484 = 578, and the last one ends at 610.
// If one width changes, the neighbours must move too.
constexpr struct {
    const char* picture;
    float x, width;
    bool isEdge;
} bodyTiles[] = {
    {"tile_dialog_bg_02_03.png", 578, 32, true},
    {"tile_dialog_bg_02_02.png", 94, 484, false},
    {"tile_dialog_bg_02_01.png", 30, 64, true},
};

}

void ReviewDialog::show(const Callback& callback, int gold) {
    Scene* scene = Director::shared().getRunningScene();
    // Without a running scene no dialog appears, and the callback isn't called either.
    if (!scene) return;
    auto dialog = make<ReviewDialog>();
    dialog->callback = callback;
    dialog->build(gold);
    dialog->setPosition(float(displayHorizontalMargin), 0);
    scene->addChild(dialog, aboveEverything);
}

void ReviewDialog::build(int gold) {
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    auto content = Layer::create();
    // Centres a layout made for a height of 960. On a display 1136 high, it moves up by 88.
    content->setPosition(0, float(winHeight - 960) / 2);
    addChild(content);

    addSprite(content, "dialog_bg_03.png", {320, 149});
    for (const auto& tile : bodyTiles) {
        Sprite* sprite = addSprite(content, tile.picture, {tile.x, bodyBottom}, lowerLeft);
        // If the picture couldn't be loaded there is no texture to set up, and the sprite is left
        // as it is.
        if (!sprite->getTexture()) continue;
        if (tile.isEdge) sprite->getTexture()->repeatVertically();
        else sprite->getTexture()->repeatBoth();
        // The rectangle may be larger than the picture. The repeat mode set above then fills it
        // with copies; the edges repeat only upwards, as they are one picture wide.
        sprite->setTextureRect({0, 0, tile.width, bodyHeight});
    }
    addSprite(content, "dialog_bg_01.png", {300, 826}, {0.468f, 0.919f});
    addSprite(content, "dialog_pattern_01.png", {320, 254});
    addButton<TopPriorityMenu>(content, "btn_later_01.png", {449, 248}, {this, &ReviewDialog::callbackLater});
    addButton<TopPriorityMenu>(content, "btn_cancel_01.png", {197, 248},
                               {this, &ReviewDialog::callbackCancel});
    addButton<TopPriorityMenu>(content, "btn_review_01.png", {322, 384},
                               {this, &ReviewDialog::callbackReview});
    add(content.get(), ZTLabelTTF::create(format(t00271, gold), 30, {884, 144}), {321, 622}, upperCenter)
        ->setColor(textColor);
}

void ReviewDialog::callbackReview() {
    answer(ReviewAnswer::review);
    // answer() has already removed the dialog, which may have freed it, so nothing from here on
    // may use a member.
    androidShowReviewPage();
}

void ReviewDialog::answer(ReviewAnswer answer) {
    // The boxed number lives only until this statement ends, so a receiver that wants it longer
    // must keep its own reference. The callback comes before the removal because it is a member of
    // the dialog.
    callback(Integer::create(int(answer)).get());
    removeFromParent();
}

}
