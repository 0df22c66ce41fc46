#include "ui/toolkit/widgets/WidgetGameEndStat.h"

#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetGameEndStat::SetIsContentVisible(bool isVisible) {
    goContent->setActive(isVisible);
    waiting->get<engine::CanvasGroup>()->isMuted = !isVisible;
}

void WidgetGameEndStat::SetText(std::string_view caption, std::string_view subject, std::string_view figure) {
    Common::SetTranslatedText(*textStat, caption);
    Common::SetTranslatedText(*textSubject, subject);
    Common::SetTranslatedText(*textFigure, figure);
}

// Many names are set smaller, or they would fill the whole card.
void WidgetGameEndStatOverlay::SetText(std::string_view text) {
    constexpr float usualFont = 21, fontOfMany = 16, threeLines = 660;
    Common::SetTranslatedText(*textStat, text);
    textStat->fontSize = usualFont;
    if (textStat->naturalWidth() > threeLines) textStat->fontSize = fontOfMany;
}

void WidgetGameEndStatOverlay::SetScoreBonus(double value) {
    goScoreBonus->object().setActive(value != 0);
    textScoreBonus->text = std::to_string(KVTExtensions::RoundToInt(value));
}

void WidgetGameEndStatOverlay::AnimateScoreBonus(double value) {
    SetScoreBonus(value);
    if (value == 0) return;
    const auto count = [label = textScoreBonus](float shown) {
        if (label) label->text = std::to_string(KVTExtensions::RoundToInt(shown));
    };
    textScoreBonus->text = "0";
    engine::routines().stop(counting_);  // a hurried summary is at the next line before the count has ended
    counting_ = engine::routines().start(KVTExtensions::FromToLerpCoroutineGameTime(
        0, float(value), durationBonusAnimation, durationBonusAnimationDelay, count));
}

}  // namespace Quorvane::KVT
