#pragma once

#include <string>

namespace kirzo {

class UserBuddyData;

// What is told of a companion; mostly two lines.
std::string getBuddyExpression(const UserBuddyData* buddy);

}
