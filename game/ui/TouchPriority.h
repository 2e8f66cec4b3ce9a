#pragma once

#include "engine/Menu.h"

#include <climits>

namespace kirzo {

// Who is asked first when a finger comes down; the lowest number wins. Ordinary menus stand at -128, scroll
// and table views at 0.
inline constexpr int secondFingerPriority = INT_MIN;    // swallows every finger but the first on menu screens
inline constexpr int topPriority = INT_MIN + 1;    // TopPriorityMenu: buttons above a veil, also a dialog's
inline constexpr int dialogPriority = INT_MIN + 2;                     // a dialog's veil, the loading overlay
inline constexpr int secondPriority = INT_MIN + 9;                     // SecondPriorityMenu, links in a text
inline constexpr int innerTablePriority = engine::menuPriority + 1;    // ZTInnerTableMenu: in table rows

// On the scene itself. Nothing below these takes a touch.
inline constexpr int dialogZ = 1073741823, loadingZ = dialogZ - 1;

}
