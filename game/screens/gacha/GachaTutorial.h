#pragma once

#include "game/Engine.h"

namespace kirzo {

// The menu tour's pages for the lottery. On the first, a tap anywhere draws a companion; on the second, it
// leads back to the companions.
Ptr<Node> makeDrawLesson(const Callback& draw);
Ptr<Node> makeReturnLesson(const Callback& leave);

}
