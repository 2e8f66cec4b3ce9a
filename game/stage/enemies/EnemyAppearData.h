#pragma once

#include "game/Engine.h"

namespace kirzo {

// What a stretch of the course brings, every 60 metres from its border to that of the next row. The formations of
// items and blocks are the ground's, those of enemies the waves'.
struct EnemyAppearData {
    struct Choice {
        int enemyNo;
        float probability;    // percent
    };

    int bordermeter = 0;
    int bossTurn = 0;    // 1 to 5: a boss comes in place of waves
    int formationid = 0, goldformationid = 0, objectFormationid = 0;    // enemies, items, blocks; 0: none
    int stayEnemyNo = 0;                                                // who sits among the blocks
    Choice choices[5] = {};
    float bomprovab = 0;      // percent: one enemy of a wave carries a bomb
    float cageprovab = 0;     // percent, of a cage at each wave
    int cageno = 0;           // who may be in it
    float meteoprovab = 0;    // percent, of a falling rock every 30 metres
};

// The course of this run: the game's own, or that of a bonus stage.
class EnemyAppearDataExecutive {
public:
    static EnemyAppearDataExecutive* getInstance();

    void decideEnemyFormation(bool isBonusStage);                        // of a new run: draws its formations
    void createEnemyAppearDataForBonusStage(const Dictionary* reply);    // of a game start

    int getEneApperMaxDataNum() const;
    EnemyAppearData appearDataAtIndex(int index) const;    // past the last row: one that nobody reaches

private:
    bool isBonusStage = false;
    std::vector<EnemyAppearData> normalRows, bonusRows;
    int bonusRowCount = 0;
};

}
