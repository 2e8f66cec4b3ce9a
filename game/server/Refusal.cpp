/*
 * Decides whether a reply can be used and, if not, tells the player and chooses what comes next.
 * `authResult` is tested first and wins over `errorCode`; in that case `goOn` is never called.
 */
#include "game/server/Refusal.h"

#include "game/phone/Texts.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

bool isRefused(const Dictionary* reply, const Callback& goOn) {
    if (reply && reply->getInt("authResult")) {
        const auto player = make<Ref>();    // a target that the dialog keeps alive
        ZTDialog::showDialog(ZTDialogType::OK, t00339, {player, titleScreen.open});
        return true;
    }
    // A missing `errorCode` counts as 0, so any other content makes the reply acceptable.
    if (reply && !reply->empty() && !reply->getInt("errorCode")) return false;
    ZTDialog::showDialog(ZTDialogType::OK, t00139, goOn);
    return true;
}

}
