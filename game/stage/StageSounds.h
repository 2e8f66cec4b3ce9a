/*
 * Names the sound files of a stage, so that the code that preloads them and the code that plays
 * them share the same constants. Effects and music are plain file names, while a jingle also
 * carries its length.
 */
#pragma once

namespace kirzo {

// The sound effects that a run plays all the time, loaded before it begins.
inline constexpr const char* g_SEName_ene_damage = "KT_kirzose001.m4a";
inline constexpr const char* g_SEName_ene_death = "KT_kirzose002.m4a";
inline constexpr const char* g_SEName_cagebreak = "KT_kirzose003.m4a";
inline constexpr const char* g_SEName_get_coin = "KT_kirzose004.m4a";
inline constexpr const char* g_SEName_get_gleen = "KT_kirzose005.m4a";
inline constexpr const char* g_SEName_up_fevergauge = "KT_kirzose006.m4a";
inline constexpr const char* g_SEName_get_item = "KT_kirzose007.m4a";
inline constexpr const char* g_SEName_get_buddy = "KT_kirzose008.m4a";
inline constexpr const char* g_SEName_shot_raygun = "KT_kirzose009.m4a";
// The file numbers have gaps: 010 and 014 to 017 have no constant here.
inline constexpr const char* g_SEName_killer_fall = "KT_kirzose011.m4a";
inline constexpr const char* g_SEName_killer_alert = "KT_kirzose012.m4a";
inline constexpr const char* g_SEName_player_death = "KT_kirzose013.m4a";
inline constexpr const char* g_SEName_buddy_death = "KT_kirzose018.m4a";
inline constexpr const char* g_SEName_shot_splush = "KT_kirzose019.m4a";
inline constexpr const char* g_SEName_shot_bom = "KT_kirzose020.m4a";
inline constexpr const char* g_SEName_shot_thunder = "KT_kirzose021.m4a";
inline constexpr const char* g_SEName_warp = "KT_kirzose022.m4a";

// The music isn't part of preloadStageSounds().
inline constexpr const char* runMusic = "KT_kirzobgm004.m4a";
inline constexpr const char* bonusStageMusic = "KT_kirzobgm007.m4a";

struct Jingle {
    const char* name;
    float duration;    // seconds
};
// The 3 seconds are written by hand, not read from the file, so a new recording needs a new number
// here.
inline constexpr Jingle g_JinName_boss_in{"KT_kirzobgm006.m4a", 3};

void preloadStageSounds();

}
