#pragma once

#include <functional>
#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemCharacter.h"

namespace Quorvane::KVT {

class Character;
class GameManager;

// A staff member's stat sheet. It cannot be selected; all but the player's have a fire button.
class SelectionItemCharacter final : public AbstractSelectionItem<std::shared_ptr<Character>>,
                                     public views::SelectionItemCharacter {
public:
    using FireAction = std::function<void(const std::shared_ptr<Character>&)>;
    struct EnterParams {
        FireAction fireAction;
    };

    bool IsSelectable() override { return false; }

protected:
    void OnSetContent(const std::shared_ptr<Character>& member, const std::any& setContentParams) override;

private:
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
