#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

// Archives and compressed texts in memory. Damaged or oversized data throws std::runtime_error.
namespace engine {

struct ZipEntry {
    std::string name, data;
};

// Limits for untrusted archives.
struct ZipLimits {
    std::size_t entries = 100;
    std::size_t bytes = 64 << 20;  // unpacked, all entries together
    std::size_t ratio = 200;       // of unpacked to packed size, in any entry
};

std::string writeZip(const std::vector<ZipEntry>& entries);
// The entries in archive order; a name may occur twice.
std::vector<ZipEntry> readZip(std::string_view archive, const ZipLimits& limits = {});

std::string gzip(std::string_view data);
std::string gunzip(std::string_view data, std::size_t maxBytes = 64 << 20);
std::string gunzipStart(std::string_view data, std::size_t bytes);  // only so many, if there are more

}  // namespace engine
