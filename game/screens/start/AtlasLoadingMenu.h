#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The pictures for menus, for runs, and for runs with the raid bosses from 101, 104 and 107 on.
extern const std::vector<std::string> menuAtlases, stageAtlases, raidAtlases;

enum class AtlasLoadingType { toStage = 0, toResult = 1 };

// The loading screen with a tip, between the preparation screen and the stage, and between the stage and its
// result. The pictures for menus and stage are never in memory at the same time.
class AtlasLoadingMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(AtlasLoadingType type, const GameStartArgs& start, const GameResultArgs& result);
    static void openResult(const GameResultArgs& result);    // of the run that has just ended
    AtlasLoadingMenu(AtlasLoadingType type, const GameStartArgs& start, const GameResultArgs& result);
    bool init() override;
    void onEnterTransitionDidFinish() override;
    void keyBackClicked() override;

private:
    void execRemove();
    void execLoad();
    void goToNextScene();

    AtlasLoadingType type;
    GameStartArgs start;
    GameResultArgs result;
};

}
