/*
 * Shows part of a sprite by narrowing its texture rectangle during draw(), and passes colour,
 * opacity and shader on to that sprite, which create() guarantees is not null.
 */
#include "engine/ProgressBar.h"

#include <algorithm>

namespace engine {

ProgressBar::ProgressBar() { setAnchorPoint(0.5f, 0.5f); }

Ptr<ProgressBar> ProgressBar::create(const Ptr<Sprite>& sprite) {
    if (!sprite) return nullptr;
    auto bar = make<ProgressBar>();
    bar->sprite = sprite;
    bar->setContentSize(sprite->getContentSize());
    return bar;
}

void ProgressBar::setPercentage(float percentage) { this->percentage = std::clamp(percentage, 0.f, 100.f); }

void ProgressBar::setColor(const Color3& color) {
    Tint::setColor(color);
    sprite->setColor(color);
}

void ProgressBar::setOpacity(uint8_t opacity) {
    Tint::setOpacity(opacity);
    sprite->setOpacity(opacity);
}

void ProgressBar::setShaderProgram(const Ptr<Shader>& shader) {
    Tinted::setShaderProgram(shader);
    sprite->setShaderProgram(shader);
}

void ProgressBar::draw() {
    const Rect whole = sprite->getTextureRect();
    // At 25 percent, a width of 200 becomes 50. The whole rectangle must be put back afterwards,
    // or the next draw() would shrink it further.
    sprite->setTextureRect({whole.x, whole.y, whole.width * percentage / 100, whole.height});
    sprite->draw();
    sprite->setTextureRect(whole);
}

}
