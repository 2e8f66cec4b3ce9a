/*
 * Fetches the list of lotteries and moves on to their menu. The reply passes three steps in order:
 * the check for a refusal, storing the list, and the change of scene.
 */
#include "game/screens/gacha/OpenGacha.h"

#include "game/screens/gacha/GachaDraw.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/Refusal.h"
#include "game/server/ServerAddress.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

namespace {

// The list is stored before the scene changes, and also when the screen is no longer running; in
// that case just the change of scene is dropped. The new scene is created inside the callback
// given to leave(), not at the moment the reply arrives.
void recvGachaInfoSuccess(ZTRootLayer* screen, const Dictionary* reply) {
    if (isRefused(reply)) return;
    takeGachaList(reply);
    if (screen->isRunning())
        screen->leave({screen, [] { Director::shared().replaceScene(GachaMenu::scene()); }});
}

}

void openGacha(ZTRootLayer* screen) {
    auto request = HttpConnector::create(
        {screen, [screen](Ref* reply) { recvGachaInfoSuccess(screen, dynamic_cast<Dictionary*>(reply)); }});
    // Set before connect(), which hands the request over.
    request->individualRetryDialog = true;
    request->connect(serverAddress + "gacha.qvx", makeListRequest());
}

}
