#pragma once

#include "engine/Node.h"

#include <memory>
#include <string>

namespace engine {

// Sparks, smoke and splinters from a ".plist" file. It stays in the scene until you remove it.
class Particles : public Node {
public:
    static Ptr<Particles> create(const std::string& file);    // null when missing or broken
    ~Particles() override;

    void stopSystem();        // no new particles; the existing ones fly on
    bool isActive() const;    // still makes new ones
    int countParticles() const;
    void setDuration(float seconds);    // -1: until removed

    void update(float dt) override;
    void draw() override;

private:
    struct System;
    explicit Particles(std::unique_ptr<System> system);
    std::unique_ptr<System> system;
};

}
