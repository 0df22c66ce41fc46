#pragma once

#include <optional>
#include <string_view>

#include "engine/ui/Graphics.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {

// A ring that shows how far a staff member's boost is charged, and its level.
class WidgetBoost final : public KVTFilledImage {
public:
    engine::Ref<engine::Image> imageTrack;  // the ring behind the charged part
    engine::Ref<engine::Object> levelBadge;
    engine::Color fgColor = engine::Color::fromHex(0xFFC14D), bgColor = fgColor;
    engine::Color colorDisabled = engine::Color::fromHex(0xC9BBE3);
    REFLECT_DERIVED(WidgetBoost, KVTFilledImage, imageTrack, levelBadge, fgColor, bgColor, colorDisabled);

    // The member's state when the text and the colours were last set.
    std::optional<int> boostLevel;
    bool onFire = false;

    void SetLevelText(std::string_view level) {
        SetText(level);
        levelBadge->setActive(!level.empty());
    }
    void SetEnabledColor(bool isEnabled) {
        SetColor(isEnabled ? fgColor : colorDisabled);
        imageTrack->color = (isEnabled ? bgColor : colorDisabled).withAlpha(0.3f);
    }
};

}  // namespace Quorvane::KVT
