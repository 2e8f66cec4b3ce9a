#pragma once

#include "game/server/user/UserBuddyData.h"

namespace kirzo {

// What an evolution needs: companions like the base, for example one in another costume.
class EvolutionInfoDialog : public Layer {
public:
    static Ptr<EvolutionInfoDialog> create(const Ptr<UserBuddyData>& base) {
        return make<EvolutionInfoDialog>(base);
    }
    explicit EvolutionInfoDialog(const Ptr<UserBuddyData>& base);

private:
    void addFrame();
    void addBuddy(const UserBuddyData* base, int type, float x);
    void close();
};

}
