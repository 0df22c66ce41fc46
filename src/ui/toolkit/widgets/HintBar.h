/*
 * Shows a text whose background, icon and colour follow one mood.
 */
#pragma once

#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

// SetMood() uses the order for colours and the names for picture paths.
enum class HintMood { Good, Middling, Bad };
ENUM_NAMES(HintMood, Good, Middling, Bad);

// Tells what a choice is worth.
class HintBar : public KVTTextContainer {
public:
    HintMood mood = HintMood::Good;
    engine::Ref<engine::Image> face;

    REFLECT_DERIVED(HintBar, KVTTextContainer, mood, face);

    void SetMood(HintMood value);

    void awake() override { SetMood(mood); }
};

}  // namespace Quorvane::KVT
