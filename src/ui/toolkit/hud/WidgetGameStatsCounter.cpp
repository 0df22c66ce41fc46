#include "ui/toolkit/hud/WidgetGameStatsCounter.h"

#include "app/GameController.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

void WidgetGameStatsCounter::awake() {
    defaultTextColor_ = textCounter->color;
    buttonStatName->SetCallback([this] { OnButtonStatName(); });
    containerStatName->object().setActive(false);
}

void WidgetGameStatsCounter::SetCounter(int value) { textCounter->text = std::to_string(value); }

void WidgetGameStatsCounter::SetPresence(float alpha) {
    whole->alpha = alpha > 0 ? 1 : 0;
    whole->blocksHits = alpha > 0;
    groupFigure->object().get<engine::CanvasGroup>()->alpha = alpha;
    textCaption->color = alpha < 1 ? colorNameUnused : engine::Color{};
}

void WidgetGameStatsCounter::SetTextColor(engine::Color color) { textCounter->color = color; }

void WidgetGameStatsCounter::SetTextStateName(std::string_view localizedName) {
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
