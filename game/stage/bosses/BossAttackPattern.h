#pragma once

#include "game/anim/EnemyAnimationCluster.h"

#include <functional>

namespace kirzo {

class Boss;

// One habit of a boss, such as stepping aside or charging down. Each boss combines a few of them and
// decides what comes after each.
class BossAttackPattern {
public:
    explicit BossAttackPattern(Boss& boss) : boss(boss) {}
    virtual ~BossAttackPattern() = default;

    void attackUpdate(float dt);    // once a frame, while the boss is in place
    void stop() { isRunning = false; }
    void resume() { isRunning = true; }    // from where it stopped
    void start();                          // from the beginning

protected:
    virtual void startResetParam() {}
    virtual void step(float dt) = 0;

    Boss& boss;

private:
    bool isRunning = true;
};

// Waits, charges down to the party and climbs back.
class BAPBodyBlow : public BossAttackPattern {
public:
    struct Plan {
        float returnHeight, waitSeconds;
        bool leavesOnExit = true;    // when asked to leave, he charges on, off the screen
    };
    BAPBodyBlow(Boss& boss, Plan plan, std::function<void()> endAttack)
        : BossAttackPattern(boss), plan(plan), endAttack(std::move(endAttack)) {}
    bool isAttacking() const { return phase != Phase::waiting; }

private:
    void startResetParam() override;
    void step(float dt) override;
    void wait(float dt);
    void attackAdvance(float dt);

    enum class Phase { waiting, charging, returning } phase = Phase::waiting;
    const Plan plan;
    const std::function<void()> endAttack;
    float waited = 0;
};

// Waits, then attacks for a while, a tick at a time.
class BAPFrontAttack : public BossAttackPattern {
public:
    struct Plan {
        float attackSeconds = 1, waitSeconds = 0.5, tickSeconds = 0.1;
        ENEMY_ANIME_STATE animation = ENEMY_ANIME_STATE::attack;
    };
    BAPFrontAttack(Boss& boss, Plan plan, std::function<void()> attackDuring,
                   std::function<void()> endFrontAttack)
        : BossAttackPattern(boss), plan(plan), attackDuring(std::move(attackDuring)),
          endFrontAttack(std::move(endFrontAttack)) {}
    bool isAttacking() const { return attacking; }

private:
    void startResetParam() override;
    void step(float dt) override;

    const Plan plan;
    const std::function<void()> attackDuring, endFrontAttack;
    bool attacking = false;
    float waited = 0, attacked = 0, ticked = 0;
};

// Fires now and then.
class BAPShot : public BossAttackPattern {
public:
    BAPShot(Boss& boss, float interval, std::function<void()> shotBullet)
        : BossAttackPattern(boss), interval(interval), shotBullet(std::move(shotBullet)) {}

private:
    void startResetParam() override { waited = 0; }
    void step(float dt) override;

    const float interval;
    const std::function<void()> shotBullet;
    float waited = 0;
};

// Sweeps from side to side.
class BAPSideStep : public BossAttackPattern {
public:
    BAPSideStep(Boss& boss, float speed) : BossAttackPattern(boss), speed(speed) {}

protected:
    void step(float dt) override;

private:
    float speed;    // points a second; negative: to the left
};

// Goes to one of a few places, drawn at random, and reports his arrival. He doesn't attack after every move.
class BAPLotterySideStep : public BAPSideStep {
public:
    struct Plan {
        std::vector<float> places;
        int attackPercent = 70;
    };
    BAPLotterySideStep(Boss& boss, float speed, Plan plan, std::function<void(bool attacks)> arrivalStayPos)
        : BAPSideStep(boss, speed), plan(std::move(plan)), arrivalStayPos(std::move(arrivalStayPos)) {}

private:
    void startResetParam() override;
    void step(float dt) override;

    const Plan plan;
    const std::function<void(bool)> arrivalStayPos;
    float waited = 0, target = 0;
    bool isMoving = false, attacks = false;
};

}
