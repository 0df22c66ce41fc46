#pragma once

#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

// Shows a plain caption, or the name of the platform that is chosen.
class ButtonSelectPlatform : public KVTButtonContainer {
public:
    engine::Ref<engine::Label> textPlatformName;
    engine::Ref<engine::Object> goPlatformText;

    REFLECT_DERIVED(ButtonSelectPlatform, KVTButtonContainer, textPlatformName, goPlatformText);

    void SetIsPlatformSelected(bool isSelected);

protected:
    void OnSetText(std::string_view value) override;
};

}  // namespace Quorvane::KVT
