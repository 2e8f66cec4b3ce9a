#pragma once

#include "game/server/user/UserEvents.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class Buddy;
class Cannon;
class NormalEnemy;
class Player;
class ZTNumberLayer;

// Shows the figures of a run one at a time: heroes, companions, bosses and their soldiers, with everything
// that they can do and that can happen to them.
class AnotherWorld : public Scene {
public:
    static Ptr<Scene> scene();
    static Ptr<AnotherWorld> create() { return make<AnotherWorld>(); }
    bool init() override;
    void draw() override;

    void playerMode();
    void buddyMode();
    void bossMode();
    void enemyMode();
    void exit();    // starts a run
    void test();    // shows the wheel of fortune

private:
    static constexpr Point basePoint{320, 520};    // where the figures stand
    static constexpr Point kindAt{60, 800};
    static constexpr int shotZ = 5;

    enum class Mode { player, buddy, boss, enemy };
    struct Button {
        const char* text;
        void (AnotherWorld::*press)();
        Point at;
    };
    void begin(Mode mode, std::initializer_list<Button> buttons);
    ZTNumberLayer* addDisplay(Point at);
    void addShotLayer();
    void showActor(const Ptr<Node>& actor);
    void showClone(const Ptr<Cannon>& clone);

    void addActionToggle(Point at);
    void controllUpdate();
    void holdActor();    // pauses the figure if the action is stopped

    void p_create();
    void p_damage();
    void p_run();
    void p_fly();
    void p_next();
    void p_clone();
    void p_shotLvCng();
    void p_cngEvolution();
    void p_shotEff();
    void p_shottEff2();
    Player* getPlayer() const;

    void dy_create();
    void dy_damage();
    void dy_run();
    void dy_shot();
    void dy_next();
    void dy_cangeRank();
    void dy_cangeCostume();
    void dy_clone();
    void dy_kakudai();
    void dy_shotLvCng();
    Buddy* getBuddy() const;

    void b_create();
    void b_damage();
    void b_attack();
    void b_back();
    void b_wait();
    void b_next();
    void b_death();
    void b_shot();
    void b_action();
    void b_exit();

    void e_create();
    void e_damage();
    void e_next();
    void e_death();
    void e_cangeType();
    void e_freeze();
    void e_thunder();
    void e_fire();
    void e_explode();    // the figure dies after "bom!"
    void endFlash();
    NormalEnemy* getEnemy() const;

    Mode mode = Mode::player;
    Node *actorLayer = nullptr, *effectLayer = nullptr;
    WeakPtr<Node> actor;    // the one on show, or a placeholder
    ZTNumberLayer *kindDisplay = nullptr, *secondDisplay = nullptr, *thirdDisplay = nullptr,
                  *levelDisplay = nullptr;
    WeakPtr<TextMenuItem> actionToggle;
    bool isActing = true;
    WeakPtr<ZTSpriteCluster> shotLayer, slashLayer;

    int kind = 0;    // of hero, boss or enemy; a companion's attribute
    int rank = 0, costume = 0, level = 0, enlargement = 1;
    int evolution = 0;
    int enemyType = 1;    // 2: sits
    RaidInfo raid;
};

}
