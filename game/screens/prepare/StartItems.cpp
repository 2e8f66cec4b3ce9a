/*
 * Turns the player's item counts into the switches for a run; the relay is decided last, as it
 * depends on more than its count.
 */
#include "game/screens/prepare/StartItems.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/server/User.h"

namespace kirzo {

namespace {

constexpr const char* relayKey = "kawarimi_lock_flag_key";    // the phone remembers that a relay is possible

bool canChangeLeader() {
    const User& user = *User::getInstance();
    bool hasOther = false;
    for (int kind = RORADI; kind <= KAGE; ++kind)    // the mascot never takes over
        hasOther |= kind != user.getActiveCharacter().kind && user.isPossessionCharacter(kind);
    if (!hasOther || user.getOpenedBonusStage()) return false;
    if (!ZTLocalDataManager::loadData(relayKey))
        ZTLocalDataManager::saveData(BooleanValue::create(true), relayKey);
    return !user.isRentalInUse;
}

}

StartItems chooseStartItems() {
    StartItems items;
    for (const StartItemKind& kind : startItemKinds) items.*kind.isOn = User::getInstance()->*kind.count > 0;
    // canChangeLeader() stands first so that && can't skip it: it also saves relayKey, even for a
    // player without the item or with a hired team.
    items.kawarimi = canChangeLeader() && items.kawarimi;
    return items;
}

}
