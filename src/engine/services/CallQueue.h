#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

// Defers callbacks that must not run inside the call that requested them.
class CallQueue {
public:
    void add(std::function<void()> call) { calls_.push_back(std::move(call)); }
    // Callbacks added during a run wait for the next one.
    void run() {
        for (const auto& call : std::exchange(calls_, {})) guarded("answer", call);
    }

private:
    std::vector<std::function<void()>> calls_;
};

}  // namespace engine
