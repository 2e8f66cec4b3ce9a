/*
 * Lays out a number as sprites from the units digit leftwards, then adds decimals, signs and a
 * badge around it. setNum() asks unitsPlace() where to start, and place() finds or makes the
 * sprite for each tag. Sprites are reused from one number to the next, so a tag must stand for the
 * same kind of picture throughout the layer's life.
 */
#include "game/ui/ZTNumberLayer.h"

#include <algorithm>

namespace kirzo {

namespace {

// The children's tags. Digits and commas count from 1 at the units digit.
enum : int { badgeRight = 1001, badgeMiddle, badgeLeft, suffixTag, prefixTag, pointTag = 1010, fractionTag };

constexpr int badgeMiddleWidth = 2;    // of its picture, which is stretched

int powerOfTen(int exponent) { return exponent <= 0 ? 1 : 10 * powerOfTen(exponent - 1); }

}

Ptr<ZTNumberLayer> ZTNumberLayer::create(int value, const NumberStyle& style, int fraction) {
    auto layer = make<ZTNumberLayer>(style);
    layer->setNum(value, fraction);
    return layer;
}

ZTNumberLayer::ZTNumberLayer(const NumberStyle& style) : style(style) {}

int ZTNumberLayer::getKeta(int value) const {
    // A negative value counts as 0, which has one digit.
    return std::max(style.minDigits, int(std::to_string(std::max(value, 0)).size()));
}

int ZTNumberLayer::getNumWidth(int value) const {
    const Digits& digits = style.digits;
    const int count = getKeta(value);
    // There is a comma for each full group of three digits that has another digit before it. With
    // digits 20 wide, a spacing of 2 and commas 8 wide, 1234 takes 4 * 22 + 1 * 10 = 98.
    return count * (digits.width + digits.spacing) + (count - 1) / 3 * (digits.commaWidth + digits.spacing);
}

int ZTNumberLayer::fractionWidth() const {
    return style.decimals > 0
               ? style.decimals * (style.digits.width + style.digits.spacing) + style.pointWidth
               : 0;
}

void ZTNumberLayer::fitInto(float width, int largest) {
    setScale(std::min(1.0f, width / float(getNumWidth(largest) + fractionWidth())));
}

// The left edge of the units digit.
int ZTNumberLayer::unitsPlace(int value) const {
    const Digits& digits = style.digits;
    const int cell = digits.width + digits.spacing;
    const int suffix = style.suffixWidth > 0 ? style.suffixWidth + digits.spacing : 0;
    const int prefix = style.prefixWidth > 0 ? style.prefixWidth + digits.spacing : 0;
    // Puts the anchor of a digit, not of the whole number, at the layer's position. With digits 20
    // wide and the anchor in their middle, x is -10.
    const int x = int(-digits.width * style.anchor.x);
    switch (style.align) {
    case NumAlign::right: return x - fractionWidth();
    // In the example of 98 points, the units digit is at -10 + 98 - 22 = 66, which brings the
    // thousands digit back to -10. A prefix moves everything right by its own room.
    case NumAlign::left: return x + getNumWidth(value) - cell + prefix;
    case NumAlign::center: break;
    }
    const int width = getNumWidth(value) - (digits.commaWidth == 0 ? digits.spacing : 0);
    // The same number centred has its units digit at -10 + 38 = 28 and its thousands digit at -48,
    // equally far from x. Decimals and a suffix push the digits left by half their width, a prefix
    // pushes them right.
    return int(x + (width - cell) * 0.5f) - fractionWidth() / 2 - suffix / 2 + prefix / 2;
}

void ZTNumberLayer::setNum(int value, int fraction) {
    value = std::max(value, 0);
    const Digits& digits = style.digits;
    const int cell = digits.width + digits.spacing;
    const Point digitAnchor{0, style.anchor.y};
    // The height of the digits' middle above the layer's position: 0 for a vertical anchor of 0.5,
    // and 20 for digits 40 high that stand on their lower edge.
    const int middle = int(-digits.height * (style.anchor.y - 0.5));

    if (style.badge) {    // first, so that it is behind the digits
        const std::string badge = std::string("batch_") + style.badge;
        place(badgeRight, badge + "_r.png", centerLeft, 0, middle);
        place(badgeMiddle, badge + "_c.png", centerLeft, 0, middle);
        place(badgeLeft, badge + "_l.png", centerRight, 0, middle);
    }

    // From here on, left and right are the left edges of the outermost pictures so far; the signs
    // and the badge are placed by them.
    int left = unitsPlace(value), right = left, tag = 0, rest = value;
    // Runs at least once, so 0 is shown as a digit, and goes on with zeros up to minDigits: 7
    // becomes 007 for three.
    for (int count = 0; rest > 0 || count < std::max(style.minDigits, 1); ++count, rest /= 10) {
        // For 1234 the digits 4, 3 and 2 get the tags 1 to 3, the comma 4 and the digit 1 gets 5.
        // With commas on, tag 4 is a comma in any longer number too, so its sprite can be reused.
        if (count > 0 && count % 3 == 0 && digits.commaWidth > 0) {
            left -= digits.commaWidth + digits.spacing;
            place(++tag, sign("comma"), digitAnchor, left, 0);
        }
        if (count > 0) left -= cell;
        placeDigit(++tag, rest % 10, left);
    }
    // After 1234, the number 56 uses tags 1 and 2, and 3 to 5 are removed. The check keeps the
    // badge and the signs out of reach.
    while (Node* surplus = getChildByTag(++tag)) {
        if (tag >= badgeRight) break;
        surplus->removeFromParent();
    }

    if (style.decimals > 0) {
        const int point = right + cell, first = point + style.pointWidth + digits.spacing;
        place(pointTag, sign("point"), digitAnchor, point, 0);
        for (int i = 0; i < style.decimals; ++i) {
            right = first + i * cell;
            // With two decimals, a fraction of 50 gives 50 / 10 % 10 = 5 and then 50 / 1 % 10 = 0,
            // while 5 gives 0 and 5.
            placeDigit(fractionTag + i, std::max(fraction, 0) / powerOfTen(style.decimals - 1 - i) % 10,
                       right);
        }
    }
    if (style.prefix)
        place(prefixTag, sign(style.prefix), centerLeft, left -= style.prefixWidth + digits.spacing, middle);
    if (style.suffix) place(suffixTag, sign(style.suffix), centerLeft, right += cell, middle);
    if (style.badge) {    // from the middle of the first picture to the middle of the last
        // With a single digit and no signs both middles coincide, so the middle piece shrinks to
        // nothing and the end pieces meet.
        const int from = int(left + digits.width * 0.5), to = int(right + digits.width * 0.5);
        getChildByTag(badgeRight)->setPositionX(to);
        getChildByTag(badgeMiddle)->setPositionX(from);
        getChildByTag(badgeMiddle)->setScaleX((to - from) / badgeMiddleWidth);
        getChildByTag(badgeLeft)->setPositionX(from);
    }
    // Stores the value after negatives became 0. The fraction isn't kept, so each call must pass
    // it again.
    this->value = value;
}

Sprite* ZTNumberLayer::place(int tag, const std::string& picture, Point anchor, int x, int y) {
    // Picture and anchor count only when the sprite is made; later calls just move it.
    auto* sprite = getChildByTag<Sprite>(tag);
    if (!sprite) {
        auto made = Sprite::createOrEmpty(picture);
        made->setAnchorPoint(anchor);
        made->setOpacity(getOpacity());
        addChild(made, 0, tag);
        sprite = made;
    }
    sprite->setPosition(x, y);
    return sprite;
}

void ZTNumberLayer::placeDigit(int tag, int digit, int x) {
    const Digits& digits = style.digits;
    Sprite* sprite = place(tag, digits.strip, {0, style.anchor.y}, x, 0);
    if (!sprite->hasPicture()) return;
    // Digit 7 of a strip with digits 20 wide begins at x = 140.
    sprite->setTextureRect({float(digit * digits.width), 0, float(digits.width), float(digits.height)});
}

void ZTNumberLayer::setOpacity(uint8_t opacity) {
    Tinted::setOpacity(opacity);
    // Relies on every child having a tint, so a node without one must not be added to this layer.
    for (const Ptr<Node>& child : getChildren()) child->tint()->setOpacity(opacity);
}

// "num_shop_01.png" and "comma" give "num_shop_comma.png".
std::string ZTNumberLayer::sign(const char* name) const {
    const std::string strip = style.digits.strip;
    return strip.substr(0, strip.rfind("_01.png")) + "_" + name + ".png";
}

}
