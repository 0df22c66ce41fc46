#pragma once

#include <functional>
#include <memory>
#include <string>
#include <thread>
#include <type_traits>
#include <utility>

namespace engine {

// Does what has to wait for the disk, in order, on a thread of its own. A disk may need as long as ten
// frames, and a network drive for ever.
class DiskThread {
public:
    using Work = std::function<void()>;                            // may outlive its caller
    using Done = std::function<void(const std::string& problem)>;  // empty after a success

    // The destructor does the rest of the work, unless that takes longer than so many seconds.
    explicit DiskThread(double patience = 1e6);
    ~DiskThread();
    DiskThread(const DiskThread&) = delete;
    DiskThread& operator=(const DiskThread&) = delete;

    void add(Work work, Done done = {});
    // Calls done(found, problem) with what `search` returns, or with an empty value after a failure.
    template <class Search, class Found>
    void find(Search search, Found done) {
        const auto found = std::make_shared<std::invoke_result_t<Search>>();
        add([found, search = std::move(search)] { *found = search(); },
            [found, done = std::move(done)](const std::string& problem) { done(*found, problem); });
    }
    void update();        // passes on the answers, once a frame
    void finish();        // waits until all work is done; the answers come with the next update
    bool isBusy() const;  // some work or an answer is due

private:
    struct Tasks;
    static void run(const std::shared_ptr<Tasks>& tasks);

    const double patience_;
    std::shared_ptr<Tasks> tasks_;  // the thread has a share
    std::thread thread_;
};

}  // namespace engine
