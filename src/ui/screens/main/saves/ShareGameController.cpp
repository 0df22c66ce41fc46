#include "ui/screens/main/saves/ShareGameController.h"

#include <algorithm>
#include <stdexcept>

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/data/Json.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/menu/WidgetPopupSaveSettings.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/screens/main/saves/WidgetPopupShareMenu.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

constexpr std::string_view slotAuto = "auto";
constexpr std::size_t codeLength = 12;
constexpr int officeLevels = 4;

std::string snapshotOf(const std::string& slot, std::size_t level) {
    return slot + "L" + std::to_string(level + 1);
}

// Moves a save to another slot. Throws unless it is a whole game that this version can play.
std::string convertSaveFileForImport(const std::string& text, const std::string& slot,
                                     bool disableAchievements) {
    if (text.empty()) return text;
    SaveData data = fromSaveText(text);
    if (data.version != SaveData::currentVersion || !data.company || data.company->currentLevel < 1 ||
        data.company->currentLevel > officeLevels)
        throw std::runtime_error(localize("This game comes from another version and cannot be played here."));
    data.slot = data.company->slot = slot;
    data.flags.achievementsDisabled = disableAchievements;
    return toSaveText(data);
}

}  // namespace

void ShareGameController::awake() {
    const auto opens = [this](ShareMenuState state) {
        return [=, this] {
            sound_->click();
            widgetSaveSettings->SetIsEnabled(false);
            widgetPopupShareMenu->Open(saveGame_, state);
        };
    };
    widgetSaveSettings->buttonShare->SetCallback(opens(ShareMenuState::ConfirmUpload));
    widgetSaveSettings->buttonGetSharedGame->SetCallback(opens(ShareMenuState::ConfirmDownload));
    widgetSaveSettings->buttonDelete->SetCallback([this] { OnButtonDelete(); });
}

void ShareGameController::ShowSettings(const SaveGameData& saveGameData, bool isEmptySlot) {
    saveGame_ = saveGameData;
    widgetSaveSettings->SetIsEnabled(true);
    widgetSaveSettings->SetTitle(isEmptySlot ? localize("Download") : GetTitleString());
    widgetSaveSettings->buttonShare->SetIsEnabled(!isEmptySlot);
    widgetSaveSettings->buttonGetSharedGame->SetIsEnabled(saveGameData.slot != slotAuto);
    widgetSaveSettings->buttonDelete->SetIsEnabled(!isEmptySlot);
}

std::string ShareGameController::GetTitleString() const {
    return saveGame_.companyName + " - " + WidgetSaveSlot::DaysAgo(saveGame_);
}

// Deleting
// --------------------------------------------------------------------------------------------------------

void ShareGameController::OnButtonDelete() {
    sound_->click();
    widgetSaveSettings->SetIsEnabled(false);
    panelPromptYesNo_->ShowNotification(
        GetTitleString(), localize("Do you really want to delete this save slot?"), "",
        [this] { DeleteSaveSlot(saveGame_.slot); }, [] {}, true);
}

void ShareGameController::DeleteSaveSlot(const std::string& slot) {
    panelLoading_->SetIsVisible(true);
    const auto finish = [this] {
        dataStore_->commit([] {}, true);
        panelLoading_->SetIsVisible(false);
        gameManager_->openLoadView();
    };
    dataStore_->setValue(slot, "");
    Write(slot, {}, 0, finish, [=](const std::string& message) {
        log_.Error(message);
        finish();
    });
}

// The game first, then its snapshots, also when the cloud has not taken the one before. Missing snapshots
// become empty, since those of the old game must not stay.
void ShareGameController::Write(const std::string& slot, SavegameBundle bundle, std::size_t level,
                                const Callback& complete, const ErrorCallback& error) {
    if (level > bundle.levels.size()) return complete();
    const std::string name = level == 0 ? slot : snapshotOf(slot, level - 1);
    const std::string text = level == 0 ? bundle.saveFile : bundle.levels[level - 1];
    const auto next = [=, this] { Write(slot, bundle, level + 1, complete, error); };
    dataStore_->saveToSlotAsync(
        name, text, next,
        [=](const std::string& message) {
            log_.Warn(message);
            next();
        },
        error);
}

// Sending
// ---------------------------------------------------------------------------------------------------------

void ShareGameController::Upload(const std::string& slot, std::function<void(const std::string&)> success,
                                 ErrorCallback error) {
    Collect(
        slot, [=, this](const SavegameBundle& bundle) { webservice_->UploadShare(bundle, success, error); },
        error);
}

void ShareGameController::Collect(const std::string& slot, const Bundled& complete,
                                  const ErrorCallback& error) {
    const auto read = [=, this](const DataStore::Text& text, MismatchResolution used) {
        if (!text || text->empty()) return error(localize("Failed to create SaveGame bundle."));
        SavegameBundle bundle{dataStore_->getValue(slot).value_or(""), *text, {}};
        std::string owner = slot;
        if (slot == slotAuto) try {  // its company belongs to another slot, which has the snapshots
                owner = fromSaveText(*text).slot.value_or("");
            } catch (const std::exception& problem) {
                return error(problem.what());
            }
        if (owner.empty() || owner == slotAuto) return error("not supported");
        CollectLevels(owner, 0, std::move(bundle), used, complete);
    };
    dataStore_->loadSlotAsync(slot, read, error, MismatchResolution::None, true);
}

void ShareGameController::CollectLevels(const std::string& slot, std::size_t level, SavegameBundle bundle,
                                        MismatchResolution used, const Bundled& complete) {
    if (level == bundle.levels.size()) return complete(bundle);
    const auto next = [=, this](const DataStore::Text& text) {
        SavegameBundle more = bundle;
        more.levels[level] = text.value_or("");
        CollectLevels(slot, level + 1, std::move(more), used, complete);
    };
    dataStore_->loadSlotAsync(
        snapshotOf(slot, level), [=](const DataStore::Text& text, MismatchResolution) { next(text); },
        [=](const std::string&) { next({}); }, used, true);
}

// Fetching
// --------------------------------------------------------------------------------------------------------

bool ShareGameController::ValidateCode(std::string& code) {
    constexpr std::string_view blanks = " \t\r\n";
    code.erase(0, code.find_first_not_of(blanks));
    code.erase(code.find_last_not_of(blanks) + 1);
    if (code.empty()) return false;
    if (!code.starts_with(codePrefix)) code.insert(0, codePrefix);
    return code.size() == codeLength;
}

void ShareGameController::Download(std::string shareCode, std::function<void(const SavegameBundle&)> success,
                                   ErrorCallback error) {
    if (!ValidateCode(shareCode)) return error("Invalid code format: " + shareCode);
    webservice_->LoadShareSavefile(shareCode, std::move(success), std::move(error));
}

SaveGameData ShareGameController::GetHeader(const SavegameBundle& bundle) {
    return engine::fromJson<SaveGameData>(bundle.saveHeader);
}

std::optional<SaveGameData> ShareGameController::ReadSummary(const std::string& slot) const {
    const auto saveGames = gameManager_->getSaveGames();
    const auto found = std::ranges::find(saveGames, slot, &SaveGameData::slot);
    return found == saveGames.end() ? std::nullopt : std::optional(*found);
}

void ShareGameController::Import(const std::string& slot, const SavegameBundle& bundle,
                                 bool enableAchievements, ErrorCallback error) {
    SavegameBundle converted = bundle;
    SaveGameData header;
    try {
        header = GetHeader(bundle);
        if (bundle.saveFile.empty()) throw std::runtime_error(localize("There is no game behind this code."));
        converted.saveFile = convertSaveFileForImport(bundle.saveFile, slot, !enableAchievements);
        for (std::string& level : converted.levels)
            level = convertSaveFileForImport(level, slot, !enableAchievements);
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    header.slot = slot;
    const auto finish = [=, this] {
        dataStore_->setValue(slot, engine::toJson(header));
        dataStore_->commit([=, this] { panelSaveGamesView_->LoadSlot(slot); }, true);
    };
    Write(slot, std::move(converted), 0, finish, error);
}

}  // namespace Quorvane::KVT
