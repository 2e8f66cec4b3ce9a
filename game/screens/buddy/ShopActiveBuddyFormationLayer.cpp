/*
 * Adapts the party layer to the preparation screen with its own places, frames and drag icon, and
 * passes taps on to the delegate.
 */
#include "game/screens/buddy/ShopActiveBuddyFormationLayer.h"

#include "game/phone/Display.h"
#include "game/stage/party/Buddy.h"
#include "game/ui/Add.h"

namespace kirzo {

Point ShopActiveBuddyFormationLayer::placeOf(int slot) {
    constexpr Point places[partyPlaces] = {{244, 502}, {396, 502}, {168, 366}, {472, 366}, {320, 366}};
    // A slot out of range gives the origin, without the lift. Slot 4 gives {320, 366} plus the
    // lift.
    return slot >= 0 && slot < partyPlaces ? places[slot] + Point{0, lift()} : Point{};
}

Ptr<ActiveBuddyFrame> ShopActiveBuddyFormationLayer::createFrame(int slot, bool locked) {
    return ShopActiveBuddyFrame::create(slot, locked);
}

Ptr<Node> ShopActiveBuddyFormationLayer::createDraggedIcon(int buddyNo) {
    auto icon = ActiveBuddyFormationLayer::createDraggedIcon(buddyNo);
    // The base may have no icon to decorate.
    if (!icon) return nullptr;
    const Size size = icon->getContentSize();
    addSprite(icon, "logo_take_it_off_01.png", {size.width / 2, size.height + 16});
    return icon;
}

void ShopActiveBuddyFormationLayer::tapFrame(ActiveBuddyFrame* frame) {
    // Held for the length of the call; if the delegate is gone, the tap does nothing.
    if (auto screen = delegate.hold()) screen->tapActiveBuddyFrame(frame);
}

void ShopActiveBuddyFormationLayer::startFadeOut(float seconds) {
    for (const Ptr<Node>& child : getChildren()) child->runAction(fadeOut(seconds));
}

Buddy* ShopActiveBuddyFormationLayer::deliverBuddyEntity(int slot) const {
    Buddy* buddy = getFrame(slot)->getBuddySprite();
    // Adds the frame's place to the position inside the frame. Each call moves the companion
    // again, so call it once per handover.
    if (buddy) buddy->setPosition(buddy->getPosition() + getBuddyPosition(slot));
    return buddy;
}

}
