/*
 * Plays music, effects and jingles through the engine's Sound, and keeps the chosen volumes in
 * SoundManager and in local storage. A jingle is an effect that silences the music by setting only
 * Sound's volume to 0; the one in SoundManager stays, and resetPlayingJingle() restores it from
 * there. SoundManager::initialize() has to run first for the stored volumes to apply.
 */
#include "game/phone/SoundManager.h"

#include "engine/Sound.h"
#include "game/phone/ZTLocalDataManager.h"

namespace kirzo {

namespace {

constexpr const char *musicVolumeKey = "bgmvolume", *effectsVolumeKey = "sevolume";

std::string currentBgmName;
bool playingJingle = false;
int jingles = 0;    // played so far

// Falls back to 1 if no volume is stored.
float loadVolume(const char* key) { return float(toDouble(ZTLocalDataManager::loadData(key).get(), 1)); }

}

// ---- Effects and jingles

void playSoundEffect(const std::string& file) { Sound::shared().playEffect(file); }

Callback withButtonSound(const Callback& pressed) {
    // Has the same target as the original and holds a copy of it, so `pressed` itself needn't
    // outlive this call.
    return {pressed.getTarget(), [pressed] {
                playSoundEffect(buttonSound);
                pressed();
            }};
}

void preloadSoundEffect(const std::string& file) { Sound::shared().preloadEffect(file); }

void preloadBackgroundMusic(const std::string& file) { Sound::shared().preloadEffect(file); }

// The music runs on silently until the last of several jingles is over, and returns even if the scene has
// changed by then. If effects are muted, the music plays on.
void playJingle(const std::string& file, float seconds) {
    playSoundEffect(file);
    if (Sound::shared().getEffectsVolume() == 0) return;
    Sound::shared().setMusicVolume(0);
    playingJingle = true;
    // If jingle 2 starts during jingle 1, the end of 1 finds `jingles` at 2 and does nothing; the
    // end of 2 brings the music back.
    const auto end = [number = ++jingles] {
        if (number == jingles) resetPlayingJingle();
    };
    // Scheduled on the SoundManager because it is never destroyed, unlike the objects of a scene.
    Scheduler::shared().scheduleOnce({SoundManager::sharedInstance(), end}, seconds);
}

void resetPlayingJingle() {
    Sound::shared().setMusicVolume(SoundManager::sharedInstance()->getBgmVolume());
    playingJingle = false;
}

// ---- Music

void playBackgroundMusic(const std::string& file) {
    // Music already playing isn't restarted, except during a jingle, when starting it also ends
    // the silence.
    if (!playingJingle && Sound::shared().isMusicPlaying() && file == currentBgmName) return;
    Sound::shared().playMusic(file);
    currentBgmName = file;
    resetPlayingJingle();
}

void pauseBackgroundMusic() { Sound::shared().pauseMusic(); }

void stopBackgroundMusic() {
    pauseBackgroundMusic();
    // Without a name, resumeBackgroundMusic() does nothing; after a mere pause it would play the
    // music again.
    currentBgmName.clear();
}

void resumeBackgroundMusic() {
    if (currentBgmName.empty()) return;
    Sound::shared().playMusic(currentBgmName);
    resetPlayingJingle();    // a jingle ends when the player leaves
}

// ---- Volumes

void setBackgroundMusicVolume(float volume) {
    SoundManager::sharedInstance()->setBgmVolume(volume);
    ZTLocalDataManager::saveData(Double::create(volume), musicVolumeKey);
    Sound::shared().setMusicVolume(volume);
}

void setEffectsVolume(float volume) {
    SoundManager::sharedInstance()->setSeVolume(volume);
    ZTLocalDataManager::saveData(Double::create(volume), effectsVolumeKey);
    Sound::shared().setEffectsVolume(volume);
}

SoundManager* SoundManager::sharedInstance() {
    static auto* manager = new SoundManager;
    return manager;
}

void SoundManager::initialize() {
    bgmVolume = loadVolume(musicVolumeKey);
    seVolume = loadVolume(effectsVolumeKey);
    Sound::shared().setMusicVolume(bgmVolume);
    Sound::shared().setEffectsVolume(seVolume);
}

}
