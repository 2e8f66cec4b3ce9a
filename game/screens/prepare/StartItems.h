#pragma once

#include "game/server/user/UserMoney.h"
#include "game/stage/GameStartArgs.h"

namespace kirzo {

// Every item that the player has. The relay also needs a hero to take over, and no hired team or bonus stage.
StartItems chooseStartItems();

// The items in the start request's order, with their names there, and how the panel shows them.
struct StartItemKind {
    bool StartItems::*isOn;
    int UserMoney::*count;
    const char *key, *itemKey;    // in the start request
    const char* logo;
    float x;    // on the panel
};
// clang-format off
inline constexpr StartItemKind startItemKinds[] = {
    {&StartItems::lastSpurt, &UserMoney::hiryuItemCnt,     "bonus",     "bonusItem",     "logo_roll_boost_01.png", 383},
    {&StartItems::startDash, &UserMoney::startDashItemCnt, "startDash", "startDashItem", "logo_roll_boost_02.png", 143},
    {&StartItems::kawarimi,  &UserMoney::kawarimiItemCnt,  "kawarimi",  "kawarimiItem",  "logo_roll_boost_03.png", 263},
    {&StartItems::multiGold, &UserMoney::multiGoldItemCnt, "multiGold", "multiGoldItem", "logo_roll_boost_04.png", 503},
};
// clang-format on

}
