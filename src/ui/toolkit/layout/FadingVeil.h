#pragma once

#include "ui/toolkit/layout/Successor.h"

namespace Quorvane::KVT {

// Darkens a screen softly behind a box. Where one box takes the place of another, the screen stays dark.
class FadingVeil : public Successor {
public:
    FadingVeil() { motion = "Haze"; }

    void enabled() override;
};

}  // namespace Quorvane::KVT
