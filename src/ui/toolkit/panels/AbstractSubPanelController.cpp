#include "ui/toolkit/panels/AbstractSubPanelController.h"

#include <algorithm>

#include "common/extensions/CommonExtensions.h"
#include "engine/core/Services.h"
#include "engine/ui/Afterimage.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"

namespace Quorvane::KVT {

void AbstractSubPanelController::Initialize(const SubPanels& subPanels, engine::Component& panelRoot) {
    if (subPanels.empty()) return log_.Warn("subPanelsList.Count == 0");
    panelRoot_ = panelRoot;
    subPanels_ = subPanels;
    for (const auto& subPanel : subPanels) subPanel->Initialize(*this);
    FindStart();
    OnInitialize(subPanels);
}

void AbstractSubPanelController::FindStart() {
    const auto isStart = [](const auto& subPanel) { return subPanel->isStartPanel; };
    if (std::ranges::count_if(subPanels_, isStart) > 1)
        log_.Error("More than 1 main subpanel given. This is not supported.");
    const auto first = std::ranges::find_if(subPanels_, isStart);
    if (first == subPanels_.end())
        log_.Info("No start panel set. Making the first subpanel the start-panel.");
    subPanelStart_ = first == subPanels_.end() ? subPanels_.front() : *first;
}

void AbstractSubPanelController::ChangeToSubPanel(AbstractSubPanel* subPanel, int entryId) {
    subPanelEntryId_ = entryId;
    if (currentSubPanel_) engine::service<engine::Afterimage>().keep();
    if (currentSubPanel_) currentSubPanel_->Leave();
    if (subPanel) subPanel->Enter(entryId, panelRoot_->object());
    currentSubPanel_ = subPanel;
    OnChangeSubPanel();
}

void AbstractSubPanelController::OnChangeSubPanel() {
    if (OnSubPanelChanged.empty()) return Common::CommonExtensions::InvokeSafe(std::function<void()>());
    OnSubPanelChanged(*this);
}

bool AbstractSubPanelController::GetIsInStartPanel() const {
    return !currentSubPanel_ || currentSubPanel_ == subPanelStart_;
}

AbstractSubPanelController::SubPanels AbstractSubPanelController::GetSubPanels(bool includeStartPanel) const {
    SubPanels found = subPanels_;
    if (!includeStartPanel) std::erase_if(found, [](const auto& subPanel) { return subPanel->isStartPanel; });
    return found;
}

void ControllerForPages::ChangeToNextPage() {
    if (pageId_ + 1 >= int(subPanels_.size())) return log_.Warn("Final page reached");
    ChangeToSubPanel(subPanels_[std::size_t(pageId_ + 1)].get(), 0);
}
bool ControllerForPages::IsFinalPage() const {
    return CurrentSubPanel() && subPanels_.back() == CurrentSubPanel();
}

void ControllerForPages::OnChangeSubPanel() {
    AbstractSubPanelController::OnChangeSubPanel();
    const auto found = std::ranges::find(subPanels_, CurrentSubPanel());
    pageId_ = found == subPanels_.end() ? -1 : int(found - subPanels_.begin());
}

}  // namespace Quorvane::KVT
