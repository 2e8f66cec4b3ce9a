#pragma once

#include "game/stage/enemies/EnemyGroup.h"

namespace kirzo {

// A wave of blocks, and of enemies who sit among them.
class BlockGroup : public EnemyGroup {
public:
    static Ptr<BlockGroup> create(const EnemyAppearData& row, const FormationArrayGenerator& generator);
    static Ptr<BlockGroup> createSingle(Point point, int number);    // a block that the raid robot throws

    bool attackBlock(MechaBuddy* mecha);    // punches one block in reach, or all of them
    bool attackStayEnemy(MechaBuddy* mecha) { return attackPunch(mecha); }

protected:
    void createBonus(Enemy* enemy) override;
    Ptr<Enemy> generateEnemy(int type, Point position, int number) override;
};

}
