#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// A sound file as stereo samples. It can play while the rest is still being decoded. The padding that the
// codec adds at either end is left out, so that a loop has no gap.
class SoundClip {
public:
    static constexpr int rate = 44100;    // frames a second; a frame is one sample for each ear

    static std::shared_ptr<SoundClip> open(const std::string& path);    // null if there is no sound in it
    ~SoundClip();

    double seconds() const { return double(frames) / rate; }
    bool decodeMore();    // decodes a part of the file; false when nothing is left

    const int16_t* data() const { return samples.get(); }
    int countReady() const { return ready; }        // frames that can be played
    bool isComplete() const { return complete; }    // no more will come

private:
    struct Decoder;
    SoundClip(std::unique_ptr<Decoder> decoder, int frames);

    std::unique_ptr<Decoder> decoder;
    int frames;    // in the whole file
    std::unique_ptr<int16_t[]> samples;
    std::atomic<int> ready = 0;
    std::atomic<bool> complete = false;
};

}
