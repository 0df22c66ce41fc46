#include <algorithm>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "common/localisation/LanguageHelper.h"
#include "engine/services/Device.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SettingsGameplay.h"
#include "model/ports/ICharacterView.h"
#include "model/ports/IScreens.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

// The player's settings, and small questions of the screens and the market.
namespace Quorvane::KVT {

// --- settings

bool GameManager::GetIsAutoPopup(const Notification& notification) {
    return dataStore_->settings.GetIsAutoPopupNotification(notification.GetEffectiveCategory());
}

bool GameManager::areHintsEnabled() { return settingsGameplay_->hintsEnabled(); }
void GameManager::setHintsEnabled(bool enabled) { settingsGameplay_->hintsEnabled.set(enabled); }
bool GameManager::areRecordingToolsEnabled() { return settingsGameplay_->recordingToolsEnabled(); }
void GameManager::setRecordingToolsEnabled(bool enabled) {
    settingsGameplay_->recordingToolsEnabled.set(enabled);
}

std::string GameManager::getPreferredLanguage() {
    if (const auto chosen = dataStore_->getValue("language"); chosen && !chosen->empty()) return *chosen;
    const auto language = Common::ExtendedSystemLanguageExtensions::ToExtendedSystemLanguage(
        engine::service<engine::Device>().language());
    const std::string ofDevice(Common::LanguageHelper::GetIsoCode(language));
    setPreferredLanguage(ofDevice);
    return ofDevice;
}

void GameManager::setPreferredLanguage(const std::string& isoCode) {
    dataStore_->setValue("language", isoCode);
    dataStore_->saveSettings();
}

// --- the market

void GameManager::buyPlatform(const std::shared_ptr<PlatformType>& platform) {
    const std::string licence =
        KVTExtensions::localize("dev. license", " used as {platformname} dev. license");
    company->adjustCash(-double(platform->licencePrize), platform->name + " " + licence);
    company->licencedPlatforms.push_back(platform);
    std::erase(company->availablePlatforms, platform);
    screens_->updateStatusBar(*company);
    analytics_->tagEvent("platform licensed", {{"id", platform->id}});
}

double GameManager::getUniqueSalesRank(double rank, const Game& game) const {
    if (rank > 100) return rank;
    const auto isTaken = [&] {
        return std::ranges::any_of(company->gameLog, [&](const auto& other) {
            return other->currentSalesCash != other->totalSalesCash && other->id != game.id &&
                   other->nextSalesRank == rank;
        });
    };
    while (isTaken()) ++rank;
    return rank;
}

// Each specialist after the first lowers what a laboratory costs at full budget.
static std::int64_t budgetCeiling(const Company& company, bool CharacterFlagsType::*isSpecialist,
                                  std::int64_t cost, std::int64_t decrease) {
    const auto specialists =
        std::ranges::count_if(company.staff, [=](const auto& member) { return member->flags.*isSpecialist; });
    return std::max<std::int64_t>(500000, cost - std::clamp<std::int64_t>(specialists - 1, 0, 7) * decrease);
}

std::int64_t GameManager::getMaxRndBudget() const {
    return budgetCeiling(*company, &CharacterFlagsType::designSpecialist, MAX_RND_COST,
                         RND_DECREASE_PER_SPECIALIST);
}

std::int64_t GameManager::getMaxHwBudget() const {
    return budgetCeiling(*company, &CharacterFlagsType::technologySpecialist, MAX_HW_COST,
                         HW_DECREASE_PER_SPECIALIST);
}

// --- the staff

// Without a new booking the company stays at home.
void GameManager::showBoothList(const std::shared_ptr<Notification>& notification, Callback callback) {
    company->conferenceStandFactor.reset();
    screens_->showConferenceBoothList(notification, std::move(callback));
}

void GameManager::SetStaffHighlighting(bool value) {
    if (!company || (value && company->currentLevel == 1)) return;
    for (const auto& member : company->staff)
        if (ICharacterWidget* widget = member->GetWidgetCharacterOverlay())
            widget->SetIsCharacterHighlighted(value);
}

bool GameManager::IsValidStaffForCharacterCommand(const Character* staff) {
    return staff && staff->state != CharacterState::Researching && staff->state != CharacterState::Training &&
           staff->state != CharacterState::Vacation;
}

}  // namespace Quorvane::KVT
