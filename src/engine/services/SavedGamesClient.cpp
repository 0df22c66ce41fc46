#include "engine/services/SavedGamesClient.h"

#include <glob.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {
namespace {

using Status = SavedGameStatus;

// A file sync renames folders as it likes, but nothing may lead out of ours.
bool isValid(const Files::Path& name) {
    return !name.empty() && name.is_relative() && std::ranges::find(name, "..") == name.end();
}

Status statusOf(const std::string& problem) {
    return problem.empty() ? Status::Success : Status::StorageFailure;
}

std::vector<std::string> filesLike(const Files::Path& folder, const std::string& pattern) {
    std::string whole;
    for (const char c : folder.string() + "/") {
        if (std::string_view("*?[\\").find(c) != std::string_view::npos) whole += '\\';
        whole += c;
    }
    glob_t found{};
    std::vector<std::string> files;
    if (::glob((whole + pattern).c_str(), 0, nullptr, &found) == 0)
        files.assign(found.gl_pathv, found.gl_pathv + found.gl_pathc);
    ::globfree(&found);
    return files;
}

}  // namespace

// Which folder it is, whatever its name: a drive that goes away may leave an empty one in its place, and
// hides what is put into that when it comes back.
struct SavedGamesClient::FolderId {
    std::uint64_t device = 0, number = 0;  // zeros: there is none

    static FolderId of(const Files::Path& folder) {
        struct stat status {};
        ::stat(folder.c_str(), &status);
        return {status.st_dev, status.st_ino};
    }
    bool operator==(const FolderId&) const = default;
};

SavedGamesClient::SavedGamesClient(Files::Path folder, DiskThread& disk)
    : files_(std::move(folder)), parent_(std::make_shared<FolderId>()), disk_(disk) {}

// For the disk's thread. Should somebody empty the parent, the folder is made anew.
std::function<void()> SavedGamesClient::expectFolder() const {
    return [files = files_, parent = parent_] {
        const Files::Path& folder = files.folder();
        Files(folder.parent_path()).expectFolder();  // each call may wait for a drive that is off
        const FolderId found = FolderId::of(folder.parent_path());
        const bool isFirst = *parent == FolderId();
        if (!std::filesystem::exists(folder) && (isFirst || found == *parent))
            std::filesystem::create_directory(folder);
        files.expectFolder();
        if (isFirst) *parent = found;
    };
}

void SavedGamesClient::open(const std::string& name, std::function<void(Status)> callback) {
    disk_.find(
        [name, expect = expectFolder()] {
            expect();
            return isValid(name) ? Status::Success : Status::InvalidName;
        },
        [callback = std::move(callback), last = last_](Status status, const std::string& problem) {
            last->isFound = problem.empty();
            callback(problem.empty() ? status : Status::StorageFailure);
        });
}

void SavedGamesClient::read(const std::string& name, std::function<void(Status, std::string)> callback) {
    disk_.find([name, files = files_] { return files.read(name).value_or(""); },
               [callback = std::move(callback)](const std::string& data, const std::string& problem) {
                   callback(statusOf(problem), data);
               });
}

void SavedGamesClient::commit(const std::string& name, std::string data,
                              std::function<void(Status)> callback) {
    disk_.add(
        [name, files = files_, data = std::move(data), expect = expectFolder()] {
            expect();
            files.write(name, data);
        },
        [callback = std::move(callback), last = last_](const std::string& problem) {
            last->isWritten = problem.empty();
            callback(statusOf(problem));
        });
}

void SavedGamesClient::readAll(const std::string& pattern, std::function<void(Status, Texts)> callback) {
    const auto search = [pattern, files = files_, expect = expectFolder()] {
        expect();
        Texts texts;
        for (const std::string& file : filesLike(files.folder(), pattern)) {
            const std::string name = file.substr(files.folder().string().size() + 1);
            std::string& text = texts[name];
            guarded("a file in the shared folder", [&] { text = files.read(name).value_or(""); });
        }
        return texts;
    };
    disk_.find(search, [callback = std::move(callback), last = last_](const Texts& texts,
                                                                      const std::string& problem) {
        last->isFound = problem.empty();
        callback(statusOf(problem), texts);
    });
}

}  // namespace engine
