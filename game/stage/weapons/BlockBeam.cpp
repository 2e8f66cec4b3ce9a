/*
 * Builds a flying block with the stage block's animation, as a piercing shot that flies on through
 * what it hits.
 */
#include "game/stage/weapons/BlockBeam.h"

#include "game/stage/items/Block.h"

namespace kirzo {

Ptr<BlockBeam> BlockBeam::create(int power) {
    auto beam = make<BlockBeam>();
    if (!beam->init("obs_01.png", BEAM_TYPE::block, power)) return nullptr;
    beam->runAction(Block::createBlockAnimation());
    beam->isPiercing = true;
    beam->hitRadius = 39;
    beam->setRotation(20);
    return beam;
}

}
