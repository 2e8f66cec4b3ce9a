#pragma once

#include "game/screens/result/ResultDialog.h"

namespace kirzo {

// The player defeated the last boss. Friends can be told one by one.
class ResultKillBossDialog : public ResultDialog {
public:
    explicit ResultKillBossDialog(const Callback& onClose);
    void show() override;

private:
    void toldKillBoss();

    Ptr<Array> friends = Array::create();    // ranking rows of those not told yet
};

}
