#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The player has reached a new level, which brings rewards.
class ResultLevelUpDialog : public ResultDialog {
public:
    // `levelAfterRun` is what friends are told.
    ResultLevelUpDialog(int level, int levelAfterRun, const Callback& onClose)
        : ResultDialog(onClose), level(level), levelAfterRun(levelAfterRun) {}
    void show() override;
    static void showLevelUpMini(Node* board,
                                const Callback& then);    // only the words, when the gauge is full

private:
    void toldLevelUp();

    int level, levelAfterRun;
};

}
