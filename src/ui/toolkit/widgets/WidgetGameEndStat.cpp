/*
 * Drives the lines of the career summary and the overlay that counts up a score bonus. A line
 * starts muted and is revealed by SetIsContentVisible. The overlay either shows a bonus at once or
 * counts up to it in a routine, whose id is kept so that a new count can replace the old one.
 */
#include "ui/toolkit/widgets/WidgetGameEndStat.h"

#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

static std::string bonusText(double value) {
    return NumberTexts::getLongNumberString(KVTExtensions::RoundToInt(value));
}

void WidgetGameEndStat::SetIsContentVisible(bool isVisible) {
    goContent->setActive(isVisible);
    waiting->get<engine::CanvasGroup>()->isMuted = !isVisible;
}

void WidgetGameEndStat::SetText(std::string_view caption, std::string_view subject, std::string_view figure) {
    Common::SetTranslatedText(*textStat, caption);
    Common::SetTranslatedText(*textSubject, subject);
    Common::SetTranslatedText(*textFigure, figure);
}

void WidgetGameEndStat::PutFigureBesideCaption() {
    constexpr float gap = 10;
    engine::RectTransform& caption = *textStat->object().rect();
    // The caption gives up the room of its own offset, the gap and the figure. With an offset of
    // 20 and a figure 80 wide, the result is -110, that is, 110 narrower than the span of its
    // anchors. The figure's text must be set beforehand, since its width is measured here.
    caption.sizeDelta.x = -caption.anchoredPosition.x - gap - textFigure->naturalWidth();
}

// Many names are set smaller, or they would fill the whole card.
void WidgetGameEndStatOverlay::SetText(std::string_view text) {
    constexpr float usualFont = 21, fontOfMany = 16, threeLines = 660;
    Common::SetTranslatedText(*textStat, text);
    // The font is reset before measuring, because an earlier long text may have left it small and
    // the width depends on it.
    textStat->fontSize = usualFont;
    if (textStat->naturalWidth() > threeLines) textStat->fontSize = fontOfMany;
}

void WidgetGameEndStatOverlay::SetScoreBonus(double value) {
    goScoreBonus->object().setActive(value != 0);
    textScoreBonus->text = bonusText(value);
}

void WidgetGameEndStatOverlay::AnimateScoreBonus(double value) {
    SetScoreBonus(value);
    if (value == 0) return;
    const auto count = [label = textScoreBonus](float shown) {
        // The count runs on the engine's routines and not on the widget's own, so it may outlive
        // the label.
        if (label) label->text = bonusText(shown);
    };
    // SetScoreBonus has just written the full value, which would otherwise show during the delay
    // before the count.
    textScoreBonus->text = "0";
    engine::routines().stop(counting_);  // a hurried summary is at the next line before the count has ended
    counting_ = engine::routines().start(KVTExtensions::FromToLerpCoroutineGameTime(
        0, float(value), durationBonusAnimation, durationBonusAnimationDelay, count));
}

}  // namespace Quorvane::KVT
