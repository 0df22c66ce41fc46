#include "ui/toolkit/layout/PictureAndCaption.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/RectTransform.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void PictureAndCaption::arrange(int axis) {
    const auto parts = members();
    if (parts.size() != 2) return Row::arrange(axis);
    engine::Object &picture = *parts[0], &caption = *parts[1];
    if (axis == 0) return arrangeWidths(picture, caption);
    // Widths are laid out before the height is known, so a change of shape has to redo them.
    const bool isCard = room(1) >= cardHeight;
    if (std::exchange(isCard_, isCard) != isCard) {
        arrangeWidths(picture, caption);
        for (engine::Object* part : parts) engine::layOut(*part);
    }
    arrangeHeights(picture, caption);
}

void PictureAndCaption::arrangeWidths(engine::Object& picture, engine::Object& caption) {
    const float captionStart = isCard_ ? 0 : smallPicture + spacing;
    place(picture, 0, 0, isCard_ ? room(0) : smallPicture);
    place(caption, 0, captionStart, room(0) - captionStart);
    const engine::Align side = isCard_ ? engine::Align::MiddleCenter : engine::Align::MiddleLeft;
    for (engine::Label* label : caption.all<engine::Label>()) label->align = side;
    for (engine::Group* line : caption.all<engine::Group>()) line->align = side;
}

void PictureAndCaption::arrangeHeights(engine::Object& picture, engine::Object& caption) {
    engine::Label& name = *caption.find<engine::Label>();
    if (!isCard_) {
        name.fontSize = smallFont;
        auto* lines = caption.get<engine::Group>();
        const float height = lines ? std::min(lines->naturalSize(1), room(1)) : room(1);
        place(picture, 1, 0, room(1));
        place(caption, 1, (room(1) - height) / 2, height);
        return;
    }
    const float side = std::min({room(1) - captionHeight, room(0), largestPicture});
    const float gap = (room(1) - side - captionHeight) / 5;
    name.fontSize = std::max(std::round(largestFont * side / largestPicture), smallFont);
    // Two lines of a larger name need more height, which the gaps above and below can spare.
    const float growth = std::min(2.5f * (name.fontSize - smallFont), 1.5f * gap);
    // A line that is hidden keeps its place, so that the names of neighbours stay level.
    float hidden = 0;
    for (const auto& line : caption.children())
        if (!line->isActiveSelf()) hidden += line->rect()->sizeDelta.y;
    place(picture, 1, 2 * gap, side);
    place(caption, 1, 3 * gap + side - growth / 2, captionHeight + growth - hidden);
}

}  // namespace Quorvane::KVT
