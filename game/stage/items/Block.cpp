/*
 * Builds ground obstacles on top of the general enemy. Both create functions refuse a negative
 * number and share init, differing only in the animation they pass. From then on a block scrolls
 * with the course, hands contact with the leader or a buddy to the matching hit method, and breaks
 * with its own effect and sound.
 */
#include "game/stage/items/Block.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/party/Cannon.h"

namespace kirzo {

constexpr int blockScore = 50;

Ptr<Block> Block::create(Point point, int number) {
    if (number < 0) return nullptr;
    auto block = make<Block>();
    block->init(point, number, createBlockAnimation());
    return block;
}

Action Block::createBlockAnimation() {
    return forever(
        animate(0.1, {"obs_01.png", "obs_02.png", "obs_03.png", "obs_04.png", "obs_05.png", "obs_06.png"}));
}

Ptr<RaidBlock> RaidBlock::create(Point point, int number) {
    if (number < 0) return nullptr;
    auto block = make<RaidBlock>();
    block->init(point, number, forever(animate(0.1, {"bs104_b2.png", "bs104_b3.png"})));
    return block;
}

void Block::init(Point point, int number, const Action& animation) {
    Enemy::init(point, 0, number, blockScore);
    enemyType = EnemyType::block;
    countsForCombo = false;
    // Equal to scrollFactor in CarryObject.cpp, so blocks and items keep their distance on the
    // ground; change both together. At scroll speed 200, 0.1 s moves a block by 30.
    speedRate = 1.5;
    hitRadius = 39;
    auto picture = ZTSpriteCluster::create();
    body->addChild(picture);
    picture->runAction(animation);
    hitOffset = {0, -picture->getContentSize().width / 7};
}

// Moves as fast as the ground.
void Block::move(float dt) {
    setPositionY(getPositionY() - gameObjectManager->getScrollSpeed() * speedRate * dt);
}

void Block::hasHit(Object* other) {
    // The type check is what makes the cast valid. Other object types are ignored.
    if (other->getObjectType() == ObjectType::leader) hitToCannon(static_cast<Cannon*>(other));
    if (other->getObjectType() == ObjectType::buddy) hitToBuddy(static_cast<Cannon*>(other));
}

void Block::deathEffect() {
    clearForDeathEffect();
    EffectFactory::createBlockBreak(effects, 0);
    playSoundEffect(g_SEName_ene_death);
}

}
