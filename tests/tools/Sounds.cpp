// How loud each sound is on a full loudspeaker and on a phone's, alone and in runs that are recorded through
// the game's mixer:
//
//     kirzo-sounds [MINUTES]
#include "device/Runner.h"
#include "engine/Mixer.h"
#include "engine/Sound.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/states/GameState_Recommend.h"
#include "tests/resources/Hearing.h"
#include "tests/stage/Stage.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>

using namespace kirzo;

namespace {

// Audio frames in one step of the game, of which there are 60 a second: a rate of 44100 would give
// 735. hear() mixes this much per step, so sound and game keep the same pace.
constexpr int framesPerStep = SoundClip::rate / 60;
constexpr float firepower = 20;

// What a listener hears with each loudspeaker.
struct Ears {
    Hearing full, phone{Hearing::phone}, hiss{Hearing::hiss};
    void listen(const std::vector<int16_t>& samples) {
        for (Hearing* ear : {&full, &phone, &hiss}) ear->listen(samples.data(), int(samples.size() / 2));
    }
};

// One sound, with its own mixer, so that its share of a run can be measured.
struct Track {
    std::shared_ptr<SoundClip> clip;
    Mixer mixer;
    Ears alone, inRuns;
    int starts = 0;

    explicit Track(const std::string& path) : clip(SoundClip::open(path)) {
        // The clip is decoded to its end first, since countReady() covers only what is decoded so
        // far.
        while (clip->decodeMore()) {
        }
        alone.listen({clip->data(), clip->data() + 2 * clip->countReady()});
    }
};

class Recording {
public:
    Recording() {
        for (const auto& file : std::filesystem::directory_iterator(device::assetsFolder()))
            if (file.path().extension() == ".m4a") tracks.try_emplace(file.path().filename(), file.path());
    }

    // Call this once after each step of the stage, even with no new sounds, because every call
    // moves all mixers on by one step. The names must equal those of files in the assets folder,
    // extension included, or at() throws.
    void hear(const std::vector<std::string>& started) {
        const Sound& sound = Sound::shared();
        for (const std::string& file : started) {
            Track& track = tracks.at(file);
            ++track.starts;
            if (file != sound.currentMusic()) {
                track.mixer.play(track.clip, Mixer::effects);
                continue;
            }
            // A tune goes to the common music mixer and leaves its track's own one silent, so it
            // counts as a start in its row but adds nothing to the effects.
            music.stopAll(Mixer::music);
            music.play(track.clip, Mixer::music);
        }
        music.setVolume(Mixer::music, sound.getMusicVolume());
        if (!sound.isMusicPlaying()) music.stopAll(Mixer::music);
        std::vector<int16_t> part(2 * framesPerStep), sum(part.size());
        music.mix(part.data(), framesPerStep);
        ofMusic.listen(part);
        // Silent tracks are mixed too, so that the powers compared in print() cover the same
        // stretch of time.
        for (auto& [file, track] : tracks) {
            track.mixer.mix(part.data(), framesPerStep);
            track.inRuns.listen(part);
            // The sum is cut off at 16 bits: 30000 + 10000 becomes 32767.
            for (size_t i = 0; i < sum.size(); ++i)
                sum[i] = int16_t(std::clamp(sum[i] + part[i], -32768, 32767));
        }
        ofEffects.listen(sum);
    }

    void print(double minutes) const {
        std::puts("LUFS                 a minute    full  phone  hiss   share of effects, on a phone");
        for (const auto& [file, track] : tracks) {
            // The last two columns divide a track's power by that of all effects together, first
            // on the full loudspeaker, then on the phone's.
            std::printf("%-22s %6.1f  %6.1f %6.1f  %3.0f %%  %3.0f %% %3.0f %%\n", file.c_str(),
                        track.starts / minutes, track.alone.full.loudness(), track.alone.phone.loudness(),
                        100 * track.alone.hiss.power() / track.alone.full.power(),
                        100 * track.inRuns.full.power() / ofEffects.full.power(),
                        100 * track.inRuns.phone.power() / ofEffects.phone.power());
        }
        for (const auto& [name, ears] : {std::pair("all effects", &ofEffects), std::pair("music", &ofMusic)})
            std::printf("%-30s %6.1f %6.1f\n", name, ears->full.overall(), ears->phone.overall());
    }

private:
    std::map<std::string, Track> tracks;
    Mixer music;
    Ears ofMusic, ofEffects;
};

}

int main(int argc, char** argv) {
    const double minutes = argc > 1 ? std::atof(argv[1]) : 12;
    Stage stage;
    // Drops what was noted so far; sounds that the scene starts are left for the first hear().
    stage.takeSounds();
    g_d_loopGame = true;    // nothing but runs
    stage.show(GameScene::scene({}));
    Recording recording;
    Runner runner(7, firepower);
    for (int step = 0; step < 3600 * minutes; ++step) {
        const StateId state = GameStateManager::getState();
        if (state == StateId::run) runner.play(1 / 60.f);
        // The runner acts only during a run, so this state is replaced from here.
        if (state == StateId::recommend)
            GameStateManager::instance->replaseState(GameState_Recommend::afterTutorial());
        stage.step();
        recording.hear(stage.takeSounds());
    }
    recording.print(minutes);
}
