#pragma once

#include <memory>
#include <string>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemMarketing.h"

namespace Quorvane::KVT {

struct MarketingMission;

// A marketing campaign and its price.
class SelectionItemMarketing final : public AbstractSelectionItem<std::shared_ptr<MarketingMission>>,
                                     public views::SelectionItemMarketing {
public:
    bool IsSelectable() override;
    std::string ToString() const;

protected:
    void OnSetContent(const std::shared_ptr<MarketingMission>& content,
                      const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
