#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// What bosses throw. It moves by itself, can be shot down for points, and goes by itself when it is out of play.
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
    void move(float) override {}    // actions do

    WeakPtr<ZTSpriteCluster> sprite;
    float speed = 0;
};

// One of moving pictures, which may weave.
class AnimeBossBullet : public BossBullet {
public:
    struct Frames {
        Size size;
        int count;
        bool pingPong;
        float seconds;    // each
    };
    static Ptr<AnimeBossBullet> create(const Profile& profile, const Frames& frames);
    void goFrom(Point point, float weave);

private:
    void changeAnimation();

    Frames frames{};
    int frame = 0, step = 1;
};

// Thrown to a place, from which it falls.
class BurnBossBullet : public BossBullet {
public:
    static Ptr<BurnBossBullet> create(const Profile& profile);
    void goFrom(Point target);    // from where it stands

private:
    void checkArrivalTargetPos();

    Point target;
};

}
