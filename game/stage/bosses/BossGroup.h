#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/stage/enemies/NuisanceGroup.h"

namespace kirzo {

class Boss;
enum class ItemKind;

// A boss and everything around him: the darkness that falls over the course, the fight, what he drops, and
// the next landscape once he is gone.
class BossGroup : public NuisanceGroup {
public:
    // He leaves at the exit distance; the reference time is for the quick-kill bonus. Null: no such boss.
    static Ptr<BossGroup> create(int type, float referenceSeconds, float exitDistance);

    void update(float dt) override;

    bool canExit(float distance) const;
    void exit();
    bool isDead() const;
    bool isStaged() const;                             // he is in play
    bool hasLeftStage() const { return leftStage; }    // the darkness has lifted, too
    void removeBullets();
    virtual bool reportMissResult();    // at the end of the run; true if he was still unbeaten

    bool attackThunder(Thunderbolt* bolt) override;
    bool attackPunch(MechaBuddy* mecha) override;

protected:
    void begin(const Ptr<Boss>& boss, float referenceSeconds, float exitDistance);
    virtual void finishLeftStage();

    WeakPtr<Boss> boss;

private:
    void createDarkenEffect(int type);
    void callFinalOgre();
    void createBonus(Enemy* enemy) override;
    void addScore(Enemy* enemy) override;
    void setBoss(const Ptr<Boss>& boss);
    void splitCreateBonus();
    void createBonusItem(ItemKind kind);
    void checkQuickKillBonus();
    void countQuests();
    void setResultBossArray(BossResult result);
    void beginLeftStage();

    WeakPtr<Node> darkness;
    WeakPtr<ZTSpriteCluster> darkSky;
    float elapsed = 0, referenceSeconds = 0, exitDistance = 0;
    bool isOnStage = true, leftStage = false, isResultPending = true;

    // Where the next bonus item goes, on a ring around the place where he fell.
    struct Ring {
        int angle, step;    // degrees
        float radius, hopWidth;
    } ring{};
};

}
