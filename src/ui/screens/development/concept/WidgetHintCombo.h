#pragma once

#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

// The pill that rates a combination. It hangs on the lower edge of the row of picks, centred on those it
// rates.
class WidgetHintCombo final : public KVTTextContainer {
public:
    float pos1Genre = 1, pos2Genres = 1.5f;  // of its centre, counted in picks from the row's start
    float width1Genre = 0, width2Genres = 0;

    REFLECT_DERIVED(WidgetHintCombo, KVTTextContainer, pos1Genre, pos2Genres, width1Genre, width2Genres);

    void SetIs1Genre(bool is1Genre);
    void SetColor(engine::Color color);
};

}  // namespace Quorvane::KVT
