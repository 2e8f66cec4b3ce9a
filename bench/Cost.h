#pragma once

#include <limits>

// One line of the table, in milliseconds. Figures that don't apply stay infinite.
struct Cost {
    static constexpr float none = std::numeric_limits<float>::infinity();

    char name[32] = "";
    float frame = none;    // average
    float worst = none;    // longest; `cause` is what the player did before it
    char cause[40] = "";
    float change = none;    // until a screen shows, with all its pictures
    float memory = none;    // MB
};

// Each fills in its lines, in a process of its own, as a program has only one phone.
void measureStart(Cost* lines);
void measureScreens(Cost* lines);
void measureStage(Cost* lines);
void measureHour(Cost* lines);
int countScreens();
