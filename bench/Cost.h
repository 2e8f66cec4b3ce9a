#pragma once

#include <limits>

// One line of the table, in milliseconds. Figures that don't apply stay infinite.
struct Cost {
    static constexpr float none = std::numeric_limits<float>::infinity();

    char name[32] = "";
    float frame = none;    // an average one
    float worst = none;    // the longest, and what the player did before
    char cause[40] = "";
    float change = none;    // until a screen shows, with all its pictures
    float memory = none;    // MB
};

// Each runs in a process of its own, as a program has only one phone, and fills in its lines.
void measureStart(Cost* lines);
void measureScreens(Cost* lines);
void measureStage(Cost* lines);
void measureHour(Cost* lines);
int countScreens();
