#include "ui/screens/main/messages/PanelTutorial.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTListTools.h"
#include "common/extensions/EngineExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/TextField.h"
#include "events/Tutorial.h"
#include "model/Notification.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/MainPanels.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"
#include "ui/toolkit/layout/TutorialSubject.h"

namespace Quorvane::KVT {
namespace {

using Common::EngineExtensions::GetBoxIn;

engine::Rect Around(const engine::Rect& a, const engine::Rect& b) {
    const float left = std::min(a.x, b.x), bottom = std::min(a.y, b.y);
    return {left, bottom, std::max(a.right(), b.right()) - left, std::max(a.top(), b.top()) - bottom};
}

}  // namespace

void PanelTutorial::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonContinue->SetCallback([this] { OnButtonContinue(); });
    SetIsVisible(false);
}

void PanelTutorial::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    SetIsVisible(false);  // the state has switched it on; showing the sample must count as a fresh start
    ShowSample();
}

void PanelTutorial::ShowSample() {
    const TutorialMessage& sample = engine::service<Tutorial>().m.additionalFeatures;
    const auto lesson =
        std::make_shared<Notification>(sample.heading, sample.msg, KVTExtensions::localize("OK"));
    lesson->id = sample.id;
    ShowMessage(Notification::split(lesson));
}

void PanelTutorial::ShowMessageDelayed(const Messages& pages) {
    const auto screenOf = [this](const auto& page) { return tutorial_->screenOf(page->id); };
    for (const auto& [screen, lesson] : KVTExtensions::GetGroupDictionary(pages, screenOf))
        ShowWhenFree(lesson, screen);
}

// Waits until the lesson's screen or the office is free: over another screen it would only be in the way.
void PanelTutorial::ShowWhenFree(const Messages& pages, const std::string& screen) {
    pendingMessages_.push_back(pages);
    const auto show = [=, this] { ShowPendingMessage(pages); };
    const auto isInPlace = [=, this] {
        const std::string now = gameController->FsmSystem()->CurrentStateName();
        if (now == GameStateMain::staticStateName) return panels_->isOfficeFree();
        const bool isMeant = screen.empty() ? now != GameStateMainMenu::staticStateName : now == screen;
        return isMeant && panels_->isScreenFree();
    };
    GameController::InvokeDelayedBySecondsRealTime(
        [=] { GameController::InvokeDelayedByCondition(show, isInPlace, 0.1f); },
        gameConfig_->tutorialOverlayDelay);
}

void PanelTutorial::ShowPendingMessage(const Messages& pages) {
    if (std::erase(pendingMessages_, pages) > 0) ShowMessage(pages);
}

void PanelTutorial::ShowMessage(const Messages& pages) {
    if (pages.empty()) return;
    if (!IsVisible()) {  // it may replace another one
        frameRateOnShow_ = gameController->CurrentFrameRate();
        screenOnShow_ = gameController->FsmSystem()->CurrentStateName();
        gameController->SetFrameRate(FrameRate::Default);
    }
    SetIsVisible(true);
    notifications_ = pages;
    MakeRoomForTallestPage();
    ShowPage(0);
}

PanelTutorial::Messages PanelTutorial::UnreadPages() const {
    Messages unread;
    if (IsVisible())
        unread.assign(notifications_.begin() + std::ptrdiff_t(currentPage_), notifications_.end());
    for (const Messages& pages : pendingMessages_) unread.insert(unread.end(), pages.begin(), pages.end());
    return unread;
}

float PanelTutorial::CoveredHeight(const engine::Object& panel) const {
    return IsVisible() ? GetBoxIn(panel, note->object()).top() - panel.rect()->box().y : 0;
}

// So that the note keeps its height when a page is turned. The room stands in the row that is measured, so it
// never shrinks.
void PanelTutorial::MakeRoomForTallestPage() {
    constexpr float twoLines = 88;  // a lower note would cut the buttons of a screen in half
    const engine::Edges& padding = row->object().get<engine::Row>()->padding;
    float& height = room->rect()->sizeDelta.y;
    height = CoverOf(gameController->FsmSystem()->CurrentState()) == Cover::None ? 0 : twoLines;
    for (const auto& page : notifications_) {
        ShowHead(*page);
        Common::SetTranslatedText(*textAnimator->TextTarget(), page->text);
        engine::interface().layOut();
        height = row->object().rect()->size.y - padding.top - padding.bottom;
    }
}

void PanelTutorial::ShowHead(const Notification& page) {
    Common::SetTranslatedText(*textTitle, page.header);
    imageOptional->picture = UI::GetOptionalNotificationImage(page.image);
    areaImage->setActive(imageOptional->picture);
}

void PanelTutorial::ShowPage(std::size_t page) {
    currentPage_ = page;
    ShowHead(*notifications_[page]);
    SetTextFinished(false);
    textPage->object().setActive(notifications_.size() > 1);
    textPage->text = std::to_string(page + 1) + "/" + std::to_string(notifications_.size());
    textAnimator->WriteText(notifications_[page]->text, [this] { SetTextFinished(true); });
    textAnimator->SetRTL(Common::AbstractTextLocalizer::IsRightToLeft);
}

std::vector<const TutorialSubject*> PanelTutorial::Subjects() const {
    const auto isMeant = [this](const TutorialSubject* part) {
        return part->isActiveAndEnabled() && int(currentPage_) + 1 >= part->fromPage &&
               part->lesson == notifications_[currentPage_]->id;
    };
    std::vector<const TutorialSubject*> subjects;
    for (const auto& panel : gameController->FsmSystem()->CurrentState()->MultiPanelDeclarations)
        std::ranges::copy_if(panel->object().all<TutorialSubject>(), std::back_inserter(subjects), isMeant);
    return subjects;
}

// Around all things that the page speaks of; empty if none of them shows.
engine::Rect PanelTutorial::SubjectBox() const {
    engine::Rect all;
    for (const auto* subject : Subjects()) {
        const engine::Rect box = GetBoxIn(object(), subject->object());
        all = all.width > 0 ? Around(all, box) : box;
    }
    return all;
}

// The name that the last page asks for, with a ring around it; most lessons ask for none.
engine::TextField* PanelTutorial::NameAskedFor() const {
    if (!ring->object().isActive() || currentPage_ + 1 < notifications_.size()) return nullptr;
    for (const auto* subject : Subjects())
        if (auto* name = subject->object().find<engine::TextField>()) return name;
    return nullptr;
}

// The veil has several pieces. Without whole pixels, thin lines would show between them.
static engine::Rect SnapToPixels(const engine::Object& space, const engine::Rect& box) {
    const auto snap = [&](engine::Vec2 corner) {
        const engine::Vec2 pixel = space.toWorld(corner);
        return space.toLocal({std::round(pixel.x), std::round(pixel.y)});
    };
    const engine::Vec2 from = snap(box.position()), to = snap({box.right(), box.top()});
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

// Called in every frame, since the subject may still be moving. On a screen, all around it is dimmed.
void PanelTutorial::LightUpSubject() {
    constexpr float marginOnScreen = 14, smallestMargin = 8, marginInOffice = 6, ringWidth = 7,
                    beyondEdge = 40;
    const bool isOnScreen = CoverOf(gameController->FsmSystem()->CurrentState()) != Cover::None;
    engine::Rect box = SubjectBox();
    // A ring around a whole sheet would look like a frame of the screen, and a veil dim only its title.
    const bool isWholeSheet = box.width > 0.9f * object().rect()->size.x;
    ring->object().setActive(box.width > 0 && !isWholeSheet);
    veil->setActive(isOnScreen && !isWholeSheet);
    if (box.width > 0) {
        // Where there is no room for a side of the ring, it lies hidden under the note or off the screen.
        const engine::Rect screen = object().rect()->box();
        const float margin = isOnScreen ? marginOnScreen : marginInOffice,
                    marginBelow = isOnScreen ? margin : margin + engine::Button::edge,
                    noteTop = GetBoxIn(object(), note->object()).top(),
                    left = box.x - (box.x <= screen.x ? beyondEdge : margin),
                    right = box.right() + (box.right() >= screen.right() ? beyondEdge : margin),
                    top = box.top() + margin, lowest = noteTop + ringWidth,
                    bottom = box.y - smallestMargin < lowest ? noteTop - beyondEdge
                                                             : std::max(box.y - marginBelow, lowest);
        box = SnapToPixels(object(), {left, bottom, right - left, top - bottom});
    }
    subject->rect()->moveTo(box.center());
    subject->rect()->sizeDelta = box.size();
}

void PanelTutorial::SetTextFinished(bool isFinished) {
    textFinished_ = isFinished;
    textTapToContinue->object().setActive(isFinished);
    if (isFinished) buttonContinue->Button()->comesAnew();  // presses meant to hurry the text turn no page
}

PanelTutorial::Answer PanelTutorial::test(engine::Vec2 local) const {
    const engine::TextField* const name = NameAskedFor();
    const bool isOnName = name && name->test(name->object().toLocal(object().toWorld(local))) == Answer::Hit;
    return isOnName ? Answer::Closed : Answer::Passes;
}

void PanelTutorial::OnButtonContinue() {
    if (!textFinished_) return textAnimator->SkipText();
    if (currentPage_ + 1 < notifications_.size()) return ShowPage(currentPage_ + 1);
    Dismiss();
}

void PanelTutorial::Dismiss() {
    engine::service<engine::Afterimage>().keep();
    textAnimator->Stop();
    SetIsVisible(false);
    // A screen that has come since has set its own.
    if (screenOnShow_ == gameController->FsmSystem()->CurrentStateName())
        gameController->SetFrameRate(frameRateOnShow_);
}

void PanelTutorial::lateUpdate() {
    if (notifications_.empty()) return;
    LightUpSubject();
    const engine::TextField* const name = NameAskedFor();
    if (name && name->isFocused()) Dismiss();  // the player does what it asks for
}

}  // namespace Quorvane::KVT
