#pragma once

#include <string>
#include <vector>

namespace engine {

// Music that loops and effects that play once, several at a time. Missing files are harmless. Without a sound
// card everything works but the noise.
class Sound {
public:
    static Sound& shared();

    void playMusic(const std::string& file, bool loops = true);
    void pauseMusic();              // until other music is played
    bool isMusicPlaying() const;    // also at volume 0
    std::string currentMusic() const;
    void setMusicVolume(float volume);    // 0 to 1, acts at once
    float getMusicVolume() const;

    unsigned playEffect(const std::string& file);    // 0 when nothing is heard
    void preloadEffect(const std::string& file);
    void setEffectsVolume(float volume);
    float getEffectsVolume() const;

    // By the window, and never where there is nobody to hear. Sound comes some frames later, and not at all without a
    // sound card: then another call may find one.
    void openDevice();
    void closeDevice();
    void keepDevice();    // now and then: opens it anew when the sound server was restarted
    std::vector<std::string> takePlayed();    // for tests: the files asked for since the last call

private:
    Sound();
    struct State;
    State* state;
};

}
