#include "ui/screens/development/concept/SubPanelGameGenre.h"

#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/General.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SubPanelGameGenre::OnEnter() {
    const Company& company = *gameManager_->company;
    const Game& game = *company.currentGame;
    SelectionListParams options;
    options.setContentParams = EntryId() == 0 ? game.genre : game.secondGenre;
    widgetSelectionList_.PopulateWithExisting(
        content->object(), general_->getAvailableGenres(company), itemFadeDelay,
        [this](SelectionItemGenre& item) {
            pickGenre(*gameManager_->company->currentGame, EntryId(), item.Content());
            ChangeToStart();
        },
        std::move(options));
}

}  // namespace Quorvane::KVT
