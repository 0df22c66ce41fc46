#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "simulation/General.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/concept/PanelDevelopNewGame.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

// What surrounds the office: the bars, and the screens that its commands open.
namespace Quorvane::KVT {

void UI::updateStatusBar(Company& company) { panelGameEvents_->updateStatusBar(company); }

void UI::reset() {
    panelGameEvents_->resetGameEvents();
    _resetBoostUI();
}

void UI::repositionBoostOverlays() {
    for (const auto& overlay : visualsManager_->characterOverlays())
        overlay->widgetCharacterOverlay()->repositionBoostOverlay();
}

void UI::boostAnimationTick(double delta) {
    for (const auto& overlay : visualsManager_->characterOverlays())
        overlay->widgetCharacterOverlay()->boostAnimationTick(delta);
}

void UI::showStaffList(Callback callback) { panels_->open<GameStateStaffList>({nullptr, callback}); }

void UI::showFireStaffPrompt(const std::shared_ptr<Character>& member) {
    panels_->open<GameStateFireEmployee>(member);
}

bool UI::isModalContentOpen() const {
    return engine::service<PanelDevelopNewGame>().IsVisible() ||
           engine::service<PanelSaveGamesView>().IsVisible() ||
           engine::service<PanelGameHistory>().IsVisible();
}

bool UI::isStaffSearchInProgress() const { return gameManager_->uiSettings.findStaffData.has_value(); }

void UI::showFindStaffWindow(int slot) {
    if (!isStaffSearchInProgress()) panels_->open<GameStateFindStaff>(slot);
}

void UI::showGenericProjectWindow(int) {
    panels_->open<GameStateProject>(gameManager_->company->flags.currentZone.value_or(0));
}

GameFeatures UI::_updateFeatureListContainer(const FeatureListOptions& opts, bool sort) const {
    GameFeatures features = listUsableFeatures(*gameManager_->company->currentGame, *gameManager_);
    std::erase_if(features, [&](const auto& feature) {
        return (!opts.categories.empty() && !KVTExtensions::contains(opts.categories, feature->category)) ||
               (opts.filter && !opts.filter(*feature));
    });
    if (sort) sortByTechLevel(features);
    return features;
}

}  // namespace Quorvane::KVT
