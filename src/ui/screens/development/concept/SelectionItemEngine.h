#pragma once

#include <memory>

#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemEngine.h"

namespace Quorvane::KVT {

class GameConfig;
struct EngineType;

// An engine of the company. Its parameter is the one that the game uses.
class SelectionItemEngine final : public AbstractSelectionItem<std::shared_ptr<EngineType>>,
                                  public views::SelectionItemEngine {
public:
    std::string ToString() const;

protected:
    void OnAwake() override;
    void OnSetContent(const std::shared_ptr<EngineType>& engine, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
