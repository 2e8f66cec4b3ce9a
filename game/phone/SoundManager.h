#pragma once

#include "game/Engine.h"

namespace kirzo {

// All music and effects of the game, at the volumes that the player chose.

inline constexpr const char* buttonSound = "KT_kirzose015.m4a";
inline constexpr const char* cancelSound = "KT_kirzose016.m4a";    // a way back, something taken away

void playSoundEffect(const std::string& file);
Callback withButtonSound(const Callback& pressed);
void playBackgroundMusic(const std::string& file);    // loops; one that is playing goes on
inline void playBackgroundMusicLoop(const std::string& file) { playBackgroundMusic(file); }
void pauseBackgroundMusic();
void stopBackgroundMusic();      // for good: there is nothing to resume
void resumeBackgroundMusic();    // the last one, from its beginning

// A short piece over the music, which is silent for so many seconds.
void playJingle(const std::string& file, float seconds);
void resetPlayingJingle();

void preloadSoundEffect(const std::string& file);    // so that no frame waits for it later
void preloadBackgroundMusic(const std::string& file);

// The player's settings, 0 to 1: act at once and are kept by the phone.
void setBackgroundMusicVolume(float volume);
void setEffectsVolume(float volume);

class SoundManager : public Ref {
public:
    static SoundManager* sharedInstance();
    void initialize();    // at the start: the volumes that the phone kept

    void setBgmVolume(float volume) { bgmVolume = volume; }
    float getBgmVolume() const { return bgmVolume; }
    void setSeVolume(float volume) { seVolume = volume; }
    float getSeVolume() const { return seVolume; }

private:
    float bgmVolume = 1, seVolume = 1;
};

}
