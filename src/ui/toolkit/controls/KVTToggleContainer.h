#pragma once

#include <vector>

#include "common/logging/Logger.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

// A button that can be chosen. Those of one group exclude one another: choosing one is the only way to give
// up another.
class KVTToggleContainer : public KVTButtonContainer {
public:
    engine::Ref<engine::Object> goSelected;  // shown while chosen
    engine::Ref<engine::Object> group;       // whose toggles belong together

    REFLECT_DERIVED(KVTToggleContainer, KVTButtonContainer, goSelected, group);

    using ToggleGroup = std::vector<engine::Ref<KVTToggleContainer>>;

    void SetIsSelected(bool isSelected);
    void SetToggleGroup(ToggleGroup toggles) { toggleGroup_ = std::move(toggles); }

private:
    void SetSelected(bool isSelected);

    ToggleGroup toggleGroup_;
    static inline const Common::Logger log_{"Quorvane.KVT.KVTToggleContainer"};
};

}  // namespace Quorvane::KVT
