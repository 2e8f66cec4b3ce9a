#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The treasure of the run is opened.
class ResultTreasureDialog : public ResultDialog {
public:
    ResultTreasureDialog(int articleId, int count, const Callback& onClose)
        : ResultDialog(onClose), articleId(articleId), count(count) {}
    void show() override;

private:
    void showLoopAnimation() override;

    int articleId, count;
};

}
