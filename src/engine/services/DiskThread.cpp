#include "engine/services/DiskThread.h"

#include <exception>
#include <utility>

#include "engine/core/Log.h"

namespace engine {

DiskThread::~DiskThread() {
    {
        const std::lock_guard lock(mutex_);
        isEnding_ = true;
    }
    change_.notify_all();
    if (thread_.joinable()) thread_.join();
    for (const Task& task : answers_)
        if (!task.problem.empty()) reportFault(task.problem);
}

void DiskThread::add(Work work, Done done) {
    {
        const std::lock_guard lock(mutex_);
        tasks_.push_back({std::move(work), std::move(done), {}});
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { run(); });
    change_.notify_all();
}

void DiskThread::run() {
    std::unique_lock lock(mutex_);
    while (true) {
        change_.wait(lock, [this] { return isEnding_ || !tasks_.empty(); });
        if (tasks_.empty()) return;
        Task& task = tasks_.front();
        lock.unlock();
        try {
            task.work();
        } catch (const std::exception& error) {
            task.problem = error.what();
        }
        lock.lock();
        answers_.push_back(std::move(task));
        tasks_.pop_front();
        change_.notify_all();
    }
}

void DiskThread::update() {
    std::vector<Task> answers;
    {
        const std::lock_guard lock(mutex_);
        answers.swap(answers_);
    }
    for (const Task& task : answers) {
        if (!task.problem.empty()) reportFault(task.problem);
        if (task.done) guarded("an answer of the disk", [&] { task.done(task.problem); });
    }
}

void DiskThread::finish() {
    std::unique_lock lock(mutex_);
    change_.wait(lock, [this] { return tasks_.empty(); });
}

bool DiskThread::isBusy() const {
    const std::lock_guard lock(mutex_);
    return !tasks_.empty() || !answers_.empty();
}

}  // namespace engine
