#include "ui/screens/main/messages/PanelSideNotifications.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/ports/IPanels.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/messages/WidgetSideNotification.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/CoroutineRunner.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

using engine::Vec2;

void PanelSideNotifications::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    for (const auto& slot : layoutStack->object().children()) targetTransforms_.push_back(slot.get());
    notificationBackground->object().setActive(false);
    coroutineRunner_ = CoroutineRunner::CreateNewRunner("SideNotificationsRunner");
}

void PanelSideNotifications::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    for (const Entry& entry : spawnedNotifications_) WritePreview(*entry);
}

void PanelSideNotifications::WritePreview(WidgetSideNotification& entry) {
    entry.TextPreviewString = KVTExtensions::localize(entry.notification->previewTextLocaKey, "heading");
    entry.textPreview->SetText(entry.TextPreviewString);
}

bool PanelSideNotifications::IsFirstPreviewShown() const {
    return !spawnedNotifications_.empty() && !spawnedNotifications_.front()->IsTextPreviewFadeOutTriggered();
}

// --- arrivals

void PanelSideNotifications::Spawn(const Message& notification) {
    notification->isRTL = Common::AbstractTextLocalizer::IsRightToLeft;
    delayedNotifications_.push_back(notification);
}

PanelSideNotifications::Entry PanelSideNotifications::TakeEntry() {
    if (!widgetsPool_.empty()) {
        const Entry entry = widgetsPool_.back();
        widgetsPool_.pop_back();
        return entry;
    }
    auto& entry = engine::scenes().make<WidgetSideNotification>("WidgetSideNotification",
                                                                *transformSpawnedNotifications);
    entry.coroutineRunner = coroutineRunner_;
    entry.OnFinish = [this](WidgetSideNotification& left) {
        left.SetIsEnabled(false);
        widgetsPool_.push_back(left);
    };
    return entry;
}

WidgetSideNotification& PanelSideNotifications::SpawnImmediate(const Message& notification, bool skipFadeIn) {
    if (spawnedNotifications_.size() >= SaveDataSideNotification::places)
        Dismiss(*spawnedNotifications_.front(), true);
    const Entry entry = TakeEntry();
    entry->SetIsEnabled(true);
    entry->Initialize();
    entry->OnUserClick = [this](WidgetSideNotification& tapped) {
        panelMain_->CloseContextMenuIfOpen();  // as a tap anywhere does
        // One that is leaving can't be read any more, and a mandatory one opens by itself.
        if (!tapped.IsFadingOut() && !tapped.IsMandatoryNotification()) OnUserClick(tapped);
    };
    entry->object().setSiblingIndex(0);
    entry->FadeIn(*spawnPosition, targetTransforms_[spawnedNotifications_.size()], skipFadeIn);
    spawnedNotifications_.push_back(entry);
    entry->notification = notification;
    WritePreview(*entry);
    SetVariants(*entry, *notification);
    return *entry;
}

void PanelSideNotifications::SetVariants(WidgetSideNotification& entry, const Notification& notification) {
    const NotificationIconType icon = notification.iconType;
    const Notification& question = notification.getLastPage();
    entry.SetIsChoiceNotification(question.IsDecisionNotification() ||
                                  icon == NotificationIconType::IllegalActivities);
    entry.SetIsMandatoryNotification(notification.isMandatory || gameManager_->GetIsAutoPopup(question));
    entry.SetIsTutorialNotification(icon == NotificationIconType::Tutorial);
    entry.SetIconType(icon);
    entry.SetNotificationStyle(Notification::GetStyleFromIcon(icon));
    // Other pictures, like a topic or the developers' logo, only show in the dialog.
    const auto* platform = gameConfig_->FindPlatformIcon(notification.image);
    entry.SetIsPlatformNotification(platform);
    entry.SetPlatformImage(platform);
    entry.SetIsIconTypeEnabled(!platform);
}

void PanelSideNotifications::UpdateArrivals() {
    const double now = gameManager_->gameTime;
    // After a load the clock may have gone back.
    const bool isDue =
        now < timeGameLastSideSpawn_ || now > timeGameLastSideSpawn_ + consecutiveSideSpawnDelay * 1000;
    // An arrival could push out the entry that is just growing into the dialog.
    if (delayedNotifications_.empty() || !isDue || isNotificationPending_) return;
    const Message next = delayedNotifications_.front();
    delayedNotifications_.erase(delayedNotifications_.begin());
    SpawnImmediate(next, false);
    timeGameLastSideSpawn_ = now;
}

// --- resting entries

void PanelSideNotifications::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (!gameManager_->company) return;
    DropRemovedEntries();  // one that was opened after the last update
    UpdateArrivals();
    for (const Entry& entry : std::vector(spawnedNotifications_))
        if (entry && entry->FadeInFinished()) UpdateEntry(*entry);
    DropRemovedEntries();
}

void PanelSideNotifications::DropRemovedEntries() {
    for (const Entry& entry : std::exchange(spawnedNotificationsToRemove_, {}))
        std::erase(spawnedNotifications_, entry);
}

bool PanelSideNotifications::IsGameProgressBelow(float progress) const {
    return gameManager_->company->isGameProgressBetween(0, progress);
}

void PanelSideNotifications::UpdateEntry(WidgetSideNotification& entry) {
    const Message notification = entry.notification;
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

    // An entry that opens by itself never expires: it waits until the screen is free.
    if (entry.IsMandatoryNotification() && rested > gameConfig_->notificationMandatoryDelay) {
        if (!entry.IsMandatoryInvokationTriggered) entry.IsMandatoryInvokationTriggered = OnUserClick(entry);
        return;
    }
    const bool isInterviewOver =
        isInterview && !IsGameProgressBelow(gameConfig_->notificationGameInterviewDisappearProgress);
    if (isInterviewOver || rested >= lifeTime) Dismiss(entry, false);
}

// --- opening

bool PanelSideNotifications::OnUserClick(WidgetSideNotification& entry) {
    if (isNotificationPending_) {
        log_.Warn("IsNotificationPending == true. Not reacting to click.");
        return false;
    }
    if (!panels_->isOfficeFree() || panelTutorial_->IsMessagePending()) return false;
    isNotificationPending_ = true;
    entry.ClearUserClickCallback();
    sound->click();
    opening_ = engine::routines().start(Open(entry));
    return true;
}

engine::Routine PanelSideNotifications::Open(Entry entry) {
    if (!entry->notification->OpensPage()) {
        engine::Routine growth = GrowIntoCard(entry);
        co_await growth;
    }
    isNotificationPending_ = false;
    ui_->showGenericNotification(entry->notification, {});
    Remove(*entry, false);
}

// The square turns into the coloured band of the dialog, and the paper grows out from under it.
engine::Routine PanelSideNotifications::GrowIntoCard(Entry entry) {
    const engine::Object& screen = *notificationBackground->object().parent();
    const Vec2 from = screen.rect()->mirrored(screen.toLocal(entry->anchorBottomLeft->worldPosition()));
    engine::Rect target = panelNotifications_->PrepareCard(entry->notification, screen);
    if (screen.rect()->isMirrored) target.x = screen.rect()->mirrored({target.right(), 0}).x;
    growingBand->color = panelNotifications_->titleShade->color;
    growingIcon->picture = panelNotifications_->imageIconNotificationType->picture;
    growingTitle->text = panelNotifications_->textTitle->text;
    growingTitle->isRightToLeft = panelNotifications_->textTitle->isRightToLeft;
    ShowGrowth(from, target, 0);
    notificationBackground->object().setActive(true);
    entry->Vanish();
    engine::Routine growth = KVTExtensions::FromToLerpCoroutineGameTime(
        0, 1, animationNotificationDuration, 0,
        [this, from, target](float progress) { ShowGrowth(from, target, progress); });
    co_await growth;
    notificationBackground->object().setActive(false);
}

void PanelSideNotifications::ShowGrowth(Vec2 from, const engine::Rect& target, float progress) {
    constexpr float bandHeight = 84;
    const Vec2 share{std::clamp(animationNotificationSizeX(progress), 0.f, 1.f),
                     std::clamp(animationNotificationSizeY(progress), 0.f, 1.f)};
    engine::RectTransform& rect = *notificationBackground->object().rect();
    rect.sizeDelta =
        notificationAnimationStartSize + (target.size() - notificationAnimationStartSize) * share;
    rect.moveTo(from + (target.position() - from) * share);
    growingBand->object().rect()->sizeDelta.y = std::min(bandHeight, rect.sizeDelta.y);
    growingTitle->color.a = std::clamp(4 * share.x - 3, 0.f, 1.f);  // once the band has room for it
    engine::RectTransform& icon = *growingIcon->object().parent()->rect();
    const engine::RectTransform& place =
        *panelNotifications_->imageIconNotificationType->object().parent()->rect();
    icon.sizeDelta = engine::lerp(notificationAnimationStartSize, place.sizeDelta, share.x);
    icon.moveTo(place.anchoredPosition * share.x);
}

// --- leaving

void PanelSideNotifications::Dismiss(WidgetSideNotification& entry, bool removeImmediate) {
    const Message notification = entry.notification;
    if (notification->getLastPage().IsDecisionNotification())
        log_.Warn(
            "Decision notification not opened by user. Automatically selecting last "
            "decision.\nNotification:" +
            notification->ToString());
    general_->notificationExpired(*notification);
    RemoveAllMultiMessagesFromActive(notification);
    Remove(entry, removeImmediate);
}

void PanelSideNotifications::Remove(WidgetSideNotification& entry, bool removeImmediate) {
    entry.FadeOut(*fadeOutPosition);
    spawnedNotificationsToRemove_.push_back(entry);
    // Several entries may leave in one frame, so slots are counted among those that stay.
    std::size_t slot = 0;
    bool isBelow = false;
    for (const Entry& other : spawnedNotifications_) {
        isBelow = isBelow || other.get() == &entry;
        if (KVTExtensions::contains(spawnedNotificationsToRemove_, other)) continue;
        if (isBelow) other->Reorder(other->Position(), targetTransforms_[slot]);
        ++slot;
    }
    if (removeImmediate) DropRemovedEntries();
}

void PanelSideNotifications::RemoveAllMultiMessagesFromActive(Message notification) {
    for (auto& active = gameManager_->company->activeNotifications; notification;
         notification = notification->multiPageNext)
        std::erase(active, notification);
}

void PanelSideNotifications::Clear() {
    engine::routines().stop(opening_);
    notificationBackground->object().setActive(false);
    isNotificationPending_ = false;
    if (coroutineRunner_) coroutineRunner_->stopAllRoutines();
    for (auto* entry : transformSpawnedNotifications->all<WidgetSideNotification>())
        entry->object().destroy();
    spawnedNotifications_.clear();
    spawnedNotificationsToRemove_.clear();
    widgetsPool_.clear();
    delayedNotifications_.clear();
}

// --- saves

SaveDataSideNotification PanelSideNotifications::Save() const {
    SaveDataSideNotification data;
    for (const Entry& entry : spawnedNotifications_)
        if (!KVTExtensions::contains(spawnedNotificationsToRemove_, entry))
            data.spawnedNotifications.push_back({entry->notification, entry->FadeInFinished()
                                                                          ? entry->TimeGameAtFadeInFinish
                                                                          : gameManager_->gameTime});
    data.delayedNotifications = delayedNotifications_;
    return data;
}

void PanelSideNotifications::Load(const SaveDataSideNotification& data) {
    for (const auto& saved : data.spawnedNotifications)
        SpawnImmediate(saved.notification, true).TimeGameAtFadeInFinish = saved.timeGameAtFadeInFinish;
    delayedNotifications_ = data.delayedNotifications;
}

}  // namespace Quorvane::KVT
