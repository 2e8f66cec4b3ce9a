// The panel that puts any companion into any place of the running party.
#include "game/debug/FontItem.h"
#include "game/debug/GameDebugController.h"
#include "game/server/BuddyMaster.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/ui/Add.h"

#include <cstdio>

namespace kirzo {

namespace {

constexpr int attributeMenuTag = 444;
// Indexed by slot, so there must be an entry for each of the partyPlaces.
const Point rowPlaces[] = {{32, 940.8f}, {352, 940.8f}, {32, 854.4f}, {352, 854.4f}, {192, 768}};

// Going past one end leads to the other: with limits 1 and 6, 7 gives 1 and 0 gives 6.
int wrap(int value, int lowest, int highest) {
    return value > highest ? lowest : value < lowest ? highest : value;
}

// Replaces the previous label.
void show(Node* panel, WeakPtr<ZTLabelTTF>& label, const std::string& text, Point at, Color3 color = white) {
    // The reference is weak and the panel owns the label. After the panel was closed it is empty,
    // so a newly opened panel has nothing to remove here.
    if (label) label->removeFromParent();
    label = addLabel(panel, text, 48, at, center, color);
}

}

const char* GameDebugController::getAttrName(int attribute) {
    const char* const names[] = {"Normal", "Thunder", "Fire", "Poison", "Cure", "Master", "Mecha", "Cosmo"};
    static_assert(std::size(names) == BUDDY_ATTRS, "Add a name for the new kind of companion.");
    // NOBODY and anything outside the table read as NONE, so callers can pass an empty place's
    // attribute as it is.
    return attribute >= 0 && attribute < NOBODY ? names[attribute] : "NONE";
}

void GameDebugController::debug_buddyOrganize() {
    if (panel) return;
    // Each opening starts without a chosen place or companion, whatever was picked last time.
    slot = -1;
    attribute = NOBODY;
    rank = level = 1;
    type = PLAIN;
    openPanel();
    addFontItem(panelMenu, "×", {370, 80}, {this, &GameDebugController::debug_endConfig},
                {.color = orange, .scale = 3});

    for (int place = 0; place < partyPlaces; ++place) {
        const Buddy* buddy = nullptr;
        // Without a running stage every place is listed as empty.
        if (gameObjectManager) {
            const auto& party = gameObjectManager->playerController->getRegularParty()->getBuddys();
            // The party can be shorter than partyPlaces, and a placeholder in it counts as an
            // empty place.
            if (place < int(party.size()) && !party[place]->isPlaceholder())
                buddy = dynamic_cast<Buddy*>(party[place].get());
        }
        if (buddy) disp_regularBuddyFormation(place, buddy->attribute, buddy->rank, buddy->level, false);
        else disp_regularBuddyFormation(place, NOBODY, 0, 0, true);
    }
    create_buddySettingBtn();
    showNowSelectBuddyText();
    addFontItem(panelMenu, "[ OK ]", {150, 80}, {this, &GameDebugController::enterSelectBuddy},
                {.color = red, .scale = 2});
}

void GameDebugController::disp_regularBuddyFormation(int slot, int attribute, int rank, int level,
                                                     bool empty) {
    // The caller may still pass the values of a choice that turned out not to exist; they are
    // dropped here, so that the row and the stored data agree.
    if (empty) attribute = NOBODY, rank = level = 0;
    setDummyBuddiesData(slot, attribute, rank, level, PLAIN);
    // The text of a row is fixed when it is made, so a change means a new item under the same tag.
    // The new one is white, whatever colour the old one had.
    panelMenu->removeChildByTag(slot);
    char text[64];
    std::snprintf(text, sizeof text, "[%d]%s rank:%d Lv:%d", slot, getAttrName(attribute), rank, level);
    addFontItem(panelMenu, text, rowPlaces[slot], {this, &GameDebugController::selectBuddyIndex},
                {slot, white, 0.7f});
}

void GameDebugController::create_buddySettingBtn() {
    // A menu of its own, because its tags are attributes counted from 0 and would collide with the
    // slots used as tags in panelMenu.
    Node* attributes = add(panel, TopPriorityMenu::create(), {0, 0}, lowerLeft);
    attributes->setTag(attributeMenuTag);
    // Includes NOBODY, whose word NONE is the way to empty a place.
    for (int i = 0; i <= NOBODY; ++i) {
        // Three in a row, downwards: i = 4 is column 1 of row 1 and stands at {300, 428}.
        const Point at{100 + 200.f * (i % 3), 528 - 100.f * (i / 3)};
        addFontItem(attributes, getAttrName(i), at, {this, &GameDebugController::show_editBtnEachAttr},
                    {i, green, 1.5f});
    }
    const struct {
        float y;
        Callback up, down;
    } rows[] = {
        {280, {this, &GameDebugController::bo_rankUp}, {this, &GameDebugController::bo_rankDown}},
        {220, {this, &GameDebugController::bo_levelUp}, {this, &GameDebugController::bo_levelDown}},
        {160, {this, &GameDebugController::bo_typeUp}, {this, &GameDebugController::bo_typeDown}},
    };
    for (const auto& row : rows) {
        addFontItem(panelMenu, "UP", {256, row.y}, row.up, {.scale = 1.5f});
        addFontItem(panelMenu, "DOWN", {384, row.y}, row.down, {.scale = 1.5f});
    }
    showNowSelectRankText();
    showNowSelecLevelText();
    showNowSelecTypeText();
}

// ---- The choice

void GameDebugController::showNowSelectBuddyText() {
    char text[96];
    std::snprintf(text, sizeof text, "SELECT:\n %s rank:%d Lv:%d type:%d", getAttrName(attribute), rank,
                  level, type);
    show(panel, selectionLabel, text, {320, 720}, yellow);
}
void GameDebugController::showNowSelectRankText() {
    show(panel, rankLabel, "RANK: " + std::to_string(rank), {170, 280});
}
void GameDebugController::showNowSelecLevelText() {
    show(panel, levelLabel, "LEVEL: " + std::to_string(level), {170, 220});
}
void GameDebugController::showNowSelecTypeText() {
    show(panel, typeLabel, "TYPE: " + std::to_string(type), {170, 160});
}

void GameDebugController::show_editBtnEachAttr(Node* pressed) {
    // Rank, level and type stay, so the combination may not exist; that is checked in
    // enterSelectBuddy().
    attribute = pressed->getTag();
    showNowSelectBuddyText();
}

void GameDebugController::changeRank(int step) {
    // The level isn't adjusted to the new rank here. changeLevel() asks for the highest level
    // afresh on each press.
    rank = wrap(rank + step, 1, BUDDY_RANKS);
    showNowSelectRankText();
    showNowSelectBuddyText();
}

// The highest level of a companion that doesn't exist is -1.
void GameDebugController::changeLevel(int step) {
    const int highest = getBuddyMaxLevel(attribute, rank, type);
    level += step;
    // With a highest level of 50, UP from 50 gives 1 and DOWN from 1 gives 50. Where the highest
    // is -1, DOWN from 1 shows -1, and UP from there brings back 1.
    if (step > 0 && level > highest) level = 1;
    if (step < 0 && level < 1) level = highest;
    showNowSelecLevelText();
    showNowSelectBuddyText();
}

void GameDebugController::changeType(int step) {
    type = wrap(type + step, PLAIN, LATEST_COSTUME);
    showNowSelecTypeText();
    showNowSelectBuddyText();
}

void GameDebugController::selectBuddyIndex(Node* pressed) {
    // slot is -1 while no place is chosen, and then no row needs its white back. Doing this before
    // the new colour keeps a row magenta when it is pressed twice.
    if (auto* before = panelMenu->getChildByTag<TextMenuItem>(slot); before && slot >= 0)
        before->setColor(white);
    static_cast<TextMenuItem*>(pressed)->setColor(magenta);
    slot = pressed->getTag();
}

void GameDebugController::enterSelectBuddy() {
    if (slot < 0) return;
    // NOBODY is tested first, so checkValidityBuddy() is asked about real attributes only.
    const bool empty = attribute == NOBODY || !checkValidityBuddy(attribute, rank, level, type);
    if (gameObjectManager) {
        RegularBuddyCluster* party = gameObjectManager->playerController->getRegularParty();
        party->createUnmannedBuddy(slot);    // removes whoever was there
        // For an empty choice the place is left unmanned, which is how a companion is taken out of
        // the party.
        if (!empty) party->createBuddy(slot, attribute, rank, level, type);
    }
    // Done with or without a stage, so a party can also be put together beforehand.
    disp_regularBuddyFormation(slot, attribute, rank, level, empty);
    g_d_flg_regularBuddyDummy = true;
    // The row was just made anew in white, so the choice is cleared to match; another OK does
    // nothing until a place is pressed.
    slot = -1;
}

}
