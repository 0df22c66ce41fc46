#pragma once

#include <cstdint>

#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

// Lets the sheet of a screen rise from below. Where one sheet takes the place of another, the paper seems to
// stay, and only what is on it changes.
class RisingSheet : public engine::Animator {
public:
    RisingSheet() { motion = "Sheet"; }

    void enabled() override;
    void disabled() override;

private:
    std::uint64_t leftIn_ = 0;  // the frame
};

}  // namespace Quorvane::KVT
