/*
 * Shows a name with its impact, and lets the impact swell by scaling its text. Pulse starts at the
 * given size and returns to 1, with isPulsing_ set until the routine ends or the widget is
 * disabled.
 */
#include "ui/toolkit/widgets/WidgetGameConventionStat.h"

#include "common/localisation/TextLocalizer.h"
#include "common/panels/GUITools.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetGameConventionStat::Setup(std::string_view name, std::string_view impact) {
    Common::SetTranslatedText(*textName, name);
    SetImpact(impact);
}
void WidgetGameConventionStat::SetImpact(std::string_view impact) {
    Common::SetTranslatedText(*textImpact, impact);
}
void WidgetGameConventionStat::SetTextSize(float size) {
    textImpact->object().transform.scale = {size, size};
}

void WidgetGameConventionStat::Pulse(float size, float speed) {
    // A call during a pulse is dropped, not queued.
    if (isPulsing_) return;
    isPulsing_ = true;
    startRoutine(Common::GUITools::FromToLerpCoroutineGameTime(
        size, 1, speed, 0, [this](float value) { SetTextSize(value); }, [this] { isPulsing_ = false; }));
}

void WidgetGameConventionStat::disabled() {
    // A pulse cut short does not reach its end callback. A flag left set would block all later
    // pulses.
    isPulsing_ = false;
    SetTextSize(1);
}

}  // namespace Quorvane::KVT
