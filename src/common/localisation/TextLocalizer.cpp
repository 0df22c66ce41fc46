#include "common/localisation/TextLocalizer.h"

#include "engine/ui/Label.h"

namespace Quorvane::Common {
namespace {

using engine::Align;

struct FirstAlignment : engine::Component {
    Align align = Align::UpperLeft;
};

}  // namespace

void SetTranslatedText(engine::Label& label, std::string_view text) {
    auto* first = label.object().get<FirstAlignment>();
    if (!first) {
        first = &label.object().add<FirstAlignment>();
        first->align = label.align;
    }
    label.isRightToLeft = false;
    label.align = first->align;
    if (label.text != text) label.text = text;
}

void TextLocalizer::awake() {
    label_ = object().get<engine::Label>();
    if (!label_) return log_.Error(object().name + " has a TextLocalizer but no Label");
    originalAlignment_ = label_->align;
    shown_ = label_->text;
    if (locaCode.empty()) locaCode = label_->text;
    if (!locaCode.empty()) DoLocalize();
}

void TextLocalizer::DoLocalize() {
    if (locaCode.starts_with('"') || locaCode.ends_with('"'))
        log_.Warn("The locaCode starts or ends with \". Make sure that this is not a copy&paste error.");
    if (!OnAddLabelToAutoLocaList.empty()) return OnAddLabelToAutoLocaList(*this, locaCode, comment);
    if (autoLocaListWarningCount++ == 0)
        log_.Warn(
            "OnAddLabelToAutoLocaList == null. Supressing further warnings. However, this indicates that "
            "loca "
            "initialization happens after some UI elements with TextLocalizer have been loaded.");
}

void TextLocalizer::enabled() {
    if (fixAlignmentIfRtl && label_)
        label_->align = IsRightToLeft ? mirrored(originalAlignment_) : originalAlignment_;
}

std::string TextLocalizer::GetText() const { return label_->text; }
void TextLocalizer::AssignText(std::string_view localizedText) {
    const bool isWrittenByCode = label_->text != shown_;
    if (!isWrittenByCode) label_->text = shown_ = localizedText;
}
void TextLocalizer::OverrideFont(engine::Font font) { label_->font = font; }

}  // namespace Quorvane::Common
