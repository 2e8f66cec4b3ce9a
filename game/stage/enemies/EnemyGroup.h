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

protected:
    void createBonus(Enemy* enemy) override;
    virtual Ptr<Enemy> generateEnemy(int type, Point position, int number);
    bool initNormalEnemies(const std::vector<int>& numbers, const FormationArrayGenerator& generator,
                           float bombPercent);

private:
    bool initEnemiesType(const EnemyAppearData& row, const FormationArrayGenerator& generator);
};

}
