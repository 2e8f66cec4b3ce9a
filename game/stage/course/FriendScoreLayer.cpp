/*
 * Draws a rival's notice and belt with name and photo, and decides when and how the tape comes
 * down. Unlike a milestone, a rival is placed by total, points included, so the tape simply moves
 * with the ground instead of following a fixed distance.
 */
#include "game/stage/course/FriendScoreLayer.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/effects/Notices.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float nameSize = 20, nameWidth = 180;

}

void FriendScoreLayer::createNotice() {
    setPositionX(0);
    addPlate(notice, {210, 42}, {112, 50}, {57, 41});
    addSprite(notice, "ico_profile_bg_02.png", {57, 54});
    announce(notice.get(), Notice::rival);
}

void FriendScoreLayer::createBelt() {
    CutTape::createBelt();
    addPlate(belt, {210, 58}, {112, 66}, {57, 57});
    addSprite(belt, "ico_profile_bg_01.png", {16, 98}, upperLeft);
}

// Notice and belt share this layout and the rival's one photo sprite; only the positions differ.
void FriendScoreLayer::addPlate(Node* parent, Point plate, Point name, Point photo) {
    addSprite(parent, "game_record_id_bg_01.png", plate);
    auto label = ZTLabelTTF::create(rival.nickName, nameSize, {392, 18}, Align::left);
    label->cutString(nameWidth);
    add(parent, label, name, upperLeft);
    add(parent, rival.photo, photo);
}

bool FriendScoreLayer::isDown(float seconds) const {
    const GameObjectManager& run = *gameObjectManager;
    // Projects the metres at the present speed but takes the points as they are now.
    return rival.score <= run.getDistance() + seconds * run.getPlayerMoveSpeed() + double(run.getScore());
}

float FriendScoreLayer::calcMoveYValue(float dt) const {
    return getPositionY() - BGManager::getScrollSpeedBG() * dt;
}

}
