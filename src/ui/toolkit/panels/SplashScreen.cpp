#include "ui/toolkit/panels/SplashScreen.h"

#include "app/GameController.h"
#include "ui/screens/main/career/PanelSplashScreen.h"

namespace Quorvane::KVT {

bool SplashScreen::isVisible() const {
    const auto* panel = gameController_->GetUIPanel<PanelSplashScreen>();
    return panel && panel->IsVisible();
}

}  // namespace Quorvane::KVT
