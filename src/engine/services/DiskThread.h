#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// Does what has to wait for the disk, in order, on a thread of its own. A disk may need as long as ten
// frames.
class DiskThread {
public:
    using Work = std::function<void()>;
    using Done = std::function<void(const std::string& problem)>;  // empty after a success

    DiskThread() = default;
    ~DiskThread();  // does the rest of the work
    DiskThread(const DiskThread&) = delete;
    DiskThread& operator=(const DiskThread&) = delete;

    void add(Work work, Done done = {});
    void update();        // passes on the answers, once a frame
    void finish();        // waits until all work is done; the answers come with the next update
    bool isBusy() const;  // some work or an answer is due

private:
    struct Task {
        Work work;
        Done done;
        std::string problem;
    };

    void run();

    mutable std::mutex mutex_;  // guards what follows
    std::condition_variable change_;
    std::deque<Task> tasks_;  // the first one is being done
    std::vector<Task> answers_;
    bool isEnding_ = false;
    std::thread thread_;
};

}  // namespace engine
