#pragma once

#include <functional>
#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemCharacter.h"

namespace Quorvane::KVT {

class Character;
class GameManager;

// A member of the staff. Its parameter is what the button to fire somebody does; the player has none.
class SelectionItemCharacter final : public AbstractSelectionItem<std::shared_ptr<Character>>,
                                     public views::SelectionItemCharacter {
public:
    using FireAction = std::function<void(const std::shared_ptr<Character>&)>;

    bool IsSelectable() override { return false; }

protected:
    void OnSetContent(const std::shared_ptr<Character>& member, const std::any& setContentParams) override;

private:
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
