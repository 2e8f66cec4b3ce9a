#pragma once

#include <string>

namespace kirzo {

class UserBuddyData;

// The description of a companion, usually two lines.
std::string getBuddyExpression(const UserBuddyData* buddy);

}
