#pragma once

#include <string>
#include <vector>

namespace engine {

// Music that loops and effects that play once, several at a time. Missing files are harmless. Without a sound
// card everything still works, silently.
class Sound {
public:
    static Sound& shared();

    void playMusic(const std::string& file);
    void pauseMusic();              // until music is played again
    bool isMusicPlaying() const;    // even at volume 0
    std::string currentMusic() const;
    void setMusicVolume(float volume);    // 0 to 1, takes effect at once
    float getMusicVolume() const;

    unsigned playEffect(const std::string& file);    // 0 if nothing is heard
    void preloadEffect(const std::string& file);
    void setEffectsVolume(float volume);
    float getEffectsVolume() const;

    // Called by the window, and never when there is nobody to listen. Sound starts some frames later. If
    // there is no sound card, a later call may find one.
    void openDevice();
    void closeDevice();    // also one that is still being opened
    void keepDevice();     // call it now and then: it reopens the device if the sound server has restarted
    std::vector<std::string> takePlayed();    // for tests: the files asked for since the last call

private:
    Sound();
    struct State;
    State* state;
};

}
