#pragma once

#include "game/stage/party/Cannon.h"

namespace kirzo {

class PlayerAnimationCluster;
enum class PLAYER_ANIME_STATE;

struct PlayerCreateData {
    int charactorType = 0;    // 0 normal, 1 magnet, 2 awaken, 3 revive, 4 assault, 100 mascot
    int evolutionType = 0;
    int shotLevel = 1;    // 1 to 15
    bool isClone = false;
    bool isKimono = false;    // the revive hero wears his kimono
};

enum class PlayerAbilityType { none, flyingDash };

// The hero at the head of the party. Heroes who differ in more than shots and looks have their own class.
class Player : public Cannon {
public:
    // Corrects an impossible level or evolution; null if there is no such hero.
    static Ptr<Player> create(PlayerCreateData data);
    bool init() override;

    void start() override;
    void stopShot() override {}    // a hero never stops
    void setWarp(bool on) override;
    void setRaygun(bool on) override;
    void deadWalk() override;
    void becomeDead();    // he tumbles, struck down
    int getKirzoPower() const override { return power; }
    Ptr<Cannon> createClone() override;

    const PlayerCreateData& getData() const { return data; }
    int getCharactorType() const { return data.charactorType; }
    bool hasAbility(PlayerAbilityType type) const;
    void useAbility();
    int getSupportPercent() const;    // how much he strengthens every companion; 0 for most
    PlayerAnimationCluster* getAnimation() const { return animation; }

protected:
    explicit Player(const PlayerCreateData& data);
    template <class T, class... Args> friend Ptr<T> engine::make(Args&&...);

    Ptr<Cannon> makeClone() override;
    bool createShot() override;
    virtual float getShotScale() const { return 1; }
    void hitToEnemy(Object* enemy) override;
    void setAnimation(PLAYER_ANIME_STATE state);    // also for the clone, which stays translucent

    PlayerCreateData data;
    int shotType = 1;    // 1 to 5, 6 to 10 for an evolved hero

private:
    int power = 0;
    PlayerAnimationCluster* animation = nullptr;
};

}
