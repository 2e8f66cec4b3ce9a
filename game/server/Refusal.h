#pragma once

#include "game/Engine.h"

namespace kirzo {

// Shows a dialog if the server has refused the request. If another device has logged in, the title screen
// follows; after any other error, `goOn` is called. A missing or empty reply counts as refused.
bool isRefused(const Dictionary* reply, const Callback& goOn = {});

}
