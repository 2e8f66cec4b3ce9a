#pragma once

#include "game/ui/ZTLabelTTF.h"

namespace kirzo {

// Shows the game's particle effects, one file at a time. Touching the screen adds more.
class ParticleTestScene : public Layer {
public:
    static Ptr<Scene> scene();
    static Ptr<ParticleTestScene> create() { return make<ParticleTestScene>(); }
    bool init() override;

    void changeParticle(int index);
    void changeParticleToNext();
    void showParticle(Touch* touch);
    void close();

    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, -1, true); }
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override { showParticle(touch); }

private:
    Particles* show(Point at);

    int index = 0;
    Node* effects = nullptr;    // holds all that are on the screen
    ZTLabelTTF* name = nullptr;
};

}
