/*
 * Tests sound at three levels: decoding a clip, mixing clips into blocks of 16-bit samples, and
 * playing files by name through the shared Sound. The mixing tests need neither device nor clock:
 * they ask for the blocks themselves and compare them with the sine wave the file holds, so time
 * passes only as frames are mixed, 44100 to the second. Left and right samples alternate, which
 * puts frame n at 2n and 2n + 1.
 */
#include "engine/Sound.h"
#include "engine/Mixer.h"
#include "tests/engine/RunningScene.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numbers>
#include <set>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A hum that can be looped: 160 waves of 128 frames, the right channel at half the volume of the left.
const std::string hum = FIXTURE "/hum.m4a";
constexpr int humFrames = 20480, waveFrames = 128;

// The left channel at a frame. The clip holds whole waves, so this also gives the right value in
// later rounds of a loop.
int16_t humAt(int frame) { return int16_t(16384 * std::sin(2 * std::numbers::pi * frame / waveFrames)); }

std::shared_ptr<SoundClip> openHum() {
    auto clip = SoundClip::open(hum);
    // Decodes to the end, so that no test depends on how far decoding has got. A file that can't
    // be opened gives null and skips the loop.
    while (clip && clip->decodeMore()) {
    }
    return clip;
}

TEST(SoundFiles, AreDecodedWithoutAddedSilence) {
    const auto clip = openHum();
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->countReady(), humFrames);
    EXPECT_NEAR(clip->seconds(), humFrames / 44100.0, 1e-4);
    // This source file serves as one that isn't a sound.
    EXPECT_FALSE(SoundClip::open(__FILE__));
}

TEST(Mixing, ALoopHasNoGap) {
    Mixer mixer;
    mixer.play(openHum(), Mixer::music);
    std::vector<int16_t> heard(2 * 3 * humFrames);
    for (int frame = 0; frame < 3 * humFrames; frame += 512) mixer.mix(&heard[2 * frame], 512);
    int worst = 0;
    for (int frame = 0; frame < 3 * humFrames; ++frame) {
        worst = std::max({worst, std::abs(heard[2 * frame] - humAt(frame)),
                          std::abs(heard[2 * frame + 1] - humAt(frame) / 2)});
    }
    EXPECT_LT(worst, 600);    // of 16384: the codec changes the sound slightly
}

TEST(Mixing, MusicAndEffectsHaveSeparateVolumesThatChangeImmediately) {
    Mixer mixer;
    const auto clip = openHum();
    mixer.play(clip, Mixer::music);
    mixer.play(clip, Mixer::effects);
    // Measures only the second block, which gives a new volume the first one to take hold.
    const auto loudest = [&] {
        int16_t heard[2 * 512];
        mixer.mix(heard, 512);    // 12 ms
        mixer.mix(heard, 512);
        return *std::max_element(std::begin(heard), std::end(heard)) / 16384.0;
    };
    // Two hums of 16384 reach the limit of 16 bits, 32767, which counts as 2 here.
    EXPECT_NEAR(loudest(), 2, 0.1);
    mixer.setVolume(Mixer::music, 0);
    EXPECT_NEAR(loudest(), 1, 0.1);
    mixer.setVolume(Mixer::effects, 0.25f);
    EXPECT_NEAR(loudest(), 0.25, 0.05);
    mixer.stopAll(Mixer::effects);
    EXPECT_EQ(loudest(), 0);
}

TEST(Mixing, RestartedMusicPlaysFromTheStartWhileTheOldSoundFades) {
    Mixer mixer;
    const auto clip = openHum();
    int16_t heard[2 * 544];
    mixer.play(clip, Mixer::music);
    // 544 is 4 waves of 128 and a quarter, so the old sound stops at its loudest, where a sudden
    // cut would click.
    mixer.mix(heard, 544);    // up to the crest of a wave
    mixer.stopAll(Mixer::music);
    EXPECT_EQ(mixer.countVoices(Mixer::music), 0);
    mixer.play(clip, Mixer::music);
    mixer.mix(heard, 544);
    // The new sound starts from 0, so this first frame is the old one at nearly full strength.
    // From frame 264, after 6 ms, only the new one may be heard.
    EXPECT_NEAR(heard[0], humAt(544), 600);
    for (int frame = 264; frame < 544; ++frame) EXPECT_NEAR(heard[2 * frame], humAt(frame), 600);
}

TEST(Mixing, AtMost24EffectsPlayTogetherAndNoneLoops) {
    Mixer mixer;
    int16_t heard[2 * 64];
    // Each hum is a clip of its own, so the limit on repeating the same effect doesn't apply.
    for (int i = 0; i < 30; ++i) mixer.play(openHum(), Mixer::effects);
    EXPECT_EQ(mixer.countVoices(Mixer::effects), 24);
    // Goes one block past the end of the clip, where a looping effect would still be counted.
    for (int frame = 0; frame <= humFrames; frame += 64) mixer.mix(heard, 64);
    EXPECT_EQ(mixer.countVoices(Mixer::effects), 0);
}

TEST(Mixing, TheSameEffectStartsAtMostOnceEvery80Milliseconds) {
    Mixer mixer;
    const auto clip = openHum(), other = openHum();
    int16_t heard[2 * 441];
    std::set<unsigned> started;
    for (int i = 0; i < 40; ++i) {    // each 10 ms
        started.insert(mixer.play(clip, Mixer::effects));
        mixer.mix(heard, 441);
    }
    // The 40 calls span 400 ms, with starts at 0, 80, 160, 240 and 320. Calls in between add
    // nothing to the set, so they return the number of a sound already started.
    EXPECT_EQ(started.size(), 5u);
    EXPECT_FALSE(started.contains(mixer.play(other, Mixer::effects)));
}

class Sounds : public RunningScene {
protected:
    Sound& sound = Sound::shared();
};

TEST_F(Sounds, MusicPlaysUntilItIsPausedEvenWithoutASoundCard) {
    sound.playMusic(hum);
    sound.setMusicVolume(0);
    // These 10 s are far longer than the clip's 0.46 s, so the music has to loop.
    step(600);
    EXPECT_TRUE(sound.isMusicPlaying());
    EXPECT_EQ(sound.currentMusic(), hum);
    sound.pauseMusic();
    EXPECT_FALSE(sound.isMusicPlaying());
}

TEST_F(Sounds, MissingFilesAreHarmless) {
    // Sound is shared, so names left by earlier tests are taken out first.
    sound.takePlayed();
    sound.preloadEffect("missing.m4a");
    sound.playEffect("missing.m4a");
    sound.playMusic("missing.m4a");
    EXPECT_FALSE(sound.isMusicPlaying());
    EXPECT_THAT(sound.takePlayed(), ElementsAre("missing.m4a", "missing.m4a"));
    EXPECT_THAT(sound.takePlayed(), IsEmpty());
}

TEST_F(Sounds, CanBeStartedWhileTheAudioThreadIsMixing) {
    // Has to be set before the device is opened. SDL's dummy driver needs no sound card.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    sound.playMusic(hum);
    sound.openDevice();
    while (!sound.playEffect(hum)) step();    // until the device is ready
    for (int i = 0; i < 200; ++i) {
        EXPECT_NE(sound.playEffect(hum), 0u);
        // The music is restarted too, at 0, 50, 100 and 150, while another thread mixes.
        if (i % 50 == 0) sound.playMusic(hum);
    }
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.closeDevice();
    EXPECT_TRUE(sound.isMusicPlaying());
}

}
