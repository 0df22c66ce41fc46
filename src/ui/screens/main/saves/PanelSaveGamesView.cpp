#include "ui/screens/main/saves/PanelSaveGamesView.h"

#include <algorithm>
#include <utility>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SaveText.h"
#include "model/persistence/SaveVersions.h"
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

constexpr double minTimeBetweenManualLoads = 0.1;  // real seconds

}  // namespace

void PanelSaveGamesView::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    SetIsVisible(false);
    timeRealLastLoadClick_ = engine::clock().realTime;
}

void PanelSaveGamesView::SetIsVisible(bool isVisible) {
    shareGameController->ClosePopups();
    if (isVisible == IsVisible()) return;
    if (isVisible) wasStatsPanelOffset_ = panelStats_->IsOffsetForCloseButton();
    panelStats_->SetIsOffsetForCloseButton(isVisible || wasStatsPanelOffset_);
    goContent->setActive(isVisible);
}

bool PanelSaveGamesView::IsSettingsEnabled() const { return shareGameController->IsAnyPopupEnabled(); }

void PanelSaveGamesView::Show(ViewState state, std::string_view title) {
    SetIsVisible(true);
    SetVisibleSlots(state);
    Clear();
    PanelHeader()->SetTextNoLoca(title);
    PanelHeader()->SetIsButtonBackEnabled(state == ViewState::Load);
}

void PanelSaveGamesView::SetVisibleSlots(ViewState state) {
    goSlots->setActive(state != ViewState::Mismatch);
    goSlotsMismatch->setActive(state == ViewState::Mismatch);
}

void PanelSaveGamesView::Hide() {
    engine::service<engine::Afterimage>().keep();
    SetIsVisible(false);
    Clear();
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

bool PanelSaveGamesView::goesBack() {
    if (!IsVisible()) return false;
    sound->click();
    if (IsSettingsEnabled())
        shareGameController->ClosePopups();
    else if (PanelHeader()->IsButtonBackEnabled())
        PanelHeader()->ButtonBack()->DebugInvokeCallbacksManual();
    else
        OnButtonClose();
    return true;
}

void PanelSaveGamesView::CloseLoadView() {
    OnButtonClose();
    OnButtonMainMenu();
}

void PanelSaveGamesView::OnButtonClose() {
    Hide();
    InvokeSafeNoWarning(std::exchange(onDismissed_, {}));
}

// --- saving

void PanelSaveGamesView::showSaveView(SaveGames saveGames, Callback callback, Callback onDismissed) {
    std::erase_if(saveGames, [](const auto& saveGame) { return saveGame.slot == SaveSlots::automatic; });
    if (const std::string slot = SaveSlots::FindEmptySlot(saveGames); !slot.empty()) {
        log_.Info("Free save slot found - Saving to " + slot);
        return SaveTo(slot, callback);
    }
    onDismissed_ = onDismissed ? std::move(onDismissed) : [this] { OnButtonMainMenu(); };
    Show(ViewState::Save, localize("Choose Save Slot"));
    widgetButtonClose->SetIsEnabled(true);
    InstantiateElement<KVTButtonContainer>("AutoSaveSlot");
    for (const SaveGameData& saveGame : saveGames)
        CreateElement(saveGame).button->SetCallback(
            [this, saveGame, callback] { AskToOverwrite(saveGame, callback); });
}

void PanelSaveGamesView::AskToOverwrite(const SaveGameData& saveGame, const Callback& callback) {
    sound->click();
    const auto overwrite = [=, this] {
        sound->click();
        if (saveSlots_->isOutdated(saveGame))
            showSaveView(gameManager_->getSaveGames(), callback, onDismissed_);
        else
            Replace(saveGame, callback);
    };
    const std::string question = localize("Do you really want to overwrite this game?");
    panelPromptYesNo_->AskBeforeLoss("", saveSlots_->questionBeforeLoss(question, saveGame), overwrite,
                                     [this] { sound->click(); });
}

// The former company goes once the new one is stored.
void PanelSaveGamesView::Replace(const SaveGameData& tile, const Callback& callback) {
    gameManager_->company->slot = tile.slot;
    panelLoading_->SetIsVisible(true);
    const auto takeSlot = [=, this] {
        dataStore_->giveUp(tile);
        SaveTo(tile.slot, callback);
    };
    const auto failed = [=, this](const std::string&) {
        panelLoading_->SetIsVisible(false);
        AskToRetry([=, this] { Replace(tile, callback); }, [this] { gameManager_->company->slot.clear(); });
    };
    gameManager_->save(SaveSlots::successorOf(tile.slot), takeSlot, failed, false, false);
}

// The snapshot is where the company starts over when it goes bankrupt in its first office.
void PanelSaveGamesView::SaveTo(const std::string& slot, const Callback& callback) {
    gameManager_->company->slot = slot;
    panelLoading_->SetIsVisible(true);
    const auto finish = [=, this] { OnShowSaveViewDismissed(callback); };
    const auto failed = [=, this](const std::string&) {
        panelLoading_->SetIsVisible(false);
        AskToRetry([=, this] { SaveTo(slot, callback); }, finish);
    };
    const auto saveSnapshot = [=, this] {
        gameManager_->save(SaveSlots::snapshotOf(slot, 1), finish, failed, true, true);
    };
    gameManager_->save(slot, saveSnapshot, failed, false, false);
}

void PanelSaveGamesView::OnSaveFailed(Callback retry, Callback goOn) {
    panelLoading_->SetIsVisible(false);
    AskToRetry(std::move(retry), std::move(goOn));
}

void PanelSaveGamesView::AskToRetry(Callback retry, Callback goOn) {
    panelPromptYesNo_->ShowNotification(
        localize("Save"), localize("Your game could not be saved. Is there enough free space?"), "",
        localize("Retry"), localize("Continue"), std::move(retry), std::move(goOn), false);
}

void PanelSaveGamesView::OnShowSaveViewDismissed(const Callback& callback) {
    onDismissed_ = {};
    Hide();
    InvokeSafeNoWarning(callback);
    panelLoading_->SetIsVisible(false);
}

// --- loading

void PanelSaveGamesView::showLoadView(const SaveGames& saveGames) {
    Show(ViewState::Load, localize("Load Game"));
    widgetButtonClose->SetIsEnabled(gameManager_->IsValidCompany() && !gameController->IsBankrupt);
    PanelHeader()->ButtonBack()->SetCallback([this] { CloseLoadView(); });
    if (std::ranges::find(saveGames, SaveSlots::automatic, &SaveGameData::slot) == saveGames.end())
        InstantiateElement<KVTButtonContainer>("AutoSaveSlot");
    for (const SaveGameData& saveGame : saveGames) {
        WidgetSaveSlot& tile = CreateElement(saveGame);
        tile.button->SetCallback([this, saveGame] { LoadSlot(saveGame); });
        tile.buttonSettings->SetIsEnabled(true);
        // Tells that the tile shows a later state than the one that the player has saved.
        if (saveGame.slot != SaveSlots::automatic && saveSlots_->savedEarlier(saveGame.slot, saveGame))
            tile.SetMark(localize("Played on"));
    }
    SaveGameData emptySlot;
    emptySlot.slot = SaveSlots::FindEmptySlot(saveGames);
    if (emptySlot.slot.empty()) return;
    InstantiateElement<WidgetEmptySaveSlot>("WidgetEmptySaveSlot").Initialize(emptySlot);
    log_.Info("empty slot: " + emptySlot.slot);
}

void PanelSaveGamesView::LoadSlot(const SaveGameData& saveGame) {
    const double now = engine::clock().realTime;
    if (now < timeRealLastLoadClick_ + minTimeBetweenManualLoads)
        return log_.Warn("Time between manual load clicks is too small. Not loading last clicked slot.");
    timeRealLastLoadClick_ = now;
    sound->click();
    // Another machine may have played since the list was opened.
    panelLoading_->WaitForCloud([=, this] {
        if (!saveSlots_->isOutdated(saveGame)) return gameManager_->leaveAndLoad(saveGame.slot);
        panelLoading_->SetIsVisible(false);
        gameManager_->openLoadView();
    });
}

void PanelSaveGamesView::OnLoaded() {
    ChangeStateNoFade(GameStateMain::staticStateName);
    sound->playBackgroundMusic();
    Hide();
}

void PanelSaveGamesView::OnLoadFailed(const std::string& reason) {
    const std::string text = localize("This game could not be loaded.") + "\n\n<size=16><color=#7A6A99>" +
                             reason + "</color></size>";
    panelPromptYesNo_->ShowNotification(
        localize("Load Game"), text, "", localize("Load"), localize("New"),
        [this] { gameManager_->openLoadView(); }, [this] { StartAnew(); }, false);
}

void PanelSaveGamesView::StartAnew() {
    gameManager_->leaveCompany([this] {
        Hide();
        ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
    });
}

// --- two texts of one company

void PanelSaveGamesView::ShowChoice(std::string_view title, engine::Object& texts, Callback onDismissed) {
    onDismissed_ = std::move(onDismissed);
    panelLoading_->SetIsVisible(false);
    Show(ViewState::Mismatch, title);
    widgetButtonClose->SetIsEnabled(false);
    for (engine::Object* each : {textsCloud.get(), textsStates.get()}) each->setActive(each == &texts);
}

void PanelSaveGamesView::showSaveGameMismatch(const SaveGameData& elementCloud,
                                              const SaveGameData& elementLocal, Callback onClickCloud,
                                              Callback onClickLocal, Callback onDismissed,
                                              bool isShareUpload) {
    ShowChoice(localize("Cloud"), *textsCloud, std::move(onDismissed));
    const bool isOneCompany = elementCloud.uid == elementLocal.uid;
    std::string question =
        isOneCompany ? localize("There are two different saves of this game. Which one do you want to play?")
                     : localize("There are two companies in this slot. Which one do you want to play?");
    // An earlier save of the other machine stays, and may be chosen the next time.
    if (isOneCompany && !isShareUpload && kindOf(elementLocal.slot) == latest)
        question += "\n" + localize("The other one will be lost.");
    Common::SetTranslatedText(*textQuestion, question);
    // Titles that say the same would only puzzle.
    for (engine::Label* title : {titleLeft.get(), titleRight.get()})
        title->object().setActive(elementCloud.isInCloud != elementLocal.isInCloud);
    const auto offer = [&](WidgetSaveSlot& tile, engine::Label& title, const SaveGameData& saveGame,
                           const Callback& onClick) {
        Common::SetTranslatedText(title, localize(saveGame.isInCloud ? "Cloud" : "This device"));
        tile.Initialize(saveGame);
        tile.button->SetCallback([=, this] { OnResolutionClicked(onClick, isShareUpload); });
    };
    offer(*widgetSlotMismatchCloud, *titleLeft, elementCloud, onClickCloud);
    offer(*widgetSlotMismatchLocal, *titleRight, elementLocal, onClickLocal);
}

void PanelSaveGamesView::OnResolutionClicked(const Callback& callback, bool isShareUpload) {
    onDismissed_ = {};
    if (isShareUpload) {
        gameManager_->openLoadView();
        shareGameController->ShowShareMenu();
    } else {
        Hide();
        panelLoading_->SetIsVisible(true);
    }
    InvokeSafeNoWarning(callback);
}

void PanelSaveGamesView::showStates(const SaveGameData& lastPlayed, const SaveGameData& savedEarlier,
                                    Callback onClickLastPlayed, Callback onClickSavedEarlier,
                                    Callback onDismissed) {
    // The list has shown what the automatic save replaces, unless that has just come from another machine.
    const auto isReplaced = [&](const auto* tile) { return tile->Shown().lastSaves == lastPlayed.lastSaves; };
    if (savedEarlier.slot == SaveSlots::automatic &&
        std::ranges::any_of(layoutContent->object().all<WidgetSaveSlot>(), isReplaced)) {
        panelLoading_->SetIsVisible(false);
        return AskToGoBack(onClickSavedEarlier);
    }
    ShowChoice(localize("Load Game"), *textsStates, std::move(onDismissed));
    PanelHeader()->SetIsButtonBackEnabled(true);
    PanelHeader()->ButtonBack()->SetCallback([this] {
        OnButtonClose();
        gameManager_->openLoadView();
    });
    widgetSlotMismatchCloud->Initialize(lastPlayed);
    widgetSlotMismatchCloud->button->SetCallback(
        [=, this] { OnResolutionClicked(onClickLastPlayed, false); });
    widgetSlotMismatchLocal->Initialize(savedEarlier);
    widgetSlotMismatchLocal->button->SetCallback([=, this] {
        sound->click();
        AskToGoBack(onClickSavedEarlier);
    });
}

// What is loaded takes the place of the company's latest state.
void PanelSaveGamesView::AskToGoBack(const Callback& load) {
    panelPromptYesNo_->AskBeforeLoss(
        localize("Load Game"),
        localize("All that was played since then will be lost. Do you really want to load this game?"),
        [=, this] {
            sound->click();
            OnResolutionClicked(load, false);
        },
        [this] { sound->click(); });
}

// --- for developers

void PanelSaveGamesView::LoadFromJson(const std::string& json) {
    gameManager_->loadActionData(
        json, [this] { OnLoaded(); }, [](const std::string&) { log_.Error("Failed to load savegame!"); },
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
