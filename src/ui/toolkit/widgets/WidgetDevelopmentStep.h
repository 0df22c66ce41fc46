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
    static constexpr std::size_t itemCount = 3;

    engine::Event<> OnSliderValueChanged;

    void Populate(const std::vector<std::shared_ptr<StageMission>>& missions);
    void SetColor(std::size_t index, engine::Color color);  // of a slider and its part of the bar
    void SetSliderValues(const std::vector<float>& percentages);
    std::vector<float> GetSliderValues() const;  // 0 to 1

    void awake() override;

private:
    template <class T>
    using Three = std::array<engine::Ref<T>, itemCount>;

    Three<WidgetDevelopmentSlider> Sliders() const { return {slider1, slider2, slider3}; }
    Three<KVTFilledImage> TimeAllocation() const { return {time1, time2, time3}; }
    Three<engine::Box> Marks() const { return {mark1, mark2, mark3}; }  // the missions' icons on the bar
    void OnDevSliderValueChanged(float);
    void OnUpdateTimeAllocations();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetDevelopmentStep"};
    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
