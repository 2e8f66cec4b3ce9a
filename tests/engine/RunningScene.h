/*
 * Gives a test the shared director with a scene of its own already running, and lets it add nodes
 * there and pass time in frames of a chosen length instead of waiting.
 */
#pragma once

#include "engine/engine.h"

#include <gtest/gtest.h>

// A scene that runs, stepped frame by frame.
class RunningScene : public testing::Test {
protected:
    RunningScene() {
        director.setDesignSize({640, 960});
        director.replaceScene(scene);
        step();
    }
    void TearDown() override {
        // The director outlives the test, so an empty scene replaces this one and a frame carries
        // out the change.
        director.replaceAllScenes(engine::Scene::create());
        step();
    }

    void step(int frames = 1, double seconds = 1 / 60.0) {
        for (int i = 0; i < frames; ++i) director.frame(seconds);
    }

    engine::Ptr<engine::Node> addNode(engine::Point position = {}) {
        auto node = engine::Node::create();
        node->setPosition(position);
        scene->addChild(node);
        return node;
    }

    engine::Director& director = engine::Director::shared();
    engine::Ptr<engine::Scene> scene = engine::Scene::create();
};
