#pragma once

#include <cstdint>

#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

// Darkens a screen softly behind a box. Where one box takes the place of another, the screen stays dark.
class FadingVeil : public engine::Animator {
public:
    FadingVeil() { motion = "Haze"; }

    void enabled() override;
    void disabled() override;

private:
    std::uint64_t leftIn_ = 0;  // the frame
};

}  // namespace Quorvane::KVT
