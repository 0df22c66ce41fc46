#include "ui/screens/main/menu/WidgetPopupNewsletter.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "common/util/EMailValidator.h"
#include "engine/services/Configuration.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/RichTextLink.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void WidgetPopupNewsletter::awake() {
    gameController_->OnInitializeLoca.add<&WidgetPopupNewsletter::OnInitializeLoca>(this);
    OnInitializeLoca();
    CloseBy(*buttonClose, *buttonCloseBackground);
    textConsent->object().get<RichTextLink>()->linkUrl = configuration_->emailPolicyPage;
    inputEmail->SetCallback([this](const std::string&) { ValidateInputField(); });
    toggleNewsletterLicense->SetCallback([this] {
        sound_->click();
        SetIsNewsletterLicenseConfirmed(!isNewsletterLicenseConfirmed_);
    });
    buttonConfirm->SetCallback([this] {
        sound_->click();
        buttonConfirm->IsInteractable() ? Subscribe() : buttonConfirm->Shake();
    });
}

void WidgetPopupNewsletter::OnInitializeLoca() {
    inputEmail->SetText(localize("email address"));
    buttonConfirm->SetText(localize("Subscribe"));
    Common::SetTranslatedText(
        *textConsent,
        KVTExtensions::format(localize("Yes, send me news about the game. I have read the {0}."),
                              "<link=policy><u>" + localize("E-mail Policy") + "</u></link>"));
}

void WidgetPopupNewsletter::enabled() {
    textError->object().setActive(false);
    textSuccess->object().setActive(false);
    goInputFieldLock->object().setActive(false);
    buttonConfirm->SetIsEnabled(true);
    SetIsNewsletterLicenseConfirmed(false);
}

void WidgetPopupNewsletter::SetIsNewsletterLicenseConfirmed(bool isConfirmed) {
    isNewsletterLicenseConfirmed_ = isConfirmed;
    toggleNewsletterLicense->SetIsSelected(isConfirmed);
    ValidateInputField();
}

void WidgetPopupNewsletter::ValidateInputField() {
    buttonConfirm->SetIsInteractable(isNewsletterLicenseConfirmed_ &&
                                     Common::EMailValidator::IsValidEmailAddress(inputEmail->Text()));
}

void WidgetPopupNewsletter::Subscribe() {
    goInputFieldLock->object().setActive(true);
    textError->object().setActive(false);
    buttonConfirm->SetIsInteractable(false);
    request_ = http_->send({.url = configuration_->serviceAddress + "/api/newsletter/subscribe",
                            .body = engine::HttpForm{{"list", configuration_->newsletterList},
                                                     {"email", inputEmail->Text()},
                                                     {"gdpr", "true"},
                                                     {"boolean", "true"}},
                            .headers = {"Accept: application/json", "Content-Type: application/json"}},
                           [this](const engine::HttpAnswer& answer) { ShowAnswer(answer); });
}

// The service answers 1, with or without quotes, on success; any other body is its error message.
void WidgetPopupNewsletter::ShowAnswer(const engine::HttpAnswer& answer) {
    std::string word = answer.body.value_or("");
    std::erase(word, '"');
    const bool isSubscribed = answer.result == engine::HttpAnswer::Result::Success && word == "1";
    textSuccess->object().setActive(isSubscribed);
    buttonConfirm->SetIsEnabled(!isSubscribed);
    if (isSubscribed) return;
    Common::SetTranslatedText(*textError, webservice_->GetError(answer));
    textError->object().setActive(true);
    goInputFieldLock->object().setActive(false);
    ValidateInputField();
}

}  // namespace Quorvane::KVT
