#include "ui/toolkit/hud/WidgetCashLog.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"

namespace Quorvane::KVT {

void WidgetCashLog::SetCashLogEntry(const CashLogEntry& entry) {
    textAmmount->color = entry.amount < 0 ? colorNegative : colorPositive;
    Common::SetTranslatedText(*textAmmount, NumberTexts::getShortNumberString(std::floor(entry.amount)));
    Common::SetTranslatedText(*textLabel, entry.label);
}

void WidgetCashLog::FitInto(float width) {
    constexpr float oneLine = 30, secondLine = 16, aroundLabel = 8;
    const auto& line = *textLabel->object().parent()->get<engine::Row>();
    const float room =
        width - line.padding.left - line.spacing - textAmmount->naturalWidth() - line.padding.right;
    const float more = textLabel->naturalWidth() > room ? secondLine : 0;
    line.object().rect()->sizeDelta.y = oneLine + more;
    textLabel->object().get<engine::LayoutElement>()->preferred = {textLabel->widestLine(room),
                                                                   oneLine + more - aroundLabel};
    object().get<engine::LayoutElement>()->preferred.y = (defaultHeight + more) * height01_;
}

void WidgetCashLog::UpdateAnimation(float shown) {
    engine::RectTransform& rect = *scalerRect->object().rect();
    rect.isPlaced[0] = false;
    rect.anchoredPosition.x = fadeInModifyer * (1 - shown) * rect.size.x;
    canvasGroup->alpha = shown;
}

void WidgetCashLog::SetHeight01(float share) { height01_ = std::clamp(share, 0.f, 1.f); }

void WidgetCashLog::Play(const CashLogEntry& entry, const Timing& timing) {
    isPlaying_ = true;
    SetIsEnabled(true);
    SetCashLogEntry(entry);
    SetHeight01(1);
    object().get<engine::LayoutElement>()->preferred.y = 0;  // until FitInto() knows its height
    engine::routines().start(PlayRoutine(timing));
}

// Runs on the scheduler, so that a change of state does not leave the line standing.
engine::Routine WidgetCashLog::PlayRoutine(Timing timing) {
    using KVTExtensions::FromToLerpCoroutineGameTime;
    const auto slide = [this](float shown) { UpdateAnimation(shown); };
    engine::Routine in = FromToLerpCoroutineGameTime(0, 1, timing.fade, 0, slide);
    co_await in;
    co_await engine::seconds(timing.stay);
    engine::Routine out = FromToLerpCoroutineGameTime(1, 0, timing.fade, 0, slide);
    co_await out;
    engine::Routine close =
        FromToLerpCoroutineGameTime(1, 0, timing.close, 0, [this](float share) { SetHeight01(share); });
    co_await close;
    isPlaying_ = false;
    SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
