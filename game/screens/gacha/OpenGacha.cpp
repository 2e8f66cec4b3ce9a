#include "game/screens/gacha/OpenGacha.h"

#include "game/screens/gacha/GachaDraw.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/Refusal.h"
#include "game/server/ServerAddress.h"

namespace kirzo {

namespace {

void recvGachaInfoSuccess(Node* screen, const Dictionary* reply) {
    if (isRefused(reply)) return;
    takeGachaList(reply);
    if (screen->isRunning()) Director::shared().replaceScene(GachaMenu::scene());
}

}

void openGacha(Node* screen) {
    auto request = HttpConnector::create(
        {screen, [screen](Ref* reply) { recvGachaInfoSuccess(screen, dynamic_cast<Dictionary*>(reply)); }});
    request->individualRetryDialog = true;
    request->connect(serverAddress + "gacha.qvx", makeListRequest());
}

}
