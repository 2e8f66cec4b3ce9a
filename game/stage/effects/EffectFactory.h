#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTSpriteCluster;

// Everything that flashes, bursts and glitters in a run. An effect starts at once, in the space of its
// parent, and removes itself; those that take an `end` call it when they are over.
class EffectFactory {
public:
    // At the place where something happens
    static void createPoison(Node* parent, Point point, int z);
    static void createShock(Node* parent, Point point, int z);
    static void createMultiGold(Node* parent, Point point, int z);
    static void createStar(Node* parent, Point point, int z, Color3 color);
    static void createShine(Node* parent, Point point, int z);
    static void createBuddyBonus(Node* parent, Point point, int z);
    static void createDeadWalkSakura(Node* parent, Point point, int z);
    static void createHienWing(Node* parent, Point point, int z);
    static void createFallBlockTargetAnim(Point point, Node* parent, int z);

    // These end invisible, and stay until the enemy or block is removed
    static void createNormalEnemyDeathEffect(Node* node, int z);
    static void createBomEnemyDeathEffect(Node* node, int z);
    static void createBlockBreak(Node* node, int z);

    // How shots end. A shot stays in play until its effect calls `end`.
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
    static void createCallForHelp(Node* parent, Point point, int z);    // hangs from this point
    static void createNearBossInfo(int boss, Node* parent, int z);
    static Node* createNearRaidBossInfo(int raidBoss, Node* parent, int z);
    static void createRaidBossWeak(int attribute, Node* parent, int z);    // parent: his name
    static void createAddScore(int score, Node* parent, Point point, int z);
    static void createAddBonusScore(int score, bool inWarp, Node* parent, int z);
    static void createLuckZoneBonus(bool inner, Node* parent, int z);
    static void createNewRecode(Node* parent, int z);    // blinks until the run ends

    // The raygun button's endless glow: `flash` is behind the button, the rest in `container`.
    static void createFlogBtnEffect(Node* container, ZTSpriteCluster* flash);

    // A random offset, to scatter sparkles over something of this size.
    static Point getRandomInterval(Size size);
};

}
