#pragma once

#include "ui/screens/development/staff/SelectionItemApplicant.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelHireStaff.h"

namespace Quorvane::KVT {

class UI;
class VisualsManager;

// Those who answered a search. It ends here, whether somebody is hired or not.
class PanelHireStaff final : public AbstractKVTSelectionPanel, public views::PanelHireStaff {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnButtonConfirm() override;

private:
    engine::Inject<UI> ui_;
    engine::Inject<VisualsManager> visualsManager_;
    SelectionListController<SelectionItemApplicant> widgetSelectionList_;
    std::shared_ptr<ApplicantData> applicant_;
};

}  // namespace Quorvane::KVT
