#pragma once

#include "game/server/RankingCellData.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// The heart button of a row in the friends' ranking: asks, sends, and is grey from then on. This is the part of the
// button that knows whose row it is.
class HeartSendParts : public Node {
public:
    static Ptr<ZTMenuItemSprite> createSendButton(const RankingCellData* row, const Callback& onSent = {});

    HeartSendParts(const RankingCellData* row, const Callback& onSent)
        : memberNo(row->memberNo), rowIndex(row->rowIndex), onSent(onSent) {}

private:
    void pushSendHeart();
    void confirmedSendHeart();
    void didSendHeart();

    std::string memberNo;
    int rowIndex;
    Callback onSent;
};

}
