#include "game/stage/effects/EffectWarp.h"

namespace kirzo {

void EffectWarpBase::start(int rescued, Point leader) {}
void EffectWarpBase::end() {}

}
