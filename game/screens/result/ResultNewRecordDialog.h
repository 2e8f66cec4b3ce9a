#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The run beat the player's best score.
class ResultNewRecordDialog : public ResultDialog {
public:
    ResultNewRecordDialog(int score, const Callback& onClose) : ResultDialog(onClose), score(score) {}
    void show() override;
    static void showNewRecordMini(Node* board);    // only the words, while the score still counts up

private:
    void showLoopAnimation() override;
    void onClickSendNewRecord();

    int score;
};

}
