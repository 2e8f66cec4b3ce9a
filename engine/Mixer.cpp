/*
 * Adds up the playing voices into 16-bit stereo samples. Callers start voices or mark them as
 * ending; mix() holds the same mutex while it sums them in a float buffer, drops the finished ones
 * and clips the total. A voice marked as ending normally stays in the list until its gain has run
 * down to zero.
 */
#include "engine/Mixer.h"

#include <algorithm>

namespace engine {

namespace {

constexpr int mostEffects = 24;
constexpr int againAfter = SoundClip::rate * 80 / 1000;    // frames
constexpr double longestEffect = 2;                        // seconds; anything longer is a jingle
constexpr float gainStep = 1 / 256.0f;                     // per frame: from silence to full volume in 6 ms

}

unsigned Mixer::play(const std::shared_ptr<SoundClip>& clip, Group group) {
    const std::lock_guard lock(mutex);
    for (Voice& voice : voices) {
        if (voice.clip != clip || !voice.playsIn(group)) continue;
        // A voice this young also stands for the new request, so the caller gets its id.
        if (voice.position < againAfter) return voice.id;
        voice.ends = clip->seconds() > longestEffect;
    }
    const auto isOn = [&](const Voice& voice) { return voice.playsIn(group); };
    if (std::ranges::count_if(voices, isOn) >= mostEffects) {
        // Ending voices don't count, so the list can briefly hold more than the limit.
        std::ranges::find_if(voices, isOn)->ends = true;
    }
    voices.push_back({++lastId, clip, group, volumes[group]});
    return lastId;
}

void Mixer::stopAll(Group group) {
    const std::lock_guard lock(mutex);
    for (Voice& voice : voices) voice.ends |= voice.group == group;
}

void Mixer::setVolume(Group group, float volume) {
    const std::lock_guard lock(mutex);
    volumes[group] = volume;
}

int Mixer::countVoices(Group group) const {
    const std::lock_guard lock(mutex);
    return int(std::ranges::count_if(voices, [&](const Voice& voice) { return voice.playsIn(group); }));
}

void Mixer::mix(int16_t* output, int frames) {
    const std::lock_guard lock(mutex);
    sum.assign(size_t(frames) * 2, 0);
    std::erase_if(voices, [&](Voice& voice) { return !add(voice, frames); });
    for (size_t i = 0; i < sum.size(); ++i) output[i] = int16_t(std::clamp(sum[i], -32768.0f, 32767.0f));
}

bool Mixer::add(Voice& voice, int frames) {
    const SoundClip& clip = *voice.clip;
    const bool complete = clip.isComplete();    // asked first: if true, the count is final
    const int ready = clip.countReady();
    const float volume = voice.ends ? 0 : volumes[voice.group];
    for (int i = 0; i < frames; ++i) {
        // Music wraps only when the count is final. An empty clip still ends at the next check.
        if (voice.position == ready && complete && voice.group == music) voice.position = 0;
        if (voice.position >= ready) return !complete && !voice.ends;    // it is waiting for its decoder
        // A full fade from 1 to 0 takes 256 frames.
        voice.gain += std::clamp(volume - voice.gain, -gainStep, gainStep);
        sum[i * 2] += voice.gain * clip.data()[voice.position * 2];
        sum[i * 2 + 1] += voice.gain * clip.data()[voice.position * 2 + 1];
        ++voice.position;
    }
    return !voice.ends || voice.gain > 0;
}

}
