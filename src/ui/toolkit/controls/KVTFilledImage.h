#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace engine {
class CanvasGroup;
class Image;
class Label;
}  // namespace engine

namespace Quorvane::KVT {

// A bar that fills up. A picture without a fill mode grows from the left instead, so that its end stays
// round.
class KVTFilledImage : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Image> imageFill;
    engine::Ref<engine::Label> text;
    engine::Ref<engine::CanvasGroup> canvasGroup;
    float fill = 1;

    REFLECT(KVTFilledImage, imageFill, text, canvasGroup, fill);

    float Fill() const { return fill; }
    void SetFill(float value);
    double Progress() const { return fill; }
    void SetProgress(double value) { SetFill(float(value)); }
    float Alpha();
    void SetAlpha(float value);
    void SetColor(engine::Color color);
    void SetText(std::string_view value);
    void SetAnchoredPosition(engine::Vec2 position);

    void awake() override { SetFill(fill); }
};

}  // namespace Quorvane::KVT
