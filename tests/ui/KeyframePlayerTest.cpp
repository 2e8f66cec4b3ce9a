/*
 * Plays short made-up animations on a small figure and checks where its parts are, how opaque they
 * are and when callbacks come. The movements are written as text, which the first tests parse by
 * themselves and the others play through a KeyframePlayer. States run at 100 frames a second, and
 * the fixture turns frames into seconds to match, so every expected position can be worked out by
 * counting frames. Starting a state takes no time; only run() moves it on.
 */
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"
#include "tests/engine/RunningScene.h"

#include <gmock/gmock.h>

using namespace kirzo;
using namespace kirzo::keyframes;

namespace {

// The hand starts at (3, 4), not at its parent's origin, and the hat belongs to costume 2 alone,
// so the fixture's figure, built without naming a costume, has none.
const Part doll[] = {
    {"body", nullptr, "figure", 0, {0, 0}},
    {"foot", nullptr, "body", 0, {0, 0}},
    {"hand", nullptr, "body", 0, {0, 0}, {.at = {3, 4}}},
    {"hat", nullptr, "body", 0, {0, 0}, {.only = 2}},
};

class FigureAnimation : public RunningScene {
protected:
    FigureAnimation() {
        scene->addChild(figure);
        player.build(doll);
    }
    // The first step only starts a state; `frames` are played after it.
    void play(const State& state, double frames = 0, const Callback& callback = {}) {
        player.play(state, callback);
        step(2, 0);
        run(frames);
    }
    // Takes fractions of a frame too; it fits only states with a rate of 100.
    void run(double frames) { step(1, frames / 100); }
    Point at(const char* part) { return player.part(part)->getPosition(); }
    int opacityOf(const char* part) { return player.part(part)->tint()->getOpacity(); }

    Ptr<ZTSpriteCluster> figure = ZTSpriteCluster::create();
    KeyframePlayer player{*figure};
};

// One round lasts 5 frames. The foot is at (10, 0), at frame 1 at (10, 5), at frame 2 back at (10,
// 0), at frame 3 halfway through its glide at (12, 0), and at frame 5 it jumps from 14 back to 10.
// Its opacity is 76 from frame 2 until 255 returns at frame 5. The row for the missing hat is
// passed over.
const State stride{.rate = 100,
                   .loop = true,
                   .rows = {
                       {"foot", {10, 0}, 1, 0, full, "move j1 0,5 j1 0,-5 t2 4,0 j1 -4,0; fade j2 76 j3 f"},
                       {"hat", {0, 0}, 1, 0, full, "move t5 9,9"},
                   }};
// The hand keeps its place, so it moves from x 3 by 2 a frame and reaches 11 at frame 4. The
// callback is due earlier, at frame 2.
const State wave{.rate = 100,
                 .rows = {
                     {"hand", keep, keep, 0, keep, "turn t2 90; move t4 8,0; then d2 call"},
                 }};

}

TEST(AnimationTracks, RepeatTheStepsInBrackets) {
    const auto tracks = readTracks("move (j1 1,-2 (t2 0,3 d4)2)2 j0 5,5;fade t3 f");
    ASSERT_EQ(tracks.size(), 2u);
    EXPECT_EQ(tracks[0].motion, Motion::move);
    // Each outer round has one jump and twice two steps, five in all; two rounds and the last jump
    // make 11. Step 5 is therefore the jump that opens the second round.
    EXPECT_EQ(tracks[0].steps.size(), 11u);
    EXPECT_EQ(tracks[0].frames(), 2 * (1 + 2 * 6));
    EXPECT_EQ(tracks[0].steps[5].y, -2);
    EXPECT_EQ(tracks[1].motion, Motion::fade);
    EXPECT_EQ(tracks[1].steps[0].x, 255);
}

TEST(AnimationTracks, AreLoggedAndSkippedIfTheyContainATypo) {
    // An unknown motion, a missing value, an open bracket, an unknown kind of step, and a closing
    // bracket too many.
    for (const char* text : {"mov j1 1", "move j1", "move (j1 1", "move x1 2", "turn j1 5 )2"}) {
        std::string said;
        setLogOutput([&](const std::string& line) { said = line; });
        EXPECT_TRUE(readTracks(text).empty()) << text;
        EXPECT_THAT(said, testing::HasSubstr(text));
    }
    // The output above refers to a local variable, so it is taken back before the test ends.
    setLogOutput({});
}

TEST_F(FigureAnimation, PartsJumpAndGlideAtTheRightFrames) {
    play(stride);
    EXPECT_EQ(at("foot"), Point(10, 0));
    run(1);
    EXPECT_EQ(at("foot"), Point(10, 5));
    run(2);
    EXPECT_EQ(at("foot"), Point(12, 0));
    EXPECT_EQ(opacityOf("foot"), 76);
}

TEST_F(FigureAnimation, ALoopKeepsTimeWhenFramesAreLong) {
    play(stride);
    // 25 frames are five whole rounds, but 7.5 stops in the middle of one. If what is left over at
    // the end of a round were dropped, the foot would not be back at its start.
    for (double frames : {5., 7.5, 10., 2.5}) run(frames);
    EXPECT_NEAR(at("foot").x, 10, 0.001);
    EXPECT_NEAR(at("foot").y, 0, 0.001);
    EXPECT_EQ(opacityOf("foot"), 255);
}

TEST_F(FigureAnimation, APartCanMoveAndGlowAndThenRemoveItself) {
    // "go" names a place, where "move" adds to one. The steps after "then" follow each other: glow
    // at frame 2, normal at 5, the call at 6 and the removal at 8.
    static const State spark{
        .rate = 100,
        .rows = {{"hand", {0, 0}, 1, 0, full, "go t4 320,480; then d2 add d3 normal d1 call d2 remove"}}};
    int calls = 0;
    // Keeps the sprite alive, so that it can still be asked for its parent after its removal.
    const Ptr<Sprite> hand = player.part<Sprite>("hand");
    play(spark, 2, Callback(figure, [&] { ++calls; }));
    EXPECT_EQ(at("hand"), Point(160, 240));
    EXPECT_EQ(hand->getBlend(), additiveBlend);
    run(3);
    EXPECT_EQ(at("hand"), Point(320, 480));
    EXPECT_EQ(hand->getBlend(), normalBlend);
    EXPECT_EQ(calls, 0);
    run(1);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(hand->getParent());
    run(2);
    EXPECT_FALSE(hand->getParent());
}

TEST_F(FigureAnimation, PartsCanHideReappearAndCallBackAtAnyMoment) {
    static const State cries{.rate = 100,
                             .rows = {{"hand", keep, keep, keep, keep, "then d1 hide d1 call d1 show"},
                                      {"foot", keep, keep, keep, keep, "then d3 call"}}};
    int calls = 0;
    // The hand hides at frame 1, calls at 2 and shows at 3, when the foot calls as well: two parts
    // share one callback.
    play(cries, 1, Callback(figure, [&] { ++calls; }));
    EXPECT_FALSE(player.part("hand")->isVisible());
    EXPECT_EQ(calls, 0);
    run(1);
    EXPECT_EQ(calls, 1);
    run(2);
    EXPECT_TRUE(player.part("hand")->isVisible());
    EXPECT_EQ(calls, 2);
}

TEST_F(FigureAnimation, AnEffectIsRemovedAfterPlayingOnce) {
    static const Part sparks[] = {{"spark", nullptr, "figure", 0, {0, 0}},
                                  {"flame", nullptr, "figure", 0, {0, 0}, {.ignoreParentAction = true}}};
    static const State burst{.rate = 100,
                             .rows = {{"spark", {0, 0}, 1, 0, 0, "fade t4 200"},
                                      {"flame", {0, 0}, 1, 0, 0, "fade t8 200"},
                                      {"figure", keep, keep, keep, keep, "then d8 call remove"}}};
    int calls = 0;
    const auto effect = playEffect(figure, {30, 40}, 5, sparks, burst, Callback(figure, [&] { ++calls; }));
    auto opacity = [&](int part) { return effect->getChildren()[part]->tint()->getOpacity(); };
    step(2, 0);
    run(2);
    EXPECT_EQ(opacity(0), 100);
    figure->pause();
    // The flame fades over 8 frames, so it was at 50 and gets to 100 while the figure is paused;
    // the spark, halfway through its 4, stays at 100.
    run(2);
    EXPECT_EQ(opacity(0), 100) << "a pause reaches the parts of an effect";
    EXPECT_EQ(opacity(1), 100) << "except those that ignore their parent";
    figure->resume();
    // With the 2 frames before the pause this makes 8, when the effect calls back and is removed.
    run(6);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(effect->getParent());
}

// If the game went on, nothing would move, and the callback would never be called.
TEST_F(FigureAnimation, AMissingPartOfAnEffectIsReportedByName) {
    static const State burst{.rows = {{"hend", keep, keep, keep, keep, "then d8 call"}}};
    EXPECT_DEATH(playEffect(figure, {}, 0, doll, burst), "expected hend");
}

TEST_F(FigureAnimation, ACallbackCanStartTheFiguresNextAnimation) {
    const Callback next(figure, [&] { player.play(stride); });
    play(wave, 2, next);
    run(1);
    EXPECT_EQ(at("foot"), Point(10, 5));
    // The wave has played 3 of its 4 frames, so the hand has gone three quarters of 8.
    EXPECT_NEAR(at("hand").x, 3 + 6, 0.001) << "what the new state doesn't touch goes on";
}

TEST_F(FigureAnimation, DoesntCallBackIfInterruptedOrIfTheCallerIsGone) {
    int calls = 0;
    play(wave, 1, Callback(figure, [&] { ++calls; }));
    // Replaces the first wave one frame before its call is due; this one has no callback.
    play(wave, 5);
    EXPECT_EQ(calls, 0);
    {
        auto owner = Node::create();
        // The callback doesn't keep its owner alive: the node is gone at the end of this block,
        // with the wave still playing.
        player.play(wave, Callback(owner, [&] { ++calls; }));
    }
    step(60);
    EXPECT_EQ(calls, 0);
}

TEST_F(FigureAnimation, AnimationsOfDifferentPartsRunAtTheSameTime) {
    play(stride, 1);
    play(wave, 1);
    EXPECT_EQ(at("foot"), Point(10, 0));
    EXPECT_NEAR(at("hand").x, 5, 0.001);
    play(wave, 1);
    // The second wave starts from x 5 and adds 2. Had the first one gone on beside it, the hand
    // would be at 9.
    EXPECT_NEAR(at("hand").x, 7, 0.001) << "a part that starts again moves once, not twice";
}

TEST_F(FigureAnimation, APausedFigureKeepsItsPose) {
    play(stride, 1);
    figure->pause();
    run(3);
    EXPECT_EQ(at("foot"), Point(10, 5));
    figure->resume();
    // Goes on from frame 1 to frame 2; the 3 paused frames are not made up for.
    run(1);
    EXPECT_EQ(at("foot"), Point(10, 0));
}

TEST_F(FigureAnimation, AFigureHasOnlyThePartsOfItsCostume) {
    EXPECT_EQ(player.part("hat"), nullptr);
    KeyframePlayer other(*figure);
    auto body = ZTSpriteCluster::create();
    // A part given before build() is used in place of a new one, and the parts below it are hung
    // on it.
    other.give("body", body);
    other.build(doll, {}, 2);
    EXPECT_EQ(other.part("body"), body.get());
    EXPECT_EQ(other.part("hat")->getParent(), body.get());
}
