// The cipher that the phone and the game server share: AES-256-GCM under the ledger's key.
#pragma once

#include <optional>
#include <string>

namespace backend {

std::string randomHex(int bytes);

// Lower-case hexadecimal of nonce, text and tag. Deciphering needs the `number` that was sent with the text.
std::string encipher(const std::string& key, const std::string& text, int number);
std::optional<std::string> decipher(const std::string& key, const std::string& hex, int number);

}
