#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

// The leader's shot. Where it strikes, it turns into the slash of his kind.
class PlayerBeam : public Beam {
public:
    static Ptr<PlayerBeam> create(const std::string& picture, int power, int shotType, int charactorType);
    void update(float dt) override;
    void hasHit(Object* other) override;

private:
    void setSlashEffectAnimation(const Object* target);

    float slashScale = 1;
    int charactorType = 0;
};

}
