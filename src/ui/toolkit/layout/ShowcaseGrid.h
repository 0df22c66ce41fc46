#pragma once

#include "engine/ui/Layout.h"

namespace Quorvane::KVT {

// A grid whose first members get large cells, in whole lines, and the rest small ones below them. Cells widen
// to fill their line.
class ShowcaseGrid final : public engine::Group {
public:
    engine::Vec2 cell{100, 100}, restCell{100, 100}, gap;
    float showcaseHeight = 0;  // the large cells grow until their lines together are this high
    int showcaseCount = 0;

    REFLECT_DERIVED(ShowcaseGrid, engine::Group, cell, restCell, gap, showcaseHeight);

    float naturalSize(int axis) override;
    void arrange(int axis) override;

private:
    float largestScaleIn(engine::Vec2) override { return 0; }  // never centred as a short list
    int columnsOf(engine::Vec2 size) const;
    engine::Rect cellAt(int index) const;  // from the top left, inside the padding
};

}  // namespace Quorvane::KVT
