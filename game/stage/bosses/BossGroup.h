#pragma once

#include "game/stage/enemies/NuisanceGroup.h"

namespace kirzo {

// A boss encounter, from the darkening of the course to its new background. The enemy controller makes it, tells it
// when to end, and removes it once it has left the stage.
class BossGroup : public NuisanceGroup {
public:
    // The type is the number of the boss, the times are those in which a kill earns more. Null: there is no such boss.
    static Ptr<BossGroup> create(int type, float referenceTime, float exitDistance);

    bool isStaged() const;        // the boss is there
    bool isDead() const;          // or has been replaced by nobody
    bool hasLeftStage() const;    // all is over
    virtual bool canExit(float distance) const;
    virtual void exit();    // the boss has to go
    void removeBullets();

    virtual bool reportMissResult();    // at the end of the run; true when the boss still lives
};

}
