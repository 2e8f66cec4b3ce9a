/*
 * Draws a milestone's notice and belt and works out its place from the metres still to go, so that
 * the tape meets the party exactly at its distance.
 */
#include "game/stage/course/MileStoneLayer.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/effects/Notices.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr int lastWithTarget = 500;    // metres; up to here a target marks the star
constexpr NumberStyle metreStyle{
    .digits = farDistanceDigits, .align = NumAlign::center, .suffix = "unit_m", .suffixWidth = 48};

}

// Ten points make a metre: 60 metres ahead are 600 points. Once the party has passed, the value is
// negative.
float MileStoneLayer::getWay() const { return (float(metres) - gameObjectManager->getDistance()) * 10; }

bool MileStoneLayer::isDown(float seconds) const {
    // True if, after these seconds of scrolling, the tape would be below the top edge of the
    // course, measured from the leader's place.
    return getWay() - seconds * gameObjectManager->getScrollSpeed() < courseHeight - leaderHome.y;
}

void MileStoneLayer::createNotice() {
    addNumber(notice, metres, metreStyle, {0, 31});
    addSprite(notice, "ico_arrow_tpoint_01.png", {0, 87});
    announce(notice.get(), Notice::nextGoal);
}

void MileStoneLayer::createBelt() {
    CutTape::createBelt();
    NumberStyle style = metreStyle;
    style.digits.commaWidth = 24;
    addNumber(belt, metres, style, {320, 57});
    if (metres <= lastWithTarget) addSprite(luckZone, "ico_distance_target_01.png", {26, 122}, center, 5);
}

}
