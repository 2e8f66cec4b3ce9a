#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The place for a word about the lottery after the celebrations: so far a frame with its close button.
class ResultGachaDialog : public ResultDialog {
public:
    static Ptr<ResultGachaDialog> create(const Callback& onClose) { return make<ResultGachaDialog>(onClose); }
    explicit ResultGachaDialog(const Callback& onClose) : ResultDialog(onClose) { ResultDialog::show(); }
    void show() override {}    // it is there from the start
};

}
