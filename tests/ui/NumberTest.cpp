/*
 * Checks where a number puts the pictures it is made of, and that it adds and removes them as its
 * value changes. Each Row holds a value, a style and the expected places, and placesIn reads the
 * real ones from the children by tag.
 */
#include "game/ui/ZTNumberLayer.h"

#include <gtest/gtest.h>
#include <map>

using namespace kirzo;
using Places = std::map<int, float>;    // tag: left edge

namespace {

// A digit moves its neighbour by 32 - 8 = 24 and a comma by 22 - 8 = 14.
constexpr Digits price{"num_shop_01.png", 32, 40, -8, 22};

Places placesIn(Node* layer) {
    Places places;
    // Children with the same tag would overwrite each other here, so a duplicate doesn't show up
    // in the comparison.
    for (const Ptr<Node>& child : layer->getChildren()) places[child->getTag()] = child->getPositionX();
    return places;
}

struct Row {
    const char* name;
    int value, fraction;
    NumberStyle style;
    Places places;
};

// In 1,234,567 the 7 is at 0, the 6 and 5 at -24 and -48, the comma at -62 and the 4 at -86;
// commas take tags in the same series as digits. The centred row has four digits of 48, a comma of
// 28 and a unit of 48, less 8 at each of five joins. That makes 228, so it runs from -114 to 114
// and the unit starts at 66.
const Row rows[] = {
    {"commas",
     1234567,
     0,
     {.digits = price, .anchor = centerLeft},
     {{1, 0}, {2, -24}, {3, -48}, {4, -62}, {5, -86}, {6, -110}, {7, -134}, {8, -148}, {9, -172}}},
    {"centred with a unit",
     1234,
     0,
     {.digits = {"num_distance_f_01.png", 48, 62, -8, 28},
      .align = NumAlign::center,
      .suffix = "unit_m",
      .suffixWidth = 48},
     {{1, 26}, {2, -14}, {3, -54}, {4, -74}, {5, -114}, {1004, 66}}},
    {"left", 12, 0, {.digits = price, .align = NumAlign::left, .anchor = centerLeft}, {{1, 24}, {2, 0}}},
    {"badge and sign",
     5,
     0,
     {.digits = badgeDigits, .badge = "item", .prefix = "sign_plus", .prefixWidth = 28},
     {{1, -14}, {1005, -34}, {1001, 0}, {1002, -20}, {1003, -20}}},
    {"decimals",
     7,
     5,
     {.digits = price, .anchor = centerLeft, .decimals = 2, .pointWidth = 22},
     {{1, -70}, {1010, -46}, {1011, -32}, {1012, -8}}},
    {"leading zeros", 0, 0, {.digits = price, .anchor = centerLeft, .minDigits = 2}, {{1, 0}, {2, -24}}},
    {"nothing below zero", -5, 0, {.digits = price, .anchor = centerLeft}, {{1, 0}}},
};

}

TEST(Number, PutsDigitsCommasAndUnitsInTheRightPlaces) {
    for (const Row& row : rows) {
        auto number = ZTNumberLayer::create(row.value, row.style, row.fraction);
        EXPECT_EQ(placesIn(number), row.places) << row.name;
    }
}

TEST(Number, AddsAndRemovesDigitsWhenItsValueChanges) {
    auto number = ZTNumberLayer::create(999, {price});
    number->setOpacity(0);
    number->setNum(1000);
    // Four digits and a comma. The new ones must be as invisible as the rest, though the opacity
    // was set before they existed.
    EXPECT_EQ(number->getChildrenCount(), 5);
    for (const Ptr<Node>& child : number->getChildren()) EXPECT_EQ(child->tint()->getOpacity(), 0);
    number->setNum(999);
    EXPECT_EQ(number->getChildrenCount(), 3);
    EXPECT_EQ(number->getNum(), 999);
}
