/*
 * Plays music and effects through a mixer that SDL's audio thread reads, while another thread
 * decodes the clips. Opening and closing the sound card can block, so changeDevice() does it on a
 * thread of its own and then hands startMusic() to the game thread, where the unlocked music and
 * effects data are used. Without a device, effects are skipped, but the music is remembered and
 * starts once a device opens.
 */
#include "engine/Sound.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Mixer.h"

#include <SDL.h>
#include <alsa/asoundlib.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <thread>

namespace engine {

namespace {

constexpr int bufferFrames = 512;    // 12 ms until an effect is heard
constexpr std::chrono::milliseconds fadeOut{30};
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
    // SDL keeps this pointer until the device is closed, so the mixer must live that long.
    wanted.userdata = &mixer;
    wanted.callback = [](void* mixer, Uint8* output, int bytes) {
        // A frame is two channels of two bytes: 2048 bytes are 512 frames.
        static_cast<Mixer*>(mixer)->mix(reinterpret_cast<int16_t*>(output), bytes / 4);
    };
    // The last 0 allows no changes to the format; SDL converts if the card differs, so the mixer
    // can count on 16-bit stereo.
    const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    // SDL opens devices paused. If opening fails, the subsystem is released to balance the init
    // above.
    if (device) SDL_PauseAudioDevice(device, 0);
    else SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return device;
}

void closeSoundCard(Mixer& mixer, SDL_AudioDeviceID device) {
    for (const Mixer::Group group : {Mixer::music, Mixer::effects}) mixer.stopAll(group);
    std::this_thread::sleep_for(fadeOut);    // otherwise it ends with a click
    SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// Decodes in the background, the newest clip first: an effect does not wait for the rest of the music.
class DecoderThread {
public:
    void add(const Clip& clip) {
        const std::lock_guard lock(mutex);
        clips.push_back(clip);
        // Started by the first clip; later ones just wake it.
        if (!thread.joinable()) thread = std::thread([this] { run(); });
        changed.notify_one();
    }

private:
    void run() {
        std::unique_lock lock(mutex);
        while (true) {
            changed.wait(lock, [this] { return !clips.empty(); });
            // A copy, so the clip stays alive while the lock is released. Each round looks at the
            // back again, so a new effect gets its turn after one portion of the music.
            const Clip clip = clips.back();
            lock.unlock();
            const bool more = clip.use_count() > 2 && clip->decodeMore();    // 2: nobody else uses it
            lock.lock();
            // By value, since add() may have put another clip at the back meanwhile.
            if (!more) std::erase(clips, clip);
        }
    }

    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Clip> clips;
    std::thread thread;
};

}

// What should be heard and what the sound card is doing. `isWanted` is the latest wish,
// `isChanging` means that a thread is already carrying it out, and `isMissed` that the failure has
// been logged.
struct Sound::State {
    Mixer mixer;
    DecoderThread decoder;
    std::map<std::string, Clip> effects;    // also preloaded music; null for files that can't be played
    std::mutex mutex;    // guards the members from here to isMissed; the atomic ones can be read without it
    std::atomic<SDL_AudioDeviceID> device = 0;
    std::atomic<bool> wasOpen = false;
    bool isWanted = false, isChanging = false, isMissed = false;
    float musicVolume = 1, effectsVolume = 1;
    std::deque<std::string> played;

    struct {
        std::string file;
        Clip clip;
        bool paused = false;
    } music;

    Clip open(const std::string& file);
    Clip effect(const std::string& file);
    void startMusic();
    void wantDevice(bool wanted);
    void changeDevice();
    void note(const std::string& file);
};

Sound& Sound::shared() {
    static auto* sound = new Sound;    // outlives the sound card's thread
    return *sound;
}

Sound::Sound() : state(new State) {}

// ---- Music

void Sound::playMusic(const std::string& file) {
    auto& music = state->music;
    state->note(file);
    // The same file keeps its clip instead of being opened again, unless the last attempt gave
    // none.
    if (!music.clip || music.file != file) {
        const auto preloaded = state->effects.find(file);
        music.clip = preloaded == state->effects.end() ? state->open(file) : preloaded->second;
    }
    music = {file, music.clip, false};
    state->startMusic();
}

void Sound::pauseMusic() {
    // Kept as a flag, so that a device that opens later doesn't start the music.
    state->music.paused = true;
    state->mixer.stopAll(Mixer::music);
}

// Tells what is meant to play; it can be true without a device.
bool Sound::isMusicPlaying() const { return state->music.clip && !state->music.paused; }

std::string Sound::currentMusic() const { return state->music.file; }

void Sound::setMusicVolume(float volume) {
    state->musicVolume = std::clamp(volume, 0.0f, 1.0f);
    state->mixer.setVolume(Mixer::music, state->musicVolume);
}

float Sound::getMusicVolume() const { return state->musicVolume; }

void Sound::State::startMusic() {
    // Before the tests, so that the old piece ends even if the new one can't be played.
    mixer.stopAll(Mixer::music);
    if (!device || !music.clip || music.paused) return;
    decoder.add(music.clip);
    mixer.play(music.clip, Mixer::music);
}

// ---- Effects

unsigned Sound::playEffect(const std::string& file) {
    // Noted even when nothing will be heard.
    state->note(file);
    const Clip clip = state->device ? state->effect(file) : nullptr;
    return clip ? state->mixer.play(clip, Mixer::effects) : 0;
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
    // A new entry starts as null and stays so if the file can't be opened, so a bad file is tried
    // and logged once, not at each effect.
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

void Sound::openDevice() { state->wantDevice(true); }
void Sound::closeDevice() { state->wantDevice(false); }

void Sound::keepDevice() {
    if (state->wasOpen) openDevice();
}

// Uses its own thread: a sound server that hangs answers after a minute, or never.
void Sound::State::wantDevice(bool wanted) {
    const std::lock_guard lock(mutex);
    isWanted = wanted;
    // A device that SDL reports as stopped counts as not open, so it is replaced; the number 0 is
    // reported as stopped too.
    const bool isDone = wanted ? SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED : !device;
    // A running changeDevice() sees the new wish when it compares at the end of its loop, so a
    // second thread is never needed.
    if (!isDone && !std::exchange(isChanging, true)) std::thread(&State::changeDevice, this).detach();
}

void Sound::State::changeDevice() {
    std::unique_lock lock(mutex);
    bool opens;
    do {
        opens = isWanted;
        // From here on playEffect() finds no device while the old one closes.
        const SDL_AudioDeviceID old = device.exchange(0);
        // Unlocked during the slow calls, or wantDevice() would block its caller. If the player
        // leaves while a device opens, `opens` is true and `isWanted` false: the loop runs again
        // and closes it.
        lock.unlock();
        if (old) closeSoundCard(mixer, old);
        const SDL_AudioDeviceID opened = opens ? openSoundCard(mixer) : 0;
        lock.lock();
        device = opened;
    } while (opens != isWanted);    // the player has left or returned meanwhile
    isChanging = false;
    if (device) {
        wasOpen = true;
        Director::shared().runOnGameThread([this] { startMusic(); });
    } else if (opens && !wasOpen && !std::exchange(isMissed, true)) {
        // SDL keeps its error text per thread, so it is read on the thread that failed.
        log(std::string("No sound: ") + SDL_GetError());
    }
    SDL_TLSCleanup();    // or SDL's data for this thread leaks
}

// ---- For tests

void Sound::State::note(const std::string& file) {
    played.push_back(file);
    // Drops the oldest name, so the list stays bounded when nobody takes it.
    if (played.size() > mostPlayedNames) played.pop_front();
}

// Hands over the names, oldest first, and starts a new list.
std::vector<std::string> Sound::takePlayed() {
    std::vector<std::string> names(state->played.begin(), state->played.end());
    state->played.clear();
    return names;
}

}
