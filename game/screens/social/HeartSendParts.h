#pragma once

#include "game/server/RankingCellData.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// The heart button in a row of the friends' ranking. It asks for confirmation, sends the heart and then stays
// grey. This node is a child of the button and knows whose row it is.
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
