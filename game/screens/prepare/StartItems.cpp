#include "game/screens/prepare/StartItems.h"

#include "game/server/User.h"

namespace kirzo {

namespace {

bool canChangeLeader() {
    constexpr int kinds = 5;    // of heroes who take over from each other; the mascot doesn't
    const User& user = *User::getInstance();
    int owned = 0;
    for (int kind = 0; kind < kinds; ++kind) owned += user.isPossessionCharacter(kind);
    return owned >= 2 && !user.isRentalInUse && !user.getOpenedBonusStage();
}

}

StartItems chooseStartItems() {
    StartItems items;
    for (const StartItemKind& kind : startItemKinds) items.*kind.isOn = User::getInstance()->*kind.count > 0;
    items.kawarimi = items.kawarimi && canChangeLeader();
    return items;
}

}
