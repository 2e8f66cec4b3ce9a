/*
 * Effects that show nothing: the functions leave the nodes they are given untouched, so no child
 * is added and no animation runs. Those that take a callback still report their end, but at once,
 * inside the call itself, so a shot that waits for its effect can finish. No state is kept between
 * calls, and they may come in any order.
 */
#include "game/stage/effects/EffectFactory.h"

namespace kirzo {

// The parent is not dereferenced, so a null one simply has no effect.
void EffectFactory::createPoison(Node* parent, Point point, int z) {}
void EffectFactory::createShock(Node* parent, Point point, int z) {}
void EffectFactory::createMultiGold(Node* parent, Point point, int z) {}
void EffectFactory::createStar(Node* parent, Point point, int z, Color3 color) {}
void EffectFactory::createShine(Node* parent, Point point, int z) {}
void EffectFactory::createBuddyBonus(Node* parent, Point point, int z) {}
void EffectFactory::createDeadWalkSakura(Node* parent, Point point, int z) {}
void EffectFactory::createHienWing(Node* parent, Point point, int z) {}
void EffectFactory::createFallBlockTargetAnim(Point point, Node* parent, int z) {}
void EffectFactory::createNormalEnemyDeathEffect(Node* node, int z) {}
void EffectFactory::createBomEnemyDeathEffect(Node* node, int z) {}
void EffectFactory::createBlockBreak(Node* node, int z) {}
// Without this call the shot would stay in play for good. It runs before the function returns, so
// the caller must have set up whatever the callback uses beforehand.
void EffectFactory::createExplosionAnimation(Node* node, const Callback& end) { end(); }
void EffectFactory::createExplosion2Animation(Node* node, const Callback& end) { end(); }
void EffectFactory::createExplosionFireFlowerAnimation(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Normal(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Kunoichi(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Musasabi(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Revive(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Assult(Node* node, const Callback& end) { end(); }
void EffectFactory::createSlashEffectAnimation_Mokka(Node* node, const Callback& end) { end(); }
void EffectFactory::createRentalInfoEffect(Node* parent, int z) {}
void EffectFactory::createSpeedUpInfo(Node* parent, int z) {}
void EffectFactory::createNearBossInfo(int boss, Node* parent, int z) {}
void EffectFactory::createNearRaidBossInfo(int raidBoss, Node* parent, int z) {}
void EffectFactory::createRaidBossWeak(int attribute, Node* parent, int z) {}
// The score is not read, and no total changes here.
void EffectFactory::createAddScore(int score, Node* parent, Point point, int z) {}
void EffectFactory::createAddBonusScore(int score, bool inWarp, Node* parent, int z) {}
void EffectFactory::createLuckZoneBonus(bool inner, Node* parent, int z) {}
void EffectFactory::createNewRecode(Node* parent, int z) {}
void EffectFactory::createFlogBtnEffect(Node* container, ZTSpriteCluster* flash) {}
// Gives the same default Point for any size, even an empty one, and draws no random number, so
// sparkles placed with it are not scattered.
Point EffectFactory::getRandomInterval(Size size) { return {}; }

}
