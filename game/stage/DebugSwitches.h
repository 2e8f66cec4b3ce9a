#pragma once

namespace kirzo {

// What the debug tools change in the runs to come. These are the values of a game in the shops.

// What a run begins with
inline int g_initDistance = 0;       // metres, of a normal stage
inline int g_d_no_usePlayer = -1;    // the hero who leads; -1: the player's own
inline int g_d_playerShotLv = 1;     // and then his attack level
inline int g_d_flg_playerEvolutionType = -1;
inline bool g_d_flg_rentalTeam = false;    // with a friend's team
inline bool g_d_loopGame = false;          // after game over it begins again

// Who comes
inline bool g_d_KillerAbsenceFlg = false;         // no burning rocks
inline bool g_d_killerAlwaysFlg = false;          // one at every chance
inline bool g_d_flg_metalBossAppear = false;      // always the metal boss
inline bool g_d_flg_phantomAppear = false;        // the sixth boss in place of the fifth
inline bool g_d_flg_unnecessaryPrison = false;    // no cages
inline bool g_d_flg_noneItem = false;             // no items

// Who falls
inline bool g_d_ImmortalityFlg = false;         // not the leader
inline bool g_d_BuddyImmortalityFlg = false;    // not his companions
inline bool g_d_flg_hitAndKill = false;         // whoever touches the leader, bosses, too
inline bool g_d_RaygunFlg = false;              // the raygun never runs out

// What shows
inline bool g_isGameDebug = false;     // hit circles
inline bool g_isDispParams = false;    // every score where it was made

}
