#pragma once

#include "rules/Buddies.h"

namespace kirzo {

// What the debug tools change in later runs. In a build without the tools, these values are fixed.
#ifdef WITHOUT_DEBUG_TOOLS
#define DEBUG_SWITCH inline constexpr
#else
#define DEBUG_SWITCH inline
#endif

// What a run begins with
DEBUG_SWITCH int g_initDistance = 0;       // metres, on a normal stage
DEBUG_SWITCH int g_d_no_usePlayer = -1;    // the hero who leads; -1: the player's own
DEBUG_SWITCH int g_d_playerShotLv = 1;     // his attack level, unless he is the player's own
DEBUG_SWITCH int g_d_flg_playerEvolutionType = -1;
DEBUG_SWITCH bool g_d_flg_rentalTeam = false;    // with a friend's team
DEBUG_SWITCH bool g_d_loopGame = false;          // starts again after game over

// What appears
DEBUG_SWITCH bool g_d_KillerAbsenceFlg = false;         // no burning rocks
DEBUG_SWITCH bool g_d_killerAlwaysFlg = false;          // a rock at every chance
DEBUG_SWITCH bool g_d_flg_metalBossAppear = false;      // always the metal boss
DEBUG_SWITCH bool g_d_flg_phantomAppear = false;        // the sixth boss instead of the fifth
DEBUG_SWITCH bool g_d_flg_unnecessaryPrison = false;    // no cages
DEBUG_SWITCH bool g_d_flg_noneItem = false;             // no items

// In a fight
DEBUG_SWITCH bool g_d_ImmortalityFlg = false;         // the leader can't fall
DEBUG_SWITCH bool g_d_BuddyImmortalityFlg = false;    // his companions can't fall
DEBUG_SWITCH bool g_d_flg_hitAndKill = false;         // touching the leader kills any enemy, even a boss
DEBUG_SWITCH bool g_d_RaygunFlg = false;              // the raygun never runs out

// What is shown
DEBUG_SWITCH bool g_isGameDebug = false;     // hit circles
DEBUG_SWITCH bool g_isDispParams = false;    // each score, where it was earned

#undef DEBUG_SWITCH

#ifndef WITHOUT_DEBUG_TOOLS
// On the panel, but without effect in a run
inline bool g_d_flg_infinityRelief = false, g_d_flg_deathFromAbove = false;
inline bool g_d_flg_warpBtnDisp = false, g_d_flg_newRecordDisp = false;
inline int g_d_no_gItem = -1;    // the item that appears; -1: no choice

// The party set on the panel; attribute NOBODY for an empty place.
inline int g_d_regularBuddyData[partyPlaces][4] = {};
inline bool g_d_flg_regularBuddyDummy = false;    // the party has been changed
inline void setDummyBuddiesData(int slot, int attribute, int rank, int level, int type) {
    if (slot < 0 || slot >= partyPlaces) return;
    int* buddy = g_d_regularBuddyData[slot];
    buddy[0] = attribute, buddy[1] = rank, buddy[2] = type, buddy[3] = level;
}
#endif

}
