#include "ui/toolkit/PanelPromptYesNo.h"

#include "app/Sound.h"
#include "common/CommonExtensions.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;

void PanelPromptYesNo::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonYes->clicked.add(this, [this] { Answer(onYes_); });
    buttonNo->clicked.add(this, [this] { Answer(onNo_); });
}

void PanelPromptYesNo::ShowNotification(const std::string& title, const std::string& text, const std::string&,
                                        const std::string& yes, const std::string& no, Callback onYes,
                                        Callback onNo, bool) {
    SetTranslatedText(*labelTitle, title);
    SetTranslatedText(*labelText, text);
    SetTranslatedText(*labelYes, yes);
    SetTranslatedText(*labelNo, no);
    onYes_ = std::move(onYes);
    onNo_ = std::move(onNo);
    goNotification->setActive(true);
}

void PanelPromptYesNo::Answer(const Callback& callback) {
    const Callback chosen = callback;  // it may ask the next question
    sound->click();
    Dismiss();
    Common::CommonExtensions::InvokeSafe(chosen);
}

void PanelPromptYesNo::Dismiss() { goNotification->setActive(false); }
bool PanelPromptYesNo::IsNotificationVisible() const { return goNotification->isActive(); }

}  // namespace Quorvane::KVT
