#include "ui/toolkit/panels/PanelPromptYesNo.h"

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Services.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using Common::CommonExtensions::InvokeSafe;
using KVTExtensions::localize;

void PanelPromptYesNo::ShowNotification(const std::string& title, const std::string& text,
                                        const std::string& imageName, const std::string& captionYes,
                                        const std::string& captionNo, Callback onYes, Callback onNo,
                                        bool allowDismissWithBackButton) {
    SetTitle(title);
    SetTranslatedText(*labelText, text);
    goNotification->setActive(true);
    Offer(*buttonNo, captionNo, onNo);
    for (KVTButtonContainer* button : {invitingYes.get(), finalYes.get()}) Offer(*button, captionYes, onYes);
    invitingYes->SetIsEnabled(true);
    finalYes->SetIsEnabled(false);
    image->picture = UI::GetOptionalNotificationImage(imageName);
    image->object().setActive(image->picture);
    allowDismissWithBackButton_ = allowDismissWithBackButton;
    callbackButtonNo_ = std::move(onNo);
}

void PanelPromptYesNo::ShowNotification(const std::string& title, const std::string& text,
                                        const std::string& imageName, Callback onYes, Callback onNo,
                                        bool allowDismissWithBackButton) {
    ShowNotification(title, text, imageName, localize("Yes"), localize("No"), std::move(onYes),
                     std::move(onNo), allowDismissWithBackButton);
}

void PanelPromptYesNo::AskBeforeLoss(const std::string& title, const std::string& text, Callback onYes,
                                     Callback onNo) {
    ShowNotification(title, text, "", std::move(onYes), std::move(onNo), true);
    invitingYes->SetIsEnabled(false);
    finalYes->SetIsEnabled(true);
}

void PanelPromptYesNo::SetTitle(const std::string& title) {
    labelTitle->object().setActive(!title.empty());
    SetTranslatedText(*labelTitle, title);
}

void PanelPromptYesNo::Offer(KVTButtonContainer& button, const std::string& caption, Callback callback) {
    button.SetText(caption);
    button.SetCallback([this, callback = std::move(callback)] {
        KVTButtonContainer::LockInvokeUnlock([&] {
            Dismiss();
            InvokeSafe(callback);
        });
    });
}

void PanelPromptYesNo::Dismiss() {
    engine::service<engine::Afterimage>().keep();
    goNotification->setActive(false);
}
bool PanelPromptYesNo::IsNotificationVisible() const { return goNotification->isActive(); }

bool PanelPromptYesNo::goesBack() {
    if (!IsNotificationVisible()) return false;
    if (!allowDismissWithBackButton_) return true;
    Dismiss();
    const Callback callback = callbackButtonNo_;  // it may ask the next question
    InvokeSafe(callback);
    return true;
}

}  // namespace Quorvane::KVT
