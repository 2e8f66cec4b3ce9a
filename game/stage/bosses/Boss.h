#pragma once

#include "game/anim/boss/BossAnimationCluster.h"
#include "game/stage/bosses/BossAttackPattern.h"
#include "game/stage/enemies/NormalEnemy.h"

#include <memory>

namespace kirzo {

class BossBullet;
struct RaidInfo;

// The number of a boss is also his enemy number. Raid bosses have the numbers 101 to 110.
enum BossTypes {
    BOSS_DHARMA = 1,
    BOSS_TORNADO,
    BOSS_WARRIOR,
    BOSS_TANK,
    BOSS_OGRE,
    BOSS_PHANTOM,
    BOSS_METAL,
    BOSS_FINAL_OGRE
};

// A boss comes down from above, stops, follows his attack patterns and leaves when asked to.
class Boss : public NormalEnemy {
public:
    static Ptr<Boss> create(int type);                        // null outside 1 to 8
    static Ptr<Boss> createRaidBoss(const RaidInfo& raid);    // null outside 101 to 110

    void update(float dt) override;
    void hitToCannon(const Cannon* leader) override;
    void hitToBuddy(const Cannon* buddy) override;
    void hitToRaygun(const Raygun* raygun) override;

    // The layer for his bullets; without it he fires none.
    void setShotParent(ZTSpriteCluster* layer) { shotParent = layer; }
    void removeBullets();
    void setAnimation(ENEMY_ANIME_STATE state);    // waits for the end of a damage animation

    virtual bool doExit();    // he may finish his attack first; false if already asked
    bool isExitRequested() const { return exitRequested; }
    int getBonusItemCount() const { return bonusItemCount; }
    using Enemy::calcMoveSpeed;

    float preAttackSeconds = 1.6;    // until he prepares to attack; only whole seconds count

protected:
    void initBoss(int type, Size size, const EnemyProfData& profile);
    template <class Pattern, class... A> Pattern* addPattern(A&&... arguments) {
        auto pattern = std::make_unique<Pattern>(*this, std::forward<A>(arguments)...);
        Pattern* added = pattern.get();
        patterns.push_back(std::move(pattern));
        return added;
    }
    void fire(const Ptr<BossBullet>& bullet, int z = 0);
    void collectHimself();    // cuts his damage animation short
    void beginShot();
    static constexpr float secondsOfShot = 0.1;
    template <class Figure> Figure* figure() const { return dynamic_cast<Figure*>(animation); }

    virtual void goExit() { isLeaving = true; }
    virtual void exitMove(float dt) { NormalEnemy::move(dt); }

    void move(float dt) override;
    void setAnimation(int) override {}    // initBoss() makes his figure
    void setDamageAnimation() override;
    void finishDamageAnimation();
    void createHPGuage() override;

    WeakPtr<ZTSpriteCluster> shotParent;
    float exitDelay = 2;    // seconds
    float stayHeight = 768;
    bool isLeaving = false;
    bool isShooting = false;

private:
    std::vector<std::unique_ptr<BossAttackPattern>> patterns;
    int bonusItemCount = 0;
    ENEMY_ANIME_STATE state = ENEMY_ANIME_STATE::wait;    // kept during a damage animation
    bool isHurt = false, exitRequested = false;
    float sinceHurt = 0, raygunCooldown = 0;    // seconds
};

}
