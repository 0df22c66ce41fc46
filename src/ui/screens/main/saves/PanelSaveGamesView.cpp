#include "ui/screens/main/saves/PanelSaveGamesView.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveText.h"
#include "office/stage/GameCamera.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/screens/main/saves/ShareGameController.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {
namespace {

using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::localize;

constexpr std::string_view saveSlotAuto = "auto";
constexpr std::size_t slotCount = 5;
constexpr double minTimeBetweenManualLoads = 0.1;  // real seconds

std::string FindEmptySlot(const PanelSaveGamesView::SaveGames& saveGames) {
    for (const std::string slot : {"1", "2", "3", "4", "5"})
        if (std::ranges::find(saveGames, slot, &SaveGameData::slot) == saveGames.end()) return slot;
    return {};
}

}  // namespace

void PanelSaveGamesView::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    SetIsVisible(false);
    timeRealLastLoadClick_ = engine::clock().realTime;
}

void PanelSaveGamesView::SetIsVisible(bool isVisible) {
    if (isVisible) wasStatsPanelOffset_ = panelStats_->IsOffsetForCloseButton();
    panelStats_->SetIsOffsetForCloseButton(isVisible || wasStatsPanelOffset_);
    goContent->setActive(isVisible);
    gameCamera_->SetIsBlurEnabled(isVisible);
}

void PanelSaveGamesView::Show(ViewState state, std::string_view title) {
    viewState_ = state;
    SetIsVisible(true);
    goSlots->setActive(state != ViewState::Mismatch);
    goSlotsMismatch->setActive(state == ViewState::Mismatch);
    Clear();
    PanelHeader()->SetTextNoLoca(title);
    PanelHeader()->SetIsButtonBackEnabled(state == ViewState::Load);
}

void PanelSaveGamesView::Clear() {
    for (const auto& child : layoutContent->object().children()) child->destroy();
}

template <class Tile>
Tile& PanelSaveGamesView::InstantiateElement(std::string_view scene) {
    return engine::scenes().make<Tile>(scene, layoutContent->object());
}

WidgetSaveSlot& PanelSaveGamesView::CreateElement(const SaveGameData& saveGame) {
    auto& tile = InstantiateElement<WidgetSaveSlot>("WidgetSaveSlot");
    tile.Initialize(saveGame);
    return tile;
}

void PanelSaveGamesView::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (!IsVisible() || !InputTools::IsBackDown() || !gameController->GetIsBackButtonAllowedForSaveView())
        return;
    if (viewState_ == ViewState::Load)
        CloseLoadView();
    else
        OnButtonClose();
}

void PanelSaveGamesView::CloseLoadView() {
    OnButtonClose();
    OnButtonMainMenu();
}

void PanelSaveGamesView::OnButtonClose() {
    const bool isChoiceDropped = IsVisible() && viewState_ == ViewState::Mismatch;
    SetIsVisible(false);
    Clear();
    if (!isChoiceDropped) return;
    gameManager_->resume(true);
    OnMismatchDismissed();
}

// Without a slot there is no company to go on with.
void PanelSaveGamesView::CloseAndContinue() {
    if (viewState_ == ViewState::Save && !gameManager_->IsValidCompany())
        ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
    else
        gameManager_->resume(true);
    SetIsVisible(false);
    Clear();
}

// Saving
// ----------------------------------------------------------------------------------------------------------

void PanelSaveGamesView::showSaveView(SaveGames saveGames, Callback callback) {
    std::erase_if(saveGames, [](const auto& saveGame) { return saveGame.slot == saveSlotAuto; });
    viewState_ = ViewState::Save;
    if (saveGames.size() < slotCount) {
        const std::string slot = FindEmptySlot(saveGames);
        log_.Info("Free save slot found - Saving to " + slot);
        return SaveTo(slot, callback);
    }
    Show(ViewState::Save, localize("Choose Save Slot"));
    widgetButtonClose->SetIsEnabled(true);
    InstantiateElement<KVTButtonContainer>("AutoSaveSlot");
    for (const SaveGameData& saveGame : saveGames)
        CreateElement(saveGame).button->SetCallback(
            [this, slot = saveGame.slot, callback] { AskToOverwrite(slot, callback); });
}

void PanelSaveGamesView::AskToOverwrite(const std::string& slot, const Callback& callback) {
    sound->click();
    const auto overwrite = [=, this] {
        sound->click();
        ForgetSnapshots(slot);
        SaveTo(slot, callback);
    };
    panelPromptYesNo_->ShowNotification(
        "", localize("Do you really want to overwrite this game?"), "", overwrite, [this] { sound->click(); },
        true);
}

// Those of later offices would otherwise outlive the company that they belong to.
void PanelSaveGamesView::ForgetSnapshots(const std::string& slot) {
    for (const char* level : {"L2", "L3", "L4"}) dataStore_->saveToSlotAsync(slot + level, "", {}, {}, {});
}

// The company starts over from a copy when it goes bankrupt in its first office.
void PanelSaveGamesView::SaveTo(const std::string& slot, const Callback& callback) {
    gameManager_->company->slot = slot;
    panelLoading_->SetIsVisible(true);
    const auto failed = [=, this](const std::string&) { AskToRetry(slot, callback); };
    const auto saveCopy = [=, this] {
        gameManager_->save(
            slot + "L1", [=, this] { OnShowSaveViewDismissed(callback); }, failed, true, true);
    };
    gameManager_->save(slot, saveCopy, failed, false, false);
}

void PanelSaveGamesView::AskToRetry(const std::string& slot, const Callback& callback) {
    panelLoading_->SetIsVisible(false);
    panelPromptYesNo_->ShowNotification(
        localize("Save"), localize("Your game could not be saved. Is there enough free space?"), "",
        localize("Retry"), localize("Continue"), [=, this] { SaveTo(slot, callback); },
        [=, this] { OnShowSaveViewDismissed(callback); }, false);
}

void PanelSaveGamesView::OnShowSaveViewDismissed(const Callback& callback) {
    CloseAndContinue();
    InvokeSafeNoWarning(callback);
    panelLoading_->SetIsVisible(false);
}

// Loading
// ---------------------------------------------------------------------------------------------------------

void PanelSaveGamesView::showLoadView(const SaveGames& saveGames) {
    Show(ViewState::Load, localize("Load Game"));
    widgetButtonClose->SetIsEnabled(gameManager_->IsValidCompany() && !gameController->IsBankrupt);
    PanelHeader()->ButtonBack()->SetCallback([this] { CloseLoadView(); });
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->pause(true); });
    if (std::ranges::find(saveGames, saveSlotAuto, &SaveGameData::slot) == saveGames.end())
        InstantiateElement<KVTButtonContainer>("AutoSaveSlot");
    for (const SaveGameData& saveGame : saveGames) {
        WidgetSaveSlot& tile = CreateElement(saveGame);
        tile.button->SetCallback([this, slot = saveGame.slot] { LoadSlot(slot); });
        tile.buttonSettings->SetIsEnabled(true);
    }
    SaveGameData emptySlot;
    emptySlot.slot = FindEmptySlot(saveGames);
    if (emptySlot.slot.empty()) return;
    InstantiateElement<WidgetEmptySaveSlot>("WidgetEmptySaveSlot").Initialize(emptySlot);
    log_.Info("empty slot: " + emptySlot.slot);
}

void PanelSaveGamesView::LoadSlot(const std::string& slot) {
    const double now = engine::clock().realTime;
    if (now < timeRealLastLoadClick_ + minTimeBetweenManualLoads)
        return log_.Warn("Time between manual load clicks is too small. Not loading last clicked slot.");
    timeRealLastLoadClick_ = now;
    sound->click();
    const auto loaded = [this] {
        ChangeStateNoFade(GameStateMain::staticStateName);
        sound->playBackgroundMusic();
        CloseAndContinue();
    };
    gameManager_->reload(
        slot, loaded, [this](const std::string& message) { OnLoadFailed(message); }, false);
}

void PanelSaveGamesView::OnLoadFailed(const std::string& message) {
    panelLoading_->SetIsVisible(false);
    const auto beginAnew = [this] {
        CloseAndContinue();
        gameManager_->startNewGame();
    };
    panelPromptYesNo_->ShowNotification(
        localize("Load Game"), message, "", localize("New"), localize("Load"), beginAnew,
        [this] { gameManager_->openLoadView(); }, false);
}

// Two copies
// ------------------------------------------------------------------------------------------------------

void PanelSaveGamesView::showSaveGameMismatch(const SaveGameData& elementCloud,
                                              const SaveGameData& elementLocal, Callback onClickCloud,
                                              Callback onClickLocal, bool isShareUpload) {
    panelLoading_->SetIsVisible(false);
    Show(ViewState::Mismatch, localize("Cloud"));
    widgetButtonClose->SetIsEnabled(false);
    const auto offer = [&](WidgetSaveSlot& tile, const SaveGameData& saveGame, const Callback& onClick) {
        tile.Initialize(saveGame);
        tile.button->SetCallback([=, this] { OnResolutionClicked(onClick, isShareUpload); });
    };
    offer(*widgetSlotMismatchCloud, elementCloud, onClickCloud);
    offer(*widgetSlotMismatchLocal, elementLocal, onClickLocal);
}

void PanelSaveGamesView::OnResolutionClicked(const Callback& callback, bool isShareUpload) {
    if (isShareUpload) {
        InvokeSafeNoWarning(callback);
        return gameManager_->openLoadView();
    }
    panelLoading_->SetIsVisible(true);
    InvokeSafeNoWarning(callback);
    CloseAndContinue();
}

void PanelSaveGamesView::LoadFromJson(const std::string& json) {
    const auto loaded = [this] {
        ChangeStateNoFade(GameStateMain::staticStateName);
        sound->playBackgroundMusic();
        CloseAndContinue();
    };
    gameManager_->loadActionData(
        json, loaded, [](const std::string&) { log_.Error("Failed to load savegame!"); },
        SaveGamePlatform::Default);
}

void PanelSaveGamesView::OnGUICustom() {
    webservice_->OnGUI();
    if (!gameController->isDebugUIEnabled) return;
    if (!IsVisible()) return;
    constexpr float height = 60;
    gui_->area({300, 100}, 500, [this] {
        gui_->field(debugShareLoadCode_, height);
        if (gui_->button("Load From Share Code", height))
            webservice_->LoadShareSavefile(
                debugShareLoadCode_, [this](const SavegameBundle& bundle) { LoadFromJson(bundle.saveFile); },
                [](const std::string& message) { log_.Error(message); });
        gui_->space(5);
        if (!gui_->button("Load multiple slots", height)) return;
        for (WidgetSaveSlot* tile : layoutContent->object().all<WidgetSaveSlot>())
            tile->button->DebugInvokeCallbacksManual();
    });
}

}  // namespace Quorvane::KVT
