/*
 * Declares a message that takes its start time in awake() and its base position in start(), and
 * works out each frame's height and alpha from them.
 */
#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"

namespace engine {
class Label;
}

namespace Quorvane::Common {

// A text that rises, fades and removes itself, in real time.
class WidgetFadingInfoMessage : public CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> textInfo;
    // The duration is in seconds and divides the elapsed time, so it must not be 0.
    float fadeDuration = 2, fadeDistance = 50;
    engine::Curve curveAlpha{{{0, 1}, {1, 0}}};
    REFLECT(WidgetFadingInfoMessage, textInfo, fadeDuration, fadeDistance, curveAlpha);

    void Text(std::string_view text);  // keeps the colour
    void SetText(std::string_view text, engine::Color color = {});

    void awake() override;
    void start() override { posLocalAtStart_ = object().transform.position; }
    void update() override;

private:
    double timeRealAtStart_ = 0;
    // Read in start(), so a position set between awake() and start() is the base of the rise.
    engine::Vec2 posLocalAtStart_;
};

}  // namespace Quorvane::Common
