/*
 * Lays a layer over the running scene that shows the old class small, the new class at full size
 * and a hopping arrow between them. show() is the way in; the constructor then builds the whole
 * picture, and the close button takes the layer away again without reporting anything back.
 */
#include "game/screens/social/WorldClassUpDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

constexpr uint8_t veil = 214;    // the ranking hardly shows through
constexpr float oldClassScale = 0.8;

// Every two seconds the arrow hops and grows.
Action hop() {
    // The two moves cancel out, so the arrow doesn't drift however long it runs. The scale ends at
    // 0.8, which is also what the constructor sets, so the first round looks like the later ones.
    return forever(sequence(group(moveBy(6 / 30.0, {0, 4.5}), scaleTo(6 / 30.0, 1)),
                            group(moveBy(8 / 30.0, {0, -4.5}), scaleTo(8 / 30.0, 0.8)), delay(46 / 30.0)));
}

void addClass(Node* parent, int classId, Point place, float scale) {
    addSprite(parent, "item_bg_s_01.png", place)->setScale(scale);
    addSprite(parent, format("ico_player_class_%02d.png", classId), place)->setScale(scale);
}

}

void WorldClassUpDialog::show(int oldClass, int newClass) {
    Scene* scene = Director::shared().getRunningScene();
    if (!scene) return;
    // The places in the constructor are meant for a width of 640. The margin shifts them to the
    // middle of a wider display.
    add(scene, make<WorldClassUpDialog>(oldClass, newClass), {float(displayHorizontalMargin), 0}, lowerLeft,
        dialogZ);
}

WorldClassUpDialog::WorldClassUpDialog(int oldClass, int newClass) {
    addChild(NodeUtil::createTouchBlockLayer(veil));
    auto content = add(this, Node::create(), {0, lift()});
    add(content, Board::create(442), {0, 148}, lowerLeft)->setPlate(crestPlate);
    addSprite(content, "dialog_buy_evo_bg_01.png", {319, 546});
    addClass(content, oldClass, {189.2, 528.8}, oldClassScale);
    addClass(content, newClass, {430, 546}, 1);
    Sprite* arrow = addSprite(content, "arrow_class_up_01.png", {301, 537});
    arrow->setScale(0.8);
    arrow->runAction(hop());
    addLabel(content, t00586, 30, {315, 440}, upperCenter, darkText);
    addButton<TopPriorityMenu>(content, "btn_close_01.png", {317, 240},
                               withButtonSound({this, &WorldClassUpDialog::removeFromParent}));
}

}
