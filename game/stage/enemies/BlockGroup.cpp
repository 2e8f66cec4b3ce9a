/*
 * Builds a wave whose members are blocks and StayEnemies, or a single raid block, and lets a mecha
 * punch the blocks in its reach. create and createSingle return null if the wave or its block
 * can't be made.
 */
#include "game/stage/enemies/BlockGroup.h"

#include "game/stage/enemies/StayEnemy.h"
#include "game/stage/items/Block.h"
#include "game/stage/party/MechaBuddy.h"

namespace kirzo {

Ptr<BlockGroup> BlockGroup::create(const EnemyAppearData& row, const FormationArrayGenerator& generator) {
    auto group = make<BlockGroup>();
    // One entry for each occupied place, all with the row's level.
    const std::vector<int> numbers(generator.getOccupiedCount(), row.stayEnemyNo);
    return group->initNormalEnemies(generator, numbers, 0) ? group : nullptr;
}

Ptr<BlockGroup> BlockGroup::createSingle(Point point, int number) {
    const Ptr<RaidBlock> block = RaidBlock::create(point, number);
    if (!block) return nullptr;
    auto group = make<BlockGroup>();
    group->addEnemy(block);
    return group;
}

Ptr<Enemy> BlockGroup::generateEnemy(int type, Point position, int number) {
    switch (type) {
    case 1: return Block::create(position, 0);
    case 2: return StayEnemy::create(number, position);
    default: return nullptr;
    }
}

void BlockGroup::createBonus(Enemy* enemy) {
    if (enemy->getEnemyType() == EnemyType::block) enemy->setItemDropped();    // blocks drop nothing
    else EnemyGroup::createBonus(enemy);
}

bool BlockGroup::attackBlock(MechaBuddy* mecha) {
    std::vector<Enemy*> blocks;
    for (const Ptr<Node>& child : getChildren()) {
        auto* enemy = static_cast<Enemy*>(child.get());
        if (enemy->getEnemyType() == EnemyType::block && isInReach(enemy, mecha)) blocks.push_back(enemy);
    }
    // The shuffle decides which block a mecha without many fists gets, since the loop below stops
    // after the first.
    shuffle(blocks);
    for (Enemy* block : blocks) {
        mecha->startAttack(block);
        if (!hasManyFists(mecha)) break;
    }
    // True if a block was in reach, so a caller can tell that a punch has started.
    return !blocks.empty();
}

}
