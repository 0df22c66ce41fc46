#pragma once

#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

// Leads to a list and shows what was picked from it, or what belongs there.
class ConceptPick : public KVTButtonContainer {
public:
    const engine::Picture *emptyFace = nullptr, *emptyIcon = nullptr;
    engine::Color emptyColor;

    REFLECT_DERIVED(ConceptPick, KVTButtonContainer, emptyFace, emptyIcon, emptyColor);

    void ShowPicked(std::string_view name, const engine::Picture* picture);
    void ShowEmpty(std::string_view invitation);

    void awake() override;

private:
    const engine::Picture* pickedFace_ = nullptr;
    engine::Color pickedColor_;
};

}  // namespace Quorvane::KVT
