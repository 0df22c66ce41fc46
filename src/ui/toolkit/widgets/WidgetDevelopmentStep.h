#pragma once

#include <array>
#include <memory>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "views/WidgetDevelopmentStep.h"

namespace Quorvane::KVT {

class DevelopmentStage;
class GameManager;
struct StageMission;

// Shares out the time of a stage among its three missions: a slider for each, and one bar with their shares.
class WidgetDevelopmentStep final : public Common::CachedComponentsBehaviour,
                                    public views::WidgetDevelopmentStep {
public:
    engine::Event<> OnSliderValueChanged;

    void Populate(const std::vector<std::shared_ptr<StageMission>>& missions);
    void SetSliderValues(const std::vector<float>& percentages);
    std::vector<float> GetSliderValues() const;  // 0 to 1

    void awake() override;

private:
    std::array<engine::Ref<WidgetDevelopmentSlider>, 3> Sliders() const {
        return {slider1, slider2, slider3};
    }
    void OnDevSliderValueChanged(float);
    void OnUpdateTimeAllocations();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetDevelopmentStep"};
    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
