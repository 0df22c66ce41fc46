#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Align.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Text.h"

namespace engine {
class Label;
}

namespace Quorvane::Common {

// Every text that code writes goes through here. The label gets back the alignment it had at its first text.
void SetTranslatedText(engine::Label& label, std::string_view text);

// Keeps the text that a scene file gives to a label in the player's language. Without a locaCode, that
// English text is the key. The game's controller listens for new labels and translates them.
class TextLocalizer : public engine::Component {
public:
    std::string locaCode;
    std::string comment;             // for the translators
    bool fixAlignmentIfRtl = false;  // mirrors left and right in Arabic and Hebrew
    REFLECT(TextLocalizer, locaCode, comment, fixAlignmentIfRtl);

    static inline bool IsRightToLeft = false;
    static inline engine::Event<TextLocalizer&, const std::string&, const std::string&>
        OnAddLabelToAutoLocaList;
    static inline engine::Event<TextLocalizer&> OnRemoveLabelFromAutoLocaList;
    static inline int autoLocaListWarningCount = 0;  // labels that nobody listened to

    std::string GetText() const;
    void AssignText(std::string_view localizedText);
    void OverrideFont(engine::Font font);

    void awake() override;
    void enabled() override;
    void destroyed() override { OnRemoveLabelFromAutoLocaList(*this); }

private:
    void DoLocalize();

    engine::Ref<engine::Label> label_;
    std::string shown_;
    engine::Align originalAlignment_ = engine::Align::UpperLeft;
    static inline const Logger log_{"Quorvane.Common.TextLocalizer"};
};

}  // namespace Quorvane::Common
