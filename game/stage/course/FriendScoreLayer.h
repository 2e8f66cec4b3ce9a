/*
 * Declares the course tape for a rival, which supplies its own look, timing and movement to
 * CutTape.
 */
#pragma once

#include "game/stage/course/CutTape.h"
#include "game/stage/course/DistanceManager.h"

namespace kirzo {

// The tape where the player passes a rival; it comes down with the ground.
class FriendScoreLayer : public CutTape {
public:
    static Ptr<FriendScoreLayer> create(const FriendRankingData& rival, CutTape* previous) {
        return make<FriendScoreLayer>(rival, previous);
    }
    FriendScoreLayer(const FriendRankingData& rival, CutTape* previous) : CutTape(previous), rival(rival) {}

protected:
    void createNotice() override;
    void createBelt() override;
    bool isDown(float seconds) const override;
    float calcMoveYValue(float dt) const override;

private:
    void addPlate(Node* parent, Point plate, Point name, Point photo);

    // A copy, so the tape doesn't depend on the lists in DistanceManager; the photo sprite is
    // still shared through its Ptr.
    const FriendRankingData rival;
};

}
