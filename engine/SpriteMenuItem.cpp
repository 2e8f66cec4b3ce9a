/*
 * Shows one of up to three child nodes, depending on whether the button is pressed or disabled.
 * Every change of state or picture ends in updateImages, which sets the visibility of all three.
 * The state changes call the base class first, because updateImages reads the flags pressed and
 * enabled. All pictures stay children while they are in use, and colour and opacity go to the
 * hidden ones too, so that they match when they appear.
 */
#include "engine/SpriteMenuItem.h"

namespace engine {

Ptr<SpriteMenuItem> SpriteMenuItem::create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                           const Ptr<Node>& disabled, const Callback& callback) {
    Ptr<SpriteMenuItem> item = make<SpriteMenuItem>();
    item->initWithSprites(normal, selected, disabled, callback);
    return item;
}

void SpriteMenuItem::initWithSprites(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                     const Ptr<Node>& disabled, const Callback& callback) {
    setCallback(callback);
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
}

void SpriteMenuItem::setNormalImage(const Ptr<Node>& image) {
    replaceImage(normal, image);
    // Removing the normal picture leaves the button's size as it was.
    if (image) setContentSize(image->getContentSize());
}

void SpriteMenuItem::setSelectedImage(const Ptr<Node>& image) { replaceImage(selectedPicture, image); }

void SpriteMenuItem::setDisabledImage(const Ptr<Node>& image) { replaceImage(disabled, image); }

void SpriteMenuItem::selected() {
    MenuItem::selected();
    updateImages();
}

void SpriteMenuItem::unselected() {
    MenuItem::unselected();
    updateImages();
}

void SpriteMenuItem::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    updateImages();
}

void SpriteMenuItem::setColor(const Color3& color) {
    MenuItem::setColor(color);
    for (Node* image : {normal.get(), selectedPicture.get(), disabled.get()}) {
        if (image && image->tint()) image->tint()->setColor(color);
    }
}

void SpriteMenuItem::setOpacity(uint8_t opacity) {
    MenuItem::setOpacity(opacity);
    for (Node* image : {normal.get(), selectedPicture.get(), disabled.get()}) {
        if (image && image->tint()) image->tint()->setOpacity(opacity);
    }
}

// One picture may serve several states. A new one takes the old one's place in the drawing order, so that
// anything else on the button stays on top, and it takes on the button's colour and opacity.
void SpriteMenuItem::replaceImage(Ptr<Node>& place, const Ptr<Node>& image) {
    if (place == image) return;
    Ptr<Node> old = place;
    place = image;
    // A picture that is already a child serves another state, so it is neither added again nor
    // moved.
    if (image && image->getParent() != this) {
        image->setAnchorPoint(0, 0);
        image->setPosition(0, 0);
        addChild(image);
        if (Tint* tint = image->tint()) {
            // Default values aren't passed on, so a picture keeps a tint of its own on an untinted
            // button.
            if (tintColor != white) tint->setColor(tintColor);
            if (tintOpacity != 255) tint->setOpacity(tintOpacity);
        }
        if (old) exchangeChildren(old, image);
    }
    // The new picture is already in its place, so this finds only the remaining uses. If one node
    // is both normal and selected, replacing the selected one leaves it on the button.
    if (old && old != normal && old != selectedPicture && old != disabled)
        old->removeFromParentAndCleanup(true);
    updateImages();
}

void SpriteMenuItem::updateImages() {
    Node* shown = normal;
    if (pressed && selectedPicture) shown = selectedPicture;
    // Comes second so that disabled wins over pressed.
    if (!enabled && disabled) shown = disabled;
    for (Node* image : {normal.get(), selectedPicture.get(), disabled.get()}) {
        // Compares nodes, not states: a node that fills two places gets the same answer both
        // times.
        if (image) image->setVisible(image == shown);
    }
}

}
