#pragma once

#include "game/Engine.h"

namespace kirzo {

// The screen that a menu was opened from and returns to.
enum class MenuFrom { home, preparation };

Ptr<Scene> screenBehind(MenuFrom from);

}
