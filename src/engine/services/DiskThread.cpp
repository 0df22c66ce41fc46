#include "engine/services/DiskThread.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

struct DiskThread::Tasks {
    struct Task {
        Work work;
        Done done;
        std::string problem;
    };

    std::mutex mutex;  // guards what follows
    std::condition_variable change;
    std::deque<Task> waiting;  // the first one is being done
    std::vector<Task> answers;
    bool isEnding = false;
};

DiskThread::DiskThread(double patience) : patience_(patience), tasks_(std::make_shared<Tasks>()) {}

DiskThread::~DiskThread() {
    if (!thread_.joinable()) return;
    std::unique_lock lock(tasks_->mutex);
    tasks_->isEnding = true;
    tasks_->change.notify_all();
    const std::chrono::duration<double> patience(patience_);
    const bool isDone = tasks_->change.wait_for(lock, patience, [this] { return tasks_->waiting.empty(); });
    if (!isDone) {
        tasks_->waiting.resize(1);
        tasks_->waiting.front().done = {};
    }
    for (const Tasks::Task& task : tasks_->answers)
        if (!task.problem.empty()) reportFault(task.problem);
    lock.unlock();
    isDone ? thread_.join() : thread_.detach();
}

void DiskThread::add(Work work, Done done) {
    {
        const std::lock_guard lock(tasks_->mutex);
        tasks_->waiting.push_back({std::move(work), std::move(done), {}});
    }
    if (!thread_.joinable()) thread_ = std::thread([tasks = tasks_] { run(tasks); });
    tasks_->change.notify_all();
}

void DiskThread::run(const std::shared_ptr<Tasks>& tasks) {
    std::unique_lock lock(tasks->mutex);
    while (true) {
        tasks->change.wait(lock, [&] { return tasks->isEnding || !tasks->waiting.empty(); });
        if (tasks->waiting.empty()) return;
        Tasks::Task& task = tasks->waiting.front();
        lock.unlock();
        try {
            task.work();
        } catch (const std::exception& error) {
            task.problem = error.what();
        }
        lock.lock();
        tasks->answers.push_back(std::move(task));
        tasks->waiting.pop_front();
        tasks->change.notify_all();
    }
}

void DiskThread::update() {
    std::vector<Tasks::Task> answers;
    {
        const std::lock_guard lock(tasks_->mutex);
        answers.swap(tasks_->answers);
    }
    for (const Tasks::Task& task : answers) {
        if (!task.problem.empty()) reportFault(task.problem);
        if (task.done) guarded("an answer of the disk", [&] { task.done(task.problem); });
    }
}

void DiskThread::finish() {
    std::unique_lock lock(tasks_->mutex);
    tasks_->change.wait(lock, [this] { return tasks_->waiting.empty(); });
}

bool DiskThread::isBusy() const {
    const std::lock_guard lock(tasks_->mutex);
    return !tasks_->waiting.empty() || !tasks_->answers.empty();
}

}  // namespace engine
