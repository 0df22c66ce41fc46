#include "ui/screens/development/concept/SubPanelGameGraphics.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "common/CommonExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/ConceptPicks.h"
#include "simulation/GameManager.h"
#include "simulation/General.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/InfoTile.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::RemoveSafe;
using KVTExtensions::contains;

static constexpr float itemFadeDelay = 0.02f;
static constexpr std::string_view categorySpecialItems = "Special Items";

void SubPanelGameGraphics::OnInit() {
    widgetSelectionList_.IsGroupSelectionModeEnabled = true;
    widgetSelectionList_.OnItemDeselectedCallback = [this](SelectionItemGraphicStyle& item) {
        RemoveSafe(selectedGameFeatures, item.Content());
    };
    buttonSpecialItem->SetCallback([this] { OnButtonToggleExplodingBarrels(); });
}

void SubPanelGameGraphics::OnEnter() {
    const std::vector<Feature> styles = TakeStyles();
    SelectionListParams options;
    options.setContentParams = FindPreselected(styles);
    // The list picks that one again.
    std::erase_if(selectedGameFeatures, [&](const Feature& feature) { return contains(styles, feature); });
    buttonConfirm->SetIsInteractable(false);
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, styles, itemFadeDelay,
        [this](SelectionItemGraphicStyle& item) { OnItemSelected(item); }, std::move(options));
}

std::vector<SubPanelGameGraphics::Feature> SubPanelGameGraphics::TakeStyles() {
    const Game& game = *gameManager_->company->currentGame;
    auto features = listUsableFeatures(game, *gameManager_);
    std::erase_if(features, [](const Feature& feature) {
        return !feature->techLevel && feature->category != categorySpecialItems;
    });
    sortByTechLevel(features);
    researchItemExplodingBarrels_ = KVTExtensions::find(
        features, [](const Feature& feature) { return feature->category == categorySpecialItems; });
    RemoveSafe(features, researchItemExplodingBarrels_);
    buttonSpecialItem->SetIsEnabled(researchItemExplodingBarrels_ != nullptr);
    if (const Feature& special = researchItemExplodingBarrels_) {
        buttonSpecialItem->SetText(KVTExtensions::localize(special->name));
        buttonSpecialItem->SetValue(UI::getShortNumberString(general_->getDevCost(*special, game)));
        buttonSpecialItem->SetIsSelected(contains(selectedGameFeatures, special));
    }
    return features;
}

// What was picked for this game comes before what the player took for the last one.
SubPanelGameGraphics::Feature SubPanelGameGraphics::FindPreselected(
    const std::vector<Feature>& styles) const {
    const Feature picked =
        KVTExtensions::find(styles, [&](const Feature& f) { return contains(selectedGameFeatures, f); });
    const auto& remembered = gameManager_->uiSettings.selectedGameFeatures;
    return picked
               ? picked
               : KVTExtensions::find(styles, [&](const Feature& f) { return contains(remembered, f->id); });
}

void SubPanelGameGraphics::OnItemSelected(const SelectionItemGraphicStyle& item) {
    Common::CommonExtensions::AddIfNotContains(selectedGameFeatures, item.Content());
    buttonConfirm->SetIsInteractable(true);
    OnSelectionChanged();
}

void SubPanelGameGraphics::OnButtonToggleExplodingBarrels() {
    const Feature& special = researchItemExplodingBarrels_;
    const bool isPicked = contains(selectedGameFeatures, special);
    if (isPicked)
        RemoveSafe(selectedGameFeatures, special);
    else
        selectedGameFeatures.push_back(special);
    buttonSpecialItem->SetIsSelected(!isPicked);
    OnSelectionChanged();
}

}  // namespace Quorvane::KVT
