#pragma once

#include <memory>
#include <string>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemProject.h"

namespace Quorvane::KVT {

struct ResearchItem;

// A big project that a laboratory can start.
class SelectionItemProject final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                   public views::SelectionItemProject {
protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& content,
                      const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
