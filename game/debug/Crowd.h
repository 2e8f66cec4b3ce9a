#pragma once

#include "game/Engine.h"

namespace kirzo {

// Mice that cheer without end, drawn and moved like the actors of a stage: figures of 20 sprites, each sprite with four
// endless tracks. Shows how much of a frame a full stage takes.
class Crowd : public Layer {
public:
    static constexpr int spritesPerFigure = 20;

    static Ptr<Crowd> create(int figures = 200);
    static Ptr<Scene> scene();

private:
    bool initWithFigures(int figures);
    void addFigure(int index);
};

}
