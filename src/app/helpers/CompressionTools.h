#pragma once

#include <string>
#include <string_view>

// Long texts made short: one line of Base64 that holds the length of the text and its packed characters.
// Whatever is not written so is refused with an exception.
namespace Quorvane::KVT::CompressionTools {

std::string Compress(std::string_view raw);
std::string Decompress(std::string_view gzip);

std::string CompressAsString(std::string_view text);
std::string DecompressAsString(std::string_view compressedText);

}  // namespace Quorvane::KVT::CompressionTools
