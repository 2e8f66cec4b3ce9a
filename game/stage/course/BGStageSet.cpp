/*
 * Moves both strips at the current speeds and keeps a list of preloaded pictures, shared by all
 * landscapes, so that one call can free them.
 */
#include "game/stage/course/BGStageSet.h"

#include "game/stage/course/BGManager.h"

namespace kirzo {

namespace {

std::vector<std::string> loadedPictures;

}

void BGStageSet::update(float dt) {
    mainScroll->scrollSpeed = BGManager::getScrollSpeedBG();
    mainScroll->update(dt);
    decoScroll->scrollSpeed = BGManager::getScrollSpeedBGEffect();
    decoScroll->update(dt);
}

void BGStageSet::cacheBGTexture(const std::string& name) {
    // Only names for which load() returns true are listed for removal.
    if (TextureCache::shared().load(name)) loadedPictures.push_back(name);
}

void BGStageSet::removeBGTexture() {
    for (const std::string& name : loadedPictures) TextureCache::shared().remove(name);
    loadedPictures.clear();
}

}
