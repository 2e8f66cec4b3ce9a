#pragma once

#include "game/ui/Figure.h"

namespace kirzo {

// What a run announces shares some places on the screen: the course, its end and the corner beside that, top, middle
// and low. In each only the notice that matters most is seen, of equals the newest. The others' time goes on unseen,
// so nothing comes late.
// clang-format off
enum class Notice {                    // what matters most comes first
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

void announce(const Ptr<Figure>& notice, Notice kind);    // as it comes; it goes by itself
bool endNotice(Notice kind);                              // before its time; false when there was none
void updateNotices(float dt);

}
