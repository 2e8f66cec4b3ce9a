#pragma once

#include "game/ui/Figure.h"

namespace kirzo {

// The notices of a run share some places on the screen: the course, its far end and the corner beside that,
// top, middle and low. Each place shows only the most important notice, the newest among equals. The others
// run on unseen, so none of them appears late.
// clang-format off
enum class Notice {                    // the most important first
    help,                              // far: where a cage will come ...
    cornerHelp,                        // corner: ... on the rightmost lane
    speedUp, tape,                     // top
    rival, nextGoal,                   // top and far
    timeUp, itemName,                  // course, middle and low
    bossName, points,                  // middle
    levelBonus, praise,                // low
    combo,                             // corner, for the whole run
    rivalTapes                         // course, for the whole run
};
// clang-format on

void announce(const Ptr<Figure>& notice, Notice kind);    // call this when it appears; it removes itself
bool endNotice(Notice kind);                              // removes it early; false if there was none
void updateNotices(float dt);

}
