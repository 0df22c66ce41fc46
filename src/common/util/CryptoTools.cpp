/*
 * Computes MD5 digests, encrypts bytes with two-key triple DES, and shifts UTF-16 text by a
 * repeating key. The digest serves both the hexadecimal hash and the cipher, whose 16 key bytes
 * are the digest of the passphrase. The string functions put Base64 around the byte functions.
 * Both Caesar directions share one loop and differ only in the sign.
 */
#include "common/util/CryptoTools.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <array>
#include <memory>
#include <stdexcept>

#include "engine/services/Encoding.h"

namespace Quorvane::Common {
namespace {

using Digest = std::array<unsigned char, 16>;

const unsigned char* raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

Digest digestOf(std::string_view text) {
    Digest digest{};
    if (!EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_md5(), nullptr))
        throw std::runtime_error("no MD5");
    return digest;
}

std::string crypt(std::string_view data, std::string_view passphrase, bool encrypts) {
    Digest key = digestOf(passphrase);
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(),
                                                                             EVP_CIPHER_CTX_free);
    // Padding adds 1 to 8 bytes when encrypting: 5 bytes become 8, and 8 become 16. The spare 16
    // cover that, and the real length is set at the end.
    std::string result(data.size() + 16, '\0');
    auto* const out = reinterpret_cast<unsigned char*>(result.data());
    int size = 0, rest = 0;
    // The steps stop at the first failure. ECB takes no initialisation vector, hence the null, and
    // the final step writes behind the bytes of the update.
    const bool isDone =
        EVP_CipherInit_ex(context.get(), EVP_des_ede_ecb(), nullptr, key.data(), nullptr, encrypts) &&
        EVP_CipherUpdate(context.get(), out, &size, raw(data), int(data.size())) &&
        EVP_CipherFinal_ex(context.get(), out + size, &rest);
    // Wiped before the check below, so that the key also goes when the cipher has failed.
    OPENSSL_cleanse(key.data(), key.size());
    if (!isDone) throw std::runtime_error("the passphrase does not fit the data");
    result.resize(std::size_t(size + rest));
    return result;
}

// Wraps by 255, not 256, as stored values require; so the codes 0 and 255 collide.
std::u16string moved(std::u16string_view text, std::u16string_view key, int sign) {
    std::u16string result(text);
    // An empty key leaves the text as it is; without this test the modulo would divide by zero.
    for (std::size_t i = 0; i < text.size() && !key.empty(); ++i) {
        int code = text[i] + sign * key[i % key.size()];
        // With a key code of 10, 250 becomes 260 and is stored as 5; going back, 5 - 10 = -5
        // becomes 250.
        if (sign > 0 && code >= 256) code -= 255;
        if (sign < 0 && code < 0) code += 255;
        result[i] = char16_t(code);
    }
    return result;
}

}  // namespace

std::string CryptoTools::MD5(std::string_view text) {
    constexpr char digits[] = "0123456789abcdef";
    std::string result;
    for (const unsigned char byte : digestOf(text)) result += {digits[byte >> 4], digits[byte & 15]};
    return result;
}

std::string CryptoTools::EncryptBytes(std::string_view data, std::string_view passphrase) {
    return crypt(data, passphrase, true);
}
std::string CryptoTools::DecryptBytes(std::string_view data, std::string_view passphrase) {
    return crypt(data, passphrase, false);
}
std::string CryptoTools::EncryptString(std::string_view message, std::string_view passphrase) {
    return engine::toBase64(EncryptBytes(message, passphrase));
}
std::string CryptoTools::DecryptString(std::string_view message, std::string_view passphrase) {
    return DecryptBytes(engine::fromBase64(message), passphrase);
}

std::u16string Caesar::Encrypt(std::u16string_view text, std::u16string_view key) {
    return moved(text, key, 1);
}
std::u16string Caesar::Decrypt(std::u16string_view text, std::u16string_view key) {
    return moved(text, key, -1);
}

}  // namespace Quorvane::Common
