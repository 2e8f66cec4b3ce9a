#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class GamePauseDialog;

// The screen of a run. It passes touches to the hub, holds the pause dialog and hands over the result.
class GameScene : public ZTRootLayer {
public:
    static Ptr<Scene> scene(const GameStartArgs& start);
    static GameScene* sharedInstance() { return instance; }    // null while no stage is open
    static bool isBonusStage() { return instance && instance->startArgs.isBonusStage; }

    explicit GameScene(const GameStartArgs& start);
    ~GameScene() override;
    bool init() override;
    const GameStartArgs& getStartArgs() const { return startArgs; }

    bool pause();       // opens the pause dialog; false if it is already open
    void resume();      // closes it
    void gameover();    // goes to the result
    // Adds to the pause dialog, if it is open
    void addPauseLayer(const Ptr<Node>& node, int z = 0);

    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void keyBackClicked() override;
    void onSuspend() override;
    void onResume() override {}    // the pause dialog stays open, and the music waits until it closes

private:
    void startGame();
    void closeGame();
    void restart();

    static GameScene* instance;
    GameStartArgs startArgs;
    WeakPtr<GamePauseDialog> pauseDialog;
    WeakPtr<Touch> steering;    // null once the finger is up
};

}
