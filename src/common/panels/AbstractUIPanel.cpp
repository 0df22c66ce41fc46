#include "common/panels/AbstractUIPanel.h"

#include <algorithm>
#include <boost/algorithm/string.hpp>

#include "common/controller/BuildInfo.h"
#include "common/fsm/AbstractFSMState.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"

namespace Quorvane::Common {

std::vector<std::string> PanelIgnoreList::BuildConfigurations() const {
    std::vector<std::string> names;
    if (!buildConfiguration.empty()) boost::split(names, buildConfiguration, boost::is_any_of(",;"));
    return names;
}

void PanelIgnoreList::ApplyIgnoreList(const std::vector<PanelIgnoreList>& ignoreLists) {
    const BuildInfo* build = BuildInfo::Instance.get();
    if (!build || build->buildConfiguration.empty()) return;
    for (const PanelIgnoreList& list : ignoreLists) {
        const auto names = list.BuildConfigurations();
        const bool isListed = std::ranges::find(names, build->buildConfiguration) != names.end();
        if (isListed == list.isWhiteList) continue;
        for (const auto& object : list.objects)
            if (object) object->destroy();
    }
}

void AbstractUIPanel::awake() {
    PanelIgnoreList::ApplyIgnoreList(ignoreLists);
    OnAwake();
}

void AbstractUIPanel::PanelInitialize(FSMSystem& fsmSystem, bool autoUISetActive, AbstractFSMState& state) {
    autoUISetActive_ = autoUISetActive;
    if (fsmSystem_ && fsmSystem_ != &fsmSystem)
        log_.Error(
            "Trying to register panel in more than one states that are in different FsmSystems. This is "
            "currently not tested and shouldn't be done.");
    fsmSystem_ = fsmSystem;
    state_ = &state;
    states_.push_back(&state);
    statesTable_.emplace(state.StateName, &state);
    if (autoUISetActive_) SetPanelActive(false);
    if (!std::exchange(isInitialized_, true)) OnInitOnce();
    OnInitForState(state);
}

void AbstractUIPanel::PanelEnter(const std::any& onEnterParams) {
    state_ = statesTable_.at(fsmSystem_->CurrentStateName());
    if (autoUISetActive_) SetPanelActive(true);
    OnEnter(onEnterParams);
}

void AbstractUIPanel::PanelLeave() {
    ++timesLeft_;
    if (autoUISetActive_) SetPanelActive(false);
    OnLeave();
}

float AbstractUIPanel::TimeInState() const { return state_ ? state_->TimeInState() : 0; }
float AbstractUIPanel::TimeInStateRealTime() const { return state_ ? state_->TimeInStateRealTime() : 0; }
engine::Canvas* AbstractUIPanel::Canvas() const { return object().get<engine::Canvas>(); }
engine::Vec2 AbstractUIPanel::GetAnchoredPositionFromWorldPosition(engine::Vec2 posWorld) const {
    const engine::Vec2 share = engine::worldView().worldToPixel(posWorld) / engine::interface().screen.size;
    return (share - engine::Vec2{0.5f, 0.5f}) * object().rect()->size;
}
bool AbstractUIPanel::GetIsFadeInProgress() const { return fsmSystem_->GetIsFadeInProgress(); }
bool AbstractUIPanel::IsLeaving() const {
    return fsmSystem_ && fsmSystem_->IsChangePending() && fsmSystem_->CurrentState() == state_;
}

void AbstractUIPanel::ChangeStateNoFade(std::string_view newStateName, std::any onEnterParam) {
    fsmSystem_->ChangeStateNoFade(newStateName, std::move(onEnterParam));
}
void AbstractUIPanel::ChangeState(std::string_view newStateName, std::string_view fadeGroupName,
                                  std::any onEnterParam) {
    fsmSystem_->ChangeState(newStateName, fadeGroupName, std::move(onEnterParam));
}

FSMSystem* AbstractUIPanel::FsmSystem() const { return fsmSystem_.get(); }

PanelVisit::PanelVisit(const engine::Object& partOfPanel)
    : panel_(partOfPanel.findInParents<AbstractUIPanel>()), timesLeft_(panel_ ? panel_->timesLeft_ : 0) {}

}  // namespace Quorvane::Common
