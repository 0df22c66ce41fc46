#include "ui/screens/development/concept/WidgetGenreRating.h"

#include <algorithm>

#include "model/games/GameGenre.h"
#include "ui/screens/development/concept/SelectionItemGenreMatch.h"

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
    const auto marks = object().all<SelectionItemGenreMatch>();
    for (std::size_t i = 0; i < std::min(marks.size(), genres.size()); ++i) {
        marks[i]->SetIsEnabled(std::ranges::find(availableGenres, genres[i]) != availableGenres.end());
        marks[i]->SetContent(*genres[i], hintOf(*ratings, *genres[i]));
    }
}

}  // namespace Quorvane::KVT
