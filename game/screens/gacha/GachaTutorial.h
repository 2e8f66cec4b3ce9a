#pragma once

#include "game/Engine.h"

namespace kirzo {

// The lottery's page of the tour through the menus. A tap anywhere draws the first companion; afterwards a tap anywhere
// leads back to the companions.
Ptr<Node> makeDrawLesson(const Callback& draw);
Ptr<Node> makeReturnLesson(const Callback& leave);

}
