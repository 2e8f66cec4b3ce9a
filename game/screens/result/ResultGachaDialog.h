#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// An empty board with a close button, for an announcement about the lottery after the celebrations.
class ResultGachaDialog : public ResultDialog {
public:
    static Ptr<ResultGachaDialog> create(const Callback& onClose) { return make<ResultGachaDialog>(onClose); }
    explicit ResultGachaDialog(const Callback& onClose) : ResultDialog(onClose) { ResultDialog::show(); }
    void show() override {}    // the constructor has already shown it
};

}
