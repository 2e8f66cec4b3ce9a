// What a player can have at most, how long he waits, and what a fusion takes. The game tells it, the game server
// keeps to it.
#pragma once

constexpr int maxGold = 999999999, maxGems = 99999, maxScrolls = 999;
constexpr int maxBuddies = 70;             // after a draw
constexpr int partyPlaces = 5;             // beside the hero
constexpr int fullTickets = 5;             // from then on no further one is on its way
constexpr int heartPause = 3 * 60 * 60;    // seconds until a friend can get, or be asked for, the next one
constexpr int maxMaterials = 5;            // of a fusion
constexpr int evolutionMaterials[] = {1, 1, 2, 4, 5};    // by the base's rank, from 1 on
