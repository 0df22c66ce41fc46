#include "ui/screens/main/messages/PanelNotifications.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/WidgetNotificationStyle.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using Common::CommonExtensions::InvokeSafe;
using KVTExtensions::localize;

void PanelNotifications::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    for (auto* button : layoutButtons->object().all<KVTButtonContainer>()) buttons_.push_back(button);
    buttonSkipAnimation->SetIsEnabled(false);
    buttonSkipAnimation->SetCallback([this] { OnButtonSkipAnimation(false); });
    HideStyleWidgets(notificationStyles->all<WidgetNotificationStyle>(), log_);
    SetStyle(NotificationStyle::Info);
    SetIsNotificationVisible(false);
}

void PanelNotifications::SetIsNotificationVisible(bool isVisible) {
    const bool wasVisible = IsNotificationVisible();
    if (wasVisible && !isVisible) engine::service<engine::Afterimage>().keep();
    goNotification->setActive(isVisible);
    if (isVisible && !wasVisible) {
        frameRateOnShow_ = gameController->CurrentFrameRate();
        gameController->SetFrameRate(FrameRate::Default);
    } else if (!isVisible && wasVisible) {
        gameController->SetFrameRate(frameRateOnShow_);
    }
}

// --- what it shows

void PanelNotifications::ShowGenericNotification(const Message& notification, OnClick onClick) {
    if (notification->id == Notification::tagPostMortemComplete) tutorial_->gameReportComplete(0.1);
    Show(ContentOf(*notification), ButtonsOf(*notification, onClick), notification);
}

PanelNotifications::Content PanelNotifications::ContentOf(const Notification& notification) {
    return {notification.header,   LetterCard::TextOf(notification),
            notification.image,    notification.isRTL,
            notification.iconType, StyleOf(notification)};
}

PanelNotifications::Buttons PanelNotifications::ButtonsOf(const Notification& notification,
                                                          const OnClick& onClick) {
    Buttons buttons;
    for (const std::string& text : notification.options)
        buttons.push_back({text, [onClick, i = int(buttons.size())] { onClick(i); }});
    if (!buttons.empty()) return buttons;
    std::string text = notification.ButtonTextProperty();
    if (text == Notification::tagDefaultButtonOK) text = localize(notification.multiPageNext ? "Next" : "OK");
    return {{text, [onClick] { onClick(0); }}};
}

void PanelNotifications::ShowNotification(const std::string& title, const std::string& text,
                                          const std::string& imageName, bool isRTL, NotificationIconType icon,
                                          Callback buttonOKCallback) {
    Show({title, text, imageName, isRTL, icon, Notification::GetStyleFromIcon(icon)},
         {{localize("OK"), std::move(buttonOKCallback)}}, nullptr);
}

void PanelNotifications::ShowNotification(const std::string& title, const std::string& text,
                                          const std::string& imageName, bool isRTL,
                                          Callback buttonYesCallback, Callback buttonNoCallback) {
    const std::string yes = "<color=#D92B2F>" + localize("Yes") + "</color>";  // as on a FinalButton
    Show({title, text, imageName, isRTL},
         {{localize("No"), std::move(buttonNoCallback)}, {yes, std::move(buttonYesCallback)}}, nullptr);
    backButton_ = buttons_.front();
}

void PanelNotifications::Show(const Content& content, const Buttons& buttons, const Message& notification) {
    const bool isNew = !IsNotificationVisible(), hasGrown = notification && notification == prepared_;
    prepared_ = nullptr;
    Fill(content, buttons.size(), notification);
    SetIsNotificationVisible(true);
    if (isNew) card->object().get<engine::Animator>()->play(hasGrown ? "grown" : "open");
    currentStyleTextAnimator_->WriteText(content.text,
                                         [this, count = buttons.size()] { EnableButtons(count); });
    backButton_ = buttons.size() == 1 ? buttonOnly.get() : nullptr;
    if (backButton_) return InitializeButton(*buttonOnly, buttons[0], content.isRTL, notification);
    for (std::size_t i = 0; i < std::min(buttons.size(), buttons_.size()); ++i)
        InitializeButton(*buttons_[i], buttons[i], content.isRTL, notification);
}

// The card is active while it is measured, since the layout leaves out what is not.
void PanelNotifications::Fill(const Content& content, std::size_t buttonCount, const Message& notification) {
    const bool wasVisible = IsNotificationVisible();
    const bool isNextPage = wasVisible && notification && !notification->isFirstPage;
    if (!isNextPage || buttonCount != 1) letterCard_.ReadPages(content.text, notification.get());
    goNotification->setActive(true);
    SetTitle(content.title);
    OnShowNotification(content.style);
    SetIcon(content.icon);
    SetOptionalImage(content.image);
    Common::SetTranslatedText(*currentStyleTextAnimator_->TextTarget(), content.text);
    if (content.isRTL) {
        textTitle->isRightToLeft = true;
        currentStyleTextAnimator_->SetRTL(true);
    }
    letterCard_.Fit(*currentStyleTextAnimator_->TextTarget(), buttonCount);
    goNotification->setActive(wasVisible);
}

engine::Rect PanelNotifications::PrepareCard(const Message& notification, const engine::Object& space) {
    prepared_ = notification;
    Fill(ContentOf(*notification), std::max<std::size_t>(1, notification->options.size()), notification);
    card->object().transform.scale = {1, 1};
    return Common::EngineExtensions::GetBoxIn(space, card->object());
}

void PanelNotifications::SetTitle(std::string_view title) { SetTranslatedText(*textTitle, title); }

void PanelNotifications::OnShowNotification(NotificationStyle style) {
    DisableAllButtons();
    buttonSkipAnimation->SetIsEnabled(true);
    SetStyle(style);
}

NotificationStyle PanelNotifications::StyleOf(const Notification& notification) {
    const bool isRating = notification.sourceId.starts_with("rateAppStep");
    return isRating ? NotificationStyle::RateApp : Notification::GetStyleFromIcon(notification.iconType);
}

void PanelNotifications::SetStyle(NotificationStyle style) {
    currentStyleTextAnimator_ = textAnimator;
    currentStyleImage_ = imageOptional;
    for (auto* widget : notificationStyles->all<WidgetNotificationStyle>()) {
        widget->SetIsEnabled(widget->notificationStyle == style);
        if (widget->notificationStyle != style) continue;
        titleShade->color = widget->band->color;
        if (widget->IsTextValid()) currentStyleTextAnimator_ = widget->textAnimator;
        if (widget->IsImageValid()) currentStyleImage_ = widget->image;
    }
    textAnimator->SetIsEnabled(currentStyleTextAnimator_ == textAnimator);
}

void PanelNotifications::SetIcon(NotificationIconType iconType) {
    imageIconNotificationType->picture = gameConfig_->GetSpriteForNotificationItem(iconType);
}

void PanelNotifications::SetOptionalImage(const std::string& imageName) {
    currentStyleImage_->picture = UI::GetOptionalNotificationImage(imageName);
    currentStyleImage_->object().setActive(currentStyleImage_->picture);
    containerImage->object().setActive(currentStyleImage_ == imageOptional && imageOptional->picture);
}

// --- typing

// Keeps the line that is being typed in view, with one more below it.
void PanelNotifications::ScrollToTypedLine() {
    const float hidden = textView->contentSize().y - textView->viewSize().y;
    if (hidden < 1) return;
    engine::Label& label = *currentStyleTextAnimator_->TextTarget();
    const engine::Rect line = label.shown().caret(label.visibleCharacters), box = label.shown().box();
    const float depth = box.y + box.height - line.y + line.height;
    textView->setNormalizedPosition({0, 1 - std::clamp((depth - textView->viewSize().y) / hidden, 0.f, 1.f)});
}

void PanelNotifications::OnButtonSkipAnimation(bool skipInstantly) {
    constexpr float instantInterval = 0.00001f;
    if (skipInstantly)
        currentStyleTextAnimator_->SkipText(instantInterval);
    else
        currentStyleTextAnimator_->SkipText();
}

// --- answers

void PanelNotifications::InitializeButton(KVTButtonContainer& button, const NotificationButton& option,
                                          bool isRTL, const Message& notification) {
    if (option.Text.empty()) log_.Warn("Empty button text. Falling back to 'OK'");
    button.SetText(option.Text.empty() ? localize("OK") : option.Text);
    if (isRTL) button.SetIsRTL(true);
    button.SetCallback([this, notification, call = option.OnNotificationButton] {
        KVTButtonContainer::LockInvokeUnlock([&] {
            Dismiss(notification);
            InvokeSafe(call);
        });
    });
}

void PanelNotifications::EnableButtons(std::size_t count) {
    buttonOnly->SetIsEnabled(count == 1);
    for (std::size_t i = 0; i < buttons_.size(); ++i) buttons_[i]->SetIsEnabled(count > 1 && i < count);
    buttonSkipAnimation->SetIsEnabled(false);
}

void PanelNotifications::Dismiss(const Message& notification) {
    buttonSkipAnimation->SetIsEnabled(false);
    if (notification && notification->multiPageNext) return;
    SetIsNotificationVisible(false);
    if (!notification || notification->sourceId != Media::idMessageGameFinish) return;
    const auto gameEnd = std::make_shared<Notification>(Notification::tagGameEnd);
    gameEnd->isMandatory = true;
    gameManager_->company->notifications.push_back(gameEnd);
}

// Darkens a screen behind the message. The office is blurred instead.
void PanelNotifications::lateUpdate() {
    if (!IsNotificationVisible()) return;
    veil->object().setActive(CoverOf(gameController->FsmSystem()->CurrentState()) != Cover::None);
}

void PanelNotifications::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (IsNotificationVisible() && currentStyleTextAnimator_->IsAnimating()) ScrollToTypedLine();
}

bool PanelNotifications::goesBack() {
    if (!IsNotificationVisible()) return false;
    if (currentStyleTextAnimator_->IsAnimating())
        OnButtonSkipAnimation(false);
    else if (backButton_)
        engine::interface().clickByKey(*backButton_->Button());
    return true;
}

}  // namespace Quorvane::KVT
