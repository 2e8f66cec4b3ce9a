#pragma once

#include "game/stage/enemies/EnemyAppearData.h"
#include "game/stage/enemies/FormationArrayGenerator.h"
#include "game/stage/enemies/NuisanceGroup.h"

namespace kirzo {

// A wave of enemies in formation.
class EnemyGroup : public NuisanceGroup {
public:
    // The wave that the generator made last; null when one of its enemies cannot be made.
    static Ptr<EnemyGroup> create(const EnemyAppearData& row, const FormationArrayGenerator& generator);
    void setSpeedRate(float rate);    // of everybody

protected:
    void createBonus(Enemy* enemy) override;
    // The type is the formation's, the number the enemy's level.
    virtual Ptr<Enemy> generateEnemy(int type, Point position, int number);
    // A number for each place that is taken.
    bool initNormalEnemies(const FormationArrayGenerator& generator, const std::vector<int>& numbers,
                           float bombPercent);
};

}
