/*
 * Shows an icon on a shared plate for each start item the player brought along and takes it away
 * once the item is used. The skill number doubles as the child's tag, so the check for duplicates
 * and the removal both find an icon by it.
 */
#include "game/stage/hud/GameHaveRollInfo.h"

#include "game/stage/items/ItemUseController.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr struct {
    SKILL_NAME skill;
    const char* picture;
    float x;
} icons[] = {
    {SKILL_NAME::changeLeader, "jyu_icon01.png", 435.5},
    {SKILL_NAME::startDash, "jyu_icon02.png", 480.5},
    {SKILL_NAME::lastRun, "jyu_icon03.png", 525.5},
    {SKILL_NAME::multiGold, "jyu_icon04.png", 570.5},
};

}

Ptr<GameHaveRollInfo> GameHaveRollInfo::create(const GameStartArgs& start) {
    auto info = make<GameHaveRollInfo>();
    addSprite(info, "plate_jyu.png", {425, 60}, upperLeft);
    if (start.multiGold) info->setIcon(int(SKILL_NAME::multiGold));
    if (start.lastSpurt) info->setIcon(int(SKILL_NAME::lastRun));
    if (start.startDash) info->setIcon(int(SKILL_NAME::startDash));
    if (start.kawarimi) info->setIcon(int(SKILL_NAME::changeLeader));
    return info;
}

void GameHaveRollInfo::setIcon(int skill) {
    // A second icon with the same tag would outlive hadFinishedUseRoll, because removal by tag
    // takes off one child.
    if (getChildByTag(skill)) return;
    for (const auto& icon : icons) {
        if (int(icon.skill) == skill) addSprite(this, icon.picture, {icon.x, 60}, upperLeft)->setTag(skill);
    }
}

void GameHaveRollInfo::hadFinishedUseRoll(int skill) { removeChildByTag(skill); }

}
