// The heroes and companions of the viewer.
#include "game/anim/PlayerAnimationCluster.h"
#include "game/debug/AnotherWorld.h"
#include "game/debug/FontItem.h"
#include "game/phone/SoundManager.h"
#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/party/BuddyRescueSprite.h"
#include "game/stage/party/Player.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point secondAt{448, 432}, thirdAt{520, 672}, rankAt{180, 672};

}

// ---- Heroes

Player* AnotherWorld::getPlayer() const { return dynamic_cast<Player*>(actor.get()); }

void AnotherWorld::playerMode() {
    // Set before p_create() below, which builds the hero from these three values.
    kind = MOKKA;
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
    // Both layers come before p_create() and p_shotEff(): the first is handed to the hero for
    // shots, the second holds the repeated slash.
    addShotLayer();
    slashLayer = add(actorLayer, ZTSpriteCluster::create(), basePoint + Point{100, 100}, center, shotZ);
    p_create();
    addActionToggle({-200, 380});
    // Starts the slash loop, which from here on keeps itself going until the mode changes.
    p_shotEff();
}

void AnotherWorld::p_create() {
    // The hero gets three times the level on display, so levels 1 to 5 become 3, 6, 9, 12 and 15.
    const Ptr<Player> player = Player::create({kind, evolution, level * 3, false, true});
    if (player) {
        player->getAnimation()->setAnimation(PLAYER_ANIME_STATE::run);
        player->setShotLayer(shotLayer);
        player->setPosition(basePoint);
        showActor(player);
    } else {
        // Shown when no hero exists for this choice. getPlayer() gives null whenever the figure
        // isn't a Player, which is why the handlers below test it before use.
        showActor(Cannon::create(basePoint));
    }
    holdActor();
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
    // Goes from RORADI up to KAGE one by one, then jumps to MOKKA, whatever values lie between the
    // two, and from MOKKA back to RORADI.
    kind = kind >= MOKKA ? RORADI : kind < KAGE ? HeroKind(kind + 1) : MOKKA;
    p_create();
}
void AnotherWorld::p_clone() {
    if (getPlayer()) showClone(getPlayer()->createClone());
}
void AnotherWorld::p_shotLvCng() {
    // Cycles 1 to 5: 4 % 5 + 1 is 5, and 5 % 5 + 1 is 1.
    level = level % 5 + 1;
    p_create();
}
void AnotherWorld::p_cngEvolution() {
    // Switches between 1 and 0.
    evolution = 1 - evolution;
    p_create();
}

// Repeats the hero's slash.
void AnotherWorld::p_shotEff() {
    // Without a hero there is nothing to slash, but the loop must not break off, so it goes
    // straight to the wait and looks again later.
    if (mode != Mode::player || !getPlayer()) return p_shottEff2();
    const Callback end{this, &AnotherWorld::p_shottEff2};
    // Each kind has its own effect, and all of them call end when done. That callback waits half a
    // second and returns to p_shotEff(). A kind without a case of its own gets Mokka's slash.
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
    // The one place where the loop stops: once another mode is on, no further slash is scheduled.
    if (mode == Mode::player) scheduleOnce({this, &AnotherWorld::p_shotEff}, 0.5f);
}

// ---- Companions

Buddy* AnotherWorld::getBuddy() const { return dynamic_cast<Buddy*>(actor.get()); }

void AnotherWorld::buddyMode() {
    kind = MECHA;
    rank = 6;
    costume = PLAIN;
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
    // Named because both the level display and its caption need it.
    const Point levelAt = kindAt - Point{0, 120};
    secondDisplay = addDisplay(rankAt);
    thirdDisplay = addDisplay(thirdAt);
    levelDisplay = addDisplay(levelAt);
    const std::pair<const char*, Point> captions[] = {
        {"attr", kindAt}, {"rank", rankAt}, {"costume", thirdAt}, {"Lv", levelAt}};
    // Puts each caption 50 above the display it belongs to.
    for (const auto& [text, at] : captions) addLabel(actorLayer, text, 32, at + Point{0, 50});
    addShotLayer();
    // Needs all four displays and the shot layer, so it comes after them.
    dy_create();
    addActionToggle({200, 100});
}

void AnotherWorld::dy_create() {
    // The numbers are written before the check, so that a combination that doesn't exist can still
    // be read off the screen and changed.
    kindDisplay->setNum(kind);
    secondDisplay->setNum(rank);
    thirdDisplay->setNum(costume);
    levelDisplay->setNum(level);
    // Not every kind, rank, level and costume go together. For a wrong combination a Cannon with a
    // red notice is shown, and getBuddy() gives null as long as the figure isn't a Buddy.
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
    holdActor();
    // What follows is for ranks 1 to 3 of the kinds up to SPLUSH; any other companion is finished
    // here.
    if (rank > 3 || kind > SPLUSH) return;
    buddy->setIncudation(true);
    // The rescue sprite is optional: when create() gives none, the companion is shown without it.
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
    // After the last kind, BUDDY_ATTRS - 1, comes 0 again. Rank, level and costume stay as they
    // are, so the new combination may not exist.
    kind = (kind + 1) % BUDDY_ATTRS;
    dy_create();
}
void AnotherWorld::dy_cangeRank() {
    rank = rank % BUDDY_RANKS + 1;
    dy_create();
}
void AnotherWorld::dy_cangeCostume() {    // the metal ones come last
    // Steps from PLAIN to LATEST_COSTUME, then jumps to METAL, goes on to SUPERMETAL and returns
    // to PLAIN. Costume numbers outside these two runs are never tried.
    if (costume == LATEST_COSTUME) costume = METAL;
    else if (costume == SUPERMETAL) costume = PLAIN;
    else ++costume;
    dy_create();
}
void AnotherWorld::dy_shotLvCng() {
    // Gives 1, 11, 21 and so on. With a highest level of 30, the step from 21 to 31 goes too far
    // and starts again at 1.
    level += 10;
    if (level > getBuddyMaxLevel(kind, rank, costume)) level = 1;
    dy_create();
}
void AnotherWorld::dy_clone() {
    if (getBuddy()) showClone(getBuddy()->createClone());
}
void AnotherWorld::dy_kakudai() {
    // Scales 1, 2 and 3 in turn, so the first press doubles the size. The count moves on even when
    // no companion is there to be scaled.
    enlargement = enlargement % 3 + 1;
    if (getBuddy()) getBuddy()->setScale(float(enlargement));
}

}
