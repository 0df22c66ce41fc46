#include <algorithm>
#include <utility>

#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "office/GameStatusBar.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/dialogs/UIModalEnterParams.h"

// The screens that commands open.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::format;
using KVTExtensions::localize;

UI::Opener UI::openerFor(std::string_view header) {
    using N = Notification;
    static constexpr std::pair<std::string_view, Opener> openers[] = {
        {N::tagGameDefinition, &UI::_showGameDefinition},
        {N::tagFeatureList, &UI::_showFeatureList},
        {N::tagReleaseGame, &UI::_showReleaseGame},
        {N::tagReviews, &UI::showReviewWindow},
        {N::tagResearch, &UI::showResearchMenu},
        {N::tagTraining, &UI::showTrainingMenu},
        {N::tagMarketingList, &UI::showMarketingList},
        {N::tagCreateEngine, &UI::showCreateEngineMenu},
        {N::tagFindContractWork, &UI::showFindContractWorkMenu},
        {N::tagDevelopConsole, &UI::showDevelopConsoleMenu},
        {N::tagHireStaff, &UI::showHireStaff},
        {N::tagGameEnd, &UI::showGameEnd},
        {N::tagEnterCompanyName, &UI::showNewGameView},
        {N::tagPlatformReleaseNews, &UI::showPlatformReleaseNews},
        {N::tagSupportCorvalen, &UI::showSupportUsOptionsWindow},
    };
    const auto found = std::ranges::find(openers, header, [](const auto& entry) { return entry.first; });
    return found == std::end(openers) ? nullptr : found->second;
}

void UI::_showGameDefinition(const Message& notification, const Callback& callback) {
    panels_->open<GameStateDevelopNewGame>({notification, callback});
}

void UI::showReviewWindow(const Message& notification, const Callback& callback) {
    gameManager_->company->gameLog.back()->reviewMessageDisplayed = true;
    panels_->open<GameStateReviews>({notification, callback});
}

void UI::showResearchMenu(const Message& notification, const Callback& callback) {
    panels_->open<GameStateResearch>({notification, callback});
}

void UI::showTrainingMenu(const Message& notification, const Callback& callback) {
    panels_->open<GameStateTraining>({notification, callback});
}

void UI::showMarketingList(const Message& notification, const Callback& callback) {
    panels_->open<GameStateMarketing>({notification, callback});
}

void UI::showCreateEngineMenu(const Message& notification, const Callback& callback) {
    selectedEngineParts.clear();
    panels_->open<GameStateCreateCustomEngine>({notification, callback});
}

void UI::showFindContractWorkMenu(const Message& notification, const Callback& callback) {
    panels_->open<GameStateContractWork>({notification, callback});
}

void UI::showDevelopConsoleMenu(const Message& notification, const Callback& callback) {
    panels_->open<GameStateConsole>({notification, callback});
}

void UI::showHireStaff(const Message& notification, const Callback& callback) {
    panels_->open<GameStateHireStaff>({notification, callback});
}

void UI::showGameEnd(const Message& notification, const Callback& callback) {
    panels_->open<GameStateGameEnd>({notification, callback});
}

void UI::showNewGameView(const Message& notification, const Callback& callback) {
    panels_->open<GameStateCreateNewCompany>({notification, callback});
}

void UI::_showGameConferenceAnimation(const Message& notification, const Callback& callback) {
    panels_->open<GameStateGameConvention>({notification, callback});
}

void UI::showFeatureList(const std::vector<std::shared_ptr<StageMission>>& features, UIModalOptions options) {
    panels_->open<GameStateDevelopmentStage>({features, std::move(options)});
}

void UI::_showFeatureList(const Message& notification, const Callback& callback) {
    const auto onClose = [=, this] {
        removeActive(notification);
        InvokeSafeNoWarning(callback);
    };
    showFeatureList(notification->features, {notification, onClose});
}

void UI::_showReleaseGame(const Message& notification, const Callback& callback) {
    const Company& company = *gameManager_->company;
    for (const auto& member : company.staff) {
        if (member->state == CharacterState::Working) {
            member->state = CharacterState::Idle;
            member->currentFeature = nullptr;
        }
        member->resetLeftOverPoints();
    }
    gameStatusBar_->endDevelopment();
    if (company.currentGame) return panels_->open<GameStateGameComplete>({notification, callback});
    research_->checkForNewResearch();
    removeActive(notification);
    gameManager_->notifyIdleState();
    InvokeSafeNoWarning(callback);
}

void UI::showConferenceBoothList(const Message& notification, Callback callback) {
    unanswered_ = notification;
    panels_->open<GameStateGameConventionBooth>({notification, [=, this] {
                                                     unanswered_ = nullptr;
                                                     InvokeSafeNoWarning(callback);
                                                 }});
}

// --- commands without a screen

void UI::showPlatformReleaseNews(const Message& notification, const Callback&) {
    const Platforms& platforms = engine::service<Platforms>();
    const auto platform = KVTExtensions::findById(platforms.allPlatforms(), notification->text);
    if (!platform) return removeActive(notification);
    const Message news =
        write({.header = localize("News", "heading"),
               .text = format(localize("Today the new game platform {0} by {1} has been released."),
                              platform->name, platform->company),
               .icon = NotificationIconType::PlatformRelease,
               .image = platforms.getPlatformImage(platform.get(), gameManager_->company->currentWeek)});
    news->isRTL = notification->isRTL;
    panels_->showDialog(news, [this, notification](int) {
        sound_->click();
        removeActive(notification);
        kvt_->fire(*panels_, KVT::eventKeys::ui::dialogClose);
    });
}

void UI::showSupportUsOptionsWindow(const Message& notification, const Callback& callback) {
    log_.Error("Not yet implemented - showSupportUsOptionsWindow()");
    removeActive(notification);
    InvokeSafeNoWarning(callback);
}

}  // namespace Quorvane::KVT
