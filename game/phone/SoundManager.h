#pragma once

#include "game/Engine.h"

namespace kirzo {

// All music and effects of the game, at the volumes that the player chose.

inline constexpr const char* clickSound = "KT_kirzose014.m4a";    // a finger on a button, a new setting
inline constexpr const char* buttonSound = "KT_kirzose015.m4a";
inline constexpr const char* cancelSound = "KT_kirzose016.m4a";    // for going back or removing something
inline constexpr const char* fanfare = "KT_kirzobgm009.m4a";       // for a record, a new level, a treasure

void playSoundEffect(const std::string& file);
Callback withButtonSound(const Callback& pressed);
void playBackgroundMusic(const std::string& file);    // loops; if it is already playing, it goes on
inline void playBackgroundMusicLoop(const std::string& file) { playBackgroundMusic(file); }
void pauseBackgroundMusic();
void stopBackgroundMusic();      // for good: it can't be resumed
void resumeBackgroundMusic();    // the last one, from the start

// Plays a short piece; the music is silent for this many seconds.
void playJingle(const std::string& file, float seconds);
void resetPlayingJingle();

void preloadSoundEffect(const std::string& file);    // so that no frame waits for it later
void preloadBackgroundMusic(const std::string& file);

// The player's settings, 0 to 1. They take effect at once, and the phone stores them.
void setBackgroundMusicVolume(float volume);
void setEffectsVolume(float volume);

class SoundManager : public Ref {
public:
    static SoundManager* sharedInstance();
    void initialize();    // at the start: loads the stored volumes

    void setBgmVolume(float volume) { bgmVolume = volume; }
    float getBgmVolume() const { return bgmVolume; }
    void setSeVolume(float volume) { seVolume = volume; }
    float getSeVolume() const { return seVolume; }

private:
    float bgmVolume = 1, seVolume = 1;
};

}
