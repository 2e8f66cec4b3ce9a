#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// Hit points, bonus items and score of the bosses, by their number. The metal boss is not among them.
inline constexpr EnemyProfData bossTable[] = {
    {},
    // level  hit points  bonus items  score
    {1, 2000, 10, 2222},
    {2, 4000, 10, 3333},
    {3, 10000, 15, 4444},
    {4, 15000, 15, 5555},
    {5, 20000, 20, 10000},
    {6, 25000, 30, 15000},
    {},
    {8, 100000, 20, 20000},    // he doesn't heal during a run
};

}
