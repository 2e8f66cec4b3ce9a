/*
 * Declares the desk that stands between the slots and the grid. It implements the delegates of
 * both, so a change in one reaches the other only through it. What the player wants beyond that,
 * such as starting the fusion or leaving, goes out through the callbacks in Ways.
 */
#pragma once

#include "game/screens/buddy/BuddySelectListTable.h"
#include "game/screens/fusion/MaterialSetArea.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

class HeaderLayer;

// Where a fusion is prepared: the slots on top, the companions below, and the button with its price. The
// tutorial shows a small one with two dummies, which can't be touched.
class FusionDesk : public Layer, public BuddySelectListTableDelegate, public MaterialSetAreaDelegate {
public:
    // The callbacks of the three buttons. The dummy passes empty ones.
    struct Ways {
        Callback fuse, close, explain;
    };
    static Ptr<FusionDesk> create(const Ways& ways) { return make<FusionDesk>(ways, false); }
    static Ptr<FusionDesk> createDummy() { return make<FusionDesk>(Ways{}, true); }
    FusionDesk(const Ways& ways, bool isTutorial);

    int getNeedCost() const { return needCost; }
    BuddySelectListTable* getTable() const { return buddyTable; }
    MaterialSetArea* getArea() const { return materialSetArea; }
    void setLocked(bool locked);    // during a fusion

    void openShutter();    // hides the slots, the grid and the buttons
    void closeShutter(const Callback& closed);

    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;
    void registerWithTouchDispatcher() override;

    // Calls from the grid
    int isSelected(int buddyNo) override { return materialSetArea->getSelectedBuddyCnt(buddyNo); }
    // A cell whose companions are all used up can't be dragged.
    bool canDragged(BuddyTableCell* cell) override { return cell->getRestCount() > 0; }
    void dragBuddyCell(BuddyTableCell* cell, Point finger) override;
    bool touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) override;
    bool tapBuddyCell(BuddyTableCell* cell) override { return true; }
    // A companion that lies in a slot can't be sold, or the slot would refer to one that is gone.
    bool canBuddySell(const UserBuddyData* buddy) override { return isSelected(buddy->no) == 0; }
    void finishSellBuddy(int gold) override;
    void pushFavoriteBtn(BuddyTableCell* cell) override;

    // Calls from the slots
    void slotFilled(int buddyNo) override;
    void slotEmptied(int buddyNo) override;
    void afterAnticipation(const Anticipation& expected, bool enableFusion) override;
    void alertEvolutionMode(const Ptr<UserBuddyData>& base) override;

private:
    void addBackground();
    void addButtons(const Ways& ways);
    void addCost();
    void addSale();
    void showOriginalCost(int cost);

    const Ptr<BuddyListData> buddyListData;
    // Fixed for the life of the desk, because it decides which nodes exist.
    const bool isSale;
    Ptr<Node> shutter = Node::create();
    // Has to be declared after shutter: members are initialised in this order, and the player
    // takes the node.
    KeyframePlayer shutterPlayer{*shutter};
    Ptr<Node> cost = Node::create();
    HeaderLayer* headerLayer;
    ZTMenuItemSprite *tutorialButton, *fusionButton, *closeButton;
    MaterialSetArea* materialSetArea;
    BuddySelectListTable* buddyTable = nullptr;
    // originalCostNumber, like correctionLine below, stays null unless there is a sale.
    ZTNumberLayer *costNumber, *originalCostNumber = nullptr;
    Sprite* correctionLine = nullptr;
    int needCost = 0;
    // isSlotTouched only has a meaning while isTouching is set.
    bool isLocked = false, isTouching = false, isSlotTouched = false;
};

}
