#include "device/Natives.h"
#include "device/Phone.h"

namespace device::natives {

namespace {

void save(const std::string& key, const Bytes& picture) { phone().world.save(key, picture.data, photoShelf); }

std::optional<Bytes> load(const std::string& key) {
    auto data = phone().world.load(key, photoShelf);
    if (!data) return {};
    return Bytes{*data};
}

}

const std::vector<NativeMethod> ProfileImageManager = {
    native<"ProfileImageManager.save", save>(),
    native<"ProfileImageManager.load", load>(),
};

}
