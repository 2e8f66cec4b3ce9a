#pragma once

#include "game/stage/CourseShape.h"
#include "game/stage/course/CutTape.h"
#include "game/stage/party/LeaderHome.h"

namespace kirzo {

// The tape of a milestone, exactly at its distance.
class MileStoneLayer : public CutTape {
public:
    static Ptr<MileStoneLayer> create(int metres, CutTape* previous) {
        return make<MileStoneLayer>(metres, previous);
    }
    MileStoneLayer(int metres, CutTape* previous) : CutTape(previous), metres(metres) {}

protected:
    void createNotice() override;
    void createBelt() override;
    bool isDown(float seconds) const override;
    float calcMoveYValue(float dt) const override { return getWay() + leaderHome.y; }

private:
    float getWay() const;    // from the party, in points

    const int metres;
};

}
