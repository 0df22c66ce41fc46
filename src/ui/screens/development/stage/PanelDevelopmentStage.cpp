#include "ui/screens/development/stage/PanelDevelopmentStage.h"

#include <algorithm>
#include <sstream>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/research/Research.h"
#include "engine/data/ParseText.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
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

static constexpr std::size_t stageCount = 3;

bool parseText(std::string_view text, ColorList& list) {
    std::istringstream words{std::string(text)};
    ColorList read;
    for (std::string word; words >> word;)
        if (!engine::parseText(word, read.colors.emplace_back())) return false;
    list = std::move(read);
    return true;
}

void PanelDevelopmentStage::CheckListSize(std::size_t size, std::size_t expected, std::string_view name) {
    if (size != expected)
        log_.Error(KVTExtensions::format("There must be exactly {0} items defined in {1}", expected,
                                         std::string(name)));
}

void PanelDevelopmentStage::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    CheckListSize(sliderColors.colors.size(), stageCount * devSliderCount, "sliderColors");
    CheckListSize(Slots().size(), devSliderCount, "staffTargetSlots");
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    widgetDevelopmentStep->OnSliderValueChanged.add<&PanelDevelopmentStage::OnSlidersChanged>(this);
    for (StaffSlot* slot : Slots()) {
        slot->OnDropped.add(this, [this] { OnUpdateWorkload(true); });
        slot->OnTapped.add(this, [this, slot] { OnPlaceTapped(*slot); });
    }
}

void PanelDevelopmentStage::OnEnter(const std::any& onEnterParams) {
    devEnterParams_ = Unpack<GameStateDevelopmentStage::Parameter>(onEnterParams);
    if (devEnterParams_.features.empty()) return log_.Error("There is no stage to share out");
    const int stage = gameManager->getCurrentDevStage();
    containerStaff->object().setActive(HasStaffResponsibility());
    containerStaffTargetSlots->object().setActive(HasStaffResponsibility());
    PanelHeader()->SetTextNoLoca(KVTExtensions::format(localize("Development Stage {0}"), stage));
    panelStats_->SetIsOffsetForCloseButton(false);
    LoadStaffList();  // first, because setting a slider updates the staff tiles
    LoadSliders(stage);
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    _updateFeatureFocusPreview();
    OnUpdateWorkload(true);
}

void PanelDevelopmentStage::LoadSliders(int stage) {
    widgetDevelopmentStep->SetSliderValues(developmentStage_->getDevStageSliderValues(stage));
    widgetDevelopmentStep->Populate(devEnterParams_.features);
    for (std::size_t i = 0; i < devSliderCount; ++i)
        if (const auto color = std::size_t(stage - 1) * devSliderCount + i;
            color < sliderColors.colors.size())
            widgetDevelopmentStep->SetColor(i, sliderColors.colors[color]);
}

// Stored at once, since the window may be closed on this screen.
void PanelDevelopmentStage::OnSlidersChanged() {
    developmentStage_->storeSliderValues(_getSelectedSliderValues());
    _updateFeatureFocusPreview();
}

// --- features

PanelDevelopmentStage::Items PanelDevelopmentStage::GetOfferedFeatures() const {
    const Game& game = *gameManager->company->currentGame;
    FeatureListOptions options;
    for (const auto& mission : devEnterParams_.features) options.categories.push_back(mission->id);
    if (gameManager->getCurrentDevStage() == 1) options.categories.emplace_back(Research::categoryDRM);
    // The only graphics style on offer is the one from the concept.
    options.filter = [&game](const ResearchItem& feature) {
        return !feature.isGraphicStyle() || KVTExtensions::findById(game.features, feature.id);
    };
    return engine::service<UI>()._updateFeatureListContainer(options, false);
}

void PanelDevelopmentStage::OnPopulate() {
    gameController->selectedGameFeatures.clear();
    const Items features = GetOfferedFeatures();
    // Without features the game's box takes their place, as long as no staff row takes its height.
    containerFeatures->object().setActive(!features.empty());
    containerBox->setActive(features.empty() && !HasStaffResponsibility());
    gameBox->Show(*gameManager->company->currentGame);
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(KVTExtensions::filter(features,
                                               [&](const auto& feature) {
                                                   return research->GetCategory(feature.get()) == category;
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

// --- preview

std::vector<float> PanelDevelopmentStage::_getSelectedSliderValues() const {
    return KVTExtensions::map(widgetDevelopmentStep->GetSliderValues(),
                              [](float value) { return value * 100; });
}

std::vector<float> PanelDevelopmentStage::_getSelectedFeaturePercentages() const {
    return DevelopmentStage::ConvertToDisplayValues(_getSelectedSliderValues());
}

void PanelDevelopmentStage::_updateFeatureFocusPreview() {
    updateCosts();
    updateFeatureEfficiency();
    updateStaffWorkLoad();
}

void PanelDevelopmentStage::updateCosts() {
    const double costs = gameController->_getGameFeatureCosts();
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), NumberTexts::getShortNumberString(costs)));
}

void PanelDevelopmentStage::updateFeatureEfficiency() {
    const Game& game = *gameManager->company->currentGame;
    const auto shares = _getSelectedFeaturePercentages();
    for (std::size_t i = 0; i < MissionCount(); ++i) {
        const StageMission& mission = *devEnterParams_.features[i];
        auto* block = Grid().FindBlock(research->GetCategory(mission.id));
        if (!block) continue;
        const int efficiency = developmentStage_->getFeatureEfficiency(game, mission, shares[i],
                                                                       gameController->selectedGameFeatures);
        const bool isBusy =
            std::ranges::any_of(gameController->selectedGameFeatures,
                                [&](const auto& feature) { return feature->category == mission.id; });
        const bool isShort = isBusy && efficiency != 100;  // of time
        std::string caption = mission.NameLocalized();
        if (isShort) caption += " " + NumberTexts::getPercentNumberString(efficiency);
        block->header->SetTextCategory(caption);
        block->header->textCategory->color =
            isShort ? staffTemplate->colorWorkLoadFull : Grid().blockTemplate->header->textCategory->color;
    }
}

// --- responsibility

std::vector<StaffSlot*> PanelDevelopmentStage::Slots() const {
    return containerStaffTargetSlots->object().all<StaffSlot>();
}

std::size_t PanelDevelopmentStage::MissionCount() const {
    return std::min(devEnterParams_.features.size(), devSliderCount);
}

bool PanelDevelopmentStage::HasStaffResponsibility() const {
    return gameManager->company->currentGame->isStaffResponsibilityEnabled();
}

void PanelDevelopmentStage::ResetStaffList() {
    for (const auto& [id, widget] : widgetsStaff_) widget->object().destroy();
    widgetsStaff_.clear();
    for (StaffSlot* slot : Slots()) slot->Clear();
}

void PanelDevelopmentStage::LoadStaffList() {
    const Company& company = *gameManager->company;
    ResetStaffList();
    if (!HasStaffResponsibility()) {
        company.currentGame->flags.featureResponsibility = {};
        return;
    }
    for (const auto& member : company.staff) {
        auto& tile =
            *engine::scenes().makeLike(staffTemplate->object(), containerStaff->object()).get<WidgetStaff>();
        tile.object().setActive(true);
        tile.Initialize(member->id);
        tile.staffSlot->OnTapped.add(this, [this, &tile] { OnPersonTapped(tile); });
        widgetsStaff_[member->id] = tile;
    }
    AssignFeatureStaffAsignments();
}

void PanelDevelopmentStage::AssignFeatureStaffAsignments() {
    const Company& company = *gameManager->company;
    const auto& responsible = company.currentGame->flags.featureResponsibility;
    for (std::size_t i = 0; i < MissionCount(); ++i) {
        const auto found = responsible.find(devEnterParams_.features[i]->id);
        if (found != responsible.end() && company.ExistsStaffWithId(found->second))
            Slots().at(i)->AssignToSlot(found->second);
    }
    OnUpdateWorkload(false);
}

static void PointAt(const engine::Component& group) {
    constexpr float duration = 0.3f, growth = 0.03f;
    KVTExtensions::BumpAnimation(group.object(), duration, growth);
}

void PanelDevelopmentStage::OnPersonTapped(const WidgetStaff& person) {
    sound->click();
    const auto places = Slots();
    const auto isFree = [](const StaffSlot* place) { return !place->GetCharacter(); };
    const auto free = std::ranges::find_if(places, isFree);
    if (free == places.end()) return PointAt(*containerStaffTargetSlots);
    (*free)->AssignToSlot(person.staffSlot->StaffId());
    OnUpdateWorkload(true);
}

void PanelDevelopmentStage::OnPlaceTapped(StaffSlot& place) {
    sound->click();
    if (!place.GetCharacter()) {
        place.widgetEmpty->Shake();
        return PointAt(*containerStaff);
    }
    place.Clear();
    OnUpdateWorkload(true);
}

void PanelDevelopmentStage::OnUpdateWorkload(bool persist) {
    auto& responsible = gameManager->company->currentGame->flags.featureResponsibility;
    for (std::size_t i = 0; persist && i < MissionCount(); ++i) {
        const std::string& mission = devEnterParams_.features[i]->id;
        if (const StaffSlot& slot = *Slots().at(i); slot.IsOccupied())
            responsible[mission] = slot.StaffId();
        else
            responsible.erase(mission);
    }
    updateStaffWorkLoad();
}

void PanelDevelopmentStage::updateStaffWorkLoad() {
    if (!HasStaffResponsibility()) return;
    const Company& company = *gameManager->company;
    const auto shares = _getSelectedFeaturePercentages();
    for (const auto& member : company.staff) {
        const double percent =
            developmentStage_->getWorkload(*member, *company.currentGame, devEnterParams_.features, shares);
        if (const auto tile = widgetsStaff_.find(member->id); tile != widgetsStaff_.end())
            tile->second->SetWorkLoad(percent / 100);
        else
            log_.Error("widgetsStaff.ContainsKey(" + member->id + ") == false");
    }
}

std::vector<StaffSlot*> PanelDevelopmentStage::getInvalidFeatureStaffAsignments() const {
    if (!HasStaffResponsibility()) return {};
    return KVTExtensions::filter(Slots(), [](const StaffSlot* slot) { return !slot->GetCharacter(); });
}

// --- leaving

void PanelDevelopmentStage::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] { featuresSelectedClick(); });
}

void PanelDevelopmentStage::featuresSelectedClick() {
    sound->click();
    const auto unassigned = getInvalidFeatureStaffAsignments();
    for (StaffSlot* slot : unassigned) slot->widgetEmpty->Shake();
    if (!unassigned.empty()) return;
    if (devEnterParams_.options.onClose) devEnterParams_.options.onClose();
    developmentStage_->confirm(devEnterParams_.features, _getSelectedSliderValues(),
                               gameController->selectedGameFeatures);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelDevelopmentStage::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 200, [this] {
        if (gui_->button("Reset()")) LoadStaffList();
    });
}

}  // namespace Quorvane::KVT
