#include "engine/services/SavedGamesClient.h"

#include <glob.h>
#include <sys/stat.h>

#include <algorithm>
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

FolderId FolderId::of(const Files::Path& folder) {
    struct stat status {};
    ::stat(folder.c_str(), &status);
    return {status.st_dev, status.st_ino};
}

SavedGamesClient::SavedGamesClient(Files::Path folder, FolderId parent, std::shared_ptr<DiskThread> disk)
    : files_(std::move(folder)), parent_(parent), disk_(std::move(disk)) {}

// For the disk's thread.
std::function<void()> SavedGamesClient::expectFolder() const {
    return [files = files_, parent = parent_] {
        const Files::Path& folder = files.folder();
        if (!std::filesystem::exists(folder) && FolderId::of(folder.parent_path()) == parent)
            std::filesystem::create_directory(folder);
        files.expectFolder();
    };
}

void SavedGamesClient::open(const std::string& name, std::function<void(Status)> callback) {
    disk_->find(
        [name, expect = expectFolder()] {
            expect();
            return isValid(name) ? Status::Success : Status::InvalidName;
        },
        [callback = std::move(callback)](Status status, const std::string& problem) {
            callback(problem.empty() ? status : Status::StorageFailure);
        });
}

void SavedGamesClient::read(const std::string& name, std::function<void(Status, std::string)> callback) {
    disk_->find([name, files = files_] { return files.read(name).value_or(""); },
                [callback = std::move(callback)](const std::string& data, const std::string& problem) {
                    callback(statusOf(problem), data);
                });
}

void SavedGamesClient::commit(const std::string& name, std::string data,
                              std::function<void(Status)> callback) {
    disk_->add(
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
            std::string& text = texts[file.substr(files.folder().string().size() + 1)];
            guarded("a file in the shared folder", [&] { text = files.read(file).value_or(""); });
        }
        return texts;
    };
    disk_->find(search, [callback = std::move(callback), last = last_](const Texts& texts,
                                                                       const std::string& problem) {
        last->isRead = problem.empty();
        callback(statusOf(problem), texts);
    });
}

}  // namespace engine
