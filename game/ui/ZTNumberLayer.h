#pragma once

#include "game/Engine.h"
#include "game/ui/Anchors.h"
#include "game/ui/Digits.h"

namespace kirzo {

enum class NumAlign { right = 0, center = 1, left = 2 };    // which end of the number stays in place

// How a number looks. Usually {shopDigits} is all you need.
struct NumberStyle {
    Digits digits;
    NumAlign align = NumAlign::right;
    Point anchor = center;    // of each digit, at the layer's position
    int minDigits = 1;
    const char* badge = nullptr;     // plate behind the number: "item", "quest", "trial", "rank" or "mini"
    const char* prefix = nullptr;    // sign before the number: "sign_plus"
    int prefixWidth = 0;
    const char* suffix = nullptr;    // sign after the number: "unit_m"
    int suffixWidth = 0;
    int decimals = 0;
    int pointWidth = 0;
};

// A number in digit pictures, with commas, signs and a badge if its style has them. Opacity reaches the
// digits, colour does not.
class ZTNumberLayer : public Tinted<Layer> {
public:
    // With two decimals, 1234 and the fraction 50 read 1,234.50.
    static Ptr<ZTNumberLayer> create(int value, const NumberStyle& style, int fraction = 0);
    explicit ZTNumberLayer(const NumberStyle& style);
    bool init() override { return true; }    // has no size

    void setNum(int value, int fraction = 0);
    int getNum() const { return value; }
    void fitInto(float width) { fitInto(width, value); }    // shrinks a wider number
    void fitInto(float width, int largest);                 // with room for numbers up to `largest`
    int getKeta(int value) const;                           // digits before the point
    int getNumWidth(int value) const;                       // in points
    void setOpacity(uint8_t opacity) override;
    void setOpacityModifyRGB(bool modifies) { opacityModifyRGB = modifies; }    // has no effect
    bool isOpacityModifyRGB() const { return opacityModifyRGB; }

private:
    int fractionWidth() const;    // including the point
    int unitsPlace(int value) const;
    Sprite* place(int tag, const std::string& picture, Point anchor, int x, int y);
    void placeDigit(int tag, int digit, int x);
    std::string sign(const char* name) const;

    NumberStyle style;
    int value = 0;
    bool opacityModifyRGB = false;
};

}
