/*
 * Sets up a gold purchase dialog with two portraits of the hero and an arrow between them, and
 * hands the caller's callback to its OK button.
 */
#include "game/screens/character/CharaEvolutionDialog.h"

#include "game/phone/Texts.h"
#include "game/screens/character/HeroLook.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

constexpr int picturesHeight = 156;

void addPortrait(Node* parent, const HeroLook& look, Point place, float scale) {
    addSprite(parent, "item_bg_s_01.png", place)->setScale(scale);
    // If there is no picture to add, the background tile is left empty.
    if (Sprite* picture = add(parent, ZTExternalSprite::create(look.smallPicture()), place))
        picture->setScale(scale);
}

Ptr<Node> createPictures(int kind) {
    auto pictures = Node::create();
    addSprite(pictures, "dialog_buy_evo_bg_01.png", {319, 94});
    addPortrait(pictures, {kind, true}, {430, 94}, 1);
    // The hero as he is now, smaller, lower and to the left of his evolved self.
    addPortrait(pictures, {kind, false}, {190, 74}, 0.8);
    Sprite* arrow = addSprite(pictures, "arrow_buy_evo_01.png", {301, 88});
    arrow->setScale(0.8);
    // Swells, shrinks and rests: 0.2 + 4/15 + 23/15 makes a beat of exactly 2 seconds.
    arrow->runAction(forever(sequence(scaleTo(0.2, 1), scaleTo(4 / 15.0, 0.8), delay(23 / 15.0))));
    return pictures;
}

}

void CharaEvolutionDialog::showDialog(int kind, int price, const Callback& evolve) {
    const bool isMascot = kind == MOKKA;
    auto dialog = ZTDialog::create();
    // Both inserted texts are chosen by the same test, so the mascot's pair is never mixed with
    // the heroes' pair.
    dialog->message = format(t00432, isMascot ? t00456 : t00245, isMascot ? t00457 : t00431);
    dialog->priceType = PriceType::gold;
    dialog->price = price;
    // The node has no size of its own to go by here, so its width and height are given separately
    // below.
    dialog->extraNode = createPictures(kind);
    dialog->extraNodeWidth = 640;
    dialog->extraNodeHeight = picturesHeight;
    dialog->okSelector = evolve;
    dialog->showConfirmDialog();
}

}
