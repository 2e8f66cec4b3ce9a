#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The player has overtaken a friend: their ranking cards swap places.
class ResultRankUpDialog : public ResultDialog {
public:
    // Rows of the friends' ranking as it is now
    ResultRankUpDialog(const Ptr<Dictionary>& friendRow, const Ptr<Dictionary>& myRow,
                       const Callback& onClose)
        : ResultDialog(onClose), friendRow(friendRow), myRow(myRow) {}
    void show() override;

private:
    void showLogo();
    void showLoopAnimation() override;
    void toldRankUp();

    Ptr<Dictionary> friendRow, myRow;
};

}
