#include "ui/screens/development/offers/SelectionItemProject.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/ResearchItem.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void SelectionItemProject::OnSetContent(const std::shared_ptr<ResearchItem>& project, const std::any&) {
    tile->SetText(project->NameLocalized());
    tile->SetIcon(gameConfig_->GetPanel(project->iconUri));
    Common::SetTranslatedText(*textDescription, localize(project->description));
    textSize->SetText(localize("Project Size: ") +
                      (project->pointsCost ? KVTExtensions::textOf(*project->pointsCost) : ""));
}

}  // namespace Quorvane::KVT
