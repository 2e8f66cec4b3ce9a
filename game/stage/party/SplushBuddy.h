/*
 * Declares a buddy that picks its kind of shot by rank and, at rank 6, spreads a volley over
 * several timer calls.
 */
#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

class WaterBeam;

// The water buddy: shots that poison.
class SplushBuddy : public Buddy {
public:
    static Ptr<SplushBuddy> create(Point point, int rank, int level, int costume) {
        return make<SplushBuddy>(point, rank, level, costume);
    }
    SplushBuddy(Point point, int rank, int level, int costume) : Buddy(SPLUSH, point, rank, level, costume) {}

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    std::string decisionShotFileName() const override;
    bool createShot() override;

private:
    void settingShot(const Ptr<WaterBeam>& shot, Point from);
    void shootRays();

    // Index in the ring of the next ray; 0 when no volley is under way.
    int volleyStep = 0;
};

}
