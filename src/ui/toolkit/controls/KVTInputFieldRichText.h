#pragma once

#include <functional>
#include <string>

#include "app/GameConfig.h"
#include "common/panels/CachedComponentsBehaviour.h"

namespace engine {
class TextField;
}

namespace Quorvane::KVT {

// A line for a name. A preset text is cleared when the player taps the field, and comes back if
// nothing else is typed; the player's own stays for editing.
class KVTInputFieldRichText : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::TextField> inputField;
    GameConfig::TextInputLimit inputLimit = GameConfig::TextInputLimit::Default;

    bool isPresetPale = false;  // for a preset that only stands in for the player's own text

    REFLECT(KVTInputFieldRichText, inputField, inputLimit, isPresetPale);

    std::function<void()> OnStartEdit, OnEndEdit;

    const std::string& Text();
    void SetText(const std::string& text, bool isOwn = false);       // preset, or the player's own
    void SetCallback(std::function<void(const std::string&)> call);  // for every change
    void ClearCallback() { callback_ = {}; }
    engine::TextField* InputField();

    void awake() override;

private:
    void StartEdit();
    void EndEdit(const std::string& value);
    void Changed(const std::string& text);
    void ColorText(bool isPreset);

    engine::Inject<GameConfig> gameConfig_;
    std::function<void(const std::string&)> callback_;
    std::string textOnSelect_;
    bool wasInit_ = false;  // the player has typed a text of their own
};

}  // namespace Quorvane::KVT
