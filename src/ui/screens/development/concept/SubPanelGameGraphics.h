#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "ui/screens/development/concept/SelectionItemGraphicStyle.h"
#include "ui/screens/development/concept/SubPanelGameConcept.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGameGraphics.h"

namespace Quorvane::KVT {

// The second page of a concept: how the game will look, and a special feature.
class SubPanelGameGraphics final : public SubPanelPageContainer, public views::SubPanelGameGraphics {
public:
    using Feature = std::shared_ptr<ResearchItem>;

    std::function<void()> OnSelectionChanged;

    static constexpr std::string_view id = "SubPanelGameGraphics";
    std::string_view Id() const override { return id; }

protected:
    void OnInit() override;
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.02f;

    std::vector<Feature> TakeStyles();  // puts the special feature, if there is one, on its toggle
    Feature FindPreselected(const std::vector<Feature>& styles) const;
    void OnItemSelected(const SelectionItemGraphicStyle& item);
    void OnButtonToggleExplodingBarrels();

    engine::Inject<GameManager> gameManager_;
    SelectionListController<SelectionItemGraphicStyle> widgetSelectionList_;
    Feature researchItemExplodingBarrels_;
};

}  // namespace Quorvane::KVT
