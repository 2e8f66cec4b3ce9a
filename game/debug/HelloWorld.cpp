/*
 * Puts a row of test buttons over the last ranking and runs each test inside the real game. init()
 * has to come first, since it makes the layers and the stopwatch that the tests write to. The
 * download test restarts the stopwatch, and test() shows the time it has reached. The slide show
 * is a scheduled method that steps through column, row and image until no picture is left. Timers
 * are collected so that onExit() can stop them.
 */
#include "game/debug/HelloWorld.h"

#include "game/debug/FontItem.h"
#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/ZTTimer.h"
#include "game/screens/buddy/WorldWarProfileMenu.h"
#include "game/screens/social/LastRankingMenu.h"
#include "game/server/BuddyMaster.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/User.h"
#include "game/stage/StageSounds.h"
#include "game/ui/Add.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTExternalSprite.h"
#include "game/ui/ZTStopwatch.h"

#include <cstdio>

namespace kirzo {

namespace {

// Compared before a picture is added, so the layer can hold 21: only the next one finds more than
// 20 and clears it.
constexpr int mostPictures = 20;

}

Ptr<Scene> HelloWorld::scene() { return sceneOf<HelloWorld>(); }

HelloWorld::HelloWorld() : ZTRootLayer(true, menuMusic) {}

bool HelloWorld::init() {
    addChild(make<LastRankingMenu>());
    // Each temporary Ptr lives to the end of its statement, when the parent already holds the
    // node. The raw pointers own nothing and are good for as long as this layer keeps these
    // children.
    addChild(imageLayer = Node::create().get());
    addChild(pictureLayer = Node::create().get());
    addChild(stopwatch = ZTStopwatch::create().get());
    const struct {
        const char* name;
        Callback run;
    } tests[] = {
        {"install", {this, &HelloWorld::sendInstallTest}}, {"pictures", {this, &HelloWorld::startSlideShow}},
        {"team", {this, &HelloWorld::testBtnPush}},        {"sort", {this, &HelloWorld::initSortListTest}},
        {"timers", {this, &HelloWorld::ztTimerTest}},      {"sounds", {this, &HelloWorld::soundTest}},
    };
    Node* menu = add(this, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    // The six buttons stand at 130, 222, 314, 406, 498 and 590. A seventh would come to 682,
    // outside the design screen's width of 640.
    float x = 130;
    for (const auto& [name, run] : tests) {
        addFontItem(menu, name, {x, belowTop(24)}, run, {.color = magenta, .scale = 0.7f});
        x += 92;
    }
    return ZTRootLayer::init();
}

// A timer would keep the screen alive until it ticks.
void HelloWorld::onExit() {
    for (const Ptr<ZTTimer>& timer : timers) timer->stopTimer();
    timers.clear();
    ZTRootLayer::onExit();
}

// ---- Downloads

void HelloWorld::sendInstallTest() {
    imageLayer->removeAllChildren();
    pictureLayer->removeAllChildren();
    // Restarted before the install begins, so that the time includes whatever beginInstall() does
    // before it returns.
    stopwatch->restart();
    InstallBuddyImgManager::beginInstall({this, &HelloWorld::test}, {this, &HelloWorld::test});
}

void HelloWorld::test(Ref* sender) {
    // Both callbacks of the install lead here, so the previous picture and time have to go first,
    // or the texts would pile up.
    imageLayer->removeAllChildren();
    add(imageLayer, ZTExternalSprite::create("img_gacha_08.png"), {320, 480});
    char text[32];
    std::snprintf(text, sizeof text, "Time : %.2f", stopwatch->seconds);
    addLabel(imageLayer, text, 30, {320, 288}, center, magenta);
}

// ---- All pictures

void HelloWorld::startSlideShow() {
    // Pictures of an earlier show stay until testBtnCall() clears the layer.
    column = row = image = 0;
    schedule({this, &HelloWorld::testBtnCall});
}

void HelloWorld::testBtnCall(float) {
    // Picture numbers run from 0 to the count less one. With no pictures at all, the first call
    // already finishes.
    if (image >= InstallBuddyImgManager::getImageCnt()) {
        unschedule({this, &HelloWorld::testBtnCall});
        addLabel(pictureLayer, "FINISH!!", 50, {320, 480}, center, magenta);
        return;
    }
    if (pictureLayer->getChildrenCount() > mostPictures) pictureLayer->removeAllChildren();
    const Point at{96 + 200.f * float(column++), 960 - 300.f * float(row)};
    add(pictureLayer, Sprite::create(InstallBuddyImgManager::getInstalledPath(image++)), at);
    // Columns lie at x = 96, 296, 496 and 696, and only 696 is beyond 544, so a full row has four
    // pictures. Rows lie at y = 960, 660, 360 and 60. As 60 is below 200, the picture after it
    // goes back to the top row.
    if (at.x > 544) column = 0, ++row;
    if (at.y < 200) row = 0;
}

// ---- A team, companions

void HelloWorld::testBtnPush() {
    constexpr int team[5][2] = {{SPIKE, 5}, {FIRE, 5}, {MECHA, 5}, {THUNDER, 6}, {SPLUSH, 6}};
    WorldRankingDetailInfo profile;
    profile.name = "てすとまうす";
    profile.classId = 1;
    profile.score = 25253210;
    profile.team.chara = {true, 3, 0, 1};
    for (int i = 0; i < 5; ++i) {
        profile.team.buddies[i] = UserBuddyData::create(i + 1, team[i][0], team[i][1], 1, 0, 1, PLAIN);
    }
    Director::shared().replaceScene(WorldWarProfileMenu::scene(profile));
}

void HelloWorld::initSortListTest() {
    for (int no = 0; no < 70; ++no) {
        const int attr = randomInt(BUDDY_ATTRS), wish = randomInt(LATEST_COSTUME + 1);
        // A draw below the lowest rank that this attr can have is raised to it.
        const int rank = std::max(randomInt(getBuddyMaxRank(attr)), getBuddyMinRank(attr));
        // The costume drawn counts only at the rank it belongs to; otherwise the companion is
        // PLAIN. This comes before the level, because the highest level depends on the type.
        const int type = rank == getCostumeRank(attr, wish) ? wish : PLAIN;
        const int level = randomInt(getBuddyMaxLevel(attr, rank, type)) + 1;
        User::getInstance()->setBuddy(UserBuddyData::create(no, attr, rank, level, 0, 1, type));
    }
    User::getInstance()->menuTutorialFlg = true;    // also lets the player hire friends' teams
}

// ---- Timers, sounds

void HelloWorld::ztTimerTest() {
    for (int i = 0; i < 100; ++i) {
        // Nothing leaves the list before onExit(), so a second press brings it to 200.
        timers.push_back(ZTTimer::startTimer(1, {this, &HelloWorld::testTimer}, false,
                                             String::create("string " + std::to_string(i))));
    }
}

void HelloWorld::soundTest() {
    const char* const sounds[] = {
        g_SEName_ene_damage,  g_SEName_shot_splush,  g_SEName_ene_death, g_SEName_cagebreak,
        g_SEName_buddy_death, g_SEName_shot_thunder, g_SEName_get_coin,  g_SEName_get_gleen,
        g_SEName_killer_fall, g_SEName_killer_alert, g_SEName_shot_bom,  g_SEName_get_buddy,
    };
    // Asks for 12 effects and a jingle per round, 120,000 effects and 10,000 jingles in all. The
    // method returns only after the last one, so this thread does nothing else meanwhile.
    for (int round = 0; round < 10000; ++round) {
        for (const char* sound : sounds) playSoundEffect(sound);
        playJingle(g_JinName_boss_in.name, g_JinName_boss_in.duration);
    }
}

}
