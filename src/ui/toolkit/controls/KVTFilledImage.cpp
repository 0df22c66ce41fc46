#include "ui/toolkit/controls/KVTFilledImage.h"

#include <algorithm>

#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Picture.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {
namespace {

void growTo(engine::Image& image, float share) {
    engine::RectTransform& rect = *image.object().rect();
    rect.anchorMin.x = 0;
    rect.anchorMax.x = share;
    rect.pivot.x = 0;
    rect.anchoredPosition.x = 0;
    rect.isPlaced[0] = false;
    // At least as long as its two round ends, which must not be squeezed.
    rect.sizeDelta.x = image.picture ? image.picture->size().y * (1 - share) : 0;
    image.setEnabled(share > 0);
}

}  // namespace

void KVTFilledImage::SetFill(float value) {
    fill = value;
    if (!imageFill) return;
    if (imageFill->fill == engine::Image::Fill::Whole)
        growTo(*imageFill, std::clamp(value, 0.f, 1.f));
    else
        imageFill->amount = value;
}

float KVTFilledImage::Alpha() { return Cached(canvasGroup)->alpha; }
void KVTFilledImage::SetAlpha(float value) { Cached(canvasGroup)->alpha = value; }
void KVTFilledImage::SetColor(engine::Color color) {
    if (imageFill) imageFill->color = color;
}
void KVTFilledImage::SetText(std::string_view value) {
    if (Cached(text)) Common::SetTranslatedText(*text, value);
}
void KVTFilledImage::SetAnchoredPosition(engine::Vec2 position) { object().rect()->moveTo(position); }

}  // namespace Quorvane::KVT
