#include "device/Natives.h"
#include "device/Phone.h"
#include "device/Surface.h"
#include "game/server/ServerAddress.h"

namespace device::natives {

namespace {

// The game server has a single page for all terms.
void showBoard(const std::string& category, const std::string& term) {
    phone().surface->openPage(kirzo::serverAddress + "page/" + category);
}

}

const std::vector<NativeMethod> BRQSDKUtil = {
    native<"BRQSDKUtil.initConfig", doNothing<bool, std::string, bool>>(),
    native<"BRQSDKUtil.showBoard", showBoard>(),
};

}
