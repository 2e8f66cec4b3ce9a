#pragma once

#include "backend/World.h"

#include <random>

// What can befall a player without his doing, by chance.
namespace kirzo::mishaps {

backend::Fault ofAReply(std::mt19937& dice);    // refused, lost, late, or not what was agreed

// Changes of the world, for World::set()
std::string ofThePhone(std::mt19937& dice);
std::string ofThePlayer(std::mt19937& dice);    // he learns of it with the next log-in

}
