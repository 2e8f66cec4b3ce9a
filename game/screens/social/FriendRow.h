#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTMenuItemSprite;

inline constexpr Size friendRowSize{532, 140};

// A row with a messenger friend, and a button for it.
Ptr<TableViewCell> createFriendRow(const std::string& name, const std::string& photoURL);
ZTMenuItemSprite* addFriendButton(TableViewCell* row, const char* picture, const Callback& callback);

// A row with one large button.
Ptr<TableViewCell> createButtonRow(const char* picture, const Callback& callback);

}
