#include "engine/services/WriteBehind.h"

#include <zlib.h>

#include <algorithm>
#include <cstdio>
#include <system_error>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

using Path = Files::Path;

static std::string checksumOf(std::string_view text) {
    const auto sum = crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size());
    char hex[17];
    std::snprintf(hex, sizeof hex, "-%08lx", sum);
    return hex;
}

WriteBehind::WriteBehind(Path folder) : folder_(std::move(folder)) { takeUpLeftovers(); }

void WriteBehind::takeUpLeftovers() {
    std::vector<Path> leftovers;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder_, missing))
        if (entry.path().extension() == unfinished) leftovers.push_back(entry.path());
    std::ranges::sort(leftovers);
    for (const Path& file : leftovers)
        guarded("an unfinished file", [&] {
            const Path marked = file.parent_path() / file.stem();  // NAME.COUNT-CHECKSUM
            const Path target = marked.parent_path() / marked.stem();
            const bool isWhole = marked.string().ends_with(checksumOf(readText(file).value_or("")));
            const auto time = [](const Path& each) { return std::filesystem::last_write_time(each); };
            if (isWhole && (!std::filesystem::exists(target) || time(file) >= time(target)))
                putInPlace(file, target);
            else
                std::filesystem::remove(file);
        });
}

WriteBehind::Count WriteBehind::countChange(const std::string& name) {
    Count& last = lastChanges_[name];
    if (!last) last = std::make_shared<std::atomic<int>>();
    *last = ++count_;
    return last;
}

void WriteBehind::write(const std::string& name, std::string_view text, DiskThread::Done done) {
    char count[16];  // keeps the texts of one file in their order
    std::snprintf(count, sizeof count, ".%08d", count_);
    const Path target = folder_ / name;
    const Path beside = target.string() + count + checksumOf(text) + unfinished;
    std::filesystem::create_directories(folder_);
    try {
        writeText(beside, text);
    } catch (const std::system_error&) {  // what waits to be replaced or removed may make room
        disk_.finish();
        writeText(beside, text);
    }
    const auto putLastInPlace = [=, last = countChange(name), change = count_] {
        try {
            if (*last == change) return putInPlace(beside, target);
        } catch (...) {
            std::filesystem::remove(beside);  // or the next start would put it over a newer text
            throw;
        }
        std::filesystem::remove(beside);
    };
    disk_.add(putLastInPlace, std::move(done));
}

void WriteBehind::remove(const std::string& name) {
    disk_.add([target = folder_ / name, last = countChange(name), change = count_] {
        if (*last == change) std::filesystem::remove(target);
    });
}

}  // namespace engine
