#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Services.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/selection/SelectionItem.h"

namespace Quorvane::KVT {

class GameConfig;
class Research;
struct ResearchItem;

// Base of the grid items that show a research item or a training with its name, picture and price.
class AbstractSelectionItemResearch : public AbstractSelectionItem<std::shared_ptr<ResearchItem>> {
public:
    engine::Ref<engine::Object> imageSelected;  // optional
    engine::Ref<WidgetItemCost> costWidget;
    REFLECT_DERIVED(AbstractSelectionItemResearch, SelectionItem, imageSelected, costWidget);

    bool IsSelectable() override;  // shakes the display of whatever the company is short of
    void SetText(std::string_view value);
    void SetIcon(const engine::Picture* picture);
    void ShowContent();
    std::string ToString() const;

protected:
    struct Price {
        double cash = 0, researchPoints = 0;
    };

    void OnAwake() override { SetIsSelected(false); }
    void OnSetSelected(bool value) override;
    virtual Price GetPrice() const;
    virtual const engine::Picture* GetCategoryIcon() const;  // for an item without a picture of its own

    engine::Inject<GameConfig> gameConfig;
    engine::Inject<Research> research;
};

}  // namespace Quorvane::KVT
