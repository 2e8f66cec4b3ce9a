#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The player reached a new level, and what that brings.
class ResultLevelUpDialog : public ResultDialog {
public:
    // `levelAfterRun` is what friends are told.
    ResultLevelUpDialog(int level, int levelAfterRun, const Callback& onClose)
        : ResultDialog(onClose), level(level), levelAfterRun(levelAfterRun) {}
    void show() override;
    static void showLevelUpMini(Node* board,
                                const Callback& then);    // the words alone, when the gauge is full

private:
    void toldLevelUp();

    int level, levelAfterRun;
};

}
