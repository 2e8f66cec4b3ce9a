#pragma once

#include "game/server/user/UserBuddyData.h"

namespace kirzo {

// What an evolution needs, with the base and a companion in costume that serves as well.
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
