// The most that a player can own, waiting times, and what a fusion takes. The game shows these limits, the
// game server enforces them.
#pragma once

constexpr int maxGold = 999999999, maxGems = 99999, maxScrolls = 999;
constexpr int maxBuddies = 70;             // a draw can't go beyond it
constexpr int fullTickets = 5;             // with fewer, a new one arrives from time to time
constexpr int heartPause = 3 * 60 * 60;    // seconds until the same friend can get, or be asked for, another
constexpr int maxMaterials = 5;            // in a fusion
constexpr int evolutionMaterials[] = {1, 1, 2, 4, 5};    // by the base's rank, starting at 1
