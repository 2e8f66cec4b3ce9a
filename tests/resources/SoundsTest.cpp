#include "engine/Mixer.h"
#include "tests/resources/Assets.h"
#include "tests/resources/Hearing.h"

#include <algorithm>
#include <cstdlib>
#include <set>

using engine::Mixer, engine::SoundClip;

namespace {

const std::filesystem::path resources = RESOURCES, assets = ASSETS;

std::shared_ptr<SoundClip> decode(const std::string& file) {
    auto clip = SoundClip::open(assets / file);
    while (clip && clip->decodeMore()) {
    }
    return clip;
}

// How sharply the wave bends: a click is a bend that the music around it doesn't have.
int bend(const SoundClip& clip, int at) {
    const int count = clip.countReady();
    const auto left = [&](int frame) { return clip.data()[2 * (frame % count)]; };
    return std::abs(left(at + count - 1) - 2 * left(at) + left(at + 1));
}

Hearing listenTo(const std::string& file, double from = Hearing::everything) {
    Hearing hearing(from);
    if (const auto clip = decode(file)) hearing.listen(clip->data(), clip->countReady());
    return hearing;
}

}

TEST(Sounds, HaveTheRightLengthAndMusicLoopsWithoutAClick) {
    for (const auto& row : readTable(resources / "catalogue/sounds.tsv")) {
        const auto clip = decode(row[0]);
        ASSERT_TRUE(clip) << row[0];
        EXPECT_NEAR(clip->seconds(), std::stod(row[2]), 0.03) << row[0];
        if (row[1] != "music") continue;
        const int end = clip->countReady();
        int usual = 0;    // in the last moments, which ring out evenly
        for (int at = end - 100; at < end - 10; ++at) usual = std::max(usual, bend(*clip, at));
        EXPECT_LT(std::max(bend(*clip, end - 1), bend(*clip, 0)), usual * 1.5) << row[0];
    }
}

TEST(Sounds, TheCatalogueHasEverySoundTheGameUses) {
    std::set<std::string> sounds;
    for (const auto& row : readTable(resources / "catalogue/sounds.tsv")) sounds.insert(row[0]);
    const std::vector<Mention> asked = mentionsInGame(".m4a");
    for (const auto& [name, place] : asked) EXPECT_TRUE(sounds.contains(name)) << place << ": no " << name;
    EXPECT_GT(asked.size(), 30u);
}

TEST(Sounds, EffectsStartAtOnceAndAreLouderThanMusicOnAPhone) {
    constexpr double music = -22.4;    // its loudness during a run, on a phone
    for (const auto& row : readTable(resources / "catalogue/sounds.tsv")) {
        if (row[1] != "effect") continue;
        EXPECT_GT(listenTo(row[0], Hearing::phone).loudness(), music) << row[0];
        EXPECT_LT(listenTo(row[0]).near(6).from, 0.05) << row[0];
    }
}

TEST(Sounds, JinglesMatchTheTimingOfTheGame) {
    constexpr double bar = 1.6;           // of the boss's music, which starts with the alarm
    constexpr double companion = 0.42;    // when it appears, drawn or fused
    constexpr double musicComesBack = 3;
    EXPECT_NEAR(listenTo("KT_kirzobgm006.m4a").near(2).from, bar, 0.05);
    EXPECT_NEAR(listenTo("KT_kirzobgm011.m4a").near(2).from, companion, 0.05);
    EXPECT_GT(listenTo("KT_kirzobgm009.m4a").near(20).to, musicComesBack - 0.3);
}

TEST(Sounds, BossMusicIsLoudEnoughOnAPhone) {
    constexpr int fight = int(8.8 * SoundClip::rate);    // half of all fights are over by then
    Hearing hearing(Hearing::phone);
    hearing.listen(decode("KT_kirzobgm005.m4a")->data(), fight);
    EXPECT_GT(hearing.overall(), -23);
}

TEST(Sounds, LevelUpFanfaresDontOverlap) {
    Mixer mixer;
    const auto fanfare = decode("KT_kirzobgm009.m4a");
    std::vector<int16_t> heard(SoundClip::rate);    // half a second
    for (int level = 0; level < 3; ++level) {
        mixer.play(fanfare, Mixer::effects);
        mixer.mix(heard.data(), SoundClip::rate / 2);
    }
    EXPECT_EQ(mixer.countVoices(Mixer::effects), 1);
}

// This sound is heard all the time during a run.
TEST(Sounds, AFireCompanionsThrowHasLittleHiss) {
    const std::string fire = "KT_kirzose020.m4a";
    EXPECT_LT(listenTo(fire, Hearing::hiss).power(), 0.2 * listenTo(fire).power());
}
