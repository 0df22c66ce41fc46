#pragma once

#include <limits>

namespace Quorvane::KVT {

// When a button last confirmed something, in real time. For a moment after that no button takes a click,
// not even the same one.
struct ClickLock {
    double since = std::numeric_limits<double>::lowest();
};

}  // namespace Quorvane::KVT
