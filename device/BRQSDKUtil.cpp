#include "device/Natives.h"

namespace device::natives {

const std::vector<NativeMethod> BRQSDKUtil = {
    native<"BRQSDKUtil.initConfig", doNothing<bool, std::string, bool>>(),
    logged<"BRQSDKUtil.showBoard", std::string, std::string>(),
};

}
