#pragma once

#include "game/anim/EnemyAnimationCluster.h"
#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// A soldier of the army of cats, who runs straight down his lane. The ninth kind carries a bomb.
class NormalEnemy : public Enemy {
public:
    static Ptr<NormalEnemy> create(int level, Point position) {
        return createFrom<NormalEnemy>(level, position);
    }
    void init(Point position, int hp, int enemyNo, int score);

    void hitToBeam(Beam* beam) override;
    bool damage(int points) override;
    bool death(bool withEffect) override;

protected:
    // For the create functions of those who move in another way; null when there is no such level.
    template <class E, class... A> static Ptr<E> createFrom(int level, Point position) {
        const EnemyProfData profile = getEnemyProfData(level);
        if (profile.hp < 1) return nullptr;
        auto enemy = make<E>();
        enemy->init(position, profile.hp, profile.level, profile.score);
        enemy->setAnimation(level);
        return enemy;
    }
    static EnemyProfData getEnemyProfData(int level);

    virtual void setAnimation(int kind);
    virtual void setDamageAnimation();
    virtual void finishDamageAnimation() { isDamageAnimationFinished = true; }
    virtual void createHPGuage();    // hidden until the first hit that it survives
    virtual void influenceHPGuage(float hp);
    void deathEffect() override;

    WeakPtr<EnemyAnimationCluster> animation;
    bool isDamageAnimationFinished = true;
    WeakPtr<ZTSpriteCluster> hpGuage;
    WeakPtr<ProgressBar> hpBar;
};

}
