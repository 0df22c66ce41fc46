#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"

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
    slider1->SetSliderColor(time1->imageFill->color);
    slider2->SetSliderColor(time2->imageFill->color);
    slider3->SetSliderColor(time3->imageFill->color);
    OnUpdateTimeAllocations();
}

void WidgetDevelopmentStep::Populate(const std::vector<std::shared_ptr<StageMission>>& missions) {
    const auto stored = developmentStage_->getDevStageSliderValues(gameManager_->getCurrentDevStage());
    const auto sliders = Sliders();
    for (std::size_t i = 0; i < sliders.size(); ++i)
        sliders[i]->Populate(*missions.at(i), i < stored.size() ? stored[i] : evenShare);
    OnUpdateTimeAllocations();
}

void WidgetDevelopmentStep::SetSliderValues(const std::vector<float>& percentages) {
    const auto sliders = Sliders();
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
    time1->SetFill(shares[0] / 100);
    time2->SetFill((shares[0] + shares[1]) / 100);
    time3->SetFill(1);
}

}  // namespace Quorvane::KVT
