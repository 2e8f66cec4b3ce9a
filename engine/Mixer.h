#pragma once

#include "engine/SoundClip.h"

#include <mutex>
#include <vector>

namespace engine {

// Adds up what sounds at the moment, on the sound card's thread.
class Mixer {
public:
    enum Group { music, effects };

    // An effect that starts again within 80 ms sounds once: a start in every frame would be a buzz. Beyond the
    // limit the oldest one gives way.
    unsigned play(const std::shared_ptr<SoundClip>& clip, Group group, bool loops);
    void stopAll(Group group);
    void setPaused(Group group, bool paused);
    void setVolume(Group group, float volume);
    int countVoices(Group group) const;

    void mix(int16_t* output, int frames);

private:
    struct Voice {
        unsigned id;
        std::shared_ptr<SoundClip> clip;
        Group group;
        bool loops;
        int position = 0;
    };
    struct Level {
        float volume = 1, gain = 1;    // wanted, and reached without a click
        bool paused = false;
    };
    bool add(Voice& voice, int frames);    // false when it has ended

    mutable std::mutex mutex;
    std::vector<Voice> voices;    // the oldest first
    std::vector<float> sum;
    Level levels[2];
    unsigned lastId = 0;
};

}
