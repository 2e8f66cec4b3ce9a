#pragma once

#include "engine/Sprite.h"

namespace engine {

// A sprite that shows only its left part, 0 to 100 percent of its width.
class ProgressBar : public Tinted<Node> {
public:
    static Ptr<ProgressBar> create(const Ptr<Sprite>& sprite);
    ProgressBar();
    void setPercentage(float percentage);    // limited to 0..100
    float getPercentage() const { return percentage; }
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;
    void setShaderProgram(const Ptr<Shader>& shader) override;
    void draw() override;

private:
    Ptr<Sprite> sprite;
    float percentage = 0;
};

}
