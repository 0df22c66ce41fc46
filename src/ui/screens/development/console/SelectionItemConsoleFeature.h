#pragma once

#include "ui/screens/development/grid/AbstractSelectionItemResearch.h"

namespace Quorvane::KVT {

class GameController;
class GameManager;

// An engine part that a console can have. The parts of the previous console start out selected, and so does
// one for graphics.
class SelectionItemConsoleFeature final : public AbstractSelectionItemResearch {
protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any& setContentParams) override;
    Price GetPrice() const override;

private:
    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
