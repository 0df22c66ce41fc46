#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"

namespace Quorvane::KVT {

// Hosts animations that go on while their subjects are hidden.
class CoroutineRunner : public Common::CachedComponentsBehaviour {
public:
    static CoroutineRunner& CreateNewRunner(std::string_view runnerName);
};

}  // namespace Quorvane::KVT
