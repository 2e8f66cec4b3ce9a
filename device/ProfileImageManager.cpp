/*
 * Keeps picture bytes in the phone's photo map, where saving under a known key replaces the old
 * picture and loading an unknown key gives no value.
 */
#include "device/Natives.h"
#include "device/Phone.h"

namespace device::natives {

namespace {

void save(const std::string& key, const Bytes& picture) { phone().photos[key] = picture.data; }

std::optional<Bytes> load(const std::string& key) {
    const auto found = phone().photos.find(key);
    if (found == phone().photos.end()) return {};
    return Bytes{found->second};
}

}

const std::vector<NativeMethod> ProfileImageManager = {
    native<"ProfileImageManager.save", save>(),
    native<"ProfileImageManager.load", load>(),
};

}
