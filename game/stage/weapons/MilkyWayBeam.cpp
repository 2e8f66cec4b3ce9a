#include "game/stage/weapons/MilkyWayBeam.h"

#include "game/stage/CourseShape.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

constexpr float maxLength = 0.66f * courseHeight;
constexpr float pointHeight = 115, footTop = 560, pictureHeight = 634;    // of the picture, in points
constexpr float pulsePeriod = 1 / 15.0f;                                  // seconds

Ptr<MilkyWayBeam> MilkyWayBeam::create(const std::string& picture, int power) {
    auto beam = make<MilkyWayBeam>();
    if (!beam->init(picture, BEAM_TYPE::cosmic, power)) return nullptr;
    beam->isPiercing = true;
    beam->hitRadius = 39;
    beam->speed = 24;
    beam->setAnchorPoint(0.5, 0);
    beam->hitSize = {beam->getContentSize().width, 0};
    beam->setTextureRect({});
    beam->foot = addSprite(beam.get(), picture, {beam->hitSize.width / 2, 0}, upperCenter);
    beam->foot->setScale(0);
    return beam;
}

void MilkyWayBeam::update(float dt) {
    if (isReleased) setPositionY(getPositionY() + speed);
    else grow();
    if (getPositionY() > courseHeight + maxLength) return exit();

    pulseTime += dt;
    isCollisionOn = pulseTime > pulsePeriod;
    if (!isCollisionOn) return;
    pulseTime = 0;
    enemiesMet.clear();
}

// The tip comes out first. The end of the picture hangs below the column until the column reaches it.
void MilkyWayBeam::grow() {
    hitSize.height = std::min(hitSize.height + speed, maxLength);
    setTextureRect({0, 0, hitSize.width, hitSize.height});
    const float top = std::max(hitSize.height, footTop);
    foot->setTextureRect({0, top, hitSize.width, pictureHeight - top});
    foot->setScale(std::min(hitSize.height / pointHeight, 1.0f));
    if (hitSize.height < maxLength) return;
    foot->removeFromParent();
    isReleased = true;    // from now on, its position is its upper end
    setAnchorPoint(0.5, 1);
    setPositionY(getPositionY() + maxLength);
}

}
