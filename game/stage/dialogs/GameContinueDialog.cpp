#include "game/stage/dialogs/GameContinueDialog.h"

namespace kirzo {

void GameContinueDialog::show(const Callback& decided, GCD_STATE_NO mode) {
    auto dialog = make<GameContinueDialog>();
    decided(dialog);
}

}
