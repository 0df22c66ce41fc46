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
#include "engine/ui/Label.h"

namespace Quorvane::Common {

enum class ForceOrientation { AutoDetect, LeftToRight, RightToLeft };

inline namespace RichTextExtensionsCommon {

// How code writes a text. The label gets back the alignment it had at its first text. Its direction follows
// the language and the letters, whatever orientation is asked for.
void SetTranslatedText(engine::Label& label, std::string_view text,
                       ForceOrientation orientation = ForceOrientation::AutoDetect);

}  // namespace RichTextExtensionsCommon

enum class ScriptExecutionTime { OnAwake, OnStart, OnUpdate, OnLateUpdate };

// Keeps the label on its object in the player's language, until code writes another text into it. The game's
// controller listens for new labels and translates them.
class AbstractTextLocalizer : public engine::Component {
public:
    std::string locaCode;            // the English text; without one the label is left alone
    std::string comment;             // for the translators
    bool fixAlignmentIfRtl = false;  // mirrors left and right in Arabic and Hebrew
    REFLECT(AbstractTextLocalizer, locaCode, comment, fixAlignmentIfRtl);

    using LabelLocalizerDelegate =
        engine::Event<AbstractTextLocalizer&, const std::string&, const std::string&>;
    using LabelLocalizerRemoveDelegate = engine::Event<AbstractTextLocalizer&>;
    static inline LabelLocalizerDelegate OnAddLabelToAutoLocaList;
    static inline LabelLocalizerRemoveDelegate OnRemoveLabelFromAutoLocaList;
    static inline ScriptExecutionTime localizationTime = ScriptExecutionTime::OnAwake;
    static inline bool IsRightToLeft = false;
    static inline int autoLocaListWarningCount = 0;  // registrations that found no listener

    std::string GetText() const { return OnGetText(); }
    void AssignText(std::string_view localizedText);
    void OverrideFont(engine::Font font) { OnOverrideFont(font); }
    void DoLocalize();

    void awake() override;
    void enabled() override;
    void start() override;
    void destroyed() override { OnRemoveLabelFromAutoLocaList(*this); }

protected:
    virtual void OnFixAlignment() = 0;  // for the current language, so it also undoes an earlier mirroring
    virtual void OnAssignText(std::string_view localizedText) = 0;
    virtual void OnOverrideFont(engine::Font font) = 0;
    virtual std::string OnGetText() const = 0;

    engine::Ref<engine::Label> text;
    std::optional<std::string> ownText;  // what the scene file or this component last put into the label
    static inline const Logger log_{"Quorvane.Common.AbstractTextLocalizer"};

private:
    engine::Routine LocalizeAfterUpdates();
};

// For a label that needs a mirrored alignment or another font in some languages.
class TextLocalizerEngineUI : public AbstractTextLocalizer {
public:
    using AbstractTextLocalizer::AssignText;
    static void AssignText(engine::Label& label, std::string_view localizedText);

    void awake() override;

protected:
    void OnFixAlignment() override;
    void OnAssignText(std::string_view localizedText) override { AssignText(*text, localizedText); }
    void OnOverrideFont(engine::Font font) override;
    std::string OnGetText() const override;

private:
    engine::Align originalAlignment = engine::Align::UpperLeft;
};

class TextLocalizerEngineUIWrapped final : public TextLocalizerEngineUI {};

// Every label of a scene file has one.
class TextLocalizerRichText final : public AbstractTextLocalizer {
public:
    bool useTextAsLocaCode = true;
    REFLECT_DERIVED(TextLocalizerRichText, AbstractTextLocalizer, useTextAsLocaCode);

    // Only a scene file's text becomes a key, never one that code wrote before the label was first shown.
    void sceneSets(std::string_view field, std::string_view value);

    void awake() override;

protected:
    void OnFixAlignment() override;
    void OnAssignText(std::string_view localizedText) override { SetTranslatedText(*text, localizedText); }
    void OnOverrideFont(engine::Font font) override;
    std::string OnGetText() const override;
};

}  // namespace Quorvane::Common
