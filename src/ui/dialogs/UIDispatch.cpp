#include <algorithm>
#include <array>
#include <utility>

#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/ports/IPanels.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/panels/PanelLoading.h"

// The way from a notification to what the player sees.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;

namespace {

// What the player asked for doesn't wait behind the news.
bool isUserAction(const std::shared_ptr<Notification>& notification) {
    using N = Notification;
    static constexpr std::array userActionHeaders{
        N::tagResearch,      N::tagBoothPicker,   N::tagGameDefinition,   N::tagTraining,
        N::tagFeatureList,   N::tagHireStaff,     N::tagFindContractWork, N::tagCreateEngine,
        N::tagMarketingList, N::tagDevelopConsole};
    return std::ranges::find(userActionHeaders, notification->header) != userActionHeaders.end();
}

// The reviews come a moment after the news of them, which is late when the side is crowded or time jumps.
bool isReviewNewsWaiting(const IPanels& panels) {
    return std::ranges::any_of(panels.messagesAtSide(), [](const auto& message) {
        return message->iconType == NotificationIconType::GameReview;
    });
}

}  // namespace

void UI::Initialize() { gameManager_->AddTickListener(*this); }

void UI::showNotifications(Callback callback) {
    auto& active = gameManager_->company->activeNotifications;
    if (active.empty()) return InvokeSafe(callback);
    // The command that was given last is answered first.
    const auto others = std::stable_partition(active.begin(), active.end(), isUserAction);
    std::reverse(active.begin(), others);
    const Message first = active.front();
    _showNotification(first, std::move(callback), false);
}

void UI::_showNotification(const Message& notification, Callback callback, bool isMultiPageClick) {
    const std::string_view header = notification->header;
    const Opener opener = openerFor(header);
    // The screen would open under the message, and again after each answer. Its command stays due and opens
    // it when time goes on.
    if (opener && panels_->isMessageOpen()) return;
    // What is due after the reviews waits with them, since the press tells how they were.
    if (header == Notification::tagReviews && isReviewNewsWaiting(*panels_)) return;
    kvt_->fire(*gameManager_, KVT::eventKeys::ui::beforeShowingNotification, *notification);
    if (!notification->OpensPage()) return showMessage(notification, callback, isMultiPageClick);
    if (header == Notification::tagBoothPicker || header == Notification::tagGameConferenceAnimation)
        return SpawnSideNotificationForMenuNotification(notification, callback);
    if (header == Notification::tagPostMortemComplete) return showPostMortemComplete(notification, callback);
    if (opener) return (this->*opener)(notification, callback);
    log_.Error("Not implemented _showNotification for " + notification->header);
    removeActive(notification);  // or nothing behind it would ever be shown
    InvokeSafeNoWarning(callback);
    gameManager_->showPendingNotifications();
}

// --- messages

void UI::removeActive(const Message& notification) {
    auto& active = gameManager_->company->activeNotifications;
    if (const auto found = std::ranges::find(active, notification); found != active.end())
        active.erase(found);
}

void UI::showMessage(const Message& notification, const Callback& callback, bool isMultiPageClick) {
    removeActive(notification);
    if (notification->isFirstPage) {
        // Later pages come back one by one, when the page before them is closed.
        for (Message page = notification->multiPageNext; page; page = page->multiPageNext) removeActive(page);
        InvokeSafeNoWarning(callback);
        // Journalists don't wait.
        if (notification->sourceId.starts_with("gameInterviewQ"))
            showGenericNotification(notification, {});
        else
            panels_->spawnSideNotification(notification);
        gameManager_->showPendingNotifications();
    } else if (isMultiPageClick) {
        showGenericNotification(notification, callback);
    }
}

void UI::SpawnSideNotificationForMenuNotification(const Message& notification, const Callback& callback) {
    removeActive(notification);
    InvokeSafeNoWarning(callback);
    panels_->spawnSideNotification(notification);
}

void UI::showGenericNotification(const Message& notification, Callback callback) {
    if (notification->header == Notification::tagBoothPicker)
        return gameManager_->showBoothList(notification, std::move(callback));
    if (notification->header == Notification::tagGameConferenceAnimation)
        return _showGameConferenceAnimation(notification, callback);
    unanswered_ = notification;
    panels_->showDialog(notification, [=, this](int selectedOption) {
        notificationOKClick(notification, callback, selectedOption);
    });
}

void UI::notificationOKClick(const Message& notification, Callback callback, int selectedOption) {
    sound_->click();
    unanswered_ = nullptr;
    removeActive(notification);
    general_->notificationShown(*notification, selectedOption, false);
    if (!gameManager_->company) return;
    auto& active = gameManager_->company->activeNotifications;
    if (const Message& next = notification->multiPageNext) {
        next->isRTL = notification->isRTL;
        active.insert(active.begin(), next);
    }
    if (active.empty()) return InvokeSafe(callback);
    const Message first = active.front();
    _showNotification(first, std::move(callback), true);
}

void UI::showGameDefinitionCancelled(const Message& notification) {
    if (notification)
        removeActive(notification);
    else
        log_.Error("notification == null. Cannot properly remove from activeNotifications.");
    gameManager_->gameDefinitionCancelled();
}

// --- the loading screen

void UI::fadeInTransitionOverlay(const Callback& callback) {
    panelLoading_->SetIsVisible(true);
    InvokeSafeNoWarning(callback);
}

void UI::fadeOutTransitionOverlay(const Callback& callback) {
    panelLoading_->SetIsVisible(false);
    InvokeSafeNoWarning(callback);
}

bool UI::isTransitionVisible() const { return panelLoading_->IsVisible(); }

UISettings UI::createDefaultUISettings() const {
    UISettings settings;
    settings.stage1SliderValues = settings.stage2SliderValues = settings.stage3SliderValues = {50, 50, 50};
    settings.selectedGameFeatures = {"Text Based", "Basic Sound"};
    return settings;
}

}  // namespace Quorvane::KVT
