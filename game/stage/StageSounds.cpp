/*
 * Loads the sound effects named in the header and the boss jingle, but neither music track; an
 * effect added to the header has to be added to this list too.
 */
#include "game/stage/StageSounds.h"

#include "game/phone/SoundManager.h"

namespace kirzo {

void preloadStageSounds() {
    for (const char* sound :
         {g_SEName_ene_damage, g_SEName_ene_death, g_SEName_cagebreak, g_SEName_get_coin, g_SEName_get_gleen,
          g_SEName_up_fevergauge, g_SEName_get_item, g_SEName_get_buddy, g_SEName_shot_raygun,
          g_SEName_killer_fall, g_SEName_killer_alert, g_SEName_player_death, g_SEName_buddy_death,
          g_SEName_shot_splush, g_SEName_shot_bom, g_SEName_shot_thunder, g_SEName_warp,
          g_JinName_boss_in.name})
        preloadSoundEffect(sound);
}

}
