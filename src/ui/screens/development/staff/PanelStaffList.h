#pragma once

#include "ui/screens/development/staff/SelectionItemCharacter.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelStaffList.h"

namespace Quorvane::KVT {

class UI;

// Everybody in the company, with their skills and salaries.
class PanelStaffList final : public AbstractKVTSelectionPanel, public views::PanelStaffList {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnButtonConfirm() override;

private:
    void OnFireEmployee(const std::shared_ptr<Character>& staff);

    engine::Inject<UI> ui_;
    SelectionListController<SelectionItemCharacter> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
