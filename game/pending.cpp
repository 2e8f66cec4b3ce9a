// Stand-ins for what is still being written, so that programs link. They are weak: the real ones take their place as
// soon as they are there, and this file goes when all are.
#include "game/app/JavaBridge.h"
#include "game/app/KirzoGKBUtil.h"
#include "game/app/LanguageManager.h"
#include "game/app/SoundManager.h"
#include "game/app/ZTLocalDataManager.h"
#include "game/server/HttpConnector.h"
#include "game/ui/ZTTimer.h"

#define PENDING __attribute__((weak))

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

PENDING void playSoundEffect(const std::string&) {}
PENDING void playBackgroundMusic(const std::string&) {}
PENDING void resumeBackgroundMusic() {}

PENDING void androidShowNativeDialog(const std::string&, const Callback&, const Callback&) {}
PENDING void androidStartTimer(const Ptr<ZTTimer>&, float) {}
PENDING void androidStopTimer(int) {}
PENDING void androidSuspendTimer() {}
PENDING void androidResumeTimer() {}
PENDING float androidGetStringWidth(const std::string&, int) { return 0; }
PENDING std::string androidGetCutString(const std::string& text, const std::string&, int, int) { return text; }
PENDING std::string androidGetOmittedString(const std::string& text, const std::string&, int, int) {
    return text;
}

}
