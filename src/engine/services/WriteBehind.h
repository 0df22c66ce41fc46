#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "engine/services/Files.h"

namespace engine {

// Replaces files of one folder without waiting for the disk, which would cost several frames.
//
// A new text first goes to a temporary sibling with a checksum in its name. A thread syncs that file and only
// then renames it over the target. The next start finishes the renames that a killed process left; a file
// torn by a power cut fails its checksum, and the old text stays.
class WriteBehind {
public:
    explicit WriteBehind(Files::Path folder);
    ~WriteBehind();  // waits for the disk

    // Throws like Files::write when the disk is full. Until the rename, read the text through this object.
    void write(const std::string& name, std::string_view text);
    void remove(const std::string& name);

private:
    struct Task {
        Files::Path from, to;  // without the first, the second is removed
    };

    void takeUpLeftovers();
    void add(Task task);
    void work();
    void reportProblems();

    const Files::Path folder_;
    int count_ = 0;
    std::mutex mutex_;  // guards what follows
    std::condition_variable change_;
    std::deque<Task> tasks_;
    std::vector<std::string> problems_;
    bool isEnding_ = false;
    std::thread thread_;
};

}  // namespace engine
