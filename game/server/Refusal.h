#pragma once

#include "game/Engine.h"

namespace kirzo {

// Tells the player when the server has refused: another device has logged in, which leads to the title screen, or
// something else went wrong, after which he can go on. A missing or empty reply counts as refused.
bool isRefused(const Dictionary* reply, const Callback& goOn = {});

}
