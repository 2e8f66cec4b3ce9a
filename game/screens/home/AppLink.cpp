/*
 * Asks the server which app a link leads to, then shows that app's store page if it isn't
 * installed, or runs it. When clear and achieve differ in the reply, it first sends openApp, and
 * the second reply brings a present that is announced before the app runs.
 */
#include "game/screens/home/AppLink.h"

#include "game/phone/Texts.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/Presents.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>
#include <cctype>

namespace kirzo {

namespace {

constexpr int specialStage = 8;    // a present that has another name here

void send(const std::string& id, const std::string& action, const Answer<Dictionary>& success) {
    auto parameters = Dictionary::create({{"id", id}});
    if (!action.empty()) parameters->set("m", action);
    HttpConnector::create(success)->connect(serverAddress + "appLink.qvx", parameters);
}

// Empty if it can't be a package name.
std::string appOf(const Dictionary* reply) {
    const std::string app = reply->getText("app");
    // Takes an unsigned char because std::isalnum is undefined for negative values, which a plain
    // char can hold for bytes above 127.
    const auto isLetter = [](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || letter == '.';
    };
    return std::ranges::all_of(app, isLetter) ? app : "";
}

// An unknown type gives an empty name, so the dialog still appears, just without one.
std::string nameOf(int presentType) {
    if (presentType == specialStage) return t00238;
    const Present* present = findPresentOfType(presentType);
    return present ? *present->name : "";
}

}

void AppLink::follow(const std::string& id) {
    send(id, "", {make<AppLink>(), &AppLink::onReceiveAppLinkInfo});
}

void AppLink::onReceiveAppLinkInfo(Dictionary* reply) {
    const std::string app = appOf(reply);
    if (app.empty()) return;
    if (!KirzoGKBUtil::isAppInstalled(app)) KirzoGKBUtil::showStore(app);
    else if (reply->getInt("clear") == reply->getInt("achieve")) KirzoGKBUtil::runApp(app);
    else send(reply->getText("appLinkId"), "openApp", {this, &AppLink::onReceiveOpenAppInfo});
}

void AppLink::onReceiveOpenAppInfo(Dictionary* reply) {
    // Stored before the app name is checked, so the reward is kept even if the name is rejected
    // and nothing runs.
    User::getInstance()->setQuestRemuneration(reply);
    const std::string app = appOf(reply);
    if (app.empty()) return;
    ZTDialog::showDialog(ZTDialogType::OK,
                         format(t00207, nameOf(reply->getInt("presentType")), reply->getInt("presentNum")));
    KirzoGKBUtil::runApp(app);
}

}
