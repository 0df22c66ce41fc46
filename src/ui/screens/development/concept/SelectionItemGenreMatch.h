#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/SelectionItemGenreMatch.h"

namespace Quorvane::KVT {

class GameConfig;
struct GameGenreType;

// One mark of a genre rating. It is faint while nothing is known about that genre.
class SelectionItemGenreMatch final : public Common::CachedComponentsBehaviour,
                                      public views::SelectionItemGenreMatch {
public:
    void SetContent(const GameGenreType& genre, std::string_view hint);

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
