#include "ui/toolkit/hud/WidgetGameStatsCounter.h"

#include "app/GameController.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

void WidgetGameStatsCounter::awake() {
    defaultTextColor_ = textCounter->color;
    buttonStatName->SetCallback([this] { OnButtonStatName(); });
    containerStatName->object().setActive(false);
}

void WidgetGameStatsCounter::SetValue(int value) {
    value_ = value;
    textCounter->text = std::to_string(value);
}

void WidgetGameStatsCounter::SetTextColor(engine::Color color) { textCounter->color = color; }

void WidgetGameStatsCounter::SetStatName(std::string_view localizedName) {
    Common::SetTranslatedText(*textCaption, localizedName);
    Common::SetTranslatedText(*textStatName, localizedName);
}

void WidgetGameStatsCounter::Pulse() { object().get<engine::Animator>()->trigger("pulse"); }

void WidgetGameStatsCounter::OnButtonStatName() {
    if (containerStatName->object().isActive()) return;
    containerStatName->object().setActive(true);
    GameController::InvokeDelayedBySeconds(
        [container = containerStatName] {
            if (container) container->object().setActive(false);
        },
        statNameDisplayTime);
}

}  // namespace Quorvane::KVT
