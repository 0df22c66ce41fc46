#pragma once

#include <functional>
#include <optional>
#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetLabsButton.h"

namespace Quorvane::KVT {

class GameConfig;
struct ResearchItem;

// The card of a laboratory: its project, what it costs and, while the player visits it, a slider for its
// budget.
class WidgetLabsButton final : public Common::CachedComponentsBehaviour, public views::WidgetLabsButton {
public:
    void SetClick(std::function<void()> action) { onClick_ = std::move(action); }
    // Called with the percentage when the player moves the slider.
    void SetSliderCallback(std::function<void(double)> callback) { onSlider_ = std::move(callback); }

    void ShowProject(const ResearchItem* project);  // null: the laboratory is idle
    void SetBudgetText(double costPerMonth);
    void SetBudgetSliderValue(double percentage);
    void InitializeLoca();
    void Inspect(bool isLarge);

    void awake() override;
    void update() override;

private:
    void SetProjectIcon(const std::string& path);
    void OnSlider(float value);
    void ApplySize();

    engine::Inject<GameConfig> gameConfig_;
    std::function<void()> onClick_;
    std::function<void(double)> onSlider_;
    std::optional<double> shownBudget_;
    std::optional<std::string> shownIconUrl_;
    bool isSettingSlider_ = false;  // to a value that the player did not choose
    bool isLarge_ = false;
    float size_ = 0;  // 0 small, 1 large
};

}  // namespace Quorvane::KVT
