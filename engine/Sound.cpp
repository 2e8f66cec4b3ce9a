#include "engine/Sound.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Mixer.h"

#include <SDL.h>
#include <alsa/asoundlib.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <map>
#include <thread>

namespace engine {

namespace {

constexpr int bufferFrames = 512;    // 12 ms until an effect is heard
constexpr size_t mostPlayedNames = 1000;

using Clip = std::shared_ptr<SoundClip>;

// ALSA would log eight lines where the game logs one.
void saveWords(const char*, int, const char*, int, const char*, ...) {}

SDL_AudioDeviceID openSoundCard(Mixer& mixer) {    // 0 if there is none
    snd_lib_error_set_handler(saveWords);
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return 0;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundClip::rate;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = bufferFrames;
    wanted.userdata = &mixer;
    wanted.callback = [](void* mixer, Uint8* output, int bytes) {
        static_cast<Mixer*>(mixer)->mix(reinterpret_cast<int16_t*>(output), bytes / 4);
    };
    const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return device;
}

// Decodes in the background, the newest clip first: an effect does not wait for the rest of the music.
class DecoderThread {
public:
    void add(const Clip& clip) {
        const std::lock_guard lock(mutex);
        clips.push_back(clip);
        if (!thread.joinable()) thread = std::thread([this] { run(); });
        changed.notify_one();
    }

private:
    void run() {
        std::unique_lock lock(mutex);
        while (true) {
            changed.wait(lock, [this] { return !clips.empty(); });
            const Clip clip = clips.back();
            lock.unlock();
            const bool more = clip.use_count() > 2 && clip->decodeMore();    // 2: nobody else uses it
            lock.lock();
            if (!more) std::erase(clips, clip);
        }
    }

    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Clip> clips;
    std::thread thread;
};

}

struct Sound::State {
    Mixer mixer;
    DecoderThread decoder;
    std::map<std::string, Clip> effects;    // also preloaded music; null for files that can't be played
    SDL_AudioDeviceID device = 0;
    bool isOpening = false, wasOpen = false, isMissed = false;
    float musicVolume = 1, effectsVolume = 1;
    std::deque<std::string> played;

    // Its position follows the director's clock, so that it also ends when there is no sound card.
    struct {
        std::string file;
        Clip clip;
        bool loops = false, paused = false;
        double startedAt = 0;    // seconds
    } music;

    Clip open(const std::string& file);
    Clip effect(const std::string& file);
    void startMusic();
    void useDevice(SDL_AudioDeviceID opened, const std::string& problem);
    void note(const std::string& file);
};

Sound& Sound::shared() {
    static auto* sound = new Sound;    // outlives the sound card's thread
    return *sound;
}

Sound::Sound() : state(new State) {}

// ---- Music

void Sound::playMusic(const std::string& file, bool loops) {
    auto& music = state->music;
    state->note(file);
    if (!music.clip || music.file != file) {
        const auto preloaded = state->effects.find(file);
        music.clip = preloaded == state->effects.end() ? state->open(file) : preloaded->second;
    }
    music = {file, music.clip, loops, false, Director::shared().getTime()};
    state->startMusic();
}

void Sound::pauseMusic() {
    state->music.paused = true;
    state->mixer.stopAll(Mixer::music);
}

bool Sound::isMusicPlaying() const {
    const auto& music = state->music;
    if (!music.clip || music.paused) return false;
    return music.loops || Director::shared().getTime() - music.startedAt < music.clip->seconds();
}

std::string Sound::currentMusic() const { return state->music.file; }

void Sound::setMusicVolume(float volume) {
    state->musicVolume = std::clamp(volume, 0.0f, 1.0f);
    state->mixer.setVolume(Mixer::music, state->musicVolume);
}

float Sound::getMusicVolume() const { return state->musicVolume; }

void Sound::State::startMusic() {
    mixer.stopAll(Mixer::music);
    if (!device || !music.clip || music.paused) return;
    decoder.add(music.clip);
    mixer.play(music.clip, Mixer::music, music.loops);
}

// ---- Effects

unsigned Sound::playEffect(const std::string& file) {
    state->note(file);
    const Clip clip = state->device ? state->effect(file) : nullptr;
    return clip ? state->mixer.play(clip, Mixer::effects, false) : 0;
}

void Sound::preloadEffect(const std::string& file) {
    if (state->device) state->effect(file);
}

void Sound::setEffectsVolume(float volume) {
    state->effectsVolume = std::clamp(volume, 0.0f, 1.0f);
    state->mixer.setVolume(Mixer::effects, state->effectsVolume);
}

float Sound::getEffectsVolume() const { return state->effectsVolume; }

Clip Sound::State::effect(const std::string& file) {
    const auto [entry, isNew] = effects.try_emplace(file);
    if (isNew && (entry->second = open(file))) decoder.add(entry->second);
    return entry->second;
}

Clip Sound::State::open(const std::string& file) {
    const std::string path = Files::shared().fullPath(file);
    Clip clip = path.empty() ? nullptr : SoundClip::open(path);
    if (!clip) log("No sound in " + file);
    return clip;
}

// ---- The sound card

// Uses its own thread: a sound server that hangs answers after a minute, or never.
void Sound::openDevice() {
    if (state->device || std::exchange(state->isOpening, true)) return;
    std::thread([this] {
        const SDL_AudioDeviceID opened = openSoundCard(state->mixer);
        const std::string problem = SDL_GetError();
        SDL_TLSCleanup();    // or SDL's data for this thread leaks
        Director::shared().runOnGameThread([=, this] { state->useDevice(opened, problem); });
    }).detach();
}

void Sound::State::useDevice(SDL_AudioDeviceID opened, const std::string& problem) {
    isOpening = false;
    device = opened;
    if (!device) {
        if (!wasOpen && !std::exchange(isMissed, true)) log("No sound: " + problem);
        return;
    }
    wasOpen = true;
    startMusic();
    SDL_PauseAudioDevice(device, 0);
}

void Sound::closeDevice() {
    if (!state->device) return;
    SDL_CloseAudioDevice(std::exchange(state->device, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Sound::keepDevice() {
    if (!state->wasOpen || SDL_GetAudioDeviceStatus(state->device) != SDL_AUDIO_STOPPED) return;
    closeDevice();
    openDevice();
}

// ---- For tests

void Sound::State::note(const std::string& file) {
    played.push_back(file);
    if (played.size() > mostPlayedNames) played.pop_front();
}

std::vector<std::string> Sound::takePlayed() {
    std::vector<std::string> names(state->played.begin(), state->played.end());
    state->played.clear();
    return names;
}

}
