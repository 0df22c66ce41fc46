#include "ui/toolkit/WidgetCharacterOverlay.h"

#include "app/GameConfig.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/KVTFilledImage.h"

namespace Quorvane::KVT {
namespace {

std::string_view iconOf(CharacterIconState state) {
    using enum CharacterIconState;
    switch (state) {
        case NewlyHired:
            return "icon_newly_hired";
        case Research:
            return "icon_research";
        case Train:
            return "icon_train";
        case Exhausted:
            return "icon_exhausted";
        case Vacation:
            return "icon_vacation";
        case LabWorker:
            return "icon_cash";
        case GameReport:
            return "icon_game_report";
        default:
            return "";
    }
}

}  // namespace

void WidgetCharacterOverlay::SetAnchoredPosition(engine::Vec2 position) {
    object().makeRect().anchoredPosition = position;
}

void WidgetCharacterOverlay::setIconState(CharacterIconState state) {
    iconState_ = state;
    const std::string_view icon = iconOf(state);
    if (!imageState) return;
    imageState->picture = icon.empty() ? nullptr : gameConfig_->GetIconByName(icon);
    imageState->object().setActive(!icon.empty());
}

void WidgetCharacterOverlay::LerpEfficiencyColor(double efficiency) {
    if (efficiencyBar)
        efficiencyBar->SetColor(
            engine::lerp(efficiencyColorEmpty, efficiencyColorFull, std::clamp(float(efficiency), 0.f, 1.f)));
}

void WidgetCharacterOverlay::saySomething(const std::string& message, double duration) {
    if (!speechBubble || !object().isActive()) return;
    stopRoutine(speech_);
    textSpeechBubble->text = message;
    speechBubble->object().setActive(true);
    speech_ = startRoutine(HideSpeechBubble(float(duration) / 1000));
}

engine::Routine WidgetCharacterOverlay::HideSpeechBubble(float seconds) {
    co_await engine::seconds(seconds);
    speechBubble->object().setActive(false);
}

}  // namespace Quorvane::KVT
