// Stand-ins for what is still being written, so that programs link. They are weak: the real ones take their place as
// soon as they are there, and this file goes when all are.
#include "game/app/JavaBridge.h"
#include "game/app/KirzoGKBUtil.h"
#include "game/server/HttpConnector.h"
#include "game/server/InstallBuddyImgManager.h"

#define PENDING __attribute__((weak))

namespace kirzo {

PENDING HttpConnector::HttpConnector(const Callback& success, const Callback& failure)
    : success(success), failure(failure) {}
PENDING void HttpConnector::connect(const std::string&, const Ptr<Dictionary>&) {}

PENDING int KirzoGKBUtil::getNow() { return -1; }
PENDING int KirzoGKBUtil::getToday() { return -1; }
PENDING void KirzoGKBUtil::sendAppLinkMessageWithSno(int64_t, const std::string&, const Callback&,
                                                     const Callback&, const std::string&) {}
PENDING void KirzoGKBUtil::loginGKB(const Callback&) { androidLoginGKB(); }
PENDING int KirzoGKBUtil::getGkbStatus() { return 0; }
PENDING void KirzoGKBUtil::_onLoginGKBSuccess() {}
PENDING void KirzoGKBUtil::_onLoginGKBError() {}
PENDING void KirzoGKBUtil::onMaintenance() {}

PENDING int InstallBuddyImgManager::getImageCnt() { return 419; }
PENDING void InstallBuddyImgManager::beginInstall(const Callback& finish, const Callback&) { finish(); }

}
