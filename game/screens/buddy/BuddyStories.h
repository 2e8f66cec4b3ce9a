#pragma once

#include <string>

namespace kirzo {

class UserBuddyData;

std::string getBuddyExpression(const UserBuddyData* buddy);    // what is told of a companion; mostly two lines

}
