/*
 * Declares the result dialog for a found treasure, which holds the article and its count and
 * overrides how the base dialog shows and loops.
 */
#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// Opens the treasure found in the run.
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
