#pragma once

#include "ui/screens/development/contracts/SelectionItemContract.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelContractWork.h"

namespace Quorvane::KVT {

class ProjectContracts;

// Lists the jobs or the publishing deals on offer, whichever UISettings::selectedContractType names.
class PanelContractWork final : public AbstractKVTSelectionPanel, public views::PanelContractWork {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnInitializeLoca() override;
    void OnButtonConfirm() override { OnButtonAcceptContract(); }

private:
    static constexpr std::string_view contractTypeGeneric = "generic";

    void OnItemSelected(const SelectionItemContract& item);
    void UpdateButtonConfirm();
    void OnButtonAcceptContract();
    void acceptContract(std::shared_ptr<ProjectContract> contract);

    engine::Inject<PanelStats> panelStats_;
    engine::Inject<ProjectContracts> projectContracts_;
    SelectionListController<SelectionItemContractGeneric> widgetSelectionListGeneric_;
    SelectionListController<SelectionItemContractProject> widgetSelectionListProject_;
    std::shared_ptr<ProjectContract> selectedContract_;
};

}  // namespace Quorvane::KVT
