/*
 * Builds the small pieces that show another player's team: level plates, rarity icons and framed
 * photos, each added straight to the caller's parent node.
 */
#include "game/screens/buddy/TeamParts.h"

#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr float faceWidth = 66;
const std::string masterPhoto = "list_rank_ico_master_01.png";

}

std::vector<Node*> addLevelPlate(Node* parent, int level, Point place, int z) {
    return {addSprite(parent, "lv_bg_s_01.png", place, center, z),
            addNumber(parent, level, {smallLevelDigits, NumAlign::center}, place + Point{11, 0}, z)};
}

std::vector<Node*> addBuddyPlates(Node* parent, const UserBuddyData* buddy, Point figure, int z) {
    std::vector<Node*> plates = addLevelPlate(parent, buddy->level, figure + Point{28, -16}, z);
    // Extends the level plate's list, so the caller gets plate, number and rarity icon in one.
    plates.push_back(add(parent, createBuddyRareIcon(BuddyRareFileType::small, buddy->rank),
                         figure + Point{1, -44}, center, z));
    return plates;
}

Ptr<Sprite> createFriendPhoto(const std::string& url) {
    // This one photo is a picture in the game. Others are loaded from their address into an empty
    // sprite.
    if (url == masterPhoto) return Sprite::createOrEmpty(url);
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, url, faceWidth, faceWidth, true);
    return photo;
}

void addFramedFace(Node* parent, const Ptr<Sprite>& face, Point place, int z) {
    addSprite(parent, "ico_profile_bg_03.png", place, center, z);
    const float width = face->getContentSize().width * face->getScale();
    // Only shrinks: a face 132 wide at scale 1 gets 0.5, while one 50 wide stays as it is.
    if (width > faceWidth) face->setScale(face->getScale() * faceWidth / width);
    add(parent, face, place, center, z);
    // Has the same z as the face, so being added last is what puts the frame on top.
    addSprite(parent, "ico_profile_bg_01.png", place, center, z);
}

}
