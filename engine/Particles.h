#pragma once

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

// A particle system read from a ".plist" file. It stays after its end until it is removed.
class Particles : public Node {
public:
    static Ptr<Particles> create(const std::string& file);    // null when missing or broken
    ~Particles() override;
    void stopSystem();    // no new particles; those that live fly on
    bool isActive() const;
    int countParticles() const;
    float getDuration() const;    // seconds; -1 until removed
    void update(float dt) override;
    void draw() override;

private:
    Particles();
    struct System;
    System* system;
};

}
