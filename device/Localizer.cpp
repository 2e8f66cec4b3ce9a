/*
 * Answers Java's questions about language and device from the phone's state, read anew at each
 * call, and picks the picture file that suits them.
 */
#include "device/Natives.h"
#include "device/Phone.h"
#include "engine/Files.h"

namespace device::natives {

namespace {

constexpr int english = 2;

void initLanguageSetting(bool) {}
int getLanguage() { return phone().platform.phoneState().language; }
bool isLowSpec() { return phone().platform.phoneState().lowSpec; }

// The picture in the device's language and resolution, the first that exists: "x_en_3g.png" or "x_3g.png" on
// a low-spec device, "x_en.png" or "x.png" on others.
std::string getLocalizedImagePath(const std::string& name, bool lowResolution) {
    constexpr std::string_view ending = ".png", small = "_3g";
    if (!name.ends_with(ending)) return name;
    std::string stem = name.substr(0, name.size() - ending.size());
    // Going on would look for x_3g_3g.png.
    if (stem.ends_with(small)) return name;
    std::string resolution(lowResolution ? small : "");
    for (const char* language : {"_en", ""}) {
        // In any other language the first candidate is already the one without a language.
        if (*language && getLanguage() != english) continue;
        std::string variant = stem + language + resolution + std::string(ending);
        if (variant == name || engine::Files::shared().exists(variant)) return variant;
    }
    // Reached only for low resolution without a fitting _3g picture: otherwise the last variant
    // equals the name and is returned above, whether or not the file exists.
    return name;
}

}

const std::vector<NativeMethod> Localizer = {
    native<"Localizer.initLanguageSetting", initLanguageSetting>(),
    native<"Localizer.getLanguage", getLanguage>(),
    native<"Localizer.isLowSpec", isLowSpec>(),
    native<"Localizer.getLocalizedImagePath", getLocalizedImagePath>(),
};

}
