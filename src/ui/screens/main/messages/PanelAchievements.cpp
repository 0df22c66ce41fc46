#include "ui/screens/main/messages/PanelAchievements.h"

#include <algorithm>
#include <utility>

#include "app/GameStates.h"
#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Label.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/menu/WidgetAchievement.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void PanelAchievements::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    initPosition_ = content->rect()->anchoredPosition;
    content->setActive(false);
    SetPosition01(0);
}

// Below the project bar in the office, at the upper edge beside a letter, and below the title of a screen.
engine::Object& PanelAchievements::RestingPlace() {
    const bool isInOffice = CoverOf(State()) == Cover::None;
    if (isInOffice && panelNotifications_->IsNotificationVisible()) return *placeOverLetter;
    if (isInOffice || achievementsToShow_.front().isInOffice) return *placeInOffice;
    for (const auto& panel : State()->MultiPanelDeclarations)
        if (const auto* header = panel ? panel->object().find<WidgetPanelHeader>() : nullptr;
            header && header->isActiveAndEnabled())
            HangBelow(header->textHeader->object());
    return *placeOnScreens;
}

// Half covered, the tile would look like a part of the menu. A screen hides what was earned in the office: it
// has nothing to do with that.
bool PanelAchievements::IsOutOfSight() const {
    const bool isForOffice = achievementsToShow_.front().isInOffice;
    return panelMain_->isMenuOpen() || (isForOffice && CoverOf(State()) != Cover::None);
}

// The preview of the first message at the side goes by itself, unless time stands still.
bool PanelAchievements::IsPlaceTaken() {
    if (IsOutOfSight()) return true;
    return &RestingPlace() == placeInOffice.get() && !gameManager_->isGamePaused() &&
           panelSideNotifications_->IsFirstPreviewShown();
}

void PanelAchievements::HangBelow(const engine::Object& title) {
    constexpr float gap = 4;
    const engine::Rect box = title.rect()->box(), screen = object().rect()->box();
    const engine::Vec2 middle = object().rect()->mirrored(object().toLocal(title.toWorld(box.center())));
    placeOnScreens->rect()->moveTo(
        {middle.x - box.width / 2 - screen.x, middle.y - box.height / 2 - gap - screen.top()});
}

// In the office the tile is as wide as the place below the project bar, elsewhere as its text needs. A
// description of two lines needs more than the usual height. Between the title of a screen and its tabs there
// is room for a low one.
void PanelAchievements::FitText() {
    constexpr float widestText = 478, widthBesideText = 126, heightBesideIcon = 10;
    const bool isLow = content->parent() == placeOnScreens.get();
    const float smallestHeight = isLow ? 46 : 56, heightBesideMessage = isLow ? 23 : 37;
    engine::Label &title = *widgetAchievement->textTitle, &message = *widgetAchievement->textMessage;
    engine::Vec2& size = content->parent()->rect()->sizeDelta;
    if (content->parent() != placeInOffice.get())
        size.x = std::max(title.naturalWidth(), message.widestLine(widestText)) + widthBesideText;
    size.y = std::max(smallestHeight, message.object().rect()->size.y + heightBesideMessage);
    const float icon = smallestHeight - heightBesideIcon;
    widgetAchievement->icon->object().rect()->sizeDelta = {icon, icon};
}

void PanelAchievements::ShowAchievements(const std::vector<const AchievementType*>& achievements) {
    const bool isInOffice = CoverOf(State()) == Cover::None;
    for (const auto* achievement : achievements) achievementsToShow_.push_back({achievement, isInOffice});
}

void PanelAchievements::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (achievementsToShow_.empty() || (!isShowingAchievement_ && IsPlaceTaken())) return;
    if (!isShowingAchievement_) ShowAchievement(*achievementsToShow_.front().achievement);
    if (content->parent() != &RestingPlace()) content->setParent(RestingPlace(), false);
    FitText();
    if (IsOutOfSight()) timeRealAtShowStart_ += engine::clock().deltaTime;
    const auto time = float((engine::clock().realTime - timeRealAtShowStart_) / showDuration);
    SetPosition01(animationCurvePositionRelative(time));
    if (time >= 1) OnShowAchievementFinished();
}

void PanelAchievements::ShowAchievement(const AchievementType& achievement) {
    if (isShowingAchievement_) return log_.Warn("Already showing another achievement. Returning.");
    isShowingAchievement_ = true;
    widgetAchievement->SetAchievement(achievement);
    timeRealAtShowStart_ = engine::clock().realTime;
    content->setActive(true);
    sound->playSoundOnce("achievement1", 0.3);
}

void PanelAchievements::OnShowAchievementFinished() {
    if (!std::exchange(isShowingAchievement_, false)) return;
    achievementsToShow_.pop_front();
    content->setActive(false);
}

void PanelAchievements::SetPosition01(float position) {
    const engine::Vec2 anchor = offsetAnchor->rect()->anchoredPosition;
    content->rect()->isPlaced[0] = content->rect()->isPlaced[1] = false;
    content->rect()->anchoredPosition = anchor + (initPosition_ - anchor) * std::clamp(position, 0.f, 1.f);
}

}  // namespace Quorvane::KVT
