/*
 * Measures what a frame costs with the crowd on stage, first the actions alone, then with drawing.
 * A plain loop over as many sprites gives a figure to compare with, and the last benchmark times
 * starting and dropping actions. All but the plain loop share one Director and one crowd, which
 * the first of them to run sets up, so each has to leave the scene as it found it.
 */
#include "bench/Crowd.h"

#include "engine/Director.h"
#include "engine/Renderer.h"

#include <benchmark/benchmark.h>
#include <cmath>

using namespace engine;

namespace {

constexpr double frame = 1 / 60.0;
// 200 figures of 20 parts make 4,000.
constexpr int sprites = crowdFigures * partsOfFigure;

// The library may call a benchmark function several times, and the static makes the crowd once for
// all of them. The 100 frames, about 1.7 seconds of play, get the tracks under way before anything
// is timed.
void startCrowd() {
    static const bool started = [] {
        Director::shared().setDesignSize({640, 960});
        Director::shared().replaceScene(createCrowd());
        for (int i = 0; i < 100; ++i) Director::shared().frame(frame);
        return true;
    }();
    benchmark::DoNotOptimize(started);
}

// Actions, without drawing.
void actions(benchmark::State& state) {
    startCrowd();
    for (auto _ : state) Director::shared().frame(frame);
}
BENCHMARK(actions)->Unit(benchmark::kMicrosecond);

void wholeFrame(benchmark::State& state) {
    startCrowd();
    for (auto _ : state) {
        Director::shared().frame(frame);
        Director::shared().draw();
    }
    // Read after the loop, so the counters describe the last frame and cost no measured time.
    state.counters["quads"] = Renderer::shared().countQuads();
    state.counters["calls"] = Renderer::shared().countDrawCalls();
}
BENCHMARK(wholeFrame)->Unit(benchmark::kMicrosecond);

// The same arithmetic in a plain loop over arrays: what the machine could do at best.
void plainLoop(benchmark::State& state) {
    struct Track {
        float from, by, time, perSecond;
    };
    struct Part {
        Track x, y, scaleX, scaleY, turn, fade;
    };
    // Allocated outside the timed loop, which then measures arithmetic and memory access alone.
    std::vector<Part> parts(sprites);
    std::vector<Transform> figures(crowdFigures);
    std::vector<Vertex> vertices(sprites * 4);
    for (int i = 0; i < sprites; ++i) {
        // Sixty different starting times, so that neighbouring sprites aren't in the same phase.
        const float start = (i % 60) / 60.0f;
        parts[i] = {{0, 12, start, 2},    {0, 5, start, 2},  {1, 0.2f, start, 1},
                    {1, -0.1f, start, 1}, {0, 25, start, 3}, {0, 255, start, 4}};
    }
    // The share is how much of the track is done: x has perSecond 2, so at 0.25 seconds it's 0.5
    // and gives 0 + 12 * 0.5 = 6. A finished track begins again with the opposite sign.
    const auto step = [](Track& track) {
        track.time += float(frame);
        const float share = track.time * track.perSecond;
        if (share >= 1) {
            track.time = 0;
            track.by = -track.by;
        }
        return track.from + track.by * share;
    };
    for (auto _ : state) {
        for (int i = 0; i < sprites; ++i) {
            Part& part = parts[i];
            const float x = step(part.x), y = step(part.y), scaleX = step(part.scaleX),
                        scaleY = step(part.scaleY);
            // The factor turns degrees into radians.
            const float angle = step(part.turn) * 0.0174533f, sine = std::sin(angle),
                        cosine = std::cos(angle);
            const uint8_t opacity = uint8_t(step(part.fade));
            const Transform local{cosine * scaleX, -sine * scaleX, sine * scaleY, cosine * scaleY, x, y};
            // Sprites 0 to 19 belong to figure 0, 20 to 39 to figure 1, and so on.
            const Transform t = figures[i / partsOfFigure] * local;
            const Color4 color{opacity, opacity, opacity, opacity};
            // One corner is transformed, and the others follow by adding the two edges of the
            // 64-wide square, which saves three transformations per sprite.
            const Point corner = t.apply({-32, -32}), right{t.a * 64, t.b * 64}, up{t.c * 64, t.d * 64};
            Vertex* vertex = &vertices[4 * i];
            vertex[0] = {corner.x, corner.y, color, 0, 1};
            vertex[1] = {corner.x + right.x, corner.y + right.y, color, 1, 1};
            vertex[2] = {corner.x + up.x, corner.y + up.y, color, 0, 0};
            vertex[3] = {corner.x + right.x + up.x, corner.y + right.y + up.y, color, 1, 0};
        }
        // Nothing reads the vertices, so without these two calls the compiler could drop the work.
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(plainLoop)->Unit(benchmark::kMicrosecond);

// A change of state of the largest boss: 25 parts with 40 steps each, built, started and dropped.
void bossState(benchmark::State& state) {
    startCrowd();
    std::vector<Ptr<Node>> parts;
    auto scene = Director::shared().getRunningScene();
    for (int i = 0; i < 25; ++i) scene->addChild(parts.emplace_back(Node::create()));
    for (auto _ : state) {
        for (const Ptr<Node>& part : parts) {
            std::vector<Action> steps;
            // Twenty pairs make the 40 steps, 3 seconds in all. No frame runs in the timed loop,
            // so the steps never advance.
            for (int i = 0; i < 20; ++i) {
                steps.push_back(moveBy(2 / 20.0, {1, 2}));
                steps.push_back(rotateBy(1 / 20.0, 3));
            }
            part->runAction(forever(sequenceOf(std::move(steps))));
        }
        // Without this, actions would pile up on the parts from one iteration to the next.
        for (const Ptr<Node>& part : parts) part->endAllActions();
    }
    // The scene outlives this benchmark, and leftover nodes would add to the cost of later ones.
    for (const Ptr<Node>& part : parts) part->removeFromParent();
}
BENCHMARK(bossState)->Unit(benchmark::kMicrosecond);

}
