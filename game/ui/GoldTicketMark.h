#pragma once

#include "game/Engine.h"

namespace kirzo {

// The golden ticket, which swells and sparkles every two seconds.
void addGoldTicketMark(Node* parent, Point place);

}
