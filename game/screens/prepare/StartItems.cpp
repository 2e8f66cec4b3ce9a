#include "game/screens/prepare/StartItems.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/server/User.h"

namespace kirzo {

namespace {

constexpr const char* relayKey = "kawarimi_lock_flag_key";    // the phone remembers that a relay is possible

bool canChangeLeader() {
    const User& user = *User::getInstance();
    int owned = 0;
    for (int kind = RORADI; kind <= KAGE; ++kind)    // the mascot never takes over
        owned += user.isPossessionCharacter(kind);
    if (owned < 2 || user.getOpenedBonusStage()) return false;
    if (!ZTLocalDataManager::loadData(relayKey))
        ZTLocalDataManager::saveData(BooleanValue::create(true), relayKey);
    return !user.isRentalInUse;
}

}

StartItems chooseStartItems() {
    StartItems items;
    for (const StartItemKind& kind : startItemKinds) items.*kind.isOn = User::getInstance()->*kind.count > 0;
    items.kawarimi = canChangeLeader() && items.kawarimi;
    return items;
}

}
