#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The pictures for menus, for runs, and for raid bosses 101 to 103, 104 to 106 and 107 to 110.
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
