#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemEngineFeature.h"

namespace Quorvane::KVT {

class GameManager;
class Research;
struct ResearchItem;

// A part that an engine can have. Those of the last engine are chosen from the start.
class SelectionItemEngineFeature : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                   public views::SelectionItemEngineFeature {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any& setContentParams) override;
    void OnSetSelected(bool isSelected) override;
    void ShowPart(const ResearchItem& part);
    virtual double GetPrice(const ResearchItem& part) const;

    engine::Inject<GameManager> gameManager_;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
