#pragma once

#include "game/ui/Figure.h"

namespace kirzo {

// A tape across the course. First a notice at the top of the screen, if there is time to read it, then the belt itself
// comes down, with a star that wanders along it: the luck zone. Running through brings a bonus, through the star a
// better one. One tape at a time: the next waits until the one before it has come down.
class CutTape : public ZTSpriteCluster {
public:
    bool init() override;
    void update(float dt) override;

protected:
    explicit CutTape(CutTape* previous);
    virtual void createNotice() = 0;
    virtual void createBelt();
    virtual bool isDown(float seconds) const = 0;        // by then it is time for the belt
    virtual float calcMoveYValue(float dt) const = 0;    // where it is now

    Figure *notice = nullptr, *belt = nullptr;    // one after the other
    Sprite* luckZone = nullptr;

private:
    void checkDown();
    void moveLuckZone(float dt);
    void checkBonus();
    int calcHitBonus() const;
    void createTapeCutAnimation(bool perfect);

    WeakPtr<CutTape> previous;
    bool isTapeDown = false, isCut = false, isReverse = false;
};

}
