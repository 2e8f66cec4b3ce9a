#pragma once

#include "rules/Buddies.h"

// What the debug tools change in later runs.
namespace kirzo {

// What a run begins with
inline int g_initDistance = 0;       // metres, on a normal stage
inline int g_d_no_usePlayer = -1;    // the hero who leads; -1: the player's own
inline int g_d_playerShotLv = 1;     // his attack level, unless he is the player's own
inline int g_d_flg_playerEvolutionType = -1;
inline bool g_d_flg_rentalTeam = false;    // with a friend's team
inline bool g_d_loopGame = false;          // starts again after game over

// What appears
inline bool g_d_KillerAbsenceFlg = false;         // no burning rocks
inline bool g_d_killerAlwaysFlg = false;          // a rock at every chance
inline bool g_d_flg_metalBossAppear = false;      // always the metal boss
inline bool g_d_flg_phantomAppear = false;        // the sixth boss instead of the fifth
inline bool g_d_flg_unnecessaryPrison = false;    // no cages
inline bool g_d_flg_noneItem = false;             // no items

// In a fight
inline bool g_d_ImmortalityFlg = false;         // the leader can't fall
inline bool g_d_BuddyImmortalityFlg = false;    // his companions can't fall
inline bool g_d_flg_hitAndKill = false;         // touching the leader kills any enemy, even a boss
inline bool g_d_RaygunFlg = false;              // the raygun never runs out

// What is shown
inline bool g_isGameDebug = false;     // hit circles
inline bool g_isDispParams = false;    // each score, where it was earned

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

}
