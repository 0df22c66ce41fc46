#include "engine/services/Compression.h"

#include <zip.h>
#include <zlib.h>

#include <algorithm>
#include <functional>
#include <memory>
#include <stdexcept>

namespace engine {
namespace {

struct Close {
    void operator()(zip_source_t* source) const { zip_source_free(source); }
    void operator()(zip_t* archive) const { zip_discard(archive); }
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};
using Source = std::unique_ptr<zip_source_t, Close>;
using Archive = std::unique_ptr<zip_t, Close>;
using Entry = std::unique_ptr<zip_file_t, Close>;

[[noreturn]] void fail(const std::string& what) { throw std::runtime_error("zip archive: " + what); }

Archive openArchive(zip_source_t* source, int flags) {
    zip_error_t error;
    zip_error_init(&error);
    Archive archive(zip_open_from_source(source, flags, &error));
    const std::string reason = zip_error_strerror(&error);
    zip_error_fini(&error);
    if (!archive) fail(reason);
    zip_source_keep(source);  // the archive took over one reference, the caller still has its own
    return archive;
}

void addEntry(zip_t* archive, const ZipEntry& entry) {
    Source data(zip_source_buffer(archive, entry.data.data(), entry.data.size(), 0));
    if (!data || zip_file_add(archive, entry.name.c_str(), data.get(), ZIP_FL_ENC_UTF_8) < 0)
        fail(entry.name + ": " + zip_strerror(archive));
    data.release();
}

std::string readAll(zip_source_t* source) {
    zip_stat_t info;
    if (zip_source_stat(source, &info) < 0 || zip_source_open(source) < 0) fail("cannot be read back");
    std::string bytes(info.size, '\0');
    const zip_int64_t count = zip_source_read(source, bytes.data(), bytes.size());
    zip_source_close(source);
    if (count != zip_int64_t(bytes.size())) fail("cannot be read back");
    return bytes;
}

// The size in the archive's table is a claim; the data may be longer or shorter.
std::string unpack(zip_t* archive, const zip_stat_t& info) {
    Entry file(zip_fopen_index(archive, info.index, 0));
    if (!file) fail(std::string(info.name) + ": " + zip_strerror(archive));
    std::string data(info.size + 1, '\0');
    std::size_t length = 0;
    for (;;) {
        const zip_int64_t count = zip_fread(file.get(), data.data() + length, data.size() - length);
        if (count < 0) fail(std::string(info.name) + ": " + zip_file_strerror(file.get()));
        if (count == 0) break;
        length += std::size_t(count);
    }
    if (length != info.size) fail(std::string(info.name) + ": wrong size");
    data.resize(length);
    return data;
}

}  // namespace

std::string writeZip(const std::vector<ZipEntry>& entries) {
    if (entries.empty()) fail("no entries");  // the library would write nothing at all
    const Source bytes(zip_source_buffer_create(nullptr, 0, 0, nullptr));
    Archive archive = openArchive(bytes.get(), ZIP_TRUNCATE);
    for (const ZipEntry& entry : entries) addEntry(archive.get(), entry);
    if (zip_close(archive.get()) < 0) fail(zip_strerror(archive.get()));
    archive.release();
    return readAll(bytes.get());
}

std::vector<ZipEntry> readZip(std::string_view bytes, const ZipLimits& limits) {
    const Source source(zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr));
    const Archive archive = openArchive(source.get(), ZIP_RDONLY);
    const auto count = zip_uint64_t(zip_get_num_entries(archive.get(), 0));
    if (count > limits.entries) fail("too many entries");
    std::vector<ZipEntry> entries;
    std::size_t room = limits.bytes;
    for (zip_uint64_t i = 0; i < count; ++i) {
        zip_stat_t info;
        if (zip_stat_index(archive.get(), i, 0, &info) < 0) fail(zip_strerror(archive.get()));
        if (info.size > room || info.size / limits.ratio > info.comp_size)
            fail(std::string(info.name) + ": too large");
        room -= info.size;
        entries.push_back({info.name, unpack(archive.get(), info)});
    }
    return entries;
}

namespace {

constexpr int gzipFormat = 16 + MAX_WBITS;

}  // namespace

std::string gzip(std::string_view data) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    std::string packed(deflateBound(&stream, data.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = uInt(data.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

// Hands over the unpacked data in blocks until it ends or the receiver has enough.
static void unpack(std::string_view data, const std::function<bool(std::string_view)>& receive) {
    z_stream stream{};
    if (inflateInit2(&stream, gzipFormat) != Z_OK) throw std::bad_alloc();
    const std::unique_ptr<z_stream, int (*)(z_stream*)> guard(&stream, inflateEnd);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = uInt(data.size());
    char block[16384];
    for (int state = Z_OK; state != Z_STREAM_END;) {
        stream.next_out = reinterpret_cast<Bytef*>(block);
        stream.avail_out = sizeof block;
        state = inflate(&stream, Z_NO_FLUSH);
        if (state != Z_OK && state != Z_STREAM_END) throw std::runtime_error("gzip data: damaged or cut off");
        if (!receive({block, sizeof block - stream.avail_out})) return;
    }
}

std::string gunzip(std::string_view data, std::size_t maxBytes) {
    std::string text;
    unpack(data, [&](std::string_view block) {
        if (text.append(block).size() > maxBytes) throw std::runtime_error("gzip data: too large");
        return true;
    });
    return text;
}

std::string gunzipStart(std::string_view data, std::size_t bytes) {
    std::string text;
    unpack(data, [&](std::string_view block) { return text.append(block).size() < bytes; });
    text.resize(std::min(text.size(), bytes));
    return text;
}

}  // namespace engine
