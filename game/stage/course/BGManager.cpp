#include "game/stage/course/BGManager.h"

namespace kirzo {

BGManager::BGManager(GameBGSet set) {}

void BGManager::update(float dt) {}
void BGManager::changeNextBG() {}
void BGManager::loadingBGTexture() {}
void BGManager::removeBGTexture() {}
int BGManager::getBgNumber() const { return 0; }
float BGManager::getScrollSpeed() { return 342; }

}
