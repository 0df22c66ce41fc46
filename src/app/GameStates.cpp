#include "app/GameStates.h"

#include "common/logging/Logger.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {

Cover CoverOf(const Common::AbstractFSMState* state) {
    const auto* screen = dynamic_cast<const ScreenState*>(state);
    return screen ? screen->cover : Cover::Full;
}

template <StateNameText name>
void ClosableState<name>::OnEnter(const std::any&) {
    this->template GetPanel<PanelStats>()->SetIsOffsetForCloseButton(true);
}
template class ClosableState<"GameStateConsole">;
template class ClosableState<"GameStateDevelopNewGame">;
template class ClosableState<"GameStateGameHistory">;
template class ClosableState<"GameStateProject">;
template class ClosableState<"GameStateResearch">;
template class ClosableState<"GameStateTraining">;

void GameStateMain::OnEnter(const std::any&) { GetPanel<PanelStats>()->SetIsOffsetForCloseButton(false); }

void GameStateReviews::OnEnter(const std::any&) { GetPanel<PanelStats>()->SetIsVisible(false); }

void GameStateGameComplete::EnableBackgroundPanels(bool value) {
    GetPanel<PanelGameStats>()->SetIsVisible(value);
    GetPanel<PanelStats>()->SetIsVisible(value);
}

void GameStateLoading::OnEnter(const std::any&) {
    Common::Logger("Quorvane.KVT.GameStateLoading")
        .Error(
            "GameStateLoading is not meant to be used anymore. The Loading graphics can be displayed "
            "directly by setting the PanelLoading to IsVisible when needed.");
}

}  // namespace Quorvane::KVT
