#pragma once

#include "engine/SoundClip.h"

#include <mutex>
#include <vector>

namespace engine {

// Mixes all sounds that are playing, on the sound card's thread.
class Mixer {
public:
    enum Group { music, effects };

    // Music loops. An effect that starts again within 80 ms plays only once: starting it in every frame would
    // make a buzz. A jingle that starts again replaces itself. If too many play at once, the oldest stops.
    unsigned play(const std::shared_ptr<SoundClip>& clip, Group group);
    void stopAll(Group group);
    void setVolume(Group group, float volume);
    int countVoices(Group group) const;

    void mix(int16_t* output, int frames);

private:
    struct Voice {
        unsigned id;
        std::shared_ptr<SoundClip> clip;
        Group group;
        float gain;    // follows the volume gradually, to avoid clicks
        int position = 0;
        bool ends = false;    // fades out within 6 ms
        bool playsIn(Group which) const { return group == which && !ends; }
    };
    bool add(Voice& voice, int frames);    // false when it has ended

    mutable std::mutex mutex;
    std::vector<Voice> voices;    // oldest first
    std::vector<float> sum;
    float volumes[2] = {1, 1};
    unsigned lastId = 0;
};

}
