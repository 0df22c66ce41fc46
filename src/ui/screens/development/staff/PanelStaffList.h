#pragma once

#include "ui/screens/development/staff/SelectionItemCharacter.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelStaffList.h"

namespace Quorvane::KVT {

// Everybody in the company, with what they can do and earn.
class PanelStaffList final : public AbstractKVTSelectionPanel, public views::PanelStaffList {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnButtonConfirm() override;

private:
    SelectionListController<SelectionItemCharacter> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
