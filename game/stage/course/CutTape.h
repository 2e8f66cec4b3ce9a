#pragma once

#include "game/ui/Figure.h"

namespace kirzo {

// A tape across the course. First comes a notice at the top of the screen, if there is time to read it, then
// the belt itself, with a star that wanders along it: the luck zone. Running through the belt earns a bonus,
// through the star a better one. One tape at a time: the next waits until the one before it has come down.
class CutTape : public ZTSpriteCluster {
public:
    bool init() override;
    void update(float dt) override;

protected:
    explicit CutTape(CutTape* previous);
    virtual void createNotice() = 0;
    virtual void createBelt();
    virtual bool isDown(float seconds) const = 0;        // whether the belt is due this many seconds from now
    virtual float calcMoveYValue(float dt) const = 0;    // its new height

    WeakPtr<Figure> notice, belt;    // the belt replaces the notice
    WeakPtr<Sprite> luckZone;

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
