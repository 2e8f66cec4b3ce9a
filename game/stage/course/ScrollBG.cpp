/*
 * Stacks pictures from the bottom up, moves them down together and puts each one that has left the
 * screen back on top. Pictures from an earlier set can carry a tag that makes them disappear at
 * that point instead.
 */
#include "game/stage/course/ScrollBG.h"

#include "game/stage/CourseShape.h"

#include <algorithm>

namespace kirzo {

namespace {

const std::string noPicture = " ";
constexpr int leaving = 1;    // the tag of a picture that won't come back

float top(const Node* picture) { return picture->getPositionY() + picture->getContentSize().height; }

}

Ptr<ScrollBG> ScrollBG::create(const Pictures& pictures, float speed) {
    auto strip = create();
    strip->scrollSpeed = speed;
    strip->changeStageSet(pictures, true);
    return strip;
}

void ScrollBG::changeStageSet(const Pictures& pictures, bool atOnce) {
    if (atOnce) removeAllChildren();
    // Tagging comes before adding, so only the old pictures leave.
    for (const Ptr<Node>& old : getChildren()) old->setTag(leaving);
    for (const std::string& picture : pictures) addPicture(picture);
}

void ScrollBG::addPicture(const std::string& picture) {
    auto sprite = picture == noPicture ? ZTSpriteCluster::create() : ZTSpriteCluster::create(picture);
    if (picture == noPicture) sprite->setContentSize(courseWidth, courseHeight);
    else if (!sprite->hasPicture()) return;
    sprite->setAnchorPoint(0, 0);
    // The place is set before the sprite joins the strip, or highest() would count the sprite
    // itself.
    sprite->setPosition(0, highest());
    addChild(sprite);
}

float ScrollBG::highest() const {
    float height = 0;
    for (const Ptr<Node>& picture : getChildren()) height = std::max(height, top(picture));
    return height;
}

// Lifts the first child, taken as the lowest, to the top and shifts all down by its height. With
// two pictures of 1000 points at 0 and 1000, the first goes to 2000 and then 1000, the second to
// 0.
void ScrollBG::skipPicture() {
    if (getChildrenCount() == 0) return;
    Node* lowest = getChildren().front().get();
    const float height = lowest->getContentSize().height;
    lowest->setPositionY(highest());
    for (const Ptr<Node>& picture : getChildren()) picture->setPositionY(picture->getPositionY() - height);
}

// A picture that has left the screen comes back above the others.
void ScrollBG::update(float dt) {
    if (!isVisible()) return;
    const float step = dt * scrollSpeed * getScale();
    for (const Ptr<Node>& picture : getChildren()) picture->setPositionY(picture->getPositionY() - step);
    // All pictures have moved before any is put on top, so highest() leaves no gap. Counting
    // backwards keeps the indices valid when one is removed.
    for (int i = getChildrenCount() - 1; i >= 0; --i) {
        Node* picture = getChildren()[i];
        if (top(picture) > 0) continue;
        if (picture->getTag() == leaving) picture->removeFromParent();
        else picture->setPositionY(highest());
    }
}

}
