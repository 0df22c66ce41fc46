#pragma once

#include "ui/toolkit/layout/Successor.h"

namespace Quorvane::KVT {

// Lets the sheet of a screen rise from below. Where one sheet takes the place of another, the paper seems to
// stay, and only what is on it changes.
class RisingSheet : public Successor {
public:
    RisingSheet() { motion = "Sheet"; }

    void enabled() override;
};

}  // namespace Quorvane::KVT
