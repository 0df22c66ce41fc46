#include "common/localisation/TextLocalizer.h"

#include "engine/ui/Label.h"

namespace Quorvane::Common {

void RichTextExtensionsCommon::SetTranslatedText(engine::Label& label, std::string_view text,
                                                 ForceOrientation) {
    label.isRightToLeft = false;
    if (!label.originalTextAlignment) label.originalTextAlignment = label.align;
    label.align = *label.originalTextAlignment;
    if (label.text != text) label.text = text;
}

// --- registration

void AbstractTextLocalizer::awake() {
    text = object().get<engine::Label>();
    if (!text) return log_.Error(object().name + " has a text localizer but no label");
    if (!ownText) ownText = text->text;
    if (localizationTime == ScriptExecutionTime::OnAwake) DoLocalize();
}

void AbstractTextLocalizer::start() {
    if (localizationTime == ScriptExecutionTime::OnStart) DoLocalize();
    if (localizationTime == ScriptExecutionTime::OnLateUpdate) startRoutine(LocalizeAfterUpdates());
}

// A routine instead of a late step, which thousands of labels would pay for in every frame.
engine::Routine AbstractTextLocalizer::LocalizeAfterUpdates() {
    co_await engine::frames(1);
    DoLocalize();
}

void AbstractTextLocalizer::DoLocalize() {
    if (!text || locaCode.empty()) return;
    if (locaCode.starts_with('"') || locaCode.ends_with('"'))
        log_.Warn("The locaCode starts or ends with \". Make sure that this is not a copy&paste error.");
    if (!OnAddLabelToAutoLocaList.empty()) return OnAddLabelToAutoLocaList(*this, locaCode, comment);
    if (autoLocaListWarningCount++ == 0)
        log_.Warn(
            "OnAddLabelToAutoLocaList == null. Supressing further warnings. However, this indicates that "
            "loca initialization happens after some UI elements with TextLocalizer have been loaded.");
}

void AbstractTextLocalizer::enabled() {
    if (fixAlignmentIfRtl && text) OnFixAlignment();
}

void AbstractTextLocalizer::AssignText(std::string_view localizedText) {
    const bool isWrittenByCode = GetText() != ownText;
    if (isWrittenByCode) return;
    ownText = localizedText;
    OnAssignText(localizedText);
}

// --- plain labels

void TextLocalizerEngineUI::awake() {
    if (const auto* label = object().get<engine::Label>()) originalAlignment = label->align;
    AbstractTextLocalizer::awake();
}

void TextLocalizerEngineUI::AssignText(engine::Label& label, std::string_view localizedText) {
    if (IsRightToLeft)
        log_.Warn(Logger::Channel4,
                  "Current language needs RTL, but it is not included/activated in this project");
    label.text = localizedText;
}

void TextLocalizerEngineUI::OnFixAlignment() {
    text->align = IsRightToLeft ? mirrored(originalAlignment) : originalAlignment;
    text->originalTextAlignment = text->align;  // or the next text would bring back another language's
}
void TextLocalizerEngineUI::OnOverrideFont(engine::Font font) { text->font = font; }
std::string TextLocalizerEngineUI::OnGetText() const { return text->text; }

// --- rich labels

void TextLocalizerRichText::sceneSets(std::string_view field, std::string_view value) {
    if (field == "text") ownText = value;
}

void TextLocalizerRichText::awake() {
    if (useTextAsLocaCode && locaCode.empty()) locaCode = ownText.value_or("");
    AbstractTextLocalizer::awake();
}

void TextLocalizerRichText::OnFixAlignment() {
    if (IsRightToLeft) log_.Error("Functionality not implemented.");
}
void TextLocalizerRichText::OnOverrideFont(engine::Font) { log_.Error("Functionality not implemented."); }
std::string TextLocalizerRichText::OnGetText() const { return text->text; }

}  // namespace Quorvane::Common
