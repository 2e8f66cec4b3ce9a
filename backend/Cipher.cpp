/*
 * Turns text into hexadecimal that can be read back only with the same key and number, and that
 * shows whether it was changed. `encipher` draws a nonce and joins nonce, enciphered text and tag;
 * `decipher` cuts them apart again by their fixed lengths. Both get their OpenSSL context from
 * `begin`, which has already taken in the key, the nonce and the number. An unusable key or a
 * failing start throws, while a message that doesn't fit gives nullopt.
 */
#include "backend/Cipher.h"

#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace backend {

namespace {

// GCM takes a nonce of 12 bytes by default, so no call sets its length.
constexpr int nonceBytes = 12, tagBytes = 16, keyBytes = 32;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* raw(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }
const unsigned char* raw(const std::string& bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

std::string toHex(const std::string& bytes) {
    std::string hex;
    for (const unsigned char byte : bytes) {
        hex += "0123456789abcdef"[byte >> 4];
        hex += "0123456789abcdef"[byte & 15];
    }
    return hex;
}

std::string fromHex(const std::string& hex) {    // empty if it isn't hexadecimal
    std::string bytes;
    // Only lower-case digits count, as `toHex` writes them: "4f" gives 4 and 15, so 4 << 4 | 15 =
    // 79, but "4F" makes the whole result empty.
    const auto digit = [](char c) {
        return c >= '0' && c <= '9' ? c - '0' : c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
    };
    if (hex.size() % 2) return {};
    for (size_t i = 0; i < hex.size(); i += 2) {
        const int high = digit(hex[i]), low = digit(hex[i + 1]);
        if (high < 0 || low < 0) return {};
        bytes += char(high << 4 | low);
    }
    return bytes;
}

// The number is not enciphered, but deciphering fails if it has changed.
Context begin(const std::string& hexKey, const std::string& nonce, int number, bool encrypting) {
    const std::string key = fromHex(hexKey);
    if (key.size() != keyBytes)
        throw std::invalid_argument("the cipher's key must have 64 hexadecimal digits");
    Context context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    // Passed to the update without an output buffer, the number counts as additional data: it
    // changes the tag but isn't part of the output.
    const std::string beside = std::to_string(number);
    int length = 0;
    if (!context ||
        !EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, raw(key), raw(nonce), encrypting) ||
        !EVP_CipherUpdate(context.get(), nullptr, &length, raw(beside), int(beside.size())))
        throw std::runtime_error("the cipher cannot start");
    return context;
}

}

std::string randomHex(int bytes) {
    std::string random(bytes, '\0');
    if (RAND_bytes(raw(random), bytes) != 1) throw std::runtime_error("no random numbers");
    return toHex(random);
}

std::string encipher(const std::string& key, const std::string& text, int number) {
    // Each text needs a new nonce: GCM protects nothing once a nonce is used twice with the same
    // key.
    const std::string nonce = fromHex(randomHex(nonceBytes));
    const Context context = begin(key, nonce, number, true);
    std::string out(text.size(), '\0'), tag(tagBytes, '\0');
    int length = 0;
    // GCM doesn't pad, so `out` is as long as the text and the final call writes no bytes; `tag`
    // is only a valid place to point it to. The tag exists only after that call.
    if (!EVP_EncryptUpdate(context.get(), raw(out), &length, raw(text), int(text.size())) ||
        !EVP_EncryptFinal_ex(context.get(), raw(tag), &length) ||
        !EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, tagBytes, tag.data()))
        throw std::runtime_error("the text cannot be enciphered");
    return toHex(nonce + out + tag);
}

std::optional<std::string> decipher(const std::string& key, const std::string& hex, int number) {
    const std::string all = fromHex(hex);
    // Also catches what isn't hexadecimal, since `fromHex` then returns nothing. Without this
    // check the length of `in` would wrap below zero. Exactly 28 bytes are an empty text.
    if (all.size() < nonceBytes + tagBytes) return std::nullopt;
    const Context context = begin(key, all.substr(0, nonceBytes), number, false);
    const std::string in = all.substr(nonceBytes, all.size() - nonceBytes - tagBytes);
    std::string tag = all.substr(all.size() - tagBytes);
    std::string out(in.size(), '\0');
    int length = 0;
    // The final call compares the tags, so the expected one must be set before it. Until then
    // `out` is unverified and mustn't be returned.
    if (!EVP_DecryptUpdate(context.get(), raw(out), &length, raw(in), int(in.size())) ||
        !EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, tagBytes, tag.data()) ||
        EVP_DecryptFinal_ex(context.get(), raw(tag), &length) != 1)
        return std::nullopt;
    return out;
}

}
