#include "ui/screens/main/messages/PanelSideNotifications.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/messages/WidgetSideNotification.h"
#include "ui/screens/main/office/PanelMain.h"

namespace Quorvane::KVT {

using engine::Vec2;

void PanelSideNotifications::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    for (const auto& slot : layoutStack->object().children()) slots_.push_back(slot.get());
    notificationTargetSize_ = notificationBackground->object().rect()->sizeDelta;
    notificationBackground->object().setActive(false);
}

// Arrivals
// ----------------------------------------------------------------------------------------------------------------

void PanelSideNotifications::Spawn(const Message& notification) {
    notification->isRTL = Common::AbstractTextLocalizer::IsRightToLeft;
    delayedNotifications_.push_back(notification);
}

PanelSideNotifications::Entry PanelSideNotifications::TakeEntry() {
    if (!pool_.empty()) {
        const Entry entry = pool_.back();
        pool_.pop_back();
        return entry;
    }
    auto& entry = engine::scenes().make<WidgetSideNotification>("WidgetSideNotification",
                                                                *transformSpawnedNotifications);
    entry.OnFinish = [this](WidgetSideNotification& left) {
        left.SetIsEnabled(false);
        pool_.push_back(left);
    };
    return entry;
}

WidgetSideNotification* PanelSideNotifications::SpawnImmediate(const Message& notification, bool skipFadeIn) {
    if (entries_.size() >= slotCount) Dismiss(*entries_.front(), true);
    const Entry entry = TakeEntry();
    entry->SetIsEnabled(true);
    entry->Initialize();
    entry->OnUserClick = [this](WidgetSideNotification& tapped) { OnUserClick(tapped); };
    entry->object().setSiblingIndex(0);
    entry->FadeIn(*spawnPosition, slots_[entries_.size()], skipFadeIn);
    entries_.push_back(entry);
    entry->Show(notification, notification->isMandatory || gameManager_->GetIsAutoPopup(*notification));
    return entry.get();
}

void PanelSideNotifications::UpdateArrivals() {
    const double now = gameManager_->gameTime;
    // After a load the clock may have gone back.
    const bool isDue =
        now < timeGameLastSideSpawn_ || now > timeGameLastSideSpawn_ + consecutiveSideSpawnDelay * 1000;
    if (delayedNotifications_.empty() || !isDue) return;
    const Message next = delayedNotifications_.front();
    delayedNotifications_.erase(delayedNotifications_.begin());
    SpawnImmediate(next, false);
    timeGameLastSideSpawn_ = now;
}

// While they rest
// ---------------------------------------------------------------------------------------------------------

void PanelSideNotifications::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (!gameManager_->company) return;
    UpdateArrivals();
    for (const Entry& entry : std::vector(entries_))
        if (entry && entry->FadeInFinished()) UpdateEntry(*entry);
    for (const Entry& entry : std::exchange(leaving_, {})) std::erase(entries_, entry);
}

bool PanelSideNotifications::IsGameProgressBelow(float progress) const {
    return gameManager_->company->isGameProgressBetween(0, progress);
}

void PanelSideNotifications::UpdateEntry(WidgetSideNotification& entry) {
    const Message notification = entry.GetNotification();
    const bool isInterview = notification->isGameInterview;
    const double rested = (gameManager_->gameTime - entry.TimeGameAtFadeInFinish) / 1000;
    const float lifeTime = gameConfig_->notificationLifeTime;

    if (rested > timeMaxPreviewText && !entry.IsTextPreviewFadeOutTriggered())
        entry.TextPreviewFadeOut([entry = Entry(entry), isAlert = notification->isStoryAlert || isInterview] {
            entry->SetIsStoryAlert(isAlert);
        });
    const bool isInterviewLate =
        isInterview && !IsGameProgressBelow(gameConfig_->notificationGameInterviewBlinkProgress);
    if (!entry.IsBlinking() && (isInterviewLate || rested > lifeTime - entry.warningFadeDuration))
        entry.SetIsBlinking(true);

    // One that opens by itself waits for the moment to do so, however long.
    if (entry.IsMandatoryNotification() && rested > gameConfig_->notificationMandatoryDelay) {
        if (!entry.IsMandatoryInvokationTriggered) entry.IsMandatoryInvokationTriggered = OnUserClick(entry);
        return;
    }
    const bool isInterviewOver =
        isInterview && !IsGameProgressBelow(gameConfig_->notificationGameInterviewDisappearProgress);
    if (isInterviewOver || rested >= lifeTime) Dismiss(entry, false);
}

// Opening
// -----------------------------------------------------------------------------------------------------------------

bool PanelSideNotifications::IsScreenFree() const {
    return FsmSystem()->CurrentStateName() == GameStateMain::staticStateName && !panelMain_->isMenuOpen() &&
           !panelNotifications_->IsNotificationVisible() && !panelTutorial_->IsVisible() &&
           !panelTutorial_->IsMessagePending();
}

bool PanelSideNotifications::OnUserClick(WidgetSideNotification& entry) {
    if (!IsScreenFree()) return false;
    if (isNotificationPending_) {
        log_.Warn("IsNotificationPending == true. Not reacting to click.");
        return false;
    }
    isNotificationPending_ = true;
    entry.OnUserClick = {};
    sound->click();
    gameManager_->pause(true);
    engine::routines().start(GrowIntoDialog(entry));
    return true;
}

engine::Routine PanelSideNotifications::GrowIntoDialog(Entry entry) {
    const Vec2 from = notificationBackground->object().parent()->toLocal(entry->Position());
    notificationBackground->object().setActive(true);
    engine::Routine growth = KVTExtensions::FromToLerpCoroutineGameTime(
        0, 1, animationNotificationDuration, 0, [this, from](float progress) { ShowGrowth(from, progress); });
    co_await growth;
    notificationBackground->object().setActive(false);
    isNotificationPending_ = false;
    if (!entry || !entry->GetNotification()) co_return;  // another game has been loaded meanwhile
    ui_->showGenericNotification(entry->GetNotification(), {});
    Remove(*entry, false);
}

void PanelSideNotifications::ShowGrowth(Vec2 from, float progress) {
    const Vec2 share{std::clamp(animationNotificationSizeX(progress), 0.f, 1.f),
                     std::clamp(animationNotificationSizeY(progress), 0.f, 1.f)};
    engine::RectTransform& rect = *notificationBackground->object().rect();
    rect.sizeDelta =
        notificationAnimationStartSize + (notificationTargetSize_ - notificationAnimationStartSize) * share;
    rect.isPlaced[0] = rect.isPlaced[1] = false;
    rect.anchoredPosition = from * (Vec2{1, 1} - share);
}

// Leaving
// -----------------------------------------------------------------------------------------------------------------

void PanelSideNotifications::Dismiss(WidgetSideNotification& entry, bool removeImmediate) {
    const Message notification = entry.GetNotification();
    if (notification->GetLastPage().IsDecisionNotification())
        log_.Warn(
            "Decision notification not opened by user. Automatically selecting last "
            "decision.\nNotification:" +
            notification->ToString());
    general_->notificationExpired(*notification);
    RemoveAllMultiMessagesFromActive(notification);
    Remove(entry, removeImmediate);
}

void PanelSideNotifications::Remove(WidgetSideNotification& entry, bool removeImmediate) {
    entry.OnUserClick = {};
    entry.FadeOut(*fadeOutPosition);
    const auto place = std::ranges::find(entries_, Entry(entry));
    if (place == entries_.end()) return;
    for (auto below = place + 1; below != entries_.end(); ++below)
        (*below)->Reorder(slots_[std::size_t(below - entries_.begin()) - 1]);
    if (removeImmediate)
        entries_.erase(place);
    else
        leaving_.push_back(entry);
}

void PanelSideNotifications::RemoveAllMultiMessagesFromActive(Message notification) {
    for (auto& active = gameManager_->company->activeNotifications; notification;
         notification = notification->multiPageNext)
        std::erase(active, notification);
}

void PanelSideNotifications::Clear() {
    for (auto* entry : transformSpawnedNotifications->all<WidgetSideNotification>()) {
        entry->OnFinish = {};
        entry->object().destroy();
    }
    entries_.clear();
    leaving_.clear();
    pool_.clear();
    delayedNotifications_.clear();
}

// Saves
// -------------------------------------------------------------------------------------------------------------------

SaveDataSideNotification PanelSideNotifications::Save() const {
    SaveDataSideNotification data;
    for (const Entry& entry : entries_)
        data.spawnedNotifications.push_back({entry->GetNotification(), entry->FadeInFinished()
                                                                           ? entry->TimeGameAtFadeInFinish
                                                                           : gameManager_->gameTime});
    data.delayedNotifications = delayedNotifications_;
    return data;
}

void PanelSideNotifications::Load(const SaveDataSideNotification& data) {
    Clear();
    for (const auto& saved : data.spawnedNotifications)
        if (auto* entry = SpawnImmediate(saved.notification, true))
            entry->TimeGameAtFadeInFinish = saved.timeGameAtFadeInFinish;
    delayedNotifications_ = data.delayedNotifications;
}

}  // namespace Quorvane::KVT
