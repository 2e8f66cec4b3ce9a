#pragma once

#include "game/anim/GameObjectAnimationCluster.h"

#include <functional>
#include <string>
#include <vector>

// One look of one figure, and how to show its states.
struct Role {
    using Figure = kirzo::GameObjectAnimationCluster;
    struct Act {
        std::string name;
        std::function<void(Figure&)> start;
    };
    std::string family, name;
    std::function<kirzo::Ptr<Figure>()> create;
    std::vector<Act> acts;
};

// Every figure in the game, in every look.
const std::vector<Role>& wholeCast();

// Finds the packed pictures; false if there are none.
bool loadPictures();
