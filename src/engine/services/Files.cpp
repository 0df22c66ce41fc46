#include "engine/services/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <stdexcept>
#include <system_error>
#include <thread>
#include <utility>

namespace engine {
namespace {

using Path = std::filesystem::path;

[[noreturn]] void fail(const char* action, const Path& file) {
    throw std::system_error(errno, std::generic_category(), action + (" " + file.string()));
}

// An open file that reports what goes wrong; close() because a full disk may show only then.
class Descriptor {
public:
    Descriptor(Path file, int flags, const char* action)
        : file_(std::move(file)), action_(action), id_(::open(file_.c_str(), flags | O_CLOEXEC, 0644)) {
        check(id_);
    }
    ~Descriptor() {
        if (id_ >= 0) ::close(id_);
    }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;

    void write(std::string_view text) {
        while (!text.empty()) text.remove_prefix(check(::write(id_, text.data(), text.size())));
    }
    std::size_t read(char* to, std::size_t size) { return check(::read(id_, to, size)); }
    void flush() { check(::fdatasync(id_)); }
    void close() { check(::close(std::exchange(id_, -1))); }

private:
    std::size_t check(ssize_t result) const {
        if (result < 0) fail(action_, file_);
        return std::size_t(result);
    }

    Path file_;
    const char* action_;
    int id_;
};

}  // namespace

std::optional<std::string> readText(const Path& file) {
    // A link that leads nowhere is no file either.
    std::error_code nowhere;
    if (!std::filesystem::is_regular_file(file, nowhere)) return std::nullopt;
    Descriptor in(file, O_RDONLY, "cannot read");
    std::string text(std::filesystem::file_size(file) + 1, '\0');
    std::size_t length = 0;
    while (const std::size_t count = in.read(text.data() + length, text.size() - length)) {
        length += count;
        if (length == text.size()) text.resize(2 * length);
    }
    text.resize(length);
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

void writeText(const Path& file, std::string_view text) try {
    Descriptor out(file, O_WRONLY | O_CREAT | O_TRUNC, "cannot write");
    out.write(text);
    out.close();
} catch (...) {
    std::error_code ignored;
    std::filesystem::remove(file, ignored);
    throw;
}

void putInPlace(const Path& text, const Path& target) {
    Descriptor(text, O_RDONLY, "cannot write").flush();
    if (!std::filesystem::is_symlink(target) || !std::filesystem::exists(target))
        return std::filesystem::rename(text, target);
    // The player keeps the file elsewhere, perhaps on another disk.
    const Path linked = std::filesystem::canonical(target), beside = linked.string() + unfinished;
    writeText(beside, readText(text).value());
    putInPlace(beside, linked);
    std::filesystem::remove(text);
}

Path Files::defaultFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const Path base = data && *data ? Path(data) : Path(home ? home : ".") / ".local/share";
    return base / "ludmora";
}

std::optional<std::string> Files::read(const Path& name) const { return readText(folder_ / name); }

void Files::write(const Path& name, std::string_view text) const {
    const Path target = folder_ / name;
    const Path beside = target.string() + unfinished;
    std::filesystem::create_directories(target.parent_path());
    writeText(beside, text);
    putInPlace(beside, target);
}

void Files::append(const Path& name, std::string_view text) {
    const Path target = folder_ / name;
    std::filesystem::create_directories(target.parent_path());
    Descriptor out(target, O_WRONLY | O_CREAT | O_APPEND, "cannot write");
    out.write(text);
    out.close();
}

void Files::expectFolder() const {
    if (!std::filesystem::is_directory(folder_))
        throw std::filesystem::filesystem_error("the folder is gone", folder_,
                                                std::make_error_code(std::errc::no_such_file_or_directory));
}

void Files::remove(const Path& name) { std::filesystem::remove(folder_ / name); }

void Files::setAside(const Path& name) {
    const Path file = folder_ / name;
    std::filesystem::rename(file, file.parent_path() / (damagedPrefix + file.filename().string()));
}

bool Files::exists(const Path& name) const {
    std::error_code nowhere;
    return std::filesystem::is_regular_file(folder_ / name, nowhere);
}

std::vector<std::string> Files::list(const Path& subfolder) const {
    std::vector<std::string> names;
    std::error_code missing, nowhere;
    for (const auto& entry : std::filesystem::directory_iterator(folder_ / subfolder, missing))
        if (entry.is_regular_file(nowhere) && entry.path().extension() != unfinished)
            names.push_back(entry.path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

// Who holds a folder has a second lock on it, of another kind, until it is about to end. Answers what it
// finds.
static short secondLock(int descriptor, int command, short type) {
    struct flock lock {};
    lock.l_type = type;
    ::fcntl(descriptor, command, &lock);
    return lock.l_type;
}

FolderLock::FolderLock(const Path& folder, double patience) {
    std::error_code readOnly;
    std::filesystem::create_directories(folder, readOnly);
    descriptor_ = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    constexpr double interval = 0.1;
    while (descriptor_ >= 0 && ::flock(descriptor_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        const bool isEnding = secondLock(descriptor_, F_OFD_GETLK, F_WRLCK) != F_RDLCK;
        if (!isEnding || (patience -= interval) < 0) {
            ::close(descriptor_);
            throw std::runtime_error("the game is already running with the saved games in " +
                                     folder.string());
        }
        std::this_thread::sleep_for(std::chrono::duration<double>(interval));
    }
    secondLock(descriptor_, F_OFD_SETLK, F_RDLCK);
}

void FolderLock::endsSoon() { secondLock(descriptor_, F_OFD_SETLK, F_UNLCK); }

FolderLock::~FolderLock() {
    if (descriptor_ >= 0) ::close(descriptor_);
}

}  // namespace engine
