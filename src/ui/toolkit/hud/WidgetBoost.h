#pragma once

#include <optional>

#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {

// How much of a staff member's boost is loaded.
class WidgetBoost final : public KVTFilledImage {
public:
    engine::Color colorEnabled = engine::Color::fromHex(0xFFC14D),
                  colorDisabled = engine::Color::fromHex(0xC9BBE3);
    REFLECT_DERIVED(WidgetBoost, KVTFilledImage, colorEnabled, colorDisabled);

    // What it showed last.
    std::optional<int> boostLevel;
    bool onFire = false;

    void SetEnabledColor(bool isEnabled) { SetColor(isEnabled ? colorEnabled : colorDisabled); }
};

}  // namespace Quorvane::KVT
