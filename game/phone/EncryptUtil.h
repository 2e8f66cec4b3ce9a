#pragma once

#include <string>

namespace kirzo {

// The cipher that the game shares with its server. The number is sent along with the text.
class EncryptUtil {
public:
    static std::string encrypt(const std::string& text, int value);
    static std::string decrypt(const std::string& text, int value);    // empty if it can't be decrypted
};

}
