#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "content/Knowledge.h"
#include "views/WidgetGenreRating.h"

namespace Quorvane::KVT {

// How well something suits each genre, as far as the player has found out. The marks are in catalogue order.
class WidgetGenreRating : public Common::CachedComponentsBehaviour, public views::WidgetGenreRating {
public:
    using Genres = std::vector<std::shared_ptr<GameGenreType>>;

    void ApplyRating(const std::optional<Knowledge::GenreHints>& ratings, const Genres& availableGenres);
    void Disable() { SetIsEnabled(false); }

private:
    engine::Inject<GameGenre> gameGenre_;
};

}  // namespace Quorvane::KVT
