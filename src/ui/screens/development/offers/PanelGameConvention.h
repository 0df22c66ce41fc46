#pragma once

#include <string_view>

#include "simulation/market/Sales.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/widgets/WidgetConventionBooth.h"
#include "views/PanelGameConvention.h"

namespace engine {
class Pictures;
}

namespace Quorvane::KVT {

class GameManager;
struct Booth;

// Shows how many visitors the company's stand drew, and what the company gains from them. A tap beside the
// button hurries it all up.
class PanelGameConvention final : public AbstractKVTPanel, public views::PanelGameConvention {
public:
    // In seconds.
    float counterDuration = 10, startAnimationDelay = 1, impactAnimationDelay = 2, visitorCountDelay = 0.1f,
          statsUnveilDelay = 0.5f, flapSpeed = 0.35f;
    float pulsePower = 1.2f, pulseSpeed = 0.1f, speedupAmmount = 16;
    REFLECT_DERIVED(PanelGameConvention, AbstractKVTPanel, counterDuration, startAnimationDelay,
                    impactAnimationDelay, visitorCountDelay, statsUnveilDelay, flapSpeed, pulsePower,
                    pulseSpeed, speedupAmmount);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnUpdate() override;
    void OnLeave() override;
    void OnUserClick(int clickCount) override;

private:
    const Booth* BookedBooth() const;
    void HideResults();
    engine::Routine Wait(float seconds) const;
    engine::Routine Present();
    engine::Routine CountVisitors();
    engine::Routine SpawnVisitors();
    void SpawnVisitor(const WidgetConventionBooth::Visitor& visitor);
    engine::Routine CountBonus();
    engine::Routine CountBonus(engine::Ref<WidgetGameConventionStat> line, double value, bool isPercentage);
    void OnButtonConfirm();

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sales> sales_;
    engine::Inject<engine::Pictures> pictures_;
    UIModalEnterParams enterParams_;
    int boothId_ = 1;
    double visitors_ = 0;
    ConventionBonus bonus_;
    float animationSpeedMod_ = 1;
};

}  // namespace Quorvane::KVT
