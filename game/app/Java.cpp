/*
 * Converts texts between Java's UTF-16 and the game's UTF-8 one character at a time, and keeps the
 * machine that JNI_OnLoad receives. Broken input never fails in either direction: it turns into
 * the replacement character.
 */
#include "game/app/Java.h"

namespace kirzo {

namespace {

constexpr char32_t replacement = 0xFFFD;    // stands for what is no character

JavaVM* vm = nullptr;

void appendUtf8(std::string& text, char32_t c) {
    if (c < 0x80) {
        text += char(c);
        return;
    }
    static constexpr char32_t firstByte[] = {0, 0xC0, 0xE0, 0xF0};
    int following = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // U+20AC has two following bytes: 0xE0 | 2 gives E2, then come 82 and AC.
    text += char(firstByte[following] | c >> 6 * following);
    while (following--) text += char(0x80 | (c >> 6 * following & 0x3F));
}

// Takes one character off the text; broken bytes count as one character each.
char32_t takeUtf8(std::string_view& text) {
    static constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    unsigned char first = text.front();
    // 4 marks a byte that can't begin a character.
    size_t following = first < 0x80 ? 0 : first >= 0xC0 && first < 0xE0 ? 1 : first >= 0xE0 && first < 0xF0 ? 2
                       : first >= 0xF0 && first < 0xF8 ? 3 : 4;
    char32_t c = following ? first & (0x3F >> following) : first;
    bool whole = following < 4 && text.size() > following;
    for (size_t i = 1; whole && i <= following; ++i) {
        whole = (text[i] & 0xC0) == 0x80;
        c = c << 6 | (text[i] & 0x3F);
    }
    // Refuses overlong forms, surrogates and values past the last character. C0 80 would decode to
    // 0, below 0x80, so each of its bytes becomes a replacement.
    whole = whole && c >= smallest[following] && c <= 0x10FFFF && (c & ~0x7FF) != 0xD800;
    text.remove_prefix(whole ? following + 1 : 1);
    return whole ? c : replacement;
}

}

JavaVM* javaVm() { return vm; }

std::string fromJava(JNIEnv* env, jstring text) {
    std::string result;
    if (!text) return result;
    std::u16string units(env->GetStringLength(text), 0);
    env->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t c = units[i];
        if ((c & ~0x7FF) == 0xD800) {
            bool pair = c < 0xDC00 && i + 1 < units.size() && (units[i + 1] & ~0x3FF) == 0xDC00;
            // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600. The index moves on only for a
            // pair, so a lone half doesn't swallow its neighbour.
            c = pair ? 0x10000 + ((c & 0x3FF) << 10) + (units[++i] & 0x3FF) : replacement;
        }
        appendUtf8(result, c);
    }
    return result;
}

jstring toJava(JNIEnv* env, std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        char32_t c = takeUtf8(text);
        if (c < 0x10000) {
            units += char16_t(c);
        } else {
            units += char16_t(0xD800 + ((c - 0x10000) >> 10));
            units += char16_t(0xDC00 + ((c - 0x10000) & 0x3FF));
        }
    }
    return env->NewString(reinterpret_cast<const jchar*>(units.data()), jsize(units.size()));
}

}

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    // Qualified because the parameter hides the variable.
    kirzo::vm = vm;
    return JNI_VERSION_1_4;
}
