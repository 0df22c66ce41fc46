#include "ui/toolkit/controls/KVTInputFieldRichText.h"

#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "model/TypedName.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

void KVTInputFieldRichText::awake() {
    const int limit = gameConfig_->GetCharacterLimit(inputLimit);
    InputField()->maxLength = limit;
    inputField->adapt = TypedName::literal;
    inputField->editingBegan.add<&KVTInputFieldRichText::StartEdit>(this);
    inputField->editingEnded.add<&KVTInputFieldRichText::EndEdit>(this);
}

engine::TextField* KVTInputFieldRichText::InputField() { return Cached(inputField); }
const std::string& KVTInputFieldRichText::Text() { return InputField()->text(); }
void KVTInputFieldRichText::SetText(const std::string& text, bool isOwn) {
    InputField()->setText(text);
    wasInit_ = isOwn;
    ColorText(!isOwn);
}

void KVTInputFieldRichText::ColorText(bool isPreset) {
    constexpr engine::Color ink = engine::Color::fromHex(0x2B1B45), pale = engine::Color::fromHex(0x9585B0);
    if (isPresetPale) inputField->label->color = isPreset ? pale : ink;
}

void KVTInputFieldRichText::SetCallback(std::function<void(const std::string&)> call) {
    callback_ = std::move(call);
    InputField()->changed.add<&KVTInputFieldRichText::Changed>(this);
}
void KVTInputFieldRichText::Changed(const std::string& text) {
    const auto callback = callback_;
    InvokeSafeNoWarning(callback, text);
}

void KVTInputFieldRichText::StartEdit() {
    textOnSelect_ = inputField->text();
    if (!wasInit_) inputField->setText({});
    ColorText(false);
    InvokeSafeNoWarning(OnStartEdit);
}

void KVTInputFieldRichText::EndEdit(const std::string& value) {
    const bool isBlank = Common::StringExtensions::IsNullOrWhiteSpace(value);
    inputField->setText(isBlank ? textOnSelect_ : std::string(Common::StringExtensions::Trim(value)));
    wasInit_ |= inputField->text() != textOnSelect_;
    ColorText(!wasInit_);
    // Hiding the field ends its editing too. By then its screen may have given up what the field names.
    if (object().isActive()) InvokeSafeNoWarning(OnEndEdit);
}

}  // namespace Quorvane::KVT
