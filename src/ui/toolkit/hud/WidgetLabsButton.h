#pragma once

#include <functional>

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
    std::function<void()> OnClick;
    std::function<void(double)> OnBudgetChanged;  // by the player, from 0 to 1

    void ShowProject(const ResearchItem* project);  // none: the laboratory is idle
    void ShowBudget(double share, double costPerMonth);
    void Inspect(bool isLarge);

    void awake() override;
    void update() override;

private:
    void OnSlider(float value);

    engine::Inject<GameConfig> gameConfig_;
    bool isShowing_ = false;  // a value that is not the player's
};

}  // namespace Quorvane::KVT
