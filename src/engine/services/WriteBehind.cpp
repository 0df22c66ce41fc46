#include "engine/services/WriteBehind.h"

#include <zlib.h>

#include <algorithm>
#include <cstdio>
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

WriteBehind::WriteBehind(Path folder) : folder_(std::move(folder)) {
    takeUpLeftovers();
    thread_ = std::thread([this] { work(); });
}

WriteBehind::~WriteBehind() {
    {
        const std::lock_guard lock(mutex_);
        isEnding_ = true;
    }
    change_.notify_one();
    thread_.join();
    reportProblems();
}

void WriteBehind::takeUpLeftovers() {
    std::vector<Path> leftovers;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder_, missing))
        if (entry.path().extension() == unfinished) leftovers.push_back(entry.path());
    std::ranges::sort(leftovers);
    for (const Path& file : leftovers)
        guarded("an unfinished file", [&] {
            const Path marked = file.parent_path() / file.stem();  // NAME.COUNT-CHECKSUM
            if (marked.string().ends_with(checksumOf(readText(file).value_or(""))))
                putInPlace(file, marked.parent_path() / marked.stem());
            else
                std::filesystem::remove(file);
        });
}

void WriteBehind::write(const std::string& name, std::string_view text) {
    char count[16];  // keeps the texts of one file in their order
    std::snprintf(count, sizeof count, ".%08d", count_++);
    const Path target = folder_ / name;
    const Path beside = target.string() + count + checksumOf(text) + unfinished;
    std::filesystem::create_directories(folder_);
    writeText(beside, text);
    add({beside, target});
}

void WriteBehind::remove(const std::string& name) { add({{}, folder_ / name}); }

void WriteBehind::add(Task task) {
    reportProblems();
    {
        const std::lock_guard lock(mutex_);
        tasks_.push_back(std::move(task));
    }
    change_.notify_one();
}

void WriteBehind::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        change_.wait(lock, [this] { return isEnding_ || !tasks_.empty(); });
        if (tasks_.empty()) return;
        const Task task = std::move(tasks_.front());
        tasks_.pop_front();
        const bool isOutdated = std::ranges::count(tasks_, task.to, &Task::to) > 0;
        lock.unlock();
        std::string problem;
        try {
            if (isOutdated)
                std::filesystem::remove(task.from);
            else if (task.from.empty())
                std::filesystem::remove(task.to);
            else
                putInPlace(task.from, task.to);
        } catch (const std::exception& error) {
            problem = error.what();
        }
        lock.lock();
        if (!problem.empty()) problems_.push_back(std::move(problem));
    }
}

// Later, since the console belongs to the frame's thread.
void WriteBehind::reportProblems() {
    std::vector<std::string> problems;
    {
        const std::lock_guard lock(mutex_);
        problems.swap(problems_);
    }
    for (const std::string& problem : problems) reportFault(problem);
}

}  // namespace engine
