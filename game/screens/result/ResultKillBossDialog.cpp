/*
 * Shows the celebration for the beaten boss and opens the screen for telling friends about it.
 * show() collects the ranking rows of everyone but the player once and keeps them, and each press
 * of the told button passes that same list to the new scene.
 */
#include "game/screens/result/ResultKillBossDialog.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/social/ToldMenu.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/TextColors.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The beaten boss drops in under the logo and bounces.
// Drawn over the celebration, in the same group.
const Part bossDefeatedParts[] = {
    {"logo",      "logo_sunkboss_01.png",     "figure", 0, {0.5, 0.5}, {.at = {320, 723}, .opacity = 0}},
    {"logoFlash", "eff_sunkboss_logo_01.png", "figure", 0, {0.5, 0.5},
        {.at = {321, 785}, .opacity = 0, .additive = true}},
    {"boss",      "bs5_dead.png",             "figure", 2, {0.5, 0.5}, {.at = {320, 966}, .opacity = 0}},
};

// Played with the celebration, whose loop starts after 29 frames.
const State bossDefeated{.rate = 30, .rows = {
    {"star", keep, 0.438, keep, keep, "scale t10 0.999; turn t10 30.6 t19 56.9; fade t10 204"},
    {"logo", keep, 0.781, keep, keep, "move t4 0.998,59; scale t4 1; fade t4 255"},
    {"boss", keep, keep,  keep, keep, "move t5 0,-360 t2 0,16 t1 0,-10 t1 0,4; fade t5 255; then d29 call"},
}};
// clang-format on

Ptr<Array> findFriends() {
    // Gives an empty list, never null, when the ranking or its rows are not there. The player's
    // own row is recognised by memberNo and left out.
    const User& user = *User::getInstance();
    const Dictionary* ranking = user.getRankingInfo();
    const Array* rows = ranking ? ranking->getArray("ranking") : nullptr;
    auto friends = Array::create();
    for (int i = 0; rows && i < rows->count(); ++i) {
        Dictionary* row = rows->getDictionary(i);
        if (row->getText("memberNo") != user.memberNo) friends->append(Ptr<Ref>(row));
    }
    return friends;
}

}

ResultKillBossDialog::ResultKillBossDialog(const Callback& onClose) : ResultDialog(onClose) {}

void ResultKillBossDialog::show() {
    ResultDialog::show();
    friends = findFriends();
    addToldButton({this, &ResultKillBossDialog::toldKillBoss});
    addLabel(base, t00230, 30, {321, 294}, upperCenter, darkText);
    addLights(bossDefeatedParts);
    // The moves in the opening add up: the boss starts at 966 and comes to rest at 966 - 360 + 16
    // - 10 + 4 = 616.
    playOpening(bossDefeated);
    playJingle(fanfare, 3);
}

void ResultKillBossDialog::toldKillBoss() {
    playSoundEffect(buttonSound);
    // The scene is pushed and not replaced, so this dialog is still there when the player comes
    // back. That is why the buttons are not locked with startTelling() here.
    Director::shared().pushScene(ToldMenu::scene(ToldType::finalBossKilled, friends));
}

}
