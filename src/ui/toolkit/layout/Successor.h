#pragma once

#include <cstdint>

#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

// Lets something come of which a screen shows one at a time, such as its sheet. One that opens in the frame
// in which the last one closes takes its place.
class Successor : public engine::Animator {
public:
    void disabled() override;

protected:
    bool TakesOver() const;  // from another one with this motion

private:
    std::uint64_t leftIn_ = 0;  // the frame
};

}  // namespace Quorvane::KVT
