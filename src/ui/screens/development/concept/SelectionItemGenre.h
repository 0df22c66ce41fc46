#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemGenre.h"

namespace Quorvane::KVT {

class GameManager;
struct GameGenreType;

// A genre to pick. Its parameter is the genre that the slot being filled holds now.
class SelectionItemGenre final : public AbstractSelectionItem<std::shared_ptr<GameGenreType>>,
                                 public views::SelectionItemGenre {
public:
    using Genre = std::shared_ptr<GameGenreType>;

    bool IsSelectable() override;
    std::string ToString() const;

protected:
    void OnSetContent(const Genre& genre, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
