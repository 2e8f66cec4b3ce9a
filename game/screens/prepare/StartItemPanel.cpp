/*
 * Fills the tray once, on construction, from the counts in the user's data. If no count is above
 * 0, it adds no child and `items` stays empty.
 */
#include "game/screens/prepare/StartItemPanel.h"

#include "game/screens/prepare/StartItems.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float trayY = 167, logoY = 184, badgeY = 210;    // between the party and the start button

}

StartItemPanel::StartItemPanel() {
    const User& user = *User::getInstance();
    if (std::ranges::none_of(startItemKinds, [&](const StartItemKind& kind) { return user.*kind.count > 0; }))
        return;
    addSprite(this, "shop_trial_bg_01.png", {321, trayY});
    const bool noRelay = user.isRentalInUse || user.getOpenedBonusStage();
    for (const StartItemKind& kind : startItemKinds) {
        const int count = user.*kind.count;
        if (count < 1) continue;
        // A relay that this run rules out gets another logo without a number, and stays out of
        // `items`, so code going through `items` doesn't reach it.
        if (noRelay && kind.isOn == &StartItems::kawarimi) {
            addSprite(this, "logo_roll_boost_03_02.png", {kind.x, logoY});
            continue;
        }
        items.push_back(addSprite(this, kind.logo, {kind.x, logoY}));
        items.push_back(
            addNumber(this, count, {.digits = questBadgeDigits, .badge = "quest"}, {kind.x + 50, badgeY}));
    }
}

}
