#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The whole text of a file without its byte-order mark; none when there is no such file.
std::optional<std::string> readText(const std::filesystem::path& file);

// The two steps of a safe write, for callers that have something else to do in between. A crash during the
// first leaves a part of the text; the second waits for the disk before it replaces the target.
void writeText(const std::filesystem::path& file, std::string_view text);
void putInPlace(const std::filesystem::path& text, const std::filesystem::path& target);

inline constexpr const char* unfinished = ".unfinished";  // marks files between these steps

// The player's own files. Names are relative to one folder; a full path stays as it is.
// What fails for another reason than a missing file throws std::system_error, with the file and the cause.
class Files {
public:
    using Path = std::filesystem::path;

    // The folder appears with its first file.
    explicit Files(Path folder = defaultFolder()) : folder_(std::move(folder)) {}
    static Path defaultFolder();  // below the user's data folder

    const Path& folder() const { return folder_; }

    std::optional<std::string> read(const Path& name) const;
    // Replaces the file. A crash or a power cut at any moment leaves the old or the new text, whole.
    void write(const Path& name, std::string_view text) const;
    void append(const Path& name, std::string_view text);
    void remove(const Path& name);
    // Renames a damaged file, so that it can still be repaired by hand after another has taken its place.
    void setAside(const Path& name);
    static constexpr const char* damagedPrefix = "damaged_";
    bool exists(const Path& name) const;
    std::vector<std::string> list(const Path& subfolder = {}) const;  // file names, sorted
    // Throws if the folder is gone. A drive may leave an empty folder behind, and hides what is put into it
    // when it comes back.
    void expectFolder() const;

private:
    Path folder_;
};

// Keeps other processes out of a folder for the object's lifetime; the lock also ends when the process dies.
// Throws std::runtime_error when another process holds the lock; if that one is about to end, only after so
// many seconds. A folder that cannot be locked at all stays open.
class FolderLock {
public:
    explicit FolderLock(const Files::Path& folder, double patience = 0);
    ~FolderLock();
    void endsSoon();  // another process may wait for it
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int descriptor_ = -1;
};

}  // namespace engine
