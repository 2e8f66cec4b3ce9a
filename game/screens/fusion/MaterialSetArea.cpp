/*
 * Keeps the chosen base and materials, the screen behind the delegate and the expected result in
 * step. select and deselect change the slots, report the companion's number to the delegate and
 * then ask for a new result, which reaches the panel and the delegate through showAnticipation. A
 * touch runs from touchBegan through touchMoved to touchEnded, where drop turns it into those same
 * two calls. When evolution mode starts or ends, the materials are emptied, so a base that can
 * evolve has to be chosen before its materials.
 */
#include "game/screens/fusion/MaterialSetArea.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/BuddySelectListTable.h"
#include "game/screens/fusion/EvolutionInfoDialog.h"
#include "game/server/BuddyMaster.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float slotWidth = 116, rowWidth = 580;
constexpr uint8_t placeholderOpacity = 127;
constexpr float placeholderScale = 0.74f;
constexpr int iconDepth = 100, dialogDepth = 1000;
constexpr const char *takeSound = buttonSound, *putBackSound = cancelSound;

}

MaterialSetArea::MaterialSetArea(MaterialSetAreaDelegate* delegate, bool isTutorial)
    : delegate(delegate), isTutorial(isTutorial) {
    panel = add(this, AnticipationPanel::create(), {0, float(winHeight)}, lowerLeft);
    materialFrame = addSprite(this, "frame_material_bg_01.png", {327, belowTop(388)});
}

// ---- What can go where

int MaterialSetArea::getMaterialMax() const {
    if (!isEvolutionMode || !baseInfo) return maxMaterials;
    // Rank 1 reads entry 0 and rank 5 entry 4; the clamp keeps ranks outside 1 to 5 on the nearest
    // entry.
    return evolutionMaterials[std::clamp(baseInfo->buddyData->rank, 1, 5) - 1];
}

bool MaterialSetArea::canUseBuddy(bool isMaterial, const UserBuddyData* buddy) const {
    const bool isCheese = BuddyListData::checkCheeseNo(buddy->no);
    if (!isMaterial) {
        // A base must have something to gain: one at its highest level is still taken if it can
        // evolve.
        return !isCheese && !isMetalType(buddy->type) &&
               (isEvolutionable(buddy) || buddy->level != getBuddyMaxLevel(buddy));
    }
    if (int(materialInfos.size()) >= getMaterialMax()) return false;
    if (!isTutorial && User::getInstance()->isBuddyFavorite(buddy->no)) {
        ZTDialog::showDialog(ZTDialogType::OK, t00536, {}, {}, "ico_alert_01.png");
        return false;
    }
    // baseInfo can't be null in evolution mode, because takeAway ends the mode as soon as the base
    // has gone.
    return !isEvolutionMode || (!isCheese && canUseBuddyToEvelution(baseInfo->buddyData, buddy));
}

Point MaterialSetArea::placeOfMaterial(int index) const {
    // Centres the row for the current maximum. With three places the first is at (580 - 3 * 116) /
    // 2 + 86.4 = 202.4 and the second at 318.4.
    const float first = (rowWidth - slotWidth * float(getMaterialMax())) / 2 + 86.4f;
    return {first + slotWidth * float(index), belowTop(382)};
}

// ---- Filling and emptying

bool MaterialSetArea::select(bool isMaterial, const Ptr<UserBuddyData>& buddy) {
    if (!canUseBuddy(isMaterial, buddy)) return false;
    if (isMaterial) {
        materialInfos.push_back(addSlot(buddy, true, placeOfMaterial(int(materialInfos.size()))));
    } else {
        // The copy matters: takeAway sets baseInfo to null and still reads the slot afterwards, so
        // a reference to baseInfo itself would be null by then. No request here, as one may follow
        // below.
        if (baseInfo) deselect(Ptr(baseInfo), false);
        baseInfo = addSlot(buddy, false, {111, belowTop(201)});
        panel->showBaseBuddyParam(buddy);
        if (isEvolutionable(buddy)) {
            // baseInfo has to be set by now, since the number of placeholders depends on its rank.
            setEvolutionMode(buddy);
            showEvolutionDialog(buddy);
        }
    }
    sendAnticipationRequest();
    return true;
}

Ptr<MaterialInfo> MaterialSetArea::addSlot(const Ptr<UserBuddyData>& buddy, bool isMaterial, Point place) {
    auto slot = MaterialInfo::create(buddy, isMaterial);
    add(this, slot, place);
    // The caller stores the slot only after this, so during slotFilled the counts and getMaterials
    // don't include it yet.
    if (auto screen = delegate.hold()) screen->slotFilled(buddy->no);
    return slot;
}

void MaterialSetArea::deselect(const Ptr<MaterialInfo>& slot, bool request) {
    takeAway(slot);
    // Drops the old result even when no request follows, so that fusion isn't left enabled for
    // slots that have changed.
    forgetAnticipation();
    if (request) sendAnticipationRequest();
}

void MaterialSetArea::takeAway(const Ptr<MaterialInfo>& slot) {
    slot->removeFromParent();
    std::erase(materialInfos, slot);
    if (baseInfo == slot) baseInfo = nullptr;
    if (auto screen = delegate.hold()) screen->slotEmptied(slot->buddyData->no);
    if (!baseInfo && isEvolutionMode) setEvolutionMode(nullptr);
    for (size_t i = 0; i < materialInfos.size(); ++i) materialInfos[i]->setPosition(placeOfMaterial(int(i)));
}

void MaterialSetArea::deselectAllActiveBuddy(bool materials) {
    if (!materials && baseInfo) deselect(Ptr(baseInfo));
    // Three materials pass false, false and true, so at most the last removal leads to a request.
    // The copy keeps the slot alive while it is erased from the list.
    while (materials && !materialInfos.empty())
        deselect(Ptr(materialInfos.back()), materialInfos.size() == 1);
}

int MaterialSetArea::getSelectedBuddyCnt(int buddyNo) const {
    const auto holds = [buddyNo](const Ptr<MaterialInfo>& slot) { return slot->buddyData->no == buddyNo; };
    return int(std::ranges::count_if(materialInfos, holds)) + (baseInfo && holds(baseInfo));
}

MaterialInfo* MaterialSetArea::getSelectedMaterial(int buddyNo) const {
    for (const Ptr<MaterialInfo>& slot : materialInfos)
        if (slot->buddyData->no == buddyNo) return slot;
    return nullptr;
}

// ---- Evolution

void MaterialSetArea::setEvolutionMode(const Ptr<UserBuddyData>& base) {
    // Cleared before the loop, since takeAway calls this method again if there is no base while
    // the flag is set.
    isEvolutionMode = false;
    while (!materialInfos.empty()) takeAway(Ptr(materialInfos.back()));
    isEvolutionMode = bool(base);
    materialFrame->setPicture(base ? "frame_material_bg_02.png" : "frame_material_bg_01.png");
    materialFrame->removeAllChildren();
    if (base) addPlaceholders(base);
    if (auto screen = delegate.hold()) screen->alertEvolutionMode(base);
}

void MaterialSetArea::addPlaceholders(const UserBuddyData* base) {
    for (int i = 0; i < getMaterialMax(); ++i) {
        // Undoes the 86.4 that placeOfMaterial adds, which leaves 116, 232 and 348 for three
        // places.
        const float x = placeOfMaterial(i).x - 86.4f;
        addSprite(materialFrame, "frame_material_bg_03.png", {x + 8, 36}, lowerLeft);
        Sprite* picture = add(materialFrame, createBuddyIcon(BuddyFileType::small, base), {x + 62, 90});
        if (!picture) continue;
        picture->setScale(placeholderScale);
        picture->setOpacity(placeholderOpacity);
    }
}

void MaterialSetArea::showEvolutionDialog(const Ptr<UserBuddyData>& base) {
    // Needs a parent, so the area must be on its screen before a base that can evolve is selected.
    if (hasCostume(base)) getParent()->addChild(EvolutionInfoDialog::create(base), dialogDepth);
    else ZTDialog::showDialog(ZTDialogType::OK, t00270);
}

// ---- The expected result

Ptr<Dictionary> MaterialSetArea::createRequest() const {
    // Needs a base. Cheese is counted, not listed: companions 12 and 40 with two gold cheeses put
    // 12 and 40 in the list, before fillList, and give a usegoldcnt of 2.
    auto numbers = Array::create();
    int gold = 0, silver = 0;
    for (const Ptr<MaterialInfo>& slot : materialInfos) {
        const int no = slot->buddyData->no;
        if (BuddyListData::isGoldCheese(no)) ++gold;
        else if (BuddyListData::isSilverCheese(no)) ++silver;
        else numbers->append(no);
    }
    fillList(numbers);
    return Dictionary::create({{"sno", User::getInstance()->memberNo},
                               {"left", baseInfo->buddyData->no},
                               {"right", numbers},
                               {"usegoldcnt", gold},
                               {"usesilvercnt", silver},
                               {"sver", protocolVersion}});
}

void MaterialSetArea::sendAnticipationRequest() {
    if (isTutorial || !baseInfo) return;
    const UserBuddyData& base = *baseInfo->buddyData;
    // Until the places for an evolution are full, the result is shown without asking the server: a
    // rank 3 base shows rank 4, and fusion stays disabled.
    if (isEvolutionMode && int(materialInfos.size()) < getMaterialMax())
        return showAnticipation({1, base.attr, base.rank + 1, 1, base.type}, false);
    if (materialInfos.empty()) return;
    // The same as for a fusion, in the order agreed for this request.
    const Ptr<Dictionary> fusion = createRequest();
    auto parameters = Dictionary::create({{"m", "anticipation"}});
    for (const char* key : {"sno", "left", "right", "sver", "usegoldcnt", "usesilvercnt"})
        parameters->set(key, Ptr<Ref>(fusion->at(key)));
    // If request 4 is under way when a slot is emptied, forgetAnticipation raises the counter to 5
    // and reply 4 is dropped. So is a reply that finds the area no longer running.
    const auto receive = [this, request = ++requests](Ref* reply) {
        if (request == requests && isRunning()) recvAnticipation(dynamic_cast<Dictionary*>(reply));
    };
    HttpConnector::create({this, receive})->connect(serverAddress + "composition.qvx", parameters);
}

void MaterialSetArea::recvAnticipation(Dictionary* reply) {
    if (isFusionRefused(reply)) return forgetAnticipation();
    if (const auto expected = readAnticipation(reply)) return showAnticipation(*expected, true);
    forgetAnticipation();
    ZTDialog::showDialog(ZTDialogType::OK, t00139);
}

void MaterialSetArea::showAnticipation(const Anticipation& expected, bool enableFusion) {
    panel->showAnticipation(expected);
    if (auto screen = delegate.hold()) screen->afterAnticipation(expected, enableFusion);
}

void MaterialSetArea::forgetAnticipation() {
    ++requests;
    panel->showBaseBuddyParam(baseInfo ? baseInfo->buddyData : nullptr);
    panel->hideAnticipation();
    if (auto screen = delegate.hold()) screen->afterAnticipation({}, false);
}

// ---- Touches

MaterialSetArea::Frame MaterialSetArea::getFrameAt(Point finger) const {
    if (NodeUtil::getNodeRect(panel->baseFrame).contains(finger)) return Frame::base;
    return NodeUtil::getNodeRect(materialFrame).contains(finger) ? Frame::materials : Frame::none;
}

void MaterialSetArea::lightBase(Point finger) {
    if (baseInfo) baseInfo->setPressed(baseInfo->isTouched(finger));
}

bool MaterialSetArea::touchBegan(Point finger) {
    touchedSlot = baseInfo && baseInfo->isTouched(finger) ? baseInfo.get() : nullptr;
    for (const Ptr<MaterialInfo>& slot : materialInfos)
        if (!touchedSlot && slot->isTouched(finger)) touchedSlot = slot;
    if (touchedSlot) touchedSlot->setPressed(true);
    return bool(touchedSlot);
}

void MaterialSetArea::touchMoved(Point finger) {
    if (!touchedSlot) return;
    Node* screen = getParent();
    // The icon comes with the first movement, so a plain tap shows none. It hangs on the screen,
    // not on the area, hence the conversion to the screen's space.
    if (!slotDragIcon) {
        touchedSlot->setDragged(true);
        slotDragIcon =
            add(screen, BuddySelectListTable::createDragIcon(touchedSlot->buddyData), {}, center, iconDepth);
    }
    if (slotDragIcon) slotDragIcon->setPosition(screen->convertToNodeSpace(finger));
}

void MaterialSetArea::touchEnded(Point finger) {
    // Held across touchCancelled, which forgets the touched slot while clearing up the drag.
    const Ptr<MaterialInfo> slot(touchedSlot.get());
    touchCancelled();
    if (slot) drop(slot, finger);
}

void MaterialSetArea::touchCancelled() {
    if (slotDragIcon) slotDragIcon->removeFromParent();
    if (baseInfo) baseInfo->setPressed(false);
    if (!touchedSlot) return;
    touchedSlot->setPressed(false);
    touchedSlot->setDragged(false);
    touchedSlot = nullptr;
}

void MaterialSetArea::drop(const Ptr<MaterialInfo>& slot, Point finger) {
    if (slot->isTouched(finger)) {
        playSoundEffect(putBackSound);
        return deselect(slot);
    }
    const Frame frame = getFrameAt(finger);
    if (frame == Frame::none) return deselect(slot);
    const bool isFull = int(materialInfos.size()) >= getMaterialMax();
    // These stay in their slot: cheese, a material dropped within the materials' frame, and a base
    // when the materials are full.
    if (slot->isCheese() || (slot->isMaterial ? frame == Frame::materials : isFull)) return;
    playSoundEffect(takeSound);
    // No request yet: select sees to that if it takes the companion in its new role.
    deselect(slot, false);
    if (!select(!slot->isMaterial, slot->buddyData))
        sendAnticipationRequest();    // for the others; this one is back in the grid
}

}
