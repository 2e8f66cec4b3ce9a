#pragma once

#include "game/stage/Object.h"

namespace kirzo {

class Cannon;

enum class SupporterType { awakenedLeader, masterBuddy };

// What another member adds to a shooter's power.
struct SupportEfficacy {
    WeakPtr<Cannon> supporter;
    SupporterType type;
    int percent;
};

// A member of the party: glides towards a point, shoots at its own rate, falls when an enemy touches it. It
// may have a clone for a while, which flies and shoots beside it. A plain Cannon only fills an empty place.
class Cannon : public Object {
public:
    static constexpr int zOrder_BodySprite = -5, zOrder_EffectSprite = 10;

    static Ptr<Cannon> create(Point point);
    bool init() override;
    virtual void start();              // alive and shooting, without any special state
    void update(float dt) override;    // called by its owner once a frame
    void removeFromParentAndCleanup(bool cleanup) override;    // removes the clone, too
    bool isPlaceholder() const { return placeholder; }

    // Movement
    void informMoves(Point delta);    // the finger has moved
    void informMoveEnd();
    void stop() { informMoveEnd(); }
    void setAimPos(Point point);
    void setMoveSpeed(int speed) { moveSpeed = speed; }

    // Shots. Without a shot layer it never fires.
    virtual void startShot();
    virtual void stopShot();
    bool isShooting() const { return shooting && !dead; }
    bool canShot() const;    // its next shot is due
    void setShotLayer(Node* layer) { shotLayer = layer; }
    Node* getShotLayer() const { return shotLayer; }
    const std::string& getShotFile() const { return shotFile; }
    int getShotPower() const;
    virtual int getKirzoPower() const { return 0; }    // its share of the party's power

    // States. Each adds a level of invincibility while it lasts.
    void setUnrivaled(bool on);
    bool isUnrivaled() const { return unrivaled > 0 || isInDeadWalk; }
    void invincibleFlash(bool on);    // blinks, invincible, for two seconds
    virtual void setWarp(bool on);
    bool isWarp() const { return isInWarp; }
    virtual void setRaygun(bool on);
    bool isRaygun() const { return isInRaygun; }
    void setSmall(bool on);     // despite the name, makes it twice as large
    virtual void deadWalk();    // the last run: nothing stops it any more
    bool isDeadWalk() const { return isInDeadWalk; }
    void setScale(float scale) override;    // scales the body and the hit circle
    using Object::setScale;
    void setVisible(bool visible) override;

    virtual bool death();    // false if it was already dead
    bool isDead() const { return dead; }
    bool isDeadFinish() const { return deathFinished; }    // it has fallen off the screen
    bool isDispDie() const { return deathShown; }
    void settedDispDie() { deathShown = true; }

    void hasHit(Object* other) override;

    // Supports
    void addPowerUpSupport(const SupportEfficacy& support);
    bool expirePowerUpSupport(const Cannon* supporter);    // ends its latest support; false if there is none
    bool isSupported(SupporterType type) const;

    // The clone. The caller puts it on the stage.
    virtual Ptr<Cannon> createClone();
    void deleteClone();
    Cannon* getClone() const { return clone; }
    bool isClone() const { return flight.isClone; }
    enum class Side { left, right };
    void setCloneSide(Side side) { flight.side = side; }    // call it on the clone
    Side getCloneSide() const { return flight.side; }

    // Pictures that move with it, one for each tag
    bool addEffect(const Ptr<Node>& effect, int z, int tag);
    bool removeEffect(int tag);
    Node* getEffect(int tag) const { return effects->getChildByTag(tag); }
    ZTSpriteCluster* getBody() const { return body; }

protected:
    Cannon() = default;
    template <class T, class... Args> friend Ptr<T> engine::make(Args&&...);

    virtual Ptr<Cannon> makeClone() { return create(getPosition()); }
    virtual bool createShot() { return true; }    // false if there was nothing to shoot at
    virtual void move(float dt);
    virtual void withdrawalDeath(float dt);    // the fall
    void finishDeath() { deathFinished = true; }
    static float fallSpeed();    // points a second: as fast as the ground
    virtual void beginSupport(const SupportEfficacy& support);
    virtual void endSupport(const SupportEfficacy& support);
    void copyPowerUpSupport(const Cannon* owner);    // raises its Kirzo Power, not its shots
    void hitToEnemy(Object* enemy) override;

    // Sends off a shot from this point
    template <class Shot> void launch(const Ptr<Shot>& shot, Point from) {
        if (!shot || !shotLayer) return;
        shotLayer->addChild(shot);
        shot->goFrom(from);
    }

    std::string shotFile;
    int basePower = 2, moveSpeed = 20;
    float shotTimer = 0, shotInterval = 0.2f;
    bool shooting = false, moving = false, contactGuard = false;
    std::vector<SupportEfficacy> supports;
    WeakPtr<Cannon> clone;
    static constexpr uint8_t cloneOpacity = 128;

private:
    void shoot(float dt);
    void flyAsClone(float dt);
    void blink(float dt);
    void endBlink();
    void setState(bool& state, bool on);

    // How a clone flies around its owner
    struct Flight {
        bool isClone = false, isGrowing = true, isLeaving = false, isOver = false;
        Point owner, reference;
        float age = 0, offset = 0;
        Side side = Side::left;
    };

    Flight flight;
    Point target;
    WeakPtr<Node> shotLayer;
    ZTSpriteCluster *body = nullptr, *effects = nullptr;
    bool placeholder = false, dead = false, deathShown = false, deathFinished = false;
    bool isInWarp = false, isInRaygun = false, isInDeadWalk = false;
    bool isBlinking = false, isGrown = false;
    int unrivaled = 0, supportPercent = 0;
    float blinkTime = 0;
};

}
