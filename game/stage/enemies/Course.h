#pragma once

#include <initializer_list>
#include <span>

namespace kirzo {

// Formations for a stretch of the course; each run draws one. Numbers as in FormationArrayGenerator.cpp.
struct StretchFormation {
    int chance;    // percent
    int enemies, items, blocks;
};

// A stretch of the course, up to where the next one begins.
struct Stretch {
    int metre;
    int boss;    // the boss's turn, 1 to 5; 0: ordinary enemies
    // Their levels: the first two come once in every wave, the others are drawn from the last three.
    char enemies[6];
    int stayEnemy;       // the level of those who sit among the blocks
    float bomb, cage;    // percent of the waves that have one
    int cageNo;          // who may be in it
    float rock;          // percent, drawn every 30 metres
    std::initializer_list<StretchFormation> formations;
};

std::span<const Stretch> course();

}
