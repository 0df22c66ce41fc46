#pragma once

#include <string>
#include <string_view>

// Compressed text: one line of Base64 that holds the text's length and its gzipped UTF-16.
// Malformed input throws.
namespace Quorvane::KVT::CompressionTools {

std::string Compress(std::string_view raw);
std::string Decompress(std::string_view gzip);

std::string CompressAsString(std::string_view text);
std::string DecompressAsString(std::string_view compressedText);

}  // namespace Quorvane::KVT::CompressionTools
