#pragma once

#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

// A choice with a second line and a figure.
class InfoTile : public KVTToggleContainer {
public:
    engine::Ref<engine::Label> details, value;

    REFLECT_DERIVED(InfoTile, KVTToggleContainer, details, value);

    // An empty text leaves its room to the others.
    void SetDetails(std::string_view text);
    void SetValue(std::string_view text);
};

}  // namespace Quorvane::KVT
