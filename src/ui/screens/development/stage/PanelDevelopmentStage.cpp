#include "ui/screens/development/stage/PanelDevelopmentStage.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/research/Research.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/staff/WidgetStaff.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"

namespace Quorvane::KVT {

using KVTExtensions::contains;
using KVTExtensions::localize;

static constexpr ResearchCategory categoryOrder[] = {
    ResearchCategory::General, ResearchCategory::Engine,    ResearchCategory::Gameplay,
    ResearchCategory::Story,   ResearchCategory::Dialogues, ResearchCategory::LevelDesign,
    ResearchCategory::AI,      ResearchCategory::Graphic,   ResearchCategory::WorldDesign,
    ResearchCategory::Sound};

void PanelDevelopmentStage::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    widgetDevelopmentStep->OnSliderValueChanged.add<&PanelDevelopmentStage::_updateFeatureFocusPreview>(this);
    for (StaffSlot* slot : Slots()) slot->OnDropped.add<&PanelDevelopmentStage::OnUpdateWorkload>(this);
}

void PanelDevelopmentStage::OnEnter(const std::any& onEnterParams) {
    const auto* params = std::any_cast<EnterParams>(&onEnterParams);
    if (!params) return log_.Error("There is no stage to share out");
    devEnterParams_ = *params;
    const int stage = gameManager->getCurrentDevStage();
    const bool hasResponsibility = gameManager->company->currentGame->isStaffResponsibilityEnabled();
    containerStaff->object().setActive(hasResponsibility);
    containerStaffTargetSlots->object().setActive(hasResponsibility);
    widgetDevelopmentStep->Populate(devEnterParams_.features);
    PanelHeader()->SetTextNoLoca(KVTExtensions::format(localize("Development Stage {0}"), stage));
    panelStats_->SetIsOffsetForCloseButton(false);
    LoadStaffList();
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    _updateFeatureFocusPreview();
}

// Features
// -----------------------------------------------------------------------------------------------------------

PanelDevelopmentStage::Items PanelDevelopmentStage::GetOfferedFeatures() const {
    const Game& game = *gameManager->company->currentGame;
    const bool isFirstStage = gameManager->getCurrentDevStage() == 1;
    return KVTExtensions::filter(listUsableFeatures(game, *gameManager), [&](const auto& feature) {
        const bool isOfStage = KVTExtensions::findById(devEnterParams_.features, feature->category) ||
                               (isFirstStage && feature->category == Research::categoryDRM);
        const bool isOtherStyle =
            feature->group == "graphic-type" && !KVTExtensions::findById(game.features, feature->id);
        return isOfStage && !isOtherStyle;
    });
}

void PanelDevelopmentStage::OnPopulate() {
    gameController->selectedGameFeatures.clear();
    const Items features = GetOfferedFeatures();
    // Without features, the sliders get their room, beside the box of the game.
    containerFeatures->object().setActive(!features.empty());
    containerBox->setActive(features.empty());
    gameBox->Show(*gameManager->company->currentGame);
    widgetDevelopmentStep->object().get<engine::LayoutElement>()->flex = features.empty() ? 1 : 0;
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(KVTExtensions::filter(features,
                                               [&](const auto& feature) {
                                                   return research_->GetCategory(feature.get()) == category;
                                               }),
                         category);
}

void PanelDevelopmentStage::OnItemSelected(SelectionItemFeature& item) {
    gameController->selectedGameFeatures.push_back(item.Content());
    Common::CommonExtensions::AddIfNotContains(gameManager->uiSettings.selectedGameFeatures,
                                               item.Content()->id);
    _updateFeatureFocusPreview();
}
void PanelDevelopmentStage::OnItemDeselected(SelectionItemFeature& item) {
    Common::CommonExtensions::RemoveSafe(gameController->selectedGameFeatures, item.Content());
    Common::CommonExtensions::RemoveSafe(gameManager->uiSettings.selectedGameFeatures, item.Content()->id);
    _updateFeatureFocusPreview();
}

// What the choices mean
// ----------------------------------------------------------------------------------------------

std::vector<float> PanelDevelopmentStage::_getSelectedSliderValues() const {
    return KVTExtensions::map(widgetDevelopmentStep->GetSliderValues(),
                              [](float value) { return value * 100; });
}

void PanelDevelopmentStage::_updateFeatureFocusPreview() {
    updateCosts();
    updateFeatureEfficiency();
    updateStaffWorkLoad();
}

void PanelDevelopmentStage::updateCosts() {
    const double costs = gameController->_getGameFeatureCosts();
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), UI::getShortNumberString(costs)));
}

void PanelDevelopmentStage::updateFeatureEfficiency() {
    const Game& game = *gameManager->company->currentGame;
    const auto shares = DevelopmentStage::ConvertToDisplayValues(_getSelectedSliderValues());
    for (std::size_t i = 0; i < devEnterParams_.features.size(); ++i) {
        const StageMission& mission = *devEnterParams_.features[i];
        auto* block = Grid().FindBlock(research_->GetCategory(mission.id));
        if (!block) continue;
        const int efficiency = developmentStage_->getFeatureEfficiency(game, mission, shares[i],
                                                                       gameController->selectedGameFeatures);
        const bool isBusy =
            std::ranges::any_of(gameController->selectedGameFeatures,
                                [&](const auto& feature) { return feature->category == mission.id; });
        std::string caption = localize(mission.name);
        if (isBusy && efficiency != 100) caption += " " + UI::getPercentNumberString(efficiency);
        block->header->SetTextCategory(caption);
    }
}

// Responsibility
// ------------------------------------------------------------------------------------------------------

std::vector<StaffSlot*> PanelDevelopmentStage::Slots() const {
    return containerStaffTargetSlots->object().all<StaffSlot>();
}

void PanelDevelopmentStage::LoadStaffList() {
    const Company& company = *gameManager->company;
    for (const auto& [id, widget] : widgetsStaff_) widget->object().destroy();
    widgetsStaff_.clear();
    if (!company.currentGame->isStaffResponsibilityEnabled()) {
        company.currentGame->flags.featureResponsibility = {};
        return;
    }
    for (const auto& member : company.staff) {
        auto& tile =
            *engine::scenes().makeLike(staffTemplate->object(), containerStaff->object()).get<WidgetStaff>();
        tile.object().setActive(true);
        tile.Initialize(*member);
        widgetsStaff_[member->id] = tile;
    }
    AssignFeatureStaffAssignments();
}

void PanelDevelopmentStage::AssignFeatureStaffAssignments() {
    const Company& company = *gameManager->company;
    const auto& responsible = company.currentGame->flags.featureResponsibility;
    const auto slots = Slots();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const auto found = responsible.find(devEnterParams_.features.at(i)->id);
        const bool isHere = found != responsible.end() && company.ExistsStaffWithId(found->second);
        slots[i]->AssignToSlot(isHere ? found->second : std::string());
    }
    OnUpdateWorkload();
}

void PanelDevelopmentStage::OnUpdateWorkload() {
    auto& responsible = gameManager->company->currentGame->flags.featureResponsibility;
    const auto slots = Slots();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const std::string& mission = devEnterParams_.features.at(i)->id;
        if (slots[i]->IsOccupied())
            responsible[mission] = slots[i]->StaffId();
        else
            responsible.erase(mission);
    }
    updateStaffWorkLoad();
}

void PanelDevelopmentStage::updateStaffWorkLoad() {
    const Company& company = *gameManager->company;
    const auto shares = DevelopmentStage::ConvertToDisplayValues(_getSelectedSliderValues());
    for (const auto& member : company.staff)
        if (const auto tile = widgetsStaff_.find(member->id); tile != widgetsStaff_.end())
            tile->second->SetWorkLoad(developmentStage_->getWorkload(*member, *company.currentGame,
                                                                     devEnterParams_.features, shares) /
                                      100);
}

bool PanelDevelopmentStage::ShakeInvalidFeatureStaffAssignments() {
    if (!gameManager->company->currentGame->isStaffResponsibilityEnabled()) return true;
    bool isComplete = true;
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
        if (ShakeInvalidFeatureStaffAssignments()) featuresSelectedClick();
    });
}

void PanelDevelopmentStage::featuresSelectedClick() {
    developmentStage_->confirm(devEnterParams_.features, _getSelectedSliderValues(),
                               gameController->selectedGameFeatures);
    if (devEnterParams_.onClose) devEnterParams_.onClose();
    gameManager->executeFeatures(devEnterParams_.features);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelDevelopmentStage::ApplyChanges() {
    developmentStage_->getDevStageSliderValues(gameManager->getCurrentDevStage()) =
        _getSelectedSliderValues();
}

void PanelDevelopmentStage::OnButtonMainMenu() {
    ApplyChanges();
    AbstractKVTPanel::OnButtonMainMenu();
}

void PanelDevelopmentStage::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 200, [this] {
        if (gui_->button("Reset()")) LoadStaffList();
    });
}

}  // namespace Quorvane::KVT
