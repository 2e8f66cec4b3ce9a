#pragma once

#include "backend/World.h"

#include <random>

// Random mishaps that aren't the player's doing.
namespace kirzo::mishaps {

backend::Fault ofAReply(std::mt19937& dice);    // refused, lost, late or malformed

// Changes to the world, for World::set()
std::string ofThePhone(std::mt19937& dice);
std::string ofThePlayer(std::mt19937& dice);    // the game learns about it at the next log-in

}
