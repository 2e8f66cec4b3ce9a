#pragma once

#include "game/stage/enemies/EnemyAppearData.h"
#include "game/stage/enemies/FormationArrayGenerator.h"
#include "game/stage/enemies/NuisanceGroup.h"

namespace kirzo {

// A wave of enemies in formation.
class EnemyGroup : public NuisanceGroup {
public:
    // The generator's latest wave; null if one of its enemies can't be made.
    static Ptr<EnemyGroup> create(const EnemyAppearData& row, const FormationArrayGenerator& generator);
    void setSpeedRate(float rate);    // for all of them

protected:
    void createBonus(Enemy* enemy) override;
    // type: from the formation; number: the enemy's level.
    virtual Ptr<Enemy> generateEnemy(int type, Point position, int number);
    // numbers: one for each occupied place.
    bool initNormalEnemies(const FormationArrayGenerator& generator, const std::vector<int>& numbers,
                           float bombPercent);
};

}
