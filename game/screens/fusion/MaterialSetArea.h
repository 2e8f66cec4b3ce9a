#pragma once

#include "game/screens/fusion/AnticipationPanel.h"
#include "game/screens/fusion/MaterialInfo.h"

namespace kirzo {

// Who has the slots on his screen.
class MaterialSetAreaDelegate {
public:
    virtual ~MaterialSetAreaDelegate() = default;
    virtual void slotFilled(int buddyNo) = 0;
    virtual void slotEmptied(int buddyNo) = 0;
    virtual void afterAnticipation(const Anticipation& expected,
                                   bool enableFusion) = 0;                  // empty: nothing is expected
    virtual void alertEvolutionMode(const Ptr<UserBuddyData>& base) = 0;    // null: it has ended
};

// The slots of a fusion: a base and up to five materials. What may lie where, and what would come of it. Who can evolve
// switches on the evolution mode, in which only his like are materials.
class MaterialSetArea : public Node {
public:
    // In the tutorial nobody asks the server.
    static Ptr<MaterialSetArea> create(MaterialSetAreaDelegate* delegate, bool isTutorial) {
        return make<MaterialSetArea>(delegate, isTutorial);
    }
    MaterialSetArea(MaterialSetAreaDelegate* delegate, bool isTutorial);

    bool select(bool isMaterial, const Ptr<UserBuddyData>& buddy);    // false: he cannot lie there
    void deselect(const Ptr<MaterialInfo>& slot, bool request = true);
    void deselectAllActiveBuddy(bool materials);
    int getSelectedBuddyCnt(int buddyNo) const;
    MaterialInfo* getSelectedMaterial(int buddyNo) const;

    const Ptr<MaterialInfo>& getBase() const { return baseInfo; }    // null: none
    const std::vector<Ptr<MaterialInfo>>& getMaterials() const { return materialInfos; }
    Ptr<Dictionary> createRequest() const;    // what lies in the slots, for the server
    void showAnticipation(const Anticipation& expected, bool enableFusion);

    // The finger
    enum class Frame { none, base, materials };
    Frame getFrameAt(Point finger) const;
    void lightBase(Point finger);    // somebody is dragged over it
    bool touchBegan(Point finger);
    void touchMoved(Point finger);
    void touchEnded(Point finger);
    void touchCancelled();    // all stays where it is

private:
    int getMaterialMax() const;
    // Opens a dialog, too, when a favourite is to be used up.
    bool canUseBuddy(bool isMaterial, const UserBuddyData* buddy) const;
    Point placeOfMaterial(int index) const;
    Ptr<MaterialInfo> addSlot(const Ptr<UserBuddyData>& buddy, bool isMaterial, Point place);
    void takeAway(const Ptr<MaterialInfo>& slot);
    void drop(const Ptr<MaterialInfo>& slot, Point finger);

    void setEvolutionMode(const Ptr<UserBuddyData>& base);
    void addPlaceholders(const UserBuddyData* base);
    void showEvolutionDialog(const Ptr<UserBuddyData>& base);

    void sendAnticipationRequest();
    void recvAnticipation(Dictionary* reply);
    void forgetAnticipation();

    WeakInterface<MaterialSetAreaDelegate> delegate;
    const bool isTutorial;
    AnticipationPanel* panel;
    Sprite* materialFrame;
    Ptr<MaterialInfo> baseInfo;
    std::vector<Ptr<MaterialInfo>> materialInfos;    // in the order of placing
    bool isEvolutionMode = false;
    int requests = 0;    // only the last one's reply counts

    WeakPtr<MaterialInfo> touchedSlot;
    WeakPtr<Node> slotDragIcon;
};

}
