#include "game/stage/weapons/MilkyWayBeam.h"

#include <algorithm>

namespace kirzo {

constexpr float screenHeight = 960, maxLength = 0.66f * screenHeight;
constexpr float pulsePeriod = 1 / 15.0f;    // seconds

Ptr<MilkyWayBeam> MilkyWayBeam::create(const std::string& picture, int power) {
    auto beam = make<MilkyWayBeam>();
    if (!beam->init(picture, BEAM_TYPE::cosmic, power)) return nullptr;
    beam->isPiercing = true;
    beam->hitRadius = 39;
    beam->speed = 24;
    beam->setAnchorPoint(0.5, 0);
    beam->hitSize = {beam->getContentSize().width, 0};
    beam->setTextureRect({});
    return beam;
}

void MilkyWayBeam::update(float dt) {
    if (isReleased) setPositionY(getPositionY() + speed);
    else grow();
    if (getPositionY() > screenHeight + maxLength) return exit();

    pulseTime += dt;
    isCollisionOn = pulseTime > pulsePeriod;
    if (!isCollisionOn) return;
    pulseTime = 0;
    enemiesMet.clear();
}

// Its point comes out first.
void MilkyWayBeam::grow() {
    hitSize.height = std::min(hitSize.height + speed, maxLength);
    setTextureRect({0, 0, hitSize.width, hitSize.height});
    if (hitSize.height < maxLength) return;
    isReleased = true;    // from now on its position is its upper end
    setAnchorPoint(0.5, 1);
    setPositionY(getPositionY() + maxLength);
}

}
