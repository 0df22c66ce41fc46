#include "ui/screens/development/concept/SubPanelGameEngine.h"

#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SubPanelGameEngine::OnEnter() {
    const Company& company = *gameManager_->company;
    SelectionListParams options;
    options.setContentParams = company.currentGame->engine;
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, {company.engines.rbegin(), company.engines.rend()},
        itemFadeDelay,
        [this](SelectionItemEngine& item) {
            gameManager_->company->currentGame->engine = item.Content();
            ChangeToStart();
        },
        std::move(options));
}

}  // namespace Quorvane::KVT
