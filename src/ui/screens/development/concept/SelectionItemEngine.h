#pragma once

#include <memory>

#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemEngine.h"

namespace Quorvane::KVT {

struct EngineType;

// An engine of the company. Its parameter is the one that the game uses.
class SelectionItemEngine final : public AbstractSelectionItem<std::shared_ptr<EngineType>>,
                                  public views::SelectionItemEngine {
protected:
    void OnSetContent(const std::shared_ptr<EngineType>& engine, const std::any& setContentParams) override;
};

}  // namespace Quorvane::KVT
