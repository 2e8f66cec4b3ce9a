#pragma once

#include "engine/Menu.h"

#include <climits>

namespace kirzo {

// When a finger comes down, the lowest number is asked first. Ordinary menus have -128, scrolling views 0.
inline constexpr int secondFingerPriority = INT_MIN;    // swallows every finger but the first on menu screens
inline constexpr int topPriority = INT_MIN + 1;    // TopPriorityMenu: buttons above a veil, also a dialog's
inline constexpr int dialogPriority = INT_MIN + 2;                     // a dialog's veil, the loading overlay
inline constexpr int secondPriority = INT_MIN + 9;                     // SecondPriorityMenu, links in a text
inline constexpr int innerTablePriority = engine::menuPriority + 1;    // ZTInnerTableMenu: in table rows

// For layers on the scene itself. Nothing below them takes a touch.
inline constexpr int dialogZ = 1073741823, loadingZ = dialogZ - 1;

}
