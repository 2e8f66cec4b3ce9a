/*
 * Decides from a picture's name whether to load it from the writable folder or to pass the name on
 * unchanged. Both ways of setting a picture go through pathOf(), so they agree on the place.
 */
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

namespace {

// Pictures with one of these in their name are downloaded, except those that also match `packaged`.
constexpr const char* downloaded[] = {"img_buddy_info_", "img_chara_",       "img_gacha_",
                                      "img_result_boss", "img_result_chara", "result_map_bg"};
constexpr const char* packaged = "img_gacha_s_";

std::string pathOf(const std::string& name) {
    // "img_gacha_s_1.png" also contains "img_gacha_", so isExternalImage() is true for it, yet its
    // name stays unchanged.
    const bool isDownloaded =
        ZTExternalSprite::isExternalImage(name) && name.find(packaged) == std::string::npos;
    return isDownloaded ? Files::shared().getWritablePath() + name : name;
}

}

bool ZTExternalSprite::isExternalImage(const std::string& name) {
    for (const char* part : downloaded) {
        if (name.find(part) != std::string::npos) return true;
    }
    return false;
}

Ptr<Sprite> ZTExternalSprite::create(const std::string& name) { return Sprite::create(pathOf(name)); }

void ZTExternalSprite::setPicture(Sprite* sprite, const std::string& name) {
    // The result sets the visibility both ways: a picture found later shows the sprite again.
    sprite->setVisible(sprite->setPicture(pathOf(name)));
}

}
