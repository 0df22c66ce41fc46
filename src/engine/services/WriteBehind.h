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
// A new text first stands beside its file, with a checksum in its name. A thread brings it to the disk and
// only then puts it in place. What a killed program left, the next one puts in place; what a power cut tore,
// its checksum gives away, and the old text stays.
class WriteBehind {
public:
    explicit WriteBehind(Files::Path folder);
    ~WriteBehind();  // waits for the disk

    // Throws like Files::write when there is no room. Until the disk has it, only this object knows the text.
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
