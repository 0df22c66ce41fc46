#include "ui/toolkit/layout/ShowcaseGrid.h"

#include <algorithm>
#include <cmath>

#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

int ShowcaseGrid::columnsOf(engine::Vec2 size) const {
    return std::max(int((room(0) + gap.x) / (size.x + gap.x)), 1);
}

float ShowcaseGrid::heightInShowcase(int lines) const {
    const float view = object().parent()->rect()->size.y - paddingAlong(1) + gap.y;
    const float least = std::max(cell.y, (showcaseHeight + gap.y) / float(lines) - gap.y) + gap.y;
    const int seen = std::clamp(int(view / least), 1, lines);
    const float below = std::max(view - float(seen) * least, 0.f), restLine = restCell.y + gap.y;
    const float grown = seen < lines ? below : std::fmod(below, restLine);
    return least + grown / float(seen) - gap.y;
}

engine::Rect ShowcaseGrid::cellAt(int index) const {
    const auto inBlock = [this](int number, int columns, float top, float height) {
        const float step = (room(0) + gap.x) / float(columns);
        const int line = number / columns;
        return engine::Rect{float(number % columns) * step, top + float(line) * (height + gap.y),
                            step - gap.x, height};
    };
    // If there are fewer large cells than fit into a line, they share its whole width.
    const int columns = std::clamp(showcaseCount, 1, columnsOf(cell)),
              lines = (showcaseCount + columns - 1) / columns;
    const float height = lines > 0 ? heightInShowcase(lines) : 0;
    if (index < lines * columns) return inBlock(index, columns, 0, height);
    return inBlock(index - lines * columns, columnsOf(restCell), float(lines) * (height + gap.y), restCell.y);
}

float ShowcaseGrid::naturalSize(int axis) {
    const int count = int(std::max(members().size(), plannedCount));
    if (count == 0) return paddingAlong(axis);
    if (axis == 0) return cell.x + paddingAlong(0);
    const engine::Rect last = cellAt(count - 1);
    return last.position().y + last.size().y + paddingAlong(1);
}

void ShowcaseGrid::arrange(int axis) {
    int index = 0;
    for (engine::Object* member : members()) {
        const engine::Rect box = cellAt(index++);
        const engine::Vec2 corner = box.position(), size = box.size();
        place(*member, axis, axis ? corner.y : corner.x, axis ? size.y : size.x);
    }
}

}  // namespace Quorvane::KVT
