#include "ui/screens/development/concept/SelectionItemGenre.h"

#include "app/GameConfig.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemGenre::OnSetContent(const Genre& genre, const std::any& setContentParams) {
    const Game& game = *gameManager_->company->currentGame;
    const auto is = [&](const Genre& other) { return other && other->id == genre->id; };
    const bool isInThisSlot = is(std::any_cast<const Genre&>(setContentParams));
    tile->SetText(genre->NameLocalized());
    tile->SetIcon(gameConfig_->GetGenreIcon(genre.get()));
    SetIsInteractable(isInThisSlot || (!is(game.genre) && !is(game.secondGenre)));
    SetIsSelected(isInThisSlot);
}

std::string SelectionItemGenre::ToString() const { return Content()->name; }

bool SelectionItemGenre::IsSelectable() {
    if (tile->IsInteractable()) return true;
    tile->Shake();
    return false;
}

}  // namespace Quorvane::KVT
