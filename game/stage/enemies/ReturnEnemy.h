#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// Comes a third of the way down, looks around and runs back.
class ReturnEnemy : public NormalEnemy {
public:
    static Ptr<ReturnEnemy> create(int level, Point position) {
        return createFrom<ReturnEnemy>(level, position);
    }
    bool isOutRun() const override;

protected:
    void move(float dt) override;

private:
    enum class Phase { descending, pausing, rising } phase = Phase::descending;
    float pauseTime = 0;
};

}
