/*
 * Builds buttons from separate nodes or by cutting one strip into cells, and plays a sound when
 * they are pressed. The variants of create() all end in the one with three nodes, where a null
 * disabled node means that there is no such picture.
 */
#include "game/ui/ZTMenuItemSprite.h"

#include "game/phone/SoundManager.h"

namespace kirzo {

Ptr<ZTMenuItemSprite> ZTMenuItemSprite::create(const std::string& picture, const Callback& callback,
                                               int cells) {
    auto strip = Sprite::createOrEmpty(picture);
    // A strip of 300 by 60 with three cells gives cells 100 wide, with the pressed one at x = 100
    // and the disabled one at x = 200.
    const Size cell{strip->getContentSize().width / cells, strip->getContentSize().height};
    auto cut = [&](int column) {
        auto sprite = Sprite::create(strip->getFrame());
        if (sprite) sprite->setTextureRect({column * cell.width, 0, cell.width, cell.height});
        return sprite;
    };
    return create(cut(0), cut(1), cells > 2 ? cut(2) : nullptr, callback);
}

Ptr<ZTMenuItemSprite> ZTMenuItemSprite::create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                               const Callback& callback) {
    return create(normal, selected, nullptr, callback);
}

Ptr<ZTMenuItemSprite> ZTMenuItemSprite::create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                               const Ptr<Node>& disabled, const Callback& callback) {
    auto item = make<ZTMenuItemSprite>();
    item->initWithSprites(normal, selected, disabled, callback);
    return item;
}

void ZTMenuItemSprite::setPicture(const std::string& picture) {
    for (Node* image : {getNormalImage(), getSelectedImage(), getDisabledImage()}) {
        auto* sprite = dynamic_cast<Sprite*>(image);
        if (!sprite) continue;
        // The cell is read before the picture changes and set again afterwards, so that each state
        // goes on showing its own part of the strip. States that are missing or aren't sprites are
        // skipped.
        const Rect cell = sprite->getTextureRect();
        sprite->setPicture(picture);
        sprite->setTextureRect(cell);
    }
}

void ZTMenuItemSprite::selected() {
    SpriteMenuItem::selected();
    playSoundEffect(clickSound);
}

}
