/*
 * Creates items that pivot on their centre and, unless disabled, hand themselves to their callback
 * when activated.
 */
#include "engine/MenuItem.h"

namespace engine {

Ptr<MenuItem> MenuItem::create(const Callback& callback) {
    Ptr<MenuItem> item = make<MenuItem>();
    item->setCallback(callback);
    return item;
}

MenuItem::MenuItem() { setAnchorPoint(0.5f, 0.5f); }

void MenuItem::activate() {
    if (!enabled) return;
    Ptr<MenuItem> keep(this);    // the call may remove it
    callback(this);
}

}
