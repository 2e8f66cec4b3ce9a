/*
 * Builds a scene of many moving sprites as a load for benchmarks. Every sprite shows a piece of
 * one shared white texture and runs four endless tracks at once, with random durations. The random
 * numbers are seeded first, so runs can be compared.
 */
#include "bench/Crowd.h"

#include "engine/Random.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

// Keep this even: the sides alternate, so three moves of +12 and three of -12 bring a part back,
// while an odd number would let it drift away.
constexpr int steps = 6;    // per track

float within(int low, int high) { return float(low + randomInt(high - low)); }

template <class Step> Action endless(Step step) {
    std::vector<Action> track;
    for (int i = 0; i < steps; ++i) track.push_back(step((4 + randomInt(16)) / 20.0, i % 2 ? -1 : 1));
    return forever(sequenceOf(std::move(track)));
}

Ptr<Sprite> createPart(const Ptr<Texture>& page) {
    // A corner up to 960 plus the size of 64 stays within the page of 1024.
    auto part = Sprite::create(page, {float(randomInt(960)), float(randomInt(960)), 64, 64});
    part->setPosition(within(-60, 60), within(-60, 60));
    part->runAction(endless([](double seconds, int side) {
        return moveBy(seconds, {side * 12.0f, side * 5.0f});
    }));
    part->runAction(
        endless([](double seconds, int side) { return scaleTo(seconds, 1 + side * 0.2f, 1 - side * 0.1f); }));
    part->runAction(endless([](double seconds, int side) { return rotateBy(seconds, side * 25.0f); }));
    // Swings between 105 and 255, which fits the byte.
    part->runAction(
        endless([](double seconds, int side) { return fadeTo(seconds, uint8_t(180 + side * 75)); }));
    return part;
}

}

Ptr<Scene> createCrowd() {
    seedRandom(1);
    Picture picture{1024, 1024, std::vector<uint8_t>(4 * 1024 * 1024, 255)};
    auto page = Texture::createFromPicture(std::move(picture));
    auto scene = Scene::create();
    for (int i = 0; i < crowdFigures; ++i) {
        auto figure = Node::create();
        figure->setPosition(within(60, 580), within(60, 900));
        for (int part = 0; part < partsOfFigure; ++part) figure->addChild(createPart(page), part);
        scene->addChild(figure);
    }
    return scene;
}
