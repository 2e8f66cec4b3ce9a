#pragma once

#include "game/Engine.h"

namespace kirzo {

// The screen from which a menu was opened, and to which it leads back.
enum class MenuFrom { home, preparation };

Ptr<Scene> screenBehind(MenuFrom from);

}
