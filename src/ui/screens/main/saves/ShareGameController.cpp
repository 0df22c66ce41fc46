#include "ui/screens/main/saves/ShareGameController.h"

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/screens/main/saves/WidgetPopupSaveSettings.h"
#include "ui/screens/main/saves/WidgetPopupShareMenu.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void ShareGameController::awake() {
    widgetSaveSettings->buttonShare->SetCallback([this] { OnButtonShare(); });
    widgetSaveSettings->buttonGetSharedGame->SetCallback([this] { OnButtonDownloadShare(); });
    widgetSaveSettings->buttonDelete->SetCallback([this] { OnButtonDelete(); });
}

// --- the popups

void ShareGameController::ShowSettings(const SaveGameData& saveGameData, bool isEmptySlot) {
    saveGame_ = saveGameData;
    WidgetPopupSaveSettings& popup = *widgetSaveSettings;
    popup.SetIsEnabled(true);
    popup.SetTitle(isEmptySlot ? localize("Download") : GetTitleString());
    popup.buttonShare->SetIsEnabled(!isEmptySlot);
    popup.buttonGetSharedGame->SetIsEnabled(saveGameData.slot != SaveSlots::automatic);
    popup.buttonDelete->SetIsEnabled(!isEmptySlot);
    popup.SetIsSharingAvailable(webservice_->IsAvailable());
}

std::string ShareGameController::GetTitleString() const {
    return KVTExtensions::format("{0} - " + WidgetSaveSlot::DaysAgo(saveGame_), saveGame_.companyName);
}

bool ShareGameController::IsAnyPopupEnabled() const {
    return widgetSaveSettings->object().isActive() || widgetPopupShareMenu->object().isActive();
}

void ShareGameController::ClosePopups() {
    widgetSaveSettings->SetIsEnabled(false);
    widgetPopupShareMenu->SetIsEnabled(false);
}

void ShareGameController::ShowShareMenu() {
    widgetSaveSettings->SetIsEnabled(false);
    widgetPopupShareMenu->SetIsEnabled(true);
}

void ShareGameController::OnButtonShare() {
    OpenShareMenu(*widgetSaveSettings->buttonShare, ShareMenuState::ConfirmUpload);
}

void ShareGameController::OnButtonDownloadShare() {
    OpenShareMenu(*widgetSaveSettings->buttonGetSharedGame, ShareMenuState::ConfirmDownload);
}

void ShareGameController::OpenShareMenu(KVTButtonContainer& button, ShareMenuState state) {
    if (!webservice_->IsAvailable()) return button.Shake();
    sound_->click();
    ++timesOpened_;
    ShowShareMenu();
    widgetPopupShareMenu->Open(saveGame_, state);
}

template <class Result>
std::function<void(const Result&)> ShareGameController::Report(
    void (ShareGameController::*handler)(const Result&)) {
    return [this, handler, opening = timesOpened_](const Result& result) {
        if (opening == timesOpened_) (this->*handler)(result);
    };
}

// --- deleting

void ShareGameController::OnButtonDelete() {
    sound_->click();
    widgetSaveSettings->SetIsEnabled(false);
    const std::string question = localize("Do you really want to delete this save slot?");
    panelPromptYesNo_->AskBeforeLoss(GetTitleString(), saveSlots_->questionBeforeLoss(question, saveGame_),
                                     [this] { DeleteSaveSlot(); });
}

void ShareGameController::DeleteSaveSlot() {
    panelLoading_->SetIsVisible(true);
    const auto finish = [this] {
        panelLoading_->SetIsVisible(false);
        gameManager_->openLoadView();
    };
    saveSlots_->DeleteSaveSlot(saveGame_, finish);
}

// --- sending

void ShareGameController::Upload(const SaveGameData& saveGame) {
    widgetPopupShareMenu->SetMenuState(ShareMenuState::IsUploading);
    const auto succeed = Report(&ShareGameController::OnUploadSuccess);
    const auto fail = Report(&ShareGameController::OnUploadError);
    saveSlots_->CreateSavegameBundle(
        saveGame.slot,
        [=, this](const SavegameBundle& bundle) { webservice_->UploadShare(bundle, succeed, fail); }, fail);
}

// The code is given only once, so it is shown even if the popup was closed meanwhile.
void ShareGameController::OnUploadSuccess(const std::string& code) {
    if (panelSaveGamesView_->IsVisible()) ShowShareMenu();
    widgetPopupShareMenu->ShowCode(code);
}

void ShareGameController::OnUploadError(const std::string& error) {
    log_.Info("OnUploadError: " + error);
    widgetPopupShareMenu->ShowError(ShareMenuState::UploadError, error);
}

// --- fetching

bool ShareGameController::ValidateCode(std::string& code) {
    code = std::string(Common::StringExtensions::Trim(code));
    if (code.empty()) return false;
    if (!code.starts_with(codePrefix)) code.insert(0, codePrefix);
    return code.size() == codeLength;
}

void ShareGameController::Download(std::string shareCode) {
    if (!ValidateCode(shareCode)) return OnDownloadError("Invalid code format: " + shareCode);
    widgetPopupShareMenu->SetMenuState(ShareMenuState::IsDownloading);
    webservice_->LoadShareSavefile(shareCode, Report(&ShareGameController::OnDownloadSuccess),
                                   Report(&ShareGameController::OnDownloadError));
}

void ShareGameController::OnDownloadSuccess(const SavegameBundle& bundle) {
    SaveGameData header;
    try {
        header = GetHeader(bundle);
    } catch (const std::exception& problem) {
        return OnDownloadError(problem.what());
    }
    const std::string replaced = saveSlots_->lastPlayed(widgetPopupShareMenu->SettingsSlot());
    widgetPopupShareMenu->ShowDownload(bundle, header, saveSlots_->summaryOf(replaced));
}

void ShareGameController::OnDownloadError(const std::string& error) {
    widgetPopupShareMenu->ShowError(ShareMenuState::DownloadError, error);
}

void ShareGameController::Import(const std::string& slot, const std::optional<SaveGameData>& replaced,
                                 const SavegameBundle& savegameBundle, bool enableAchievements) {
    log_.Info("Import SavegameBundle");
    const auto fail = [this](const std::string& message) {
        panelLoading_->SetIsVisible(false);
        ShowShareMenu();
        OnDownloadError(message);
    };
    const auto write = [=, this] {
        saveSlots_->overwriteSaveSlot(
            slot, replaced, savegameBundle, !enableAchievements,
            [=, this] { gameManager_->leaveAndLoad(slot); }, fail);
    };
    const auto start = [=, this] {
        panelLoading_->SetIsVisible(true);
        GameController::InvokeDelayedByOneFrame(write);
    };
    // The running company is saved in an earlier frame, so that the import is the latest save.
    const auto running = gameManager_->company;
    const bool isReplaced = running && replaced && running->uid == replaced->uid;
    isReplaced ? start() : gameManager_->leaveCompany(start);
}

}  // namespace Quorvane::KVT
