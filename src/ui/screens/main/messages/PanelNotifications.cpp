#include "ui/screens/main/messages/PanelNotifications.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/WidgetNotificationStyle.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {
namespace {

constexpr float buttonMargin = 34;  // below it
constexpr float pictureHeight = 180, pictureGap = 20;

}  // namespace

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
    // Cutting a text into pages leaves blanks and empty lines at their edges.
    const std::string text(Common::StringExtensions::Trim(notification.text));
    return {notification.header,  text, notification.image, notification.isRTL, notification.iconType,
            StyleOf(notification)};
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
    ReadLetter(content, buttonCount, notification);
    const bool wasVisible = IsNotificationVisible();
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
    FitCard(buttonCount);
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

// --- long texts

// Collects the pages that share a card of one size, so that its button stays in place. A page with a choice
// gets a card of its own.
void PanelNotifications::ReadLetter(const Content& content, std::size_t buttonCount,
                                    const Message& notification) {
    const bool goesOn = notification && !notification->isFirstPage && IsNotificationVisible();
    if (goesOn && buttonCount == 1) return;
    letter_ = {content.text};
    for (auto page = notification ? notification->multiPageNext : nullptr; page && page->options.size() < 2;
         page = page->multiPageNext)
        letter_.push_back(ContentOf(*page).text);
}

void PanelNotifications::FitCard(std::size_t buttonCount) {
    constexpr float highestBesideButton = 160;
    const std::string text = currentStyleTextAnimator_->TextTarget()->text;
    bool isBesideButton = buttonCount == 1;
    Arrange(isBesideButton);
    if (isBesideButton && !HasPicture() && TextHeightAt(widthMin) > highestBesideButton)
        Arrange(isBesideButton = false);
    FitText(buttonCount > 2 ? widthMin + 2 * widthStep : widthMin);
    if (isBesideButton) CentreBesideText();
    currentStyleTextAnimator_->TextTarget()->text = text;
    CentrePage();
    ShadeBehindTitle();
    engine::interface().layOut();
    textView->setNormalizedPosition({0, 1});
}

bool PanelNotifications::HasPicture() const { return containerImage->object().isActive(); }

// A short text stands beside the only button, and any text beside a picture with the button below it, so that
// no corner is left empty. Otherwise the buttons take a row of their own.
void PanelNotifications::Arrange(bool isBesideButton) {
    engine::RectTransform& button = *buttonOnly->object().rect();
    const float edge = -button.anchoredPosition.x, below = pictureGap + button.sizeDelta.y;
    button.moveTo({-edge, buttonMargin});
    textView->object().parent()->rect()->sizeDelta.y = 0;
    textView->object().get<engine::LayoutElement>()->preferred.y = 0;
    areaButtons->rect()->sizeDelta.y = isBesideButton ? 0 : 116;
    if (!isBesideButton) {
        areaText->padding = {40, 28, 26, 14};
        containerImage->padding = {0, 0, 10, 0};
        containerImage->object().rect()->sizeDelta = {224, pictureHeight};
        return;
    }
    areaText->padding = {40, 0, HasPicture() ? edge : edge + pictureGap + button.sizeDelta.x, 0};
    containerImage->padding = {0, 0, 0, below};
    containerImage->object().rect()->sizeDelta = {button.sizeDelta.x, pictureHeight + below};
}

// Measures all pages on a card of that width. The longest one stays in the label.
float PanelNotifications::TextHeightAt(float width) {
    card->object().rect()->sizeDelta.x = width;
    std::string& shown = currentStyleTextAnimator_->TextTarget()->text;
    const auto heightOf = [&](const std::string& page) {
        shown = page;
        engine::interface().layOut();
        return textView->contentSize().y;
    };
    const std::string* longest = nullptr;
    float height = 0;
    for (const std::string& page : letter_)
        if (const float each = heightOf(page); !longest || each > height) {
            longest = &page;
            height = each;
        }
    return shown == *longest ? height : heightOf(*longest);
}

void PanelNotifications::FitText(float width) {
    // No wider than helps: a list of short lines is as high on any card.
    const float wanted = std::max(heightTextComfortable, TextHeightAt(widthMax));
    while (TextHeightAt(width) > wanted && width < widthMax) width += widthStep;
    const float heightBesideText =
        card->object().rect()->size.y - textView->object().parent()->rect()->size.y;
    textView->object().get<engine::LayoutElement>()->preferred.y =
        std::min(textView->contentSize().y, areaCard->rect()->size.y - heightBesideText);
}

void PanelNotifications::CentreBesideText() {
    constexpr float smallestPadding = 26;
    engine::RectTransform& button = *buttonOnly->object().rect();
    const float text = textView->object().get<engine::LayoutElement>()->preferred.y,
                column = HasPicture() ? containerImage->object().rect()->sizeDelta.y : button.sizeDelta.y,
                row = HasPicture() ? std::max(text, column) : text,
                padding = std::max(smallestPadding, buttonMargin + (button.sizeDelta.y - row) / 2);
    areaText->padding.top = areaText->padding.bottom = padding;
    button.moveTo({button.anchoredPosition.x, padding + (row - column) / 2});
}

// A page that is shorter than the longest of its letter stands in the middle of the room that this one needs.
void PanelNotifications::CentrePage() {
    engine::RectTransform& row = *textView->object().parent()->rect();
    engine::interface().layOut();
    row.sizeDelta.y = row.size.y;
    float& height = textView->object().get<engine::LayoutElement>()->preferred.y;
    height = std::min(height, textView->contentSize().y);
}

// Covers the band's pattern behind a long title.
void PanelNotifications::ShadeBehindTitle() {
    constexpr float besideTitle = 90, corner = 30, pattern = 400;
    engine::RectTransform& shade = *titleShade->object().rect();
    const float room = card->object().rect()->sizeDelta.x - shade.anchoredPosition.x;
    shade.sizeDelta.x = std::min(textTitle->naturalWidth() + besideTitle, room - corner);
    titleShade->object().setActive(shade.sizeDelta.x > room - pattern);
}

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
