#pragma once

#include <initializer_list>
#include <span>

namespace kirzo {

// What can come in a stretch of the course; one is drawn for each run. The numbers are those of FormationArrayGenerator.cpp.
struct StretchFormation {
    int chance;    // percent
    int enemies, items, blocks;
};

// A stretch of the course, up to where the next one begins.
struct Stretch {
    int metre;
    int boss;    // his turn, 1 to 5; 0: ordinary enemies
    // Their five levels: the first two come once in each wave, the others draw from the last three.
    char enemies[6];
    int stayEnemy;       // the level of those who sit among the blocks
    float bomb, cage;    // percent of the waves that have one
    int cageNo;          // who may be in it
    float rock;          // percent, drawn every 30 metres
    std::initializer_list<StretchFormation> formations;
};

std::span<const Stretch> course();

}
