#pragma once

#include "engine/Node.h"

// A full stage: 4,000 sprites in figures of 20, each sprite moving, growing, turning and fading for ever.
inline constexpr int crowdFigures = 200, partsOfFigure = 20;

engine::Ptr<engine::Scene> createCrowd();
