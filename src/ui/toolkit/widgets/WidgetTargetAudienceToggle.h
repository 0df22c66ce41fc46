#pragma once

#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace engine {
class Graphic;
}

namespace Quorvane::KVT {

// An audience to choose, with the age mark that goes on the box.
class WidgetTargetAudienceToggle final : public KVTToggleContainer {
public:
    engine::Ref<engine::Label> textShortLabel;
    engine::Ref<engine::Graphic> imageSelected;
    REFLECT_DERIVED(WidgetTargetAudienceToggle, KVTToggleContainer, textShortLabel, imageSelected);

    void SetTextShort(std::string_view value);
    void SetColor(engine::Color color);
};

// The colour in which the letter of an age mark can be read on that background.
engine::Color inkOnAudienceColor(engine::Color background);

}  // namespace Quorvane::KVT
