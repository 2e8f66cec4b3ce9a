/*
 * Hands the text and its number unchanged to the Android side, which does the actual work.
 */
#include "game/server/EncryptUtil.h"

#include "game/app/JavaBridge.h"

namespace kirzo {

std::string EncryptUtil::encrypt(const std::string& text, int value) { return androidEncrypt(text, value); }

std::string EncryptUtil::decrypt(const std::string& text, int value) { return androidDecrypt(text, value); }

}
