// One pass over all figures and all their tables.
#include "tests/anim/Cast.h"
#include "engine/Renderer.h"
#include "game/anim/boss/BossAnimationCluster.h"
#include "tests/engine/RunningScene.h"

#include <algorithm>
#include <cmath>
#include <gmock/gmock.h>
#include <set>

using namespace kirzo;
using namespace kirzo::keyframes;

namespace {

// Parts that are meant to turn or rise a little further in each cycle: rings and suns spin, sparks climb.
const std::set<std::string> wanderers = {"aura1", "fra", "ktn1", "ele8", "ele9", "bigarm1", "bigarm2"};

// Adds up the steps of a track to see whether one cycle leads back to its start. Only moves and
// turns add up from step to step; other motions pass unchecked.
bool isClosed(const Track& track) {
    if (track.motion != Motion::move && track.motion != Motion::turn) return true;
    double x = 0, y = 0;
    for (const Step& step : track.steps) {
        x += step.x;
        y += step.y;
    }
    // A full circle counts as closed. The remainder is taken to the nearest multiple of 360, so
    // that 359.995 gives -0.005 and passes; a plain modulo would give 359.995 and fail.
    if (track.motion == Motion::turn) return std::abs(std::remainder(x, 360)) < 0.011;
    return std::abs(x) < 0.011 && std::abs(y) < 0.011;
}

// Makes every figure once and starts all its acts, one after another, while collecting what the
// log says. The tests then look at the lines, the figures and the states played.
class Cast : public testing::Test {
protected:
    Cast() {
        loadPictures();
        // Set before the first figure is made, so that warnings from the factories are caught as
        // well as those from the acts.
        setLogOutput([this](const std::string& line) { said.push_back(line); });
        for (const Role& role : wholeCast()) {
            auto figure = role.create();
            for (const Role::Act& act : role.acts) act.start(*figure);
            figures.push_back(figure);
        }
    }
    // The log function writes to this object's list, so it must be gone before the list is.
    ~Cast() override { setLogOutput({}); }

    // Looks through all figures, because a state doesn't tell which figure plays it. A part that
    // exists only in a different figure is therefore accepted, too.
    bool isKnown(const char* part) const {
        return std::ranges::any_of(figures, [=](const auto& figure) { return figure->getPart(part); });
    }

    std::vector<Ptr<Role::Figure>> figures;
    std::vector<std::string> said;
};

using AnimatedFigures = RunningScene;

}

// The work is done in the fixture's constructor: a single line in the log is enough to fail.
TEST_F(Cast, EveryFigureHasAllItsPicturesAndValidAnimations) { EXPECT_THAT(said, testing::IsEmpty()); }

TEST_F(Cast, AnimationsOnlyMovePartsThatExist) {
    for (const State* state : KeyframePlayer::playedStates()) {
        for (const Row& row : state->rows) EXPECT_TRUE(isKnown(row.part)) << row.part;
        for (const char* part : state->show) EXPECT_TRUE(isKnown(part)) << part;
        for (const char* part : state->hide) EXPECT_TRUE(isKnown(part)) << part;
    }
}

TEST_F(Cast, EveryShadowLiesUnderItsFigureFromTheStart) {
    for (const Role& role : wholeCast()) {
        auto figure = role.create();
        // A first act is needed because a state may move the shadow. Every role must have at least
        // one act for this.
        role.acts.front().start(*figure);
        Node* shadow = figure->getPart("shadow");
        if (!shadow) continue;
        const std::string who = role.family + " " + role.name;
        EXPECT_EQ(shadow->getParent()->getChildren().front(), shadow)
            << who << ": the shadow covers the figure";
        // Bosses and running enemies are free to have it higher. Heroes, companions and sitting
        // enemies, whose family has its own name, need it below -30.
        EXPECT_TRUE(role.family == "boss" || role.family == "enemy" || shadow->getPositionY() < -30) << who;
    }
}

TEST_F(Cast, LoopingAnimationsEndWhereTheyStarted) {
    // Without this, a short or empty list would let the loops below pass with little or nothing
    // checked.
    ASSERT_GT(KeyframePlayer::playedStates().size(), 140u);
    for (const State* state : KeyframePlayer::playedStates()) {
        if (!state->loop) continue;
        for (const Row& row : state->rows) {
            const auto tracks = readTracks(row.tracks.text);
            for (const Track& track : tracks) {
                const std::string where = std::string(row.part) + ": " + row.tracks.text;
                // Tracks of one row have to last equally long, or they would drift apart while
                // looping: 20 frames next to 30 fail. This holds for the wanderers as well, which
                // are excused only from returning to their start.
                EXPECT_NEAR(track.frames(), tracks[0].frames(), 1e-6) << where;
                EXPECT_TRUE(isClosed(track) || wanderers.contains(row.part)) << where;
            }
        }
    }
}

// Hidden parts are, for example, another state's arms or a sword at rest.
TEST_F(AnimatedFigures, DontShowHiddenPartsWhileFading) {
    loadPictures();
    auto holder = ZTSpriteCluster::create();
    scene->addChild(holder);
    // Draws the holder with everything in it at the given opacity and tells how many quads that
    // took.
    auto countShown = [&](int opacity) {
        holder->setOpacity(uint8_t(opacity));
        Renderer::shared().begin({640, 960}, 640, 960);
        holder->visit();
        return Renderer::shared().countQuads();
    };
    for (const Role& role : wholeCast()) {
        auto figure = role.create();
        holder->addChild(figure);
        for (const Role::Act& act : role.acts) {
            act.start(*figure);
            // Nine frames into the act, when parts may be in the middle of a change.
            step(9);
            // The count at full opacity is the measure. A hidden part that shows up during a fade
            // would raise the count at 128, and the last check makes sure that fading to zero and
            // back loses nothing.
            const int shown = countShown(255);
            EXPECT_EQ(countShown(128), shown) << role.name << ", " << act.name;
            EXPECT_EQ(countShown(0), 0) << role.name << ", " << act.name;
            EXPECT_EQ(countShown(255), shown) << role.name << ", " << act.name;
        }
        // The next figure has to be alone in the holder, or this one would be counted again.
        figure->removeFromParent();
    }
}

// Arm and tip move separately, but must not move further apart than their thickness.
TEST_F(AnimatedFigures, TheKrakensArmAndItsTipStayConnected) {
    using enum ENEMY_ANIME_STATE;
    loadPictures();
    auto kraken = BossAnimationCluster::create(107, {});
    scene->addChild(kraken);
    // The same figure goes through all states, so the changes from one to the next are checked
    // along with the 60 frames of each.
    for (auto state : {wait, attack, damage, back, shot}) {
        kraken->setAnimation(state);
        for (int frame = 0; frame < 60; ++frame) {
            step(1);
            // Both points are given in their part's own coordinates and brought into those of its
            // parent. Their distance means something only while the two parts have the same
            // parent.
            const Point end = kraken->getPart("p21")->toParent().apply({102, 113});
            const Point root = kraken->getPart("p20")->toParent().apply({55, 73});
            EXPECT_LT(std::hypot(end.x - root.x, end.y - root.y), 45) << int(state) << ", " << frame;
        }
    }
}
