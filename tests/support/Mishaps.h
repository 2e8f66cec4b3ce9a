#pragma once

#include "backend/Faults.h"

#include <random>

// Random mishaps that aren't the player's doing.
namespace kirzo::mishaps {

backend::Fault ofAReply(std::mt19937& dice);    // refused, lost, late or malformed

// Turns every number except 0 and 1, which are mostly flags, into this one.
void inflate(Json::Value& reply, const Json::Value& number);

// Changes to the world, for World::set()
std::string ofThePhone(std::mt19937& dice);
std::string ofThePlayer(std::mt19937& dice);    // the game learns about it at the next log-in

}
