#include "game/screens/gacha/OpenGacha.h"

#include "game/screens/gacha/GachaMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/Refusal.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"

namespace kirzo {

namespace {

void recvGachaInfoSuccess(Node* screen, const Dictionary* reply) {
    if (isRefused(reply)) return;
    User* user = User::getInstance();
    user->setGachaInfo(reply);
    user->setGachaBannerInfo(reply);
    user->setRetryGachaInfo(reply);
    user->setSelectGachaInfo(reply);
    user->setFreeGachaUserInfo(reply);
    if (screen->isRunning()) Director::shared().replaceScene(GachaMenu::scene());
}

}

void openGacha(Node* screen) {
    const User* user = User::getInstance();
    auto parameters = Dictionary::create();
    parameters->set("sno", user->memberNo);
    parameters->set("m", "list");
    parameters->set("authcode", user->authcode);
    auto request = HttpConnector::create(
        {screen, [screen](Ref* reply) { recvGachaInfoSuccess(screen, dynamic_cast<Dictionary*>(reply)); }});
    request->individualRetryDialog = true;
    request->connect(serverAddress + "gacha.qvx", parameters);
}

}
