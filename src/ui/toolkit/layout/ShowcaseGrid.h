#pragma once

#include "engine/ui/Layout.h"

namespace Quorvane::KVT {

// A grid in a scroll view whose first members get large cells, in whole lines, and the rest small ones below
// them. The large cells grow to fill their lines, and so high that the view ends after a whole line.
class ShowcaseGrid final : public engine::Group {
public:
    engine::Vec2 cell{100, 100}, restCell{100, 100}, gap;
    float showcaseHeight = 0;  // the least height of all large cells together
    int showcaseCount = 0;

    REFLECT_DERIVED(ShowcaseGrid, engine::Group, cell, restCell, gap, showcaseHeight);

    float naturalSize(int axis) override;
    void arrange(int axis) override;

private:
    float largestScaleIn(engine::Vec2) override { return 0; }  // never centred as a short list
    int columnsOf(engine::Vec2 size) const;
    float heightInShowcase(int lines) const;  // of a cell
    engine::Rect cellAt(int index) const;     // from the top left, inside the padding
};

}  // namespace Quorvane::KVT
