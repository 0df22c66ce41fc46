#pragma once

#include <memory>
#include <string>

#include "engine/core/Services.h"
#include "model/Company.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemGameBooth.h"

namespace Quorvane::KVT {

// A stand that the company can rent at the convention.
class SelectionItemGameBooth final : public AbstractSelectionItem<Booth>,
                                     public views::SelectionItemGameBooth {
public:
    bool IsSelectable() override;
    std::string ToString() const;

protected:
    void OnSetContent(const Booth& content, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
