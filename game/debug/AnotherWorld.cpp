#include "game/debug/AnotherWorld.h"

#include "game/debug/FontItem.h"
#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/server/User.h"
#include "game/stage/GameScene.h"
#include "game/stage/StageSounds.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/enemies/StayEnemy.h"
#include "game/stage/party/BuddyRescueSprite.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"
#include "game/stage/weapons/WaterBeam.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point basePoint{320, 520}, menuAt{320, 384};
constexpr Point kindAt{180, 792}, secondAt{448, 432}, thirdAt{520, 672}, rankAt{180, 672}, levelAt{180, 552};
constexpr float lineHeight = 520, raidBossHeight = 770;
constexpr int shotZ = 5, bulletZ = 100, displayZ = 200;

int nextRaidBoss(int kind) { return kind > 110 ? 1 : kind > 8 && kind < 101 ? 101 : kind; }

}

Ptr<Scene> AnotherWorld::scene() {
    auto scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool AnotherWorld::init() {
    addChild(ColorLayer::create({70, 80, 100, 255}, 640, float(winHeight)), -10);
    addChild(actorLayer = Node::create().get());
    addChild(effectLayer = ZTSpriteCluster::create().get());
    effectLayer->setPosition(basePoint);
    const Button modes[] = {
        {"hero", &AnotherWorld::playerMode, {60, 930}}, {"buddy", &AnotherWorld::buddyMode, {170, 930}},
        {"boss", &AnotherWorld::bossMode, {280, 930}},  {"enemy", &AnotherWorld::enemyMode, {390, 930}},
        {"run", &AnotherWorld::exit, {490, 930}},       {"wheel", &AnotherWorld::test, {580, 930}},
    };
    Node* menu = add(this, Menu::create(), {0, 0}, lowerLeft);
    for (const Button& button : modes)
        addFontItem(menu, button.text, button.at, {this, button.press}, {.color = green});
    playerMode();
    return true;
}

void AnotherWorld::draw() {
    drawLine({320, 0}, {320, 960}, 2, {0, 1, 1, 1});
    drawLine({0, lineHeight}, {640, lineHeight}, 2, {0, 1, 1, 1});
}

template <size_t n> void AnotherWorld::begin(Mode mode, const Button (&buttons)[n]) {
    this->mode = mode;
    actorLayer->removeAllChildren();
    effectLayer->removeAllChildren();
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    for (const Button& button : buttons) addFontItem(menu, button.text, button.at, {this, button.press});
    kindDisplay = addDisplay(kindAt);
    secondDisplay = thirdDisplay = levelDisplay = nullptr;
}

ZTNumberLayer* AnotherWorld::addDisplay(Point at) {
    return addNumber(actorLayer, 0, {distanceDigits, NumAlign::left}, at, displayZ);
}

void AnotherWorld::addShotLayer() {
    auto layer = ZTSpriteCluster::create();
    actorLayer->addChild(layer, shotZ);
    shotLayer = layer;
}

void AnotherWorld::addActionToggle(const char* text, Point at) {
    Node* menu = add(actorLayer, Menu::create(), menuAt, lowerLeft, displayZ);
    actionToggle = addFontItem(menu, text, at, {this, &AnotherWorld::controllUpdate}, {.color = yellow});
    isActing = false;
    controllUpdate();
}

void AnotherWorld::controllUpdate() {
    isActing = !isActing;
    actionToggle->setString(isActing ? "stop action" : "start action");
    auto* figure = dynamic_cast<ZTSpriteCluster*>(actor.get());
    if (isActing) figure->resume();
    else figure->pause();
}

void AnotherWorld::showActor(const Ptr<Node>& shown) {
    if (actor) actor->removeFromParent();
    actor = shown;
    actorLayer->addChild(shown);
}

void AnotherWorld::showClone(const Ptr<Cannon>& clone) {
    clone->setPosition(actor->getPosition() + Point{150, 0});
    clone->setOpacity(128);
    actorLayer->addChild(clone);
}

// ---- Heroes

Player* AnotherWorld::getPlayer() const { return dynamic_cast<Player*>(actor.get()); }

void AnotherWorld::playerMode() {
    kind = mokkaKind;
    level = evolution = 1;
    begin(Mode::player, {
                            {"damage!", &AnotherWorld::p_damage, {0, 0}},
                            {"run!", &AnotherWorld::p_run, {0, -120}},
                            {"Fly!", &AnotherWorld::p_fly, {0, -240}},
                            {"next", &AnotherWorld::p_next, {-200, 0}},
                            {"clone...", &AnotherWorld::p_clone, {200, -200}},
                            {"Reset.", &AnotherWorld::p_create, {-200, 200}},
                            {"ShotType Cng.", &AnotherWorld::p_shotLvCng, {200, 0}},
                            {"change evolution", &AnotherWorld::p_cngEvolution, {200, 210}},
                        });
    secondDisplay = addDisplay(secondAt);
    thirdDisplay = addDisplay(thirdAt);
    addShotLayer();
    auto slashes = ZTSpriteCluster::create();
    slashes->setPosition(basePoint + Point{100, 100});
    actorLayer->addChild(slashes, shotZ);
    slashLayer = slashes;
    p_create();
    addActionToggle("action", {-200, 380});
    p_shotEff();
}

void AnotherWorld::p_create() {
    const Ptr<Player> player = Player::create({kind, evolution, level * 3, false, true});
    if (player) {
        player->getAnimation()->setAnimation(PLAYER_ANIME_STATE::run);
        player->setShotLayer(shotLayer);
        player->setPosition(basePoint);
        showActor(player);
    } else {
        showActor(Cannon::create(basePoint));
    }
    kindDisplay->setNum(kind);
    secondDisplay->setNum(level);
    thirdDisplay->setNum(evolution);
}

void AnotherWorld::p_damage() {
    if (!getPlayer()) return;
    playSoundEffect(g_SEName_player_death);
    getPlayer()->getAnimation()->setAnimation(PLAYER_ANIME_STATE::damage);
}
void AnotherWorld::p_run() {
    if (getPlayer()) getPlayer()->getAnimation()->setAnimation(PLAYER_ANIME_STATE::run);
}
void AnotherWorld::p_fly() {
    if (getPlayer()) getPlayer()->getAnimation()->setAnimation(PLAYER_ANIME_STATE::flying);
}
void AnotherWorld::p_next() {
    kind = kind >= mokkaKind ? 0 : kind < 4 ? kind + 1 : mokkaKind;
    p_create();
}
void AnotherWorld::p_clone() {
    if (getPlayer()) showClone(getPlayer()->createClone());
}
void AnotherWorld::p_shotLvCng() {
    level = level % 5 + 1;
    p_create();
}
void AnotherWorld::p_cngEvolution() {
    evolution = 1 - evolution;
    p_create();
}

// His slash again and again
void AnotherWorld::p_shotEff() {
    if (mode != Mode::player || !getPlayer()) return p_shottEff2();
    const Callback end{this, &AnotherWorld::p_shottEff2};
    switch (kind) {
    case 0: return EffectFactory::createSlashEffectAnimation_Normal(slashLayer, end);
    case 1: return EffectFactory::createSlashEffectAnimation_Kunoichi(slashLayer, end);
    case 2: return EffectFactory::createSlashEffectAnimation_Musasabi(slashLayer, end);
    case 3: return EffectFactory::createSlashEffectAnimation_Revive(slashLayer, end);
    case 4: return EffectFactory::createSlashEffectAnimation_Assult(slashLayer, end);
    default: return EffectFactory::createSlashEffectAnimation_Mokka(slashLayer, end);
    }
}
void AnotherWorld::p_shottEff2() {
    if (mode == Mode::player) scheduleOnce({this, &AnotherWorld::p_shotEff}, 0.5f);
}

// ---- Companions

Buddy* AnotherWorld::getBuddy() const { return dynamic_cast<Buddy*>(actor.get()); }

void AnotherWorld::buddyMode() {
    kind = MECHA;
    rank = 6;
    costume = 0;
    level = enlargement = 1;
    begin(Mode::buddy, {
                           {"damage!", &AnotherWorld::dy_damage, {0, 0}},
                           {"run!", &AnotherWorld::dy_run, {0, -120}},
                           {"shot!", &AnotherWorld::dy_shot, {0, -240}},
                           {"change Attr", &AnotherWorld::dy_next, {-200, 0}},
                           {"change rank", &AnotherWorld::dy_cangeRank, {-200, -100}},
                           {"change costume", &AnotherWorld::dy_cangeCostume, {-200, -200}},
                           {"clone...", &AnotherWorld::dy_clone, {200, -200}},
                           {"kakudai", &AnotherWorld::dy_kakudai, {200, 0}},
                           {"change ShotLv", &AnotherWorld::dy_shotLvCng, {-200, 100}},
                       });
    secondDisplay = addDisplay(rankAt);
    thirdDisplay = addDisplay(thirdAt);
    levelDisplay = addDisplay(levelAt);
    const std::pair<const char*, Point> captions[] = {
        {"attr", kindAt}, {"rank", rankAt}, {"costume", thirdAt}, {"Lv", levelAt}};
    for (const auto& [text, at] : captions) addLabel(actorLayer, text, 32, at + Point{0, 50});
    addShotLayer();
    dy_create();
    addActionToggle("action contr", {200, 100});
}

void AnotherWorld::dy_create() {
    kindDisplay->setNum(kind);
    secondDisplay->setNum(rank);
    thirdDisplay->setNum(costume);
    levelDisplay->setNum(level);
    if (!checkValidityBuddy(kind, rank, level, costume)) {
        auto placeholder = Cannon::create(basePoint);
        showActor(placeholder);
        addLabel(placeholder, "none.\nchange attr or\nrank or costume.", 32, {0, 0}, upperCenter, red);
        return;
    }
    const Ptr<Buddy> buddy = createBuddyEntity(kind, rank, level, costume, basePoint);
    showActor(buddy);
    buddy->getAnimation()->setAnimation(BUDDY_ANIME_STATE::run);
    buddy->setShotLayer(shotLayer);
    if (rank > 3 || kind > SPLUSH) return;
    buddy->setIncudation(true);
    if (auto rescue = BuddyRescueSprite::create(buddy, {0, 0})) actorLayer->addChild(rescue);
}

void AnotherWorld::dy_damage() {
    if (getBuddy()) getBuddy()->getAnimation()->setAnimation(BUDDY_ANIME_STATE::damage);
}
void AnotherWorld::dy_run() {
    if (getBuddy()) getBuddy()->getAnimation()->setAnimation(BUDDY_ANIME_STATE::run);
}
void AnotherWorld::dy_shot() {
    if (getBuddy()) getBuddy()->getAnimation()->setAnimation(BUDDY_ANIME_STATE::shot);
}
void AnotherWorld::dy_next() {
    kind = (kind + 1) % BUDDY_ATTRS;
    dy_create();
}
void AnotherWorld::dy_cangeRank() {
    rank = rank % BUDDY_RANKS + 1;
    dy_create();
}
void AnotherWorld::dy_cangeCostume() {    // 0 to 6, then the metal ones
    costume = costume == 6 ? 50 : costume == 51 ? 0 : costume + 1;
    dy_create();
}
void AnotherWorld::dy_shotLvCng() {
    level += 10;
    if (level > getBuddyMaxLevel(kind, rank, costume)) level = 1;
    dy_create();
}
void AnotherWorld::dy_clone() {
    if (getBuddy()) showClone(getBuddy()->createClone());
}
void AnotherWorld::dy_kakudai() {
    enlargement = enlargement % 3 + 1;
    if (getBuddy()) getBuddy()->setScale(float(enlargement));
}

// ---- Bosses

NormalEnemy* AnotherWorld::getEnemy() const { return dynamic_cast<NormalEnemy*>(actor.get()); }

void AnotherWorld::bossMode() {
    kind = 107;
    begin(Mode::boss, {
                          {"damage!", &AnotherWorld::b_damage, {0, 0}},
                          {"attack!", &AnotherWorld::b_attack, {0, -120}},
                          {"back!", &AnotherWorld::b_back, {0, -240}},
                          {"wait.", &AnotherWorld::b_wait, {0, -360}},
                          {"next", &AnotherWorld::b_next, {-200, 0}},
                          {"Death...", &AnotherWorld::b_death, {-200, -100}},
                          {"freeze!", &AnotherWorld::e_freeze, {200, 0}},
                          {"spark!", &AnotherWorld::e_thunder, {200, -100}},
                          {"bom!", &AnotherWorld::e_fire, {200, -200}},
                          {"Reset.", &AnotherWorld::b_create, {-200, 200}},
                          {"shot!!!", &AnotherWorld::b_shot, {-200, -200}},
                          {"Action!!", &AnotherWorld::b_action, {200, 200}},
                          {"Exit.", &AnotherWorld::b_exit, {200, 300}},
                      });
    addShotLayer();
    shotLayer->setZOrder(bulletZ);
    b_create();
}

void AnotherWorld::b_create() {
    kind = nextRaidBoss(kind);
    raid = {.isPresent = true,
            .raidBossId = kind,
            .lv = 1,
            .attr = 1,
            .lastHp = 500,
            .maxHp = 500,
            .bulletHp = 10,
            .score = 5,
            .dropCnt = 20,
            .weakBuddyType = 1,
            .weakAtk = 50};
    const Ptr<Boss> boss = kind <= 8 ? Boss::create(kind) : Boss::createRaidBoss(raid);
    boss->setPosition(kind <= 8 ? basePoint : Point{basePoint.x, raidBossHeight});
    showActor(boss);
    boss->setShotParent(shotLayer);
    kindDisplay->setNum(kind);
}

void AnotherWorld::b_damage() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::damage); }
void AnotherWorld::b_attack() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::attack); }
void AnotherWorld::b_back() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::back); }
void AnotherWorld::b_wait() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::wait); }
void AnotherWorld::b_next() {
    ++kind;
    b_create();
}
void AnotherWorld::b_death() {
    if (getEnemy()->isDead()) b_create();
    getEnemy()->explosion();
}
void AnotherWorld::b_shot() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::shot); }
void AnotherWorld::b_action() { getEnemy()->scheduleUpdate(); }
void AnotherWorld::b_exit() { static_cast<Boss*>(getEnemy())->doExit(); }

// ---- Soldiers

void AnotherWorld::enemyMode() {
    kind = enemyType = 1;
    begin(Mode::enemy, {
                           {"damage!", &AnotherWorld::e_damage, {0, 0}},
                           {"freeze!", &AnotherWorld::e_freeze, {0, -120}},
                           {"spark!", &AnotherWorld::e_thunder, {0, -240}},
                           {"bom!", &AnotherWorld::e_fire, {0, -360}},
                           {"next", &AnotherWorld::e_next, {-100, -100}},
                           {"Death...", &AnotherWorld::e_death, {-100, -200}},
                           {"Reset.", &AnotherWorld::e_create, {-200, 200}},
                           {"Cange Type", &AnotherWorld::e_cangeType, {200, 0}},
                       });
    secondDisplay = addDisplay(thirdAt);
    e_create();
}

void AnotherWorld::e_create() {
    if (enemyType == 2) showActor(StayEnemy::create(kind, basePoint));
    else showActor(NormalEnemy::create(kind, basePoint));
    kindDisplay->setNum(kind);
    secondDisplay->setNum(enemyType);
}

void AnotherWorld::e_damage() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::damage); }
void AnotherWorld::e_next() {
    kind = kind % 9 + 1;
    e_create();
}
void AnotherWorld::e_cangeType() {
    enemyType = 3 - enemyType;
    e_create();
}
void AnotherWorld::e_death() {
    if (getEnemy()->isDead()) e_create();
    getEnemy()->explosion();
}

// ---- What hits bosses and soldiers alike

void AnotherWorld::e_freeze() {
    const Ptr<WaterBeam> shot = WaterBeam::create("bld_frc01.png", 0, 2, false);
    getEnemy()->hasHit(shot);
}
void AnotherWorld::e_thunder() {
    const Ptr<ThunderBuddy> buddy = ThunderBuddy::create({basePoint.x, 0}, 1, 1, 0);
    actorLayer->addChild(buddy);
    const Ptr<Thunderbolt> bolt = Thunderbolt::create(buddy, 10, 0, 1);
    getEnemy()->attackFromThunder(bolt);
    buddy->removeFromParent();
}
void AnotherWorld::e_fire() {
    EffectFactory::createExplosionAnimation(effectLayer, {this, &AnotherWorld::e_explode});
}
void AnotherWorld::e_explode() {
    if (mode == Mode::boss) b_death();
    if (mode == Mode::enemy) e_death();
}

// ---- Elsewhere

void AnotherWorld::exit() { Director::shared().replaceScene(GameScene::scene({})); }
void AnotherWorld::test() { BonusRoulettDialog::show(2546, this, {}, {}, {}); }

}
