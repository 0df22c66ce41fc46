#include "ui/screens/development/console/SelectionItemConsole.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemConsole::OnSetContent(const ConsoleType& console, const std::any&) {
    tile->SetText(KVTExtensions::format(KVTExtensions::localize("Variation {0}"), console.displayCount));
    tile->SetIcon(gameConfig_->GetPlatformIcon(console.GetSpriteName()));
}

}  // namespace Quorvane::KVT
