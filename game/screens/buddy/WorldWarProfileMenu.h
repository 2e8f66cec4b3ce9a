#pragma once

#include "game/screens/buddy/FormationMenu.h"
#include "game/server/user/UserWorldRanking.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

// A player in the world war: their team, score and class.
class WorldWarProfileMenu : public FormationMenu {
public:
    static Ptr<Scene> scene(const WorldRankingDetailInfo& profile) {
        return sceneOf<WorldWarProfileMenu>(profile);
    }
    explicit WorldWarProfileMenu(const WorldRankingDetailInfo& profile);

protected:
    void closeDialog() override;
};

}
