/*
 * Packs text into one line and unpacks it again. Packing goes from UTF-16 through gzip, puts a
 * four-byte length in front and encodes the whole as Base64; unpacking takes the same steps
 * backwards. The plain Compress and Decompress carry no length and no Base64.
 */
#include "app/helpers/CompressionTools.h"

#include <stdexcept>

#include "engine/services/Compression.h"
#include "engine/services/Encoding.h"

namespace Quorvane::KVT::CompressionTools {
namespace {

constexpr std::size_t prefixSize = 4;
constexpr std::uint32_t longestText = 64 << 20;  // bytes; a forged prefix must not allocate gigabytes

// 300, or 0x12C, becomes the bytes 2C 01 00 00.
std::string writeLength(std::size_t length) {  // the lowest byte first
    std::string prefix;
    for (std::size_t i = 0; i < prefixSize; ++i) prefix += char(length >> 8 * i & 0xFF);
    return prefix;
}
std::uint32_t readLength(std::string_view bytes) {
    if (bytes.size() < prefixSize) throw std::invalid_argument("compressed text: cut off");
    std::uint32_t length = 0;
    // The cast to uint8_t comes first because char may be signed: a byte such as 0xFF would
    // otherwise extend its sign over the higher bytes.
    for (std::size_t i = 0; i < prefixSize; ++i) length |= std::uint32_t(std::uint8_t(bytes[i])) << 8 * i;
    if (length > longestText) throw std::invalid_argument("compressed text: impossible length");
    return length;
}

}  // namespace

std::string Compress(std::string_view raw) { return engine::gzip(raw); }
std::string Decompress(std::string_view gzip) { return engine::gunzip(gzip); }

std::string CompressAsString(std::string_view text) {
    const std::string characters = engine::toUtf16(text);
    // The length counts the bytes of the UTF-16 form, not characters, and is taken before
    // compression.
    return engine::toBase64(writeLength(characters.size()) + Compress(characters));
}

std::string DecompressAsString(std::string_view compressedText) {
    const std::string bytes = engine::fromBase64(compressedText);
    // Checked before unpacking, since this number sets the size of the result.
    const std::uint32_t length = readLength(bytes);
    std::string characters = engine::gunzipStart(std::string_view(bytes).substr(prefixSize), length);
    characters.resize(length);  // zeros where the text is shorter than it says
    return engine::fromUtf16(characters);
}

}  // namespace Quorvane::KVT::CompressionTools
