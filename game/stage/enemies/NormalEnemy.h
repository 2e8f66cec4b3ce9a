#pragma once

#include "game/anim/EnemyAnimationCluster.h"
#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// A soldier of the army of cats, who runs straight down his lane. The ninth kind carries a bomb.
class NormalEnemy : public Enemy {
public:
    static constexpr int bombLevel = 9;
    static Ptr<NormalEnemy> create(int level, Point position) {
        return createFrom<NormalEnemy>(level, position);
    }

    void update(float dt) override;
    void hitToBeam(Beam* beam) override;
    bool damage(int points) override;
    bool death(bool withEffect) override;
    EnemyAnimationCluster* getAnimation() const { return animation; }

protected:
    // For the create functions of enemies who move differently; null if there is no such level.
    template <class E> static Ptr<E> createFrom(int level, Point position) {
        const EnemyProfData profile = getEnemyProfData(level);
        if (profile.hp < 1) return nullptr;
        auto enemy = make<E>();
        enemy->init(position, profile.hp, profile.level, profile.score);
        if (level == bombLevel) enemy->enemyType = EnemyType::bomb;
        enemy->setAnimation(level);
        return enemy;
    }
    static EnemyProfData getEnemyProfData(int level);

    virtual void setAnimation(int kind);
    virtual void setDamageAnimation();    // a beam has hit him
    virtual void createHPGuage();         // at the first hit that he survives
    void deathEffect() override;

    void showFigure(const Ptr<EnemyAnimationCluster>& figure);
    void buildHPGuage(const char* ground, const char* bar, Point position);

    EnemyAnimationCluster* animation = nullptr;

private:
    ZTSpriteCluster* hpGuage = nullptr;
    ProgressBar* hpBar = nullptr;
    float painTime = 0;    // seconds until he can show pain again
};

}
