#include "ui/screens/development/concept/SubPanelGameGraphics.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/ButtonSpecialItem.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::RemoveSafe;
using KVTExtensions::contains;

static constexpr std::string_view categorySpecialItems = "Special Items";

void SubPanelGameGraphics::OnInit() {
    widgetSelectionList_.IsGroupSelectionModeEnabled = true;
    widgetSelectionList_.OnItemDeselectedCallback.add(this, [this](SelectionItemGraphicStyle& item) {
        RemoveSafe(gameController->selectedGameFeatures, item.Content());
    });
    selectionItemSpecialItem->SetCallback([this] { OnButtonToggleExplodingBarrels(); });
}

void SubPanelGameGraphics::OnEnter() {
    const std::vector<Feature> styles = TakeStyles();
    const Feature first = FindPreselected(styles);
    SelectionListParams options;
    options.setContentParams = first;
    options.autoScrollToItem = first;
    options.scrollRect = scrollView;
    // The list selects the preselected style again. An earlier pick must not stay, least of all one that a
    // different engine offered.
    std::erase_if(gameController->selectedGameFeatures,
                  [this](const Feature& feature) { return feature != researchItemExplodingBarrels_; });
    OnSelectionChanged();
    buttonConfirm->SetIsInteractable(false);
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, styles, itemFadeDelay,
        [this](SelectionItemGraphicStyle& item) { OnItemSelected(item); }, std::move(options));
}

std::vector<SubPanelGameGraphics::Feature> SubPanelGameGraphics::TakeStyles() {
    const auto isStyle = [](const ResearchItem& item) {
        return item.techLevel || item.category == categorySpecialItems;
    };
    auto features = engine::service<UI>()._updateFeatureListContainer({.filter = isStyle}, true);
    researchItemExplodingBarrels_ = KVTExtensions::find(
        features, [](const Feature& feature) { return feature->category == categorySpecialItems; });
    RemoveSafe(features, researchItemExplodingBarrels_);
    selectionItemSpecialItem->SetIsEnabled(researchItemExplodingBarrels_ != nullptr);
    if (researchItemExplodingBarrels_) selectionItemSpecialItem->SetContent(researchItemExplodingBarrels_);
    selectionItemSpecialItem->SetIsSelected(
        contains(gameController->selectedGameFeatures, researchItemExplodingBarrels_));
    return features;
}

// What was picked for this game comes before what the player took for the last one.
SubPanelGameGraphics::Feature SubPanelGameGraphics::FindPreselected(
    const std::vector<Feature>& styles) const {
    const Feature picked = KVTExtensions::find(
        styles, [&](const Feature& f) { return contains(gameController->selectedGameFeatures, f); });
    const auto& remembered = gameManager_->uiSettings.selectedGameFeatures;
    return picked
               ? picked
               : KVTExtensions::find(styles, [&](const Feature& f) { return contains(remembered, f->id); });
}

void SubPanelGameGraphics::OnItemSelected(const SelectionItemGraphicStyle& item) {
    Common::CommonExtensions::AddIfNotContains(gameController->selectedGameFeatures, item.Content());
    buttonConfirm->SetIsInteractable(true);
    OnSelectionChanged();
}

void SubPanelGameGraphics::OnButtonToggleExplodingBarrels() {
    const Feature& special = researchItemExplodingBarrels_;
    const bool isPicked = contains(gameController->selectedGameFeatures, special);
    if (isPicked)
        RemoveSafe(gameController->selectedGameFeatures, special);
    else
        gameController->selectedGameFeatures.push_back(special);
    selectionItemSpecialItem->SetIsSelected(!isPicked);
    OnSelectionChanged();
}

}  // namespace Quorvane::KVT
