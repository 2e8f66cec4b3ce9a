#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// What bosses throw. It moves on its own, can be shot down for points, and removes itself once out of play.
class BossBullet : public Enemy {
public:
    struct Profile {
        const char* picture;
        int hp, score;
        float speed;    // points in a tenth of a second
    };
    static Ptr<BossBullet> create(const Profile& profile);

    void goFrom(Point point);    // straight down
    Sprite* getBodySprite() const { return sprite; }
    void destruct() { explosion(); }    // its boss is gone: it bursts without points
    void removeStage() { removeFromParent(); }

    void update(float dt) override;
    bool damage(int points) override;
    bool death(bool withEffect) override;

protected:
    void initBullet(const Profile& profile);
    void move(float) override {}    // actions move it

    WeakPtr<ZTSpriteCluster> sprite;
    float speed = 0;
};

// An animated bullet, which may weave.
class AnimeBossBullet : public BossBullet {
public:
    struct Frames {
        Size size;
        int count;
        bool pingPong;
        float seconds;    // per frame
    };
    static Ptr<AnimeBossBullet> create(const Profile& profile, const Frames& frames);
    void goFrom(Point point, float weave);

private:
    void changeAnimation();

    Frames frames{};
    int frameIndex = 0, step = 1;
};

// Thrown to a place, then falls from there.
class BurnBossBullet : public BossBullet {
public:
    static Ptr<BurnBossBullet> create(const Profile& profile);
    void goFrom(Point target);    // from its present position

private:
    void checkArrivalTargetPos();

    Point target;
};

}
