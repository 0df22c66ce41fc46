/*
 * Turns sliders, picked features and staff slots into a plan for the missions passed in on entry.
 * Missions, sliders and slots belong together by position, while features find their mission
 * through its id, which is their category. Moving a slider or picking a feature recomputes costs,
 * efficiency and workload, whereas dropping staff into a slot writes to the current game at once.
 * On confirmation the plan is stored before the missions are executed and the screen is left.
 */
#include "ui/screens/development/PanelDevelopmentStage.h"

#include <algorithm>

#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/CommonExtensions.h"
#include "common/Logger.h"
#include "content/Research.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "model/BaseMission.h"
#include "model/Character.h"
#include "model/Company.h"
#include "model/Game.h"
#include "model/ResearchItem.h"
#include "simulation/ConceptPicks.h"
#include "simulation/DevelopmentStage.h"
#include "simulation/GameConcept.h"
#include "simulation/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/main/PanelStats.h"
#include "ui/toolkit/AbstractKVTWidget.h"
#include "ui/toolkit/KVTTextContainer.h"
#include "ui/toolkit/StaffSlot.h"
#include "ui/toolkit/WidgetDevelopmentStep.h"
#include "ui/toolkit/WidgetStaff.h"

namespace Quorvane::KVT {

using KVTExtensions::contains;
using KVTExtensions::localize;

static const Common::Logger log("Quorvane.KVT.PanelDevelopmentStage");

// The grid shows its categories in this order. A feature of a category not listed here would not
// appear at all.
static constexpr ResearchCategory categoryOrder[] = {
    ResearchCategory::General, ResearchCategory::Engine,    ResearchCategory::Gameplay,
    ResearchCategory::Story,   ResearchCategory::Dialogues, ResearchCategory::LevelDesign,
    ResearchCategory::AI,      ResearchCategory::Graphic,   ResearchCategory::WorldDesign,
    ResearchCategory::Sound};

void PanelDevelopmentStage::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    widgetDevelopmentStep->OnSliderValueChanged.add<&PanelDevelopmentStage::UpdatePreview>(this);
    // Each drop stores all slots anew, so it does not matter which of them has changed.
    for (StaffSlot* slot : Slots()) slot->OnDropped.add<&PanelDevelopmentStage::StoreResponsibility>(this);
}

void PanelDevelopmentStage::OnEnter(const std::any& onEnterParams) {
    const auto* params = std::any_cast<DevelopmentStageEnterParams>(&onEnterParams);
    // Leaves before the base class is entered, so nothing gets populated without a stage.
    if (!params) return log.Error("There is no stage to share out");
    // The methods called below read the missions from this member, so it must be set first.
    enterParams_ = *params;
    const int stage = gameManager->getCurrentDevStage();
    const bool hasResponsibility = gameManager->company->currentGame->isStaffResponsibilityEnabled();
    containerStaff->object().setActive(hasResponsibility);
    containerStaffTargetSlots->object().setActive(hasResponsibility);
    // Has to precede LoadStaffList, which ends in a workload computed from the slider values.
    widgetDevelopmentStep->Populate(enterParams_.features);
    PanelHeader()->SetTextNoLoca(KVTExtensions::format(localize("Development Stage {0}"), stage));
    panelStats_->SetIsOffsetForCloseButton(false);
    LoadStaffList();
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    // Comes last, as it writes into the headers of the grid's category blocks.
    UpdatePreview();
}

// Features
// -----------------------------------------------------------------------------------------------------------

PanelDevelopmentStage::Items PanelDevelopmentStage::GetOfferedFeatures() const {
    const Game& game = *gameManager->company->currentGame;
    const bool isFirstStage = gameManager->getCurrentDevStage() == 1;
    return KVTExtensions::filter(listUsableFeatures(game, *gameManager), [&](const auto& feature) {
        // A feature is offered if its category is the id of one of the stage's missions. DRM
        // features are let in during stage 1 even when no mission bears that id.
        const bool isOfStage = KVTExtensions::findById(enterParams_.features, feature->category) ||
                               (isFirstStage && feature->category == Research::categoryDRM);
        // The graphics style is settled with the game itself. Of the group "graphic-type", only
        // what the game already has gets through.
        const bool isOtherStyle =
            feature->group == "graphic-type" && !KVTExtensions::findById(game.features, feature->id);
        return isOfStage && !isOtherStyle;
    });
}

void PanelDevelopmentStage::OnPopulate() {
    // Only the selection of this visit is dropped. The ids kept in uiSettings stay.
    selectedGameFeatures_.clear();
    const Items features = GetOfferedFeatures();
    // Without features, the sliders get their room, beside the box of the game.
    containerFeatures->object().setActive(!features.empty());
    containerBox->setActive(features.empty());
    gameBox->Show(*gameManager->company->currentGame);
    // With 1 the sliders take up the free room, with 0 they leave it to the features.
    widgetDevelopmentStep->object().get<engine::LayoutElement>()->flex = features.empty() ? 1 : 0;
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(KVTExtensions::filter(features,
                                               [&](const auto& feature) {
                                                   return research_->GetCategory(feature.get()) == category;
                                               }),
                         category);
}

void PanelDevelopmentStage::OnItemSelected(SelectionItemFeature& item) {
    selectedGameFeatures_.push_back(item.Content());
    // The id is remembered beyond this visit, and may already be there when a remembered feature
    // is selected again.
    Common::CommonExtensions::AddIfNotContains(gameManager->uiSettings.selectedGameFeatures,
                                               item.Content()->id);
    UpdatePreview();
}
void PanelDevelopmentStage::OnItemDeselected(SelectionItemFeature& item) {
    // Must undo both entries made on selection, or the feature would still count towards the costs
    // or be remembered.
    Common::CommonExtensions::RemoveSafe(selectedGameFeatures_, item.Content());
    Common::CommonExtensions::RemoveSafe(gameManager->uiSettings.selectedGameFeatures, item.Content()->id);
    UpdatePreview();
}

// What the choices mean
// ----------------------------------------------------------------------------------------------

std::vector<float> PanelDevelopmentStage::GetSliderValues() const {
    // The widget works with fractions, the simulation with percent, so 0.35 becomes 35. Stored and
    // confirmed values use percent too.
    return KVTExtensions::map(widgetDevelopmentStep->GetSliderValues(),
                              [](float value) { return value * 100; });
}

void PanelDevelopmentStage::UpdatePreview() {
    UpdateCosts();
    UpdateFeatureEfficiency();
    UpdateWorkload();
}

void PanelDevelopmentStage::UpdateCosts() {
    const double costs =
        gameConcept_->getFeatureCosts(*gameManager->company->currentGame, selectedGameFeatures_);
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), UI::getShortNumberString(costs)));
}

void PanelDevelopmentStage::UpdateFeatureEfficiency() {
    const Game& game = *gameManager->company->currentGame;
    // The shares have the order of the missions, so shares[i] belongs to features[i].
    const auto shares = DevelopmentStage::getTimeShares(GetSliderValues());
    for (std::size_t i = 0; i < enterParams_.features.size(); ++i) {
        const StageMission& mission = *enterParams_.features[i];
        auto* block = Grid().FindBlock(research_->GetCategory(mission.id));
        // A mission without a block in the grid has no header to write to.
        if (!block) continue;
        const int efficiency =
            developmentStage_->getFeatureEfficiency(game, mission, shares[i], selectedGameFeatures_);
        const bool isBusy = std::ranges::any_of(
            selectedGameFeatures_, [&](const auto& feature) { return feature->category == mission.id; });
        std::string caption = localize(mission.name);
        // The number is added only if the mission has a selected feature and differs from 100. At
        // 80 it follows the name, at 100 the name stands alone. The caption is built from the name
        // each time, so old numbers do not pile up.
        if (isBusy && efficiency != 100) caption += " " + UI::getPercentNumberString(efficiency);
        block->header->SetTextCategory(caption);
    }
}

// Responsibility
// ------------------------------------------------------------------------------------------------------

std::vector<StaffSlot*> PanelDevelopmentStage::Slots() const {
    // The order found here must match that of the missions, as slots are assigned by index.
    return containerStaffTargetSlots->object().all<StaffSlot>();
}

void PanelDevelopmentStage::LoadStaffList() {
    const Company& company = *gameManager->company;
    // Removes the tiles of an earlier visit, which would otherwise stand beside the new ones.
    for (const auto& [id, widget] : widgetsStaff_) widget->object().destroy();
    widgetsStaff_.clear();
    if (!company.currentGame->isStaffResponsibilityEnabled()) {
        // Games without this feature must not carry assignments along.
        company.currentGame->flags.featureResponsibility = {};
        return;
    }
    for (const auto& member : company.staff) {
        auto& tile =
            *engine::scenes().makeLike(staffTemplate->object(), containerStaff->object()).get<WidgetStaff>();
        // The copy is switched on itself, so the template can stay hidden.
        tile.object().setActive(true);
        tile.Initialize(*member);
        widgetsStaff_[member->id] = tile;
    }
    // Needs the tiles, since it ends in UpdateWorkload, which looks them up by the member's id.
    AssignStaff();
}

void PanelDevelopmentStage::AssignStaff() {
    const Company& company = *gameManager->company;
    const auto& responsible = company.currentGame->flags.featureResponsibility;
    const auto slots = Slots();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        // There must not be more slots than missions, because at() throws beyond the end.
        const auto found = responsible.find(enterParams_.features.at(i)->id);
        // Someone assigned earlier may have left the company since. The slot then becomes empty.
        const bool isHere = found != responsible.end() && company.ExistsStaffWithId(found->second);
        slots[i]->AssignToSlot(isHere ? found->second : std::string());
    }
    // Writes the slots back, which also erases the ids of those who have left.
    StoreResponsibility();
}

void PanelDevelopmentStage::StoreResponsibility() {
    // Touches only the missions of this stage, so assignments for others in the map are kept.
    auto& responsible = gameManager->company->currentGame->flags.featureResponsibility;
    const auto slots = Slots();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const std::string& mission = enterParams_.features.at(i)->id;
        if (slots[i]->IsOccupied())
            responsible[mission] = slots[i]->StaffId();
        else
            responsible.erase(mission);
    }
    UpdateWorkload();
}

void PanelDevelopmentStage::UpdateWorkload() {
    const Company& company = *gameManager->company;
    const auto shares = DevelopmentStage::getTimeShares(GetSliderValues());
    // When responsibility is off there are no tiles, and each member is skipped.
    for (const auto& member : company.staff)
        if (const auto tile = widgetsStaff_.find(member->id); tile != widgetsStaff_.end())
            tile->second->SetWorkLoad(
                developmentStage_->getWorkload(*member, *company.currentGame, enterParams_.features, shares) /
                100);
}

bool PanelDevelopmentStage::CheckResponsibility() {
    if (!gameManager->company->currentGame->isStaffResponsibilityEnabled()) return true;
    bool isComplete = true;
    // Does not stop at the first empty slot, so that all of them shake together.
    for (StaffSlot* slot : Slots())
        if (!slot->GetCharacter()) {
            slot->widgetEmpty->Shake();
            isComplete = false;
        }
    return isComplete;
}

// Out
// ---------------------------------------------------------------------------------------------------------------

void PanelDevelopmentStage::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        sound->click();
        // With a slot still empty the screen stays open, and nothing is confirmed.
        if (CheckResponsibility()) StartStage();
    });
}

void PanelDevelopmentStage::StartStage() {
    // The order counts: the plan is stored first, then the optional onClose runs, and only then
    // are the missions executed.
    developmentStage_->confirm(enterParams_.features, GetSliderValues(), selectedGameFeatures_);
    if (enterParams_.onClose) enterParams_.onClose();
    gameManager->executeFeatures(enterParams_.features);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelDevelopmentStage::OnButtonMainMenu() {
    // Only the sliders need saving here. Selected features and staff have already been stored with
    // each change.
    developmentStage_->getSliderValues(gameManager->getCurrentDevStage()) = GetSliderValues();
    AbstractKVTPanel::OnButtonMainMenu();
}

}  // namespace Quorvane::KVT
