#pragma once

#include "device/Native.h"

#include <vector>

// What stands behind the Java classes, each in the source file of its name.
namespace device::natives {

extern const std::vector<NativeMethod> BRQSDKUtil, EncryptUtil, GKBUtil, LocalDataManager, Localizer,
    MainActivity, ProfileImageManager, RunOnGLThread, StringUtil, Timer;

}
