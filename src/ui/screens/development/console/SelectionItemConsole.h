#pragma once

#include "engine/core/Services.h"
#include "simulation/development/ConsoleMaker.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemConsole.h"

namespace Quorvane::KVT {

// A body for the company's next console.
class SelectionItemConsole final : public AbstractSelectionItem<ConsoleType>,
                                   public views::SelectionItemConsole {
public:
    std::string ToString() const { return Content().GetSpriteName(); }

protected:
    void OnSetContent(const ConsoleType& console, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
