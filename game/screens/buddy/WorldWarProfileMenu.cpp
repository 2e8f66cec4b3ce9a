/*
 * Fills the shared team screen with another player's score, class, name and face, and leads back
 * to the world ranking when closed.
 */
#include "game/screens/buddy/WorldWarProfileMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/RankingTableCell.h"
#include "game/ui/Add.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

// Widths in points that the name is cut to and the score is shrunk to, so that long ones stay on
// their plates.
constexpr float nameRoom = 360, scoreRoom = 480;

}

WorldWarProfileMenu::WorldWarProfileMenu(const WorldRankingDetailInfo& profile) {
    const float height = float(winHeight);
    addSprite(this, "num_distance_l_bg_01.png", {321, lift() + 248});
    addSprite(this, "logo_profile_score_01.png", {218, lift() + 303});
    addNumber(this, profile.score, {largeDistanceDigits, NumAlign::center}, {321, lift() + 246})
        ->fitInto(scoreRoom);

    addSprite(this, "bg_profile_class_01.png", {318, 92});
    addSprite(this, "logo_profile_class_01.png", {320, 176});
    // The class number is padded to two digits: class 3 shows ico_player_class_03.png.
    add(this, Sprite::create(format("ico_player_class_%02d.png", profile.classId)), {318, 92});

    // The negative anchor puts the picture's lower edge about half its height above the given
    // point.
    addSprite(this, "profile_chara_bg_01.png", {322, height - 800}, {0.504f, -0.517f});
    addSprite(this, "bg_profile_name_01.png", {320, height - 197});
    addLabel(this, profile.name, 24, {320, height - 214}, upperCenter, softText)->cutString(nameRoom);

    showTeam(profile.team);
    // The leader's face depends on both hero and type, so an evolved hero can have a face of its
    // own.
    putProfileIcon(RankingTableCell::createLeaderFaceIcon(profile.team.chara.kind, profile.team.chara.type));
}

void WorldWarProfileMenu::closeDialog() {
    playSoundEffect(buttonSound);
    // Builds a new main menu with the world ranking showing, instead of going back to an older
    // scene.
    Director::shared().replaceScene(MainMenu::scene({}, RankingShowState::world));
}

}
