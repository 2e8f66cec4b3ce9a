#pragma once

#include "engine/SoundClip.h"

#include <mutex>
#include <vector>

namespace engine {

// Adds up what sounds at the moment, on the sound card's thread.
class Mixer {
public:
    enum Group { music, effects };

    // An effect that starts again within 80 ms sounds once: a start in every frame would be a buzz. A jingle begins
    // anew instead of beside itself. Beyond the limit the oldest one gives way.
    unsigned play(const std::shared_ptr<SoundClip>& clip, Group group, bool loops);
    void stopAll(Group group);
    void setVolume(Group group, float volume);
    int countVoices(Group group) const;

    void mix(int16_t* output, int frames);

private:
    struct Voice {
        unsigned id;
        std::shared_ptr<SoundClip> clip;
        Group group;
        bool loops;
        float gain;    // follows the volume without a click
        int position = 0;
        bool ends = false;    // fades, and is gone within 6 ms
        bool playsIn(Group which) const { return group == which && !ends; }
    };
    bool add(Voice& voice, int frames);    // false when it has ended

    mutable std::mutex mutex;
    std::vector<Voice> voices;    // the oldest first
    std::vector<float> sum;
    float volumes[2] = {1, 1};
    unsigned lastId = 0;
};

}
