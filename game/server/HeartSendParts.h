#pragma once

#include "game/server/RankingCellData.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// The heart button of a row in the friends' ranking: asks, sends, and then stays grey.
class HeartSendParts : public Ref {
public:
    static Ptr<ZTMenuItemSprite> createCellPresentButton(bool enabled);
    static Ptr<ZTMenuItemSprite> createSendButton(const RankingCellData* row);
    // What a press of that button does; `onSent` is called once the heart is on its way.
    static void pushEvent(ZTMenuItemSprite* button, const Callback& onSent = {});

    HeartSendParts(ZTMenuItemSprite* button, const Callback& onSent) : button(button), onSent(onSent) {}

private:
    void pushSendHeart();
    void confirmedSendHeart();
    void didSendHeart();

    WeakPtr<ZTMenuItemSprite> button;
    Callback onSent;
};

}
