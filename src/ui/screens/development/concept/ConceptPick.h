#pragma once

#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

// A field of the concept form. It opens a list and shows what was picked there, or a prompt while it is
// empty.
class ConceptPick : public KVTButtonContainer {
public:
    const engine::Picture *emptyFace = nullptr, *emptyIcon = nullptr;
    engine::Ref<engine::Image> plate;  // optional: a square behind pictures that have none of their own
    engine::Color emptyColor = engine::Color::fromHex(0x7A6A99),
                  pickedColor = engine::Color::fromHex(0x2B1B45);

    REFLECT_DERIVED(ConceptPick, KVTButtonContainer, emptyFace, emptyIcon, plate, emptyColor, pickedColor);

    void ShowPicked(std::string_view name, const engine::Picture* picture);
    void ShowEmpty(std::string_view prompt);

    void awake() override;
    void lateUpdate() override;

private:
    void SetIsPicked(bool isPicked);

    const engine::Picture* pickedFace_ = nullptr;
    bool isPicked_ = false;
};

}  // namespace Quorvane::KVT
