#pragma once

#include "game/Engine.h"

namespace kirzo {

// What appears every 60 metres on a stretch of the course, which ends at the border of the next row.
// EnemyController sends the enemies, GroundObjectController the items and blocks.
struct EnemyAppearData {
    struct Choice {
        int enemyNo;
        float probability;    // percent
    };

    int bordermeter = 0;
    int bossTurn = 0;    // 1 to 5: a boss comes instead of waves
    int formationid = 0, goldformationid = 0, objectFormationid = 0;    // enemies, items, blocks; 0: none
    int stayEnemyNo = 0;                                                // level of enemies among the blocks
    Choice choices[5] = {};
    float bomprovab = 0;      // percent: one enemy of a wave carries a bomb
    float cageprovab = 0;     // percent: a wave comes with a cage
    int cageno = 0;           // who may be in it
    float meteoprovab = 0;    // percent: a rock falls, drawn every 30 metres
};

// The course of this run: the game's own, or that of a bonus stage.
class EnemyAppearDataExecutive {
public:
    static EnemyAppearDataExecutive* getInstance();

    void decideEnemyFormation(bool isBonusStage);                        // picks a new run's formations
    void createEnemyAppearDataForBonusStage(const Dictionary* reply);    // the reply to a game start

    int getEneApperMaxDataNum() const;
    EnemyAppearData appearDataAtIndex(int index) const;    // an empty one past the last row

private:
    bool isBonusStage = false;
    std::vector<EnemyAppearData> normalRows, bonusRows;
    int bonusRowCount = 0;
};

}
