#pragma once

#include "game/server/user/UserMoney.h"
#include "game/stage/GameStartArgs.h"

namespace kirzo {

// Somebody must be there to take over, and a hired team or a bonus stage has no relay.
StartItems chooseStartItems();

// What the server and the player call them.
struct StartItemKind {
    bool StartItems::*isOn;
    int UserMoney::*count;
    const char *key, *itemKey;    // of the game's start
    const char* logo;
    float x;    // on the panel
};
// clang-format off
inline constexpr StartItemKind startItemKinds[] = {
    {&StartItems::multiGold, &UserMoney::multiGoldItemCnt, "multiGold", "multiGoldItem", "logo_roll_boost_04.png", 503},
    {&StartItems::lastSpurt, &UserMoney::hiryuItemCnt,     "bonus",     "bonusItem",     "logo_roll_boost_01.png", 383},
    {&StartItems::kawarimi,  &UserMoney::kawarimiItemCnt,  "kawarimi",  "kawarimiItem",  "logo_roll_boost_03.png", 263},
    {&StartItems::startDash, &UserMoney::startDashItemCnt, "startDash", "startDashItem", "logo_roll_boost_02.png", 143},
};
// clang-format on

}
