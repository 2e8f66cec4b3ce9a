#include "device/Natives.h"
#include "device/Phone.h"

namespace device::natives {

namespace {

std::string encrypt(const std::string& text, int value) { return phone().world.encipher(text, value); }
std::string decrypt(const std::string& text, int value) {
    return phone().world.decipher(text, value).value_or("");
}

}

const std::vector<NativeMethod> EncryptUtil = {
    native<"EncryptUtil.encrypt", encrypt, Recording::nameOnly>(),
    native<"EncryptUtil.decrypt", decrypt, Recording::nameOnly>(),
};

}
