#pragma once

#include <limits>

// One line of the table, in milliseconds. What does not apply stays endless.
struct Cost {
    static constexpr float none = std::numeric_limits<float>::infinity();

    char name[32] = "";
    float frame = none;    // one like all others
    float worst = none;    // the longest, and what the player had done
    char cause[40] = "";
    float change = none;    // until a screen is there with all its pictures
    float memory = none;    // MB
};

// Each has a process for itself, since a program has one phone, and writes its lines.
void measureStart(Cost* lines);
void measureScreens(Cost* lines);
void measureStage(Cost* lines);
void measureHour(Cost* lines);
int countScreens();
