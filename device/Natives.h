#pragma once

#include "device/Native.h"

#include <vector>

// The native methods of each Java class, from the source file of the same name.
namespace device::natives {

extern const std::vector<NativeMethod> BRQSDKUtil, EncryptUtil, GKBUtil, LocalDataManager, Localizer,
    MainActivity, ProfileImageManager, RunOnGLThread, StringUtil, Timer;

}
