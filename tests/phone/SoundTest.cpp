// Music, jingles and volumes.
#include "engine/Sound.h"
#include "game/phone/SoundManager.h"
#include "tests/support/Game.h"

using namespace kirzo;
using testing::ElementsAre;

namespace {

constexpr const char *menus = "KT_kirzobgm002.m4a", *stage = "KT_kirzobgm004.m4a",
                     *jingle = "KT_kirzobgm011.m4a";

float musicVolume() { return Sound::shared().getMusicVolume(); }

}

TEST(Sounds, KeepTheVolumesThatThePlayerChose) {
    Game game;
    EXPECT_EQ(musicVolume(), 1);
    setBackgroundMusicVolume(0);
    setEffectsVolume(0.25f);
    EXPECT_EQ(Sound::shared().getEffectsVolume(), 0.25f);

    // These change the engine's volumes without going through the player's settings, so that
    // initialize has to bring 0 and 0.25 back from what was saved.
    Sound::shared().setMusicVolume(1);
    Sound::shared().setEffectsVolume(1);
    SoundManager::sharedInstance()->initialize();    // as the next start does
    EXPECT_EQ(musicVolume(), 0);
    EXPECT_EQ(Sound::shared().getEffectsVolume(), 0.25f);
}

TEST(Sounds, MusicDoesntRestartWhenTheSameTuneIsRequestedAgain) {
    Game game;
    resumeBackgroundMusic();    // there was none
    playBackgroundMusic(menus);
    playBackgroundMusic(menus);
    playBackgroundMusic(stage);
    resumeBackgroundMusic();
    // The second request for the menus' tune adds nothing. Resuming does start a tune over, hence
    // stage twice, and the resume before any music left no trace.
    EXPECT_THAT(game.takeSounds(), ElementsAre(menus, stage, stage));
}

TEST(Sounds, MusicReturnsAfterAJingleEvenIfTheScreenChanges) {
    Game game;
    setBackgroundMusicVolume(0.5f);
    playBackgroundMusic(menus);
    playJingle(jingle, 3);
    // A jingle turns the music's volume down to 0 and leaves the tune in place.
    EXPECT_EQ(musicVolume(), 0);
    game.show(Scene::create());
    game.step(2.9);
    EXPECT_EQ(musicVolume(), 0);
    // 2.9 s and 0.2 s make 3.1, just past the jingle's 3 s. The volume returns to the player's
    // 0.5, not to 1.
    game.step(0.2);
    EXPECT_EQ(musicVolume(), 0.5f);

    playJingle(jingle, 3);
    // During a jingle even the same tune counts as a new request: it starts over and is heard at
    // once.
    playBackgroundMusic(menus);    // the next screen's, from the start
    EXPECT_EQ(musicVolume(), 0.5f);
    EXPECT_THAT(game.takeSounds(), ElementsAre(menus, jingle, jingle, menus));
}

TEST(Sounds, MusicResumesAtOnceIfThePlayerLeftTheAppDuringAJingle) {
    Game game;
    playBackgroundMusic(menus);
    playJingle(jingle, 3);
    pauseBackgroundMusic();
    resumeBackgroundMusic();
    EXPECT_EQ(musicVolume(), 1);
}

TEST(Sounds, MusicKeepsPlayingDuringAJingleIfEffectsAreMuted) {
    Game game;
    setEffectsVolume(0);
    playBackgroundMusic(menus);
    playJingle(jingle, 3);
    // A muted jingle is still started, as the list below shows, but it mustn't silence the music
    // for nothing.
    EXPECT_EQ(musicVolume(), 1);
    playBackgroundMusic(menus);    // the next screen's
    EXPECT_THAT(game.takeSounds(), ElementsAre(menus, jingle));
}

TEST(Sounds, MusicWaitsForTheLastOfSeveralJingles) {
    Game game;
    playBackgroundMusic(menus);
    playJingle(jingle, 3);
    game.step(2);
    playJingle(jingle, 3);
    game.step(2);
    // After 4 s the first jingle is over, but the second, begun at 2 s, lasts until 5 s. Its
    // predecessor's end mustn't bring the music back.
    EXPECT_EQ(musicVolume(), 0);
    game.step(1.1);
    EXPECT_EQ(musicVolume(), 1);
}
