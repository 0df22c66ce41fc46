#pragma once

#include "ui/screens/development/grid/AbstractSelectionItemResearch.h"

namespace Quorvane::KVT {

class GameManager;

// A part that an engine can have. The parts of the previous engine start out selected.
class SelectionItemEngineFeature final : public AbstractSelectionItemResearch {
protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any& setContentParams) override;
    Price GetPrice() const override;

private:
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
