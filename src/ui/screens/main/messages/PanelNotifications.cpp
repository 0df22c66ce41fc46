#include "ui/screens/main/messages/PanelNotifications.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "office/stage/GameCamera.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/menu/WidgetNotificationStyle.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using Common::CommonExtensions::InvokeSafe;
using KVTExtensions::localize;

void PanelNotifications::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttons_ = layoutButtons->object().all<KVTButtonContainer>();
    buttonSkipAnimation->SetCallback([this] { currentTextAnimator_->SkipText(); });
    SetStyle(NotificationStyle::Info);
    SetIsNotificationVisible(false);
}

void PanelNotifications::SetIsNotificationVisible(bool isVisible) {
    const bool wasVisible = IsNotificationVisible();
    goNotification->setActive(isVisible);
    gameCamera_->SetIsBlurEnabled(isVisible);
    if (isVisible && !wasVisible) {
        frameRateOnShow_ = gameController->CurrentFrameRate();
        gameController->SetFrameRate(FrameRate::Default);
    } else if (!isVisible && wasVisible) {
        gameController->SetFrameRate(frameRateOnShow_);
    }
}

// What it shows
// -----------------------------------------------------------------------------------------------------------

void PanelNotifications::ShowGenericNotification(const Message& notification, OnClick onClick) {
    backButtonAction_ = {};
    if (!notification->IsDecisionNotification())
        backButtonAction_ = [=, this] {
            Dismiss(notification);
            onClick(notification->GetDefaultOption());
        };
    if (notification->id == Notification::tagPostMortemComplete) tutorial_->gameReportComplete(0.1);
    Show({notification->header, notification->text, notification->image, notification->isRTL,
          notification->iconType, StyleOf(*notification)},
         OptionsOf(notification, onClick), notification);
}

std::vector<PanelNotifications::Option> PanelNotifications::OptionsOf(const Message& notification,
                                                                      const OnClick& onClick) const {
    std::vector<Option> options;
    for (const std::string& text : notification->options)
        options.push_back({text, [onClick, i = int(options.size())] { onClick(i); }});
    if (!options.empty()) return options;
    std::string text = notification->ButtonTextProperty();
    if (text == Notification::tagDefaultButtonOK)
        text = localize(notification->multiPageNext ? "Next" : "OK");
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
    Show({title, text, imageName, isRTL},
         {{localize("No"), std::move(buttonNoCallback)}, {localize("Yes"), std::move(buttonYesCallback)}},
         nullptr);
}

void PanelNotifications::Show(const Content& content, const std::vector<Option>& options,
                              const Message& notification) {
    SetIsNotificationVisible(true);
    SetTranslatedText(*textTitle, content.title);
    textTitle->isRightToLeft = content.isRTL;
    imageIconNotificationType->picture = gameConfig_->GetSpriteForNotificationItem(content.icon);
    SetStyle(content.style);
    SetOptionalImage(content.image);
    EnableButtons(0);
    buttonSkipAnimation->SetIsEnabled(true);
    currentTextAnimator_->WriteText(content.text, [this, count = options.size()] { EnableButtons(count); });
    currentTextAnimator_->SetRTL(content.isRTL);
    FitText();
    if (options.size() == 1) return InitializeButton(*buttonOnly, options[0], content.isRTL, notification);
    for (std::size_t i = 0; i < std::min(options.size(), buttons_.size()); ++i)
        InitializeButton(*buttons_[i], options[i], content.isRTL, notification);
}

NotificationStyle PanelNotifications::StyleOf(const Notification& notification) const {
    const bool isRating = notification.sourceId.starts_with("rateAppStep");
    return isRating ? NotificationStyle::RateApp : Notification::GetStyleFromIcon(notification.iconType);
}

void PanelNotifications::SetStyle(NotificationStyle style) {
    currentTextAnimator_ = textAnimator;
    currentImage_ = imageOptional;
    for (auto* widget : notificationStyles->all<WidgetNotificationStyle>()) {
        widget->SetIsEnabled(widget->notificationStyle == style);
        if (widget->notificationStyle != style) continue;
        textAnimator->SetIsEnabled(!widget->textAnimator);
        if (widget->textAnimator) currentTextAnimator_ = widget->textAnimator;
        if (widget->image) currentImage_ = widget->image;
    }
    imageOptional->object().setActive(false);
}

void PanelNotifications::SetOptionalImage(const std::string& imageName) {
    currentImage_->picture = UI::GetOptionalNotificationImage(imageName);
    currentImage_->object().setActive(currentImage_->picture);
}

void PanelNotifications::FitText() {
    constexpr float tallest = 440;
    engine::layOut(*goNotification);
    textView->object().get<engine::LayoutElement>()->preferred.y =
        std::min(textView->contentSize().y, tallest);
    textView->setNormalizedPosition({0, 1});
}

// Answers
// -----------------------------------------------------------------------------------------------------------------

void PanelNotifications::InitializeButton(KVTButtonContainer& button, const Option& option, bool isRTL,
                                          const Message& notification) {
    if (option.text.empty()) log_.Warn("Empty button text. Falling back to 'OK'");
    button.SetText(option.text.empty() ? localize("OK") : option.text);
    button.SetIsRTL(isRTL);
    button.SetCallback([this, notification, call = option.call] {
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
    backButtonAction_ = {};
    if (notification && notification->multiPageNext) return;
    SetIsNotificationVisible(false);
    if (!notification || notification->sourceId != "game_finish_message") return;
    const auto gameEnd = std::make_shared<Notification>(Notification::tagGameEnd);
    gameEnd->isMandatory = true;
    gameManager_->company->notifications.push_back(gameEnd);
}

void PanelNotifications::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (!InputTools::IsBackDown() || !IsNotificationVisible()) return;
    if (currentTextAnimator_->IsAnimating()) return currentTextAnimator_->SkipText();
    GameController::InvokeDelayedByFrames(
        [this] {
            if (const Callback action = std::exchange(backButtonAction_, {})) action();
        },
        1);
}

}  // namespace Quorvane::KVT
