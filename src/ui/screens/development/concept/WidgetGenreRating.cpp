#include "ui/screens/development/concept/WidgetGenreRating.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "engine/ui/Graphics.h"
#include "model/games/GameGenre.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {
namespace {

std::string hintOf(const Knowledge::GenreHints& ratings, const GameGenreType& genre) {
    const auto rating = std::ranges::find_if(ratings, [&](const auto& r) { return r.first->id == genre.id; });
    return rating == ratings.end() ? std::string() : rating->second.value_or("");
}

}  // namespace

void WidgetGenreRating::ApplyRating(const std::optional<Knowledge::GenreHints>& ratings,
                                    const Genres& availableGenres) {
    SetIsEnabled(ratings.has_value());
    if (!ratings) return;
    const Genres genres = gameGenre_->getAll();
    const auto marks = object().all<KVTTextContainer>();
    for (std::size_t i = 0; i < std::min(marks.size(), genres.size()); ++i) {
        const std::string hint = hintOf(*ratings, *genres[i]);
        marks[i]->SetIsEnabled(std::ranges::find(availableGenres, genres[i]) != availableGenres.end());
        marks[i]->SetIcon(gameConfig_->GetGenreIcon(genres[i].get()));
        marks[i]->SetText(hint);
        marks[i]->object().get<engine::CanvasGroup>()->alpha = hint.empty() ? 0.5f : 1;
    }
}

}  // namespace Quorvane::KVT
