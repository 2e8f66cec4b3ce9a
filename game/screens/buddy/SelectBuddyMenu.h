/*
 * Joins the party and the grid into one screen by being the delegate of both. Neither widget talks
 * to the other: a drag in the grid comes here and lights or fills a party frame, and a change in
 * the party comes here and marks a grid cell. The touch handlers share two flags that say whether
 * a touch is running and who has it.
 */
#pragma once

#include "game/screens/buddy/ActiveBuddyFormationLayer.h"
#include "game/screens/buddy/BuddySelectListTable.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class BuddyTutorial;
class HeaderLayer;
class KirzoPowerInfo;

// The choice of companions for the run. The player drags them between the party on top and the grid below.
class SelectBuddyMenu : public ZTRootLayer,
                        public BuddySelectListTableDelegate,
                        public ActiveBuddyFormationLayerDelegate {
public:
    static Ptr<Scene> scene();
    SelectBuddyMenu();

    void closeResult();
    void showGousei();
    void showGacha();
    void setButtonsEnabled(bool enabled);

    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;
    void registerWithTouchDispatcher() override;
    void onSuspend() override;

    // Calls from the grid
    int isSelected(int buddyNo) override { return party->getSelectedBuddyCnt(buddyNo); }
    bool canDragged(BuddyTableCell* cell) override;
    // The finger alone decides which frame lights up, whatever cell is dragged.
    void dragBuddyCell(BuddyTableCell* cell, Point finger) override { party->lightFrameAt(finger); }
    bool touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) override;
    bool tapBuddyCell(BuddyTableCell* cell) override;
    // Even a companion in the party may be sold. pushBuddySellBtn takes it out of there.
    bool canBuddySell(const UserBuddyData* buddy) override { return true; }
    void finishSellBuddy(int gold) override;
    void pushBuddySellBtn(const UserBuddyData* buddy) override;
    void openBuddyDetailDialog(BuddyDetailDialog* dialog) override;
    void closeBuddyDetailDialog() override;
    void pushBuddyListSortButton() override;
    void closeBuddyListSortDialog() override;

    // Calls from the party
    void selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) override;
    void deselectActiveBuddy(ActiveBuddyFrame* frame) override;

private:
    void addBackground();
    void addButtons();
    void addGachaMarks();
    void countHero();
    void initActiveBuddy();

    // One list shared by the grid and the tutorial, made before either of them.
    const Ptr<BuddyListData> listData;
    // The plain pointers below are to child nodes, which the scene tree owns. They are set in the
    // constructor.
    HeaderLayer* header = nullptr;
    KirzoPowerInfo* power = nullptr;
    Ptr<Node> hero;    // not shown here, but his power counts
    ActiveBuddyFormationLayer* party = nullptr;
    BuddySelectListTable* grid = nullptr;
    BuddyTutorial* tutorial = nullptr;
    std::vector<ZTMenuItemSprite*> buttons;
    // partyHasTouch means something only while isTouching is true. Each new touch sets it afresh.
    bool isTouching = false, partyHasTouch = false;
};

}
