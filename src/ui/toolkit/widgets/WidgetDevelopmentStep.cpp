/*
 * Keeps three sliders and the bar of their shares in step. A slider's change redraws the bar first
 * and then raises OnSliderValueChanged, so listeners find it up to date. The bar is worked out
 * afresh from the sliders each time, and no shares are stored here. Populate and awake also redraw
 * it directly.
 */
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/widgets/WidgetDevelopmentSlider.h"

namespace Quorvane::KVT {

constexpr float evenShare = 33.333332f;  // percent

void WidgetDevelopmentStep::awake() {
    for (const auto& widget : Sliders())
        widget->slider->changed.add<&WidgetDevelopmentStep::OnDevSliderValueChanged>(this);
    OnUpdateTimeAllocations();
}

void WidgetDevelopmentStep::Populate(const std::vector<std::shared_ptr<StageMission>>& missions) {
    if (missions.size() != itemCount)
        log_.Error(KVTExtensions::format("items.Count != itemCount ({0}!={1})", missions.size(), itemCount));
    const auto stored = developmentStage_->getDevStageSliderValues(gameManager_->getCurrentDevStage());
    // Missions beyond the third are ignored. With fewer than three, the remaining sliders keep
    // what they showed before.
    for (std::size_t i = 0; i < std::min(missions.size(), itemCount); ++i) {
        // A stage may have fewer stored values than missions; those without one get an even third.
        Sliders()[i]->Populate(*missions[i], i < stored.size() ? stored[i] : evenShare);
        // The mark borrows the slider's icon, so the slider has to be populated first.
        Marks()[i]->object().find<engine::Image>()->picture = Sliders()[i]->imageIcon->picture;
    }
    OnUpdateTimeAllocations();
}

void WidgetDevelopmentStep::SetColor(std::size_t index, engine::Color color) {
    Sliders()[index]->SetSliderColor(color);
    TimeAllocation()[index]->SetColor(color);
}

void WidgetDevelopmentStep::SetSliderValues(const std::vector<float>& percentages) {
    const auto sliders = Sliders();
    // A list of the wrong length is refused as a whole, and no slider moves.
    if (percentages.size() != sliders.size()) return log_.Warn("values.Count != itemCount");
    for (std::size_t i = 0; i < sliders.size(); ++i) sliders[i]->slider->setValue(percentages[i] / 100);
}

std::vector<float> WidgetDevelopmentStep::GetSliderValues() const {
    return {slider1->slider->value(), slider2->slider->value(), slider3->slider->value()};
}

void WidgetDevelopmentStep::OnDevSliderValueChanged(float) {
    OnUpdateTimeAllocations();
    OnSliderValueChanged();
}

// The bars lie over one another, so that each shows only what the ones before it leave.
void WidgetDevelopmentStep::OnUpdateTimeAllocations() {
    const std::vector<float> shares = DevelopmentStage::ConvertToDisplayValues(GetSliderValues());
    float start = 0;
    for (std::size_t i = 0; i < itemCount; ++i) {
        const float share = shares[i] / 100;
        // Each bar is filled up to the end of its own share, counted from the left. Shares of 50,
        // 30 and 20 percent give fills of 0.5, 0.8 and 1.
        TimeAllocation()[i]->SetFill(start + share);
        engine::RectTransform& mark = *Marks()[i]->object().rect();
        // The mark sits in the middle of its share: with 50, 30 and 20 percent, at 0.25, 0.65 and
        // 0.9. Both anchors get the same x, so it hangs from a single point.
        mark.anchorMin.x = mark.anchorMax.x = start + share / 2;
        start += share;
    }
}

}  // namespace Quorvane::KVT
