#include "ui/screens/development/concept/SelectionItemGenreMatch.h"

#include "app/GameConfig.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void SelectionItemGenreMatch::SetContent(const GameGenreType& genre, std::string_view hint) {
    imageGenre->picture = gameConfig_->GetGenreIcon(&genre);
    textContent->text = hint;
    textContent->object().setActive(!hint.empty());
    object().get<engine::CanvasGroup>()->alpha = hint.empty() ? 0.5f : 1;
}

}  // namespace Quorvane::KVT
