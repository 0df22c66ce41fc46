#pragma once

#include <limits>

namespace Quorvane::KVT {

// When a button last confirmed something, in real time. For a moment no other one takes a click.
struct ClickLock {
    double since = std::numeric_limits<double>::lowest();
};

}  // namespace Quorvane::KVT
