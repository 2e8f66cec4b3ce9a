/*
 * Drives the panel of debug switches and adjustable values from three tables, and holds the
 * actions that need no panel. A press arrives with the tag of its button; debug_config_func()
 * finds the table row with that tag, changes the global behind it and has
 * debug_config_create_btn() draw that row again. Opening the panel draws the rows through the same
 * function. openPanel() and debug_endConfig() also serve the party panel, so panel being null is
 * what tells that neither is open.
 */
#include "game/debug/GameDebugController.h"

#include "game/debug/AnotherWorld.h"
#include "game/debug/FontItem.h"
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr int panelZ = 500, itemMenuTag = 999;

struct Switch {
    int tag;
    const char *off, *on;
    bool* value;
    Point at;    // in the panel's menu
    Color3 color = white;
};
// The tags must differ from each other and from those of the adjusters, as both tables are
// searched for each press.
const Switch switches[] = {
    {1, "NOT DEAD  [ OFF ]", "NOT DEAD [ ON ]", &g_d_ImmortalityFlg, {0, 910}},
    {3, "INFINITY RELIEF [ OFF ]", "INFINITY RELIEF [ ON ]", &g_d_flg_infinityRelief, {0, 750}},
    {4, "DEATH_FROM_ABOVE [OFF]", "DEATH_FROM_ABOVE [ON]", &g_d_flg_deathFromAbove, {320, 890}, red},
    {5, "WARP MODE [ OFF ]", "WARP MODE [ ON ]", &g_d_flg_warpBtnDisp, {320, 810}},
    {6, "N-RECORD [ OFF ]", "N-RECORD [ ON ]", &g_d_flg_newRecordDisp, {320, 740}},
    {7, "METAL-BOSS [ OFF ]", "METAL-BOSS [ ON ]", &g_d_flg_metalBossAppear, {0, 670}},
    {8, "LOOP GAME [ OFF ]", "LOOP GAME [ ON ]", &g_d_loopGame, {320, 660}},
    {10, "INFINITY FLOG [ OFF ]", "INFINITY FLOG [ ON ]", &g_d_RaygunFlg, {320, 590}},
};
constexpr int notDead = 1, warpMode = 5, newRecord = 6;    // the last two need a running stage

// Two buttons beside a value. The second one's tag is higher by ten.
struct Adjuster {
    // Also the tag of the value's label. The two don't clash, because the label is a child of
    // panel and the buttons are children of panelMenu.
    int tag;
    const char *first, *second;
    float secondX, y, fontSize;
    // The second button applies the opposite step. It is 1 where the first button says UP and -1
    // where it goes back.
    int firstStep;
    void (*change)(int steps);
    std::string (*text)();
};

void changeShotLevel(int steps) {
    g_d_playerShotLv = std::clamp(g_d_playerShotLv + steps, 1, UserHeroes::heroLevels);
    User::getInstance()->setActiveCharacterLevel(g_d_playerShotLv);
}
// One step is 250, held between 0 and 30000, so pressing UP at 30000 changes nothing.
void changeDistance(int steps) { g_initDistance = std::clamp(g_initDistance + 250 * steps, 0, 30000); }
// The type is spelled out because clamp() needs one type for all three arguments.
void changeLeader(int steps) { g_d_no_usePlayer = std::clamp<int>(g_d_no_usePlayer + steps, RORADI, MOKKA); }

std::string leaderName() {
    const char* const names[] = {"RORADI", "SAYURI", "HANZO", "HANA", "KAGE"};
    // The value is the index into names, so the range test has to come first. MOKKA falls outside
    // it and reads as USE PLAYER.
    return g_d_no_usePlayer >= RORADI && g_d_no_usePlayer <= KAGE ? names[g_d_no_usePlayer] : "USE PLAYER";
}

// clang-format off
const Adjuster adjusters[] = {
    {100, "UP",   "DOWN",  384, 310, 32,  1, changeShotLevel, [] { return "Shot Level(KAGE): " + std::to_string(g_d_playerShotLv); }},
    {200, "UP",   "DOWN",  384, 230, 48,  1, changeDistance,  [] { return "Meter:" + std::to_string(g_initDistance); }},
    {300, "←prv", "next→", 448, 150, 48, -1, changeLeader,    leaderName},
};

struct ItemChoice {
    const char* name;
    int tag;
    Point at;
};
// The tag of the ITEM_STOP word. In g_d_no_gItem the same choice is stored as -1.
constexpr int noItem = 999;
const ItemChoice itemChoices[] = {
    {"TRESURE",    77, {100, 0}},    {"COLLECTION", 56, {300, 0}},    {"EXP_LARGE", 5,  {500, 0}},
    {"ITEM_STOP", noItem, {100, -80}}, {"BUNSHIN",  6,  {300, -80}},  {"PRISON",    33, {500, -80}},
};
// clang-format on

}

// ---- Immediate actions

void GameDebugController::debug() { g_isGameDebug = !g_isGameDebug; }
void GameDebugController::debug_disp_param() { g_isDispParams = !g_isDispParams; }
void GameDebugController::debug_goAnother() { Director::shared().replaceScene(AnotherWorld::scene()); }

void GameDebugController::debug_auto_move() {
    if (gameObjectManager) gameObjectManager->touchMove({float(randomInt(640)), 0});
}

// ---- The panel

void GameDebugController::openPanel() {
    auto veil = NodeUtil::createTouchBlockLayer(128);
    addChild(veil, panelZ);
    panel = veil;
    // The menu is shifted right by 128, so a button at x 256 in it appears at 384 of the panel,
    // while the value labels use the panel's own x.
    panelMenu = add(panel, TopPriorityMenu::create(), {128, 0}, lowerLeft);
}

void GameDebugController::debug_endConfig() {
    if (!panel) return;
    panel->removeFromParent();
    // Menus and labels go with the panel, so none of these pointers may outlive it.
    panel = panelMenu = itemMenu = nullptr;
}

void GameDebugController::debug_config() {
    if (panel) return;
    openPanel();
    addFontItem(panelMenu, "End_Config", {320, 50}, {this, &GameDebugController::debug_endConfig},
                {.color = orange, .scale = 2});
    for (const Switch& row : switches) debug_config_create_btn(row.tag);
    for (const Adjuster& row : adjusters) debug_config_create_btn(row.tag);
    createItemMenu();
    addLabel(panel, "※黄色い文字のプロパティは[Re:start]で反映", 24, {320, 364.8f}, center, yellow);
}

// Creates the switch or the value with this tag, or replaces it.
void GameDebugController::debug_config_create_btn(int tag) {
    const Callback pressed{this, &GameDebugController::debug_config_func};
    for (const Switch& row : switches) {
        if (row.tag != tag) continue;
        // Finds nothing when the panel is being opened; after a press it takes away the word with
        // the old state.
        panelMenu->removeChildByTag(tag);
        addFontItem(panelMenu, *row.value ? row.on : row.off, row.at, pressed, {tag, row.color, 0.7f});
    }
    for (const Adjuster& row : adjusters) {
        // Either button leads to its row: 210 belongs to row 200.
        if (row.tag != tag && row.tag + 10 != tag) continue;
        // An existing label means the row was built before. Then just the label is replaced, and
        // the two buttons stay.
        if (panel->getChildByTag(row.tag)) {
            panel->removeChildByTag(row.tag);
        } else {
            addFontItem(panelMenu, row.first, {256, row.y}, pressed, {row.tag, yellow, 1.5f});
            addFontItem(panelMenu, row.second, {row.secondX, row.y}, pressed, {row.tag + 10, yellow, 1.5f});
        }
        addLabel(panel, row.text(), row.fontSize, {170, row.y}, center, yellow)->setTag(row.tag);
    }
}

void GameDebugController::debug_config_func(Node* pressed) {
    const int tag = pressed->getTag();
    for (const Switch& row : switches) {
        if (row.tag != tag) continue;
        // Leaves the switch as it was, and its word too, when no stage is running.
        if ((tag == warpMode || tag == newRecord) && !gameObjectManager) return;
        *row.value = !*row.value;
        // Companions always follow the hero's switch, so one press covers the whole party.
        if (tag == notDead) g_d_BuddyImmortalityFlg = g_d_ImmortalityFlg;
    }
    for (const Adjuster& row : adjusters) {
        // Tag 300 moves the leader by -1, and tag 310 by 1.
        if (row.tag == tag) row.change(row.firstStep);
        if (row.tag + 10 == tag) row.change(-row.firstStep);
    }
    debug_config_create_btn(tag);
}

void GameDebugController::createItemMenu() {
    itemMenu = add(panel, TopPriorityMenu::create(), {0, 480}, lowerLeft);
    itemMenu->setTag(itemMenuTag);
    for (const ItemChoice& row : itemChoices) {
        addFontItem(itemMenu, row.name, row.at, {this, &GameDebugController::debug_config_gItem},
                    {row.tag, white, 0.8f});
    }
}

void GameDebugController::debug_config_gItem(Node* pressed) {
    // Translates a stored negative value back into the tag of ITEM_STOP, so the word chosen before
    // can be found.
    const int before = g_d_no_gItem < 0 ? noItem : g_d_no_gItem, tag = pressed->getTag();
    // Whitened before the pressed word turns red, so choosing the same item twice leaves it red.
    if (auto* item = itemMenu->getChildByTag<TextMenuItem>(before)) item->setColor(white);
    g_d_no_gItem = tag == noItem ? -1 : tag;
    static_cast<TextMenuItem*>(pressed)->setColor(red);
}

}
