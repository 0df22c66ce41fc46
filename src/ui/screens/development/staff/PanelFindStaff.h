#pragma once

#include <optional>
#include <string>
#include <vector>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelFindStaff.h"

namespace Quorvane::KVT {

class GameManager;
class KVTToggleContainer;
class PanelStats;
class Tutorial;

// Starts the search for somebody to fill a desk.
class PanelFindStaff final : public AbstractKVTPanel, public views::PanelFindStaff {
public:
    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;  // the desk's number
    void OnInitializeLoca() override;

private:
    double Budget() const;
    void OnSliderBudgetChanged(float) { updateCost(); }
    void updateCost();
    void ShowExpectedApplicants();
    void SelectTest(std::optional<std::string> id);
    static void SetToggleSelected(KVTToggleContainer& toggle, bool value);
    void OnButtonHireTest(const std::string& id);
    void OnButtonConfirm();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Tutorial> tutorial_;
    std::vector<engine::Ref<KVTToggleContainer>> buttonsOptions_;
    int hiringSlot_ = 1;
    std::optional<std::string> selectedTests_;
    engine::Color colorTextCostsOnInit_;
};

}  // namespace Quorvane::KVT
