#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class Buddy;
class UserBuddyData;
class ZTNumberLayer;

// A place in the party: locked, empty (its plus sign blinks) or taken by a companion.
class ActiveBuddyFrame : public ZTSpriteCluster {
public:
    static Ptr<ActiveBuddyFrame> create(int slot, bool locked) {
        return make<ActiveBuddyFrame>(slot, locked);
    }
    ActiveBuddyFrame(int slot, bool locked) : slotIndex(slot), isLocked(locked) {}
    bool init() override;

    const int slotIndex;
    const bool isLocked;
    int buddyNo = -1;    // -1: nobody
    bool hasBuddy() const;
    Buddy* getBuddySprite() const { return buddySprite; }
    ZTSpriteCluster* getFrameButton() const { return frameButton; }    // behind all frames; null if locked

    virtual void selectBuddy(const UserBuddyData* buddy);
    virtual void deselectBuddy(bool phase);
    virtual void framePushed();
    virtual void resetPushed();
    void blink(bool phase);
    void light(bool on);    // a dragged companion would land here

protected:
    virtual void initOpened();
    void initLocked();
    virtual void changeState();
    void setButton(const std::string& picture, const Rect& cell, Point place);

    Ptr<ZTSpriteCluster> frameButton;

private:
    Sprite* statusBg = nullptr;
    Sprite* levelBg = nullptr;
    ZTNumberLayer* levelNumber = nullptr;
    WeakPtr<Buddy> buddySprite;
    WeakPtr<Sprite> rareIcon;
};

}
