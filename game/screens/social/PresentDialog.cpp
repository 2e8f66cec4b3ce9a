/*
 * Fills an OK dialog with a message, a present's count and its picture, then shows it. The
 * callback is handed to the dialog as its OK selector and is empty unless the caller passes one.
 */
#include "game/screens/social/PresentDialog.h"

#include "game/server/Event.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

void showPresentDialog(const std::string& message, const WorldRankingPresent& present,
                       const Callback& closed) {
    auto dialog = ZTDialog::create();
    dialog->message = message;
    dialog->number = present.presentNum;
    dialog->imageFileName = Event::getPresentImageFileName(present.presentType, present.buddyAttr,
                                                           present.buddyRank, present.buddyType);
    dialog->okSelector = closed;
    dialog->showOkDialog();
}

}
