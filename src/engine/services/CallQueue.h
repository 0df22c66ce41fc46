#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

// Answers that must not arrive inside the call that asks for them.
class CallQueue {
public:
    void add(std::function<void()> call) { calls_.push_back(std::move(call)); }
    // What a call adds waits for the next run.
    void run() {
        for (const auto& call : std::exchange(calls_, {})) guarded("answer", call);
    }

private:
    std::vector<std::function<void()>> calls_;
};

}  // namespace engine
