#pragma once

#include "ui/screens/development/contracts/SelectionItemContract.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelContractWork.h"

namespace Quorvane::KVT {

class ProjectContracts;

// The jobs or the publishing deals on offer, as the settings say.
class PanelContractWork final : public AbstractKVTSelectionPanel, public views::PanelContractWork {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    void OnButtonConfirm() override;

private:
    void Select(std::shared_ptr<ProjectContract> contract);

    engine::Inject<ProjectContracts> projectContracts_;
    SelectionListController<SelectionItemContract> widgetSelectionList_;
    std::shared_ptr<ProjectContract> selectedContract_;
};

}  // namespace Quorvane::KVT
