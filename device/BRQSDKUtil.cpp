#include "device/Natives.h"

namespace device::natives {

const std::vector<NativeMethod> BRQSDKUtil = {
    logged<"BRQSDKUtil.initConfig", bool, std::string, bool>(),
    logged<"BRQSDKUtil.showBoard", std::string, std::string>(),
};

}
