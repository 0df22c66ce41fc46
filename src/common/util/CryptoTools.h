#pragma once

#include <string>
#include <string_view>

// Hashing and light obfuscation. What must stay secret needs more than this: the
// cipher is an old one, kept for the texts that were written with it.
namespace Quorvane::Common {

namespace CryptoTools {

std::string MD5(std::string_view text);  // 32 hexadecimal digits

// Decrypting throws std::runtime_error on a wrong passphrase or damaged data.
std::string EncryptBytes(std::string_view data, std::string_view passphrase);
std::string DecryptBytes(std::string_view data, std::string_view passphrase);
std::string EncryptString(std::string_view message, std::string_view passphrase);  // as Base64
std::string DecryptString(std::string_view message, std::string_view passphrase);

}  // namespace CryptoTools

// Shifts each character by the key's character at its position. Only codes below 255 come back unchanged.
namespace Caesar {

std::u16string Encrypt(std::u16string_view text, std::u16string_view key);
std::u16string Decrypt(std::u16string_view text, std::u16string_view key);

}  // namespace Caesar

}  // namespace Quorvane::Common
