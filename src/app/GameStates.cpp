#include "app/GameStates.h"

#include "common/logging/Logger.h"
#include "engine/ui/Interface.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {

static ScreenTraits traitsOf(const Common::AbstractFSMState* state) {
    const auto* screen = dynamic_cast<const ScreenState*>(state);
    return screen ? screen->traits : ScreenTraits{.cover = Cover::Full};
}

Cover CoverOf(const Common::AbstractFSMState* state) { return traitsOf(state).cover; }
bool IsSmooth(const Common::AbstractFSMState* state) { return traitsOf(state).isSmooth; }

void ScreenState::OnEnter(const std::any&) {
    constexpr double secondsToRise = 0.3;  // until a sheet stands
    engine::interface().screenComes(secondsToRise);
    if (traits.hasCloseButton) GetPanel<PanelStats>()->SetIsOffsetForCloseButton(true);
}

void GameStateMain::OnEnter(const std::any&) { GetPanel<PanelStats>()->SetIsOffsetForCloseButton(false); }

void GameStateLoading::OnEnter(const std::any&) {
    Common::Logger("Quorvane.KVT.GameStateLoading")
        .Error(
            "GameStateLoading is not meant to be used anymore. The Loading graphics can be displayed "
            "directly by setting the PanelLoading to IsVisible when needed.");
}

}  // namespace Quorvane::KVT
