// Stand-ins for what is still being written, so that programs link. They are weak: the real ones take their place as
// soon as they are there, and this file goes when all are.
#include "game/app/KirzoGKBUtil.h"
#include "game/app/LanguageManager.h"
#include "game/app/ZTLocalDataManager.h"
#include "game/server/HttpConnector.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTTimer.h"

#define PENDING __attribute__((weak))

extern "C" {
PENDING void* _ZTVN5kirzo8ZTDialogE[200];    // the table of its virtual functions
PENDING void* dialogType[3] __asm__("_ZTIN5kirzo8ZTDialogE");    // its type, which sanitized builds look at
}

namespace kirzo {

PENDING HttpConnector::HttpConnector(const Callback& success, const Callback& failure)
    : success(success), failure(failure) {}
PENDING void HttpConnector::connect(const std::string&, const Ptr<Dictionary>&) {}

PENDING int KirzoGKBUtil::getNow() { return -1; }
PENDING int KirzoGKBUtil::getToday() { return -1; }
PENDING void KirzoGKBUtil::sendAppLinkMessageWithSno(int64_t, const std::string&, const Callback&,
                                                     const Callback&, const std::string&) {}
PENDING LanguageCode LanguageManager::getLanguage(bool) { return LanguageCode::english; }

PENDING void ZTLocalDataManager::saveData(const Ptr<Ref>&, const std::string&) {}
PENDING Ptr<Ref> ZTLocalDataManager::loadData(const std::string&) { return nullptr; }

PENDING ZTDialog* ZTDialog::showDialog(ZTDialogType, const std::string&, const Callback&, const Callback&,
                                       const std::string&) {
    return nullptr;
}
PENDING void ZTDialog::showDialog(ZTDialogType) {}
PENDING Ptr<ZTMenuItemSprite> ZTMenuItemSprite::create(const std::string&, const Callback&, int) {
    return nullptr;
}
PENDING Ptr<ZTTimer> ZTTimer::startTimer(float, const Callback&, bool, const Ptr<Ref>&) {
    return make<ZTTimer>();
}
PENDING void ZTTimer::stopTimer() {}

}
