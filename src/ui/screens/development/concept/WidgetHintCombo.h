#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class HintBar;

// The line below a row of picks whose bar rates a combination. The bar is as long as the picks it rates.
class WidgetHintCombo final : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<HintBar> bar;
    float width1Genre = 2, width2Genres = 3;  // counted in picks

    REFLECT(WidgetHintCombo, bar, width1Genre, width2Genres);

    void SetIs1Genre(bool is1Genre);
};

}  // namespace Quorvane::KVT
