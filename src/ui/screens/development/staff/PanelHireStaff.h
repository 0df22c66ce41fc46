#pragma once

#include "ui/screens/development/staff/SelectionItemApplicant.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelHireStaff.h"

namespace Quorvane::KVT {

class UI;

// The applicants of a search. Leaving ends the search, whether somebody was hired or not.
class PanelHireStaff final : public AbstractKVTSelectionPanel, public views::PanelHireStaff {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnButtonConfirm() override;

private:
    void OnItemSelected(const SelectionItemApplicant& item);

    engine::Inject<UI> ui_;
    SelectionListController<SelectionItemApplicant> widgetSelectionList_;
    std::shared_ptr<ApplicantData> applicant_;
};

}  // namespace Quorvane::KVT
