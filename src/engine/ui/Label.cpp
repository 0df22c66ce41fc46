#include "engine/ui/Label.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Painter.h"

namespace engine {

TextStyle Label::style() const {
    return {.font = font,
            .size = fontSize,
            .smallestSize = isExcerpt ? 0 : std::min(fontSize, std::max(smallestFont, smallestReadable)),
            .align = object().rect()->isMirrored ? mirrored(align) : align,
            .wraps = wraps,
            .maxLines = maxLines,
            .hasColumns = hasColumns,
            .hasEllipsis = true,
            .isTight = isTight,
            .lineSpacing = lineSpacing,
            .paragraphGap = paragraphGap,
            .isRightToLeft = isRightToLeft || interface().isRightToLeft,
            .isMirrored = object().rect()->isMirrored,
            .hasShadow = hasShadow};
}

void Label::prepare(Text& drawn, const std::string& value) const {
    if (drawn.text() != value) drawn.setText(value);
    drawn.setStyle(style());
    drawn.setBox(object().rect()->box());
    drawn.setVisibleCharacters(visibleCharacters);
}

const Text& Label::shown() {
    prepare(whole_, text);
    if (shorterText.empty() || !whole_.isCut()) return whole_;
    prepare(shorter_, shorterText);
    return shorter_;
}

void Label::draw(Painter& painter) {
    if (text.empty()) return;
    shown().draw(painter.renderer, painter.mutedInk.value_or(color).withAlpha(color.a * painter.alpha));
}

// Layouts ask again in every frame; laying out the letters each time would take most of it.
Vec2 Label::measure(float width) {
    if (!wraps) width = 0;
    if (measuredText_ != text || measuredStyle_ != style()) measures_.clear();
    const auto known = std::ranges::find(measures_, width, &Measure::width);
    if (known != measures_.end()) return known->size;
    measuredText_ = text;
    measuredStyle_ = style();
    Text measured;
    measured.setText(text);
    measured.setStyle(measuredStyle_);
    const Vec2 size = measured.preferredSize(width);
    if (measures_.size() > 4) measures_.clear();
    measures_.push_back({width, {std::ceil(size.x), std::ceil(size.y)}});
    return measures_.back().size;
}

}  // namespace engine
