#pragma once

#include "game/screens/PlainScreen.h"
#include "game/server/user/UserWorldRanking.h"

namespace kirzo {

// A player of the world war and his team.
class WorldWarProfileMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(const WorldRankingDetailInfo& profile) {
        return plainScene<WorldWarProfileMenu>(profile.name);
    }
};

}
