/*
 * Passes the text and the number on unchanged to the Android side, which does the work.
 */
#include "game/phone/EncryptUtil.h"

#include "game/phone/JavaBridge.h"

namespace kirzo {

std::string EncryptUtil::encrypt(const std::string& text, int value) { return androidEncrypt(text, value); }

std::string EncryptUtil::decrypt(const std::string& text, int value) { return androidDecrypt(text, value); }

}
