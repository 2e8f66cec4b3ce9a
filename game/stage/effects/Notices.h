#pragma once

#include "game/ui/Figure.h"

namespace kirzo {

// What a run announces shares four places on the screen: the course's end, top, middle and low. In each only the
// notice that matters most is seen, of equals the newest. The others' time goes on unseen, so nothing comes late.
// clang-format off
enum class Notice {                    // what matters most comes first
    help,                              // far: where a cage will come
    speedUp, tape,                     // top
    rival, nextGoal,                   // top and far
    itemName,                          // middle and low
    bossName, points,                  // middle
    levelBonus, praise                 // low
};
// clang-format on

void announce(const Ptr<Figure>& notice, Notice kind);    // as it comes; it goes by itself
bool endNotice(Notice kind);                              // before its time; false when there was none
void updateNotices(float dt);

}
