#include "engine/Mixer.h"

#include <algorithm>

namespace engine {

namespace {

constexpr int mostEffects = 24;
constexpr int againAfter = SoundClip::rate * 80 / 1000;    // frames
constexpr float gainStep = 1 / 256.0f;                     // a frame: from silence to full volume in 6 ms

float approach(float gain, float volume) { return gain + std::clamp(volume - gain, -gainStep, gainStep); }

}

unsigned Mixer::play(const std::shared_ptr<SoundClip>& clip, Group group, bool loops) {
    const std::lock_guard lock(mutex);
    for (const Voice& voice : voices) {
        if (voice.clip == clip && voice.group == group && voice.position < againAfter) return voice.id;
    }
    const auto isOfGroup = [&](const Voice& voice) { return voice.group == group; };
    if (std::count_if(voices.begin(), voices.end(), isOfGroup) >= mostEffects) {
        voices.erase(std::find_if(voices.begin(), voices.end(), isOfGroup));
    }
    voices.push_back({++lastId, clip, group, loops});
    return lastId;
}

void Mixer::stopAll(Group group) {
    const std::lock_guard lock(mutex);
    std::erase_if(voices, [&](const Voice& voice) { return voice.group == group; });
}

void Mixer::setPaused(Group group, bool paused) {
    const std::lock_guard lock(mutex);
    levels[group].paused = paused;
}

void Mixer::setVolume(Group group, float volume) {
    const std::lock_guard lock(mutex);
    levels[group].volume = volume;
}

int Mixer::countVoices(Group group) const {
    const std::lock_guard lock(mutex);
    return int(
        std::count_if(voices.begin(), voices.end(), [&](const Voice& each) { return each.group == group; }));
}

void Mixer::mix(int16_t* output, int frames) {
    const std::lock_guard lock(mutex);
    sum.assign(size_t(frames) * 2, 0);
    std::erase_if(voices, [&](Voice& voice) { return !levels[voice.group].paused && !add(voice, frames); });
    for (Level& level : levels) {
        for (int i = 0; i < frames && level.gain != level.volume; ++i)
            level.gain = approach(level.gain, level.volume);
    }
    for (size_t i = 0; i < sum.size(); ++i) output[i] = int16_t(std::clamp(sum[i], -32768.0f, 32767.0f));
}

bool Mixer::add(Voice& voice, int frames) {
    const Level& level = levels[voice.group];
    const SoundClip& clip = *voice.clip;
    const bool complete = clip.isComplete();    // asked first: then the count is final
    const int ready = clip.countReady();
    float gain = level.gain;
    for (int i = 0; i < frames; ++i) {
        if (voice.position == ready && complete && voice.loops) voice.position = 0;
        if (voice.position >= ready) return !complete;    // it has ended, or waits for its decoder
        gain = approach(gain, level.volume);
        sum[i * 2] += gain * clip.data()[voice.position * 2];
        sum[i * 2 + 1] += gain * clip.data()[voice.position * 2 + 1];
        ++voice.position;
    }
    return voice.loops || !complete || voice.position < ready;
}

}
