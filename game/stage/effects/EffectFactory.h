#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTSpriteCluster;

// What flashes, bursts and glitters in a run, one line each. An effect plays at once, in the space of its parent,
// and goes by itself; those that take an `end` call it when they are over.
class EffectFactory {
public:
    // On whom it happens
    static void createPoison(Node* parent, Point point, int z);
    static void createShock(Node* parent, Point point, int z);
    static void createMultiGold(Node* parent, Point point, int z);
    static void createStar(Node* parent, Point point, int z, Color3 color);
    static void createShine(Node* parent, Point point, int z);
    static void createBuddyBonus(Node* parent, Point point, int z);
    static void createDeadWalkSakura(Node* parent, Point point, int z);
    static void createHienWing(Node* parent, Point point, int z);
    static void createFallBlockTargetAnim(Point point, Node* parent, int z);

    // Unseen at their end, they stay with the one who fell
    static void createNormalEnemyDeathEffect(Node* node, int z);
    static void createBomEnemyDeathEffect(Node* node, int z);
    static void createBlockBreak(Node* node, int z);

    // How shots end. A shot leaves play only when its effect says so.
    static void createExplosionAnimation(Node* node, const Callback& end);
    static void createExplosion2Animation(Node* node, const Callback& end);
    static void createExplosionFireFlowerAnimation(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Normal(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Kunoichi(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Musasabi(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Revive(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Assult(Node* node, const Callback& end);
    static void createSlashEffectAnimation_Mokka(Node* node, const Callback& end);

    // Banners
    static void createRentalInfoEffect(Node* parent, int z);
    static void createSpeedUpInfo(Node* parent, int z);
    static void createCallForHelp(Node* parent, Point point, int z);    // hangs there
    static void createNearBossInfo(int boss, Node* parent, int z);
    static Node* createNearRaidBossInfo(int raidBoss, Node* parent, int z);
    static void createRaidBossWeak(int attribute, Node* parent, int z);    // on his name
    static void createAddScore(int score, Node* parent, Point point, int z);
    static void createAddBonusScore(int score, bool inWarp, Node* parent, int z);
    static void createLuckZoneBonus(bool inner, Node* parent, int z);
    static void createNewRecode(Node* parent, int z);

    // The raygun button's glow, endless. `flash` lies behind the button, the rest in `container`.
    static void createFlogBtnEffect(Node* container, ZTSpriteCluster* flash);

    // An offset that scatters sparkles over something of that size.
    static Point getRandomInterval(Size size);
};

}
