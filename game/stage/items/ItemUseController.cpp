#include "game/stage/items/ItemUseController.h"

namespace kirzo {

ItemUseController::ItemUseController() { noChildStatus = true; }
void ItemUseController::setItemAnimation(SKILL_NAME skill) {}
void ItemUseController::update(float dt) {}
void ItemUseController::cansel() {}

}
