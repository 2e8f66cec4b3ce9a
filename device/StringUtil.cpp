#include "device/Natives.h"
#include "engine/TextLayout.h"

// Texts are measured with the layout that draws the labels. Otherwise some that fit would be cut.
namespace device::natives {

namespace {

float getStringWidth(const std::string& text, int size) {
    return engine::measureTextWidth(text, float(size));
}

std::string getCutString(const std::string& text, const std::string& font, int size, int width) {
    return engine::cutText(text, float(size), float(width), font);
}

std::string getOmittedString(const std::string& text, const std::string& font, int size, int width) {
    return engine::omitText(text, float(size), float(width), font);
}

std::string getStringToSpecifiedChar(const std::string& text, const std::string& marker) {
    return text.substr(0, text.find(marker));
}

// The game goes on using the old length, so only letters that keep their length change.
std::string toUpperCase(std::string text) {
    for (char& c : text)
        if (c >= 'a' && c <= 'z') c = char(c - 'a' + 'A');
    return text;
}

}

const std::vector<NativeMethod> StringUtil = {
    native<"StringUtil.getStringWidth", getStringWidth>(),
    native<"StringUtil.getCutString", getCutString>(),
    native<"StringUtil.getOmittedString", getOmittedString>(),
    native<"StringUtil.getStringToSpecifiedChar", getStringToSpecifiedChar>(),
    native<"StringUtil.toUpperCase", toUpperCase>(),
};

}
