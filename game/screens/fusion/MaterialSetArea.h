#pragma once

#include "game/screens/fusion/AnticipationPanel.h"
#include "game/screens/fusion/MaterialInfo.h"

namespace kirzo {

// Implemented by the screen that shows the slots.
class MaterialSetAreaDelegate {
public:
    virtual ~MaterialSetAreaDelegate() = default;
    virtual void slotFilled(int buddyNo) = 0;
    virtual void slotEmptied(int buddyNo) = 0;
    virtual void afterAnticipation(const Anticipation& expected,
                                   bool enableFusion) = 0;                  // empty if nothing is expected
    virtual void alertEvolutionMode(const Ptr<UserBuddyData>& base) = 0;    // null when it ends
};

// The slots of a fusion: a base and up to five materials. It checks what can go where, and shows the expected
// result. A base that can evolve starts evolution mode, which only takes companions like it as materials.
class MaterialSetArea : public Node {
public:
    // The tutorial sends no requests.
    static Ptr<MaterialSetArea> create(MaterialSetAreaDelegate* delegate, bool isTutorial) {
        return make<MaterialSetArea>(delegate, isTutorial);
    }
    MaterialSetArea(MaterialSetAreaDelegate* delegate, bool isTutorial);

    bool select(bool isMaterial, const Ptr<UserBuddyData>& buddy);    // false if it can't go there
    void deselect(const Ptr<MaterialInfo>& slot, bool request = true);
    void deselectAllActiveBuddy(bool materials);
    int getSelectedBuddyCnt(int buddyNo) const;
    MaterialInfo* getSelectedMaterial(int buddyNo) const;

    const Ptr<MaterialInfo>& getBase() const { return baseInfo; }    // null if there is none
    const std::vector<Ptr<MaterialInfo>>& getMaterials() const { return materialInfos; }
    Ptr<Dictionary> createRequest() const;    // the slots' contents, for the server
    void showAnticipation(const Anticipation& expected, bool enableFusion);

    // Touches
    enum class Frame { none, base, materials };
    Frame getFrameAt(Point finger) const;
    void lightBase(Point finger);    // when a companion is dragged over it
    bool touchBegan(Point finger);
    void touchMoved(Point finger);
    void touchEnded(Point finger);
    void touchCancelled();    // everything stays in its slot

private:
    int getMaterialMax() const;
    // Also opens a dialog if a favourite would be used up.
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
    std::vector<Ptr<MaterialInfo>> materialInfos;    // in the order they were added
    bool isEvolutionMode = false;
    int requests = 0;    // only the last one's reply counts

    WeakPtr<MaterialInfo> touchedSlot;
    WeakPtr<Node> slotDragIcon;
};

}
