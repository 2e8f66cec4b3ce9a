#include "engine/Director.h"
#include "engine/Renderer.h"
#include "game/anim/boss/BossAnimationCluster.h"
#include "tests/anim/Cast.h"

#include <benchmark/benchmark.h>

using namespace kirzo;

namespace {

constexpr double frame = 1 / 60.0;
constexpr int figuresOnStage = 60;    // a party with its clones, a full wave, a boss

Ptr<Scene> enterEmptyScene() {
    loadPictures();
    auto scene = Scene::create();
    Director::shared().setDesignSize({640, 960});
    Director::shared().replaceScene(scene);
    Director::shared().frame(frame);
    return scene;
}

// The largest boss, 36 parts, takes up another state.
void bossSwitch(benchmark::State& state) {
    auto scene = enterEmptyScene();
    auto boss = BossAnimationCluster::create(107, {});
    scene->addChild(boss);
    for (auto _ : state) {
        boss->setAnimation(ENEMY_ANIME_STATE::attack);
        boss->setAnimation(ENEMY_ANIME_STATE::shot);
    }
    state.SetItemsProcessed(2 * state.iterations());
}
BENCHMARK(bossSwitch)->Unit(benchmark::kMicrosecond);

// A stage full of figures in their loops: a whole frame up to the vertices that GL is given.
void figures(benchmark::State& state) {
    auto scene = enterEmptyScene();
    const auto& cast = wholeCast();
    for (int i = 0; i < figuresOnStage; ++i) {
        const Role& role = cast[i * cast.size() / figuresOnStage];
        auto figure = role.create();
        figure->setPosition(float(60 + i % 6 * 100), float(60 + i / 6 * 90));
        scene->addChild(figure);
        role.acts.front().start(*figure);
    }
    for (int i = 0; i < 100; ++i) Director::shared().frame(frame);
    for (auto _ : state) {
        Director::shared().frame(frame);
        Director::shared().draw();
        Director::shared().finishFrame();
    }
    state.counters["quads"] = Renderer::shared().countQuads();
    state.counters["calls"] = Renderer::shared().countDrawCalls();
}
BENCHMARK(figures)->Unit(benchmark::kMicrosecond);

}
