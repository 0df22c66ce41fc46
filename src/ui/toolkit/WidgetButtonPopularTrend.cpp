#include "ui/toolkit/WidgetButtonPopularTrend.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "simulation/General.h"
#include "ui/toolkit/AbstractKVTWidget.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void WidgetButtonPopularTrend::awake() {
    widgetDescription->SetIsEnabled(false);
    buttonDescription->SetCallback([this] { OnButtonDescription(); });
    for (const Kind& kind : GetTrendWidgets()) kind->SetCallback([this] { OnButtonDescription(); });
}

std::array<WidgetButtonPopularTrend::Kind, 4> WidgetButtonPopularTrend::GetTrendWidgets() const {
    return {containerGenre, containerTopic, containerCombo, containerAudience};
}

void WidgetButtonPopularTrend::EnableTrendWidget(const Kind& shown) {
    for (const Kind& kind : GetTrendWidgets()) kind->SetIsEnabled(kind == shown);
}

void WidgetButtonPopularTrend::SetTrend(const std::optional<TrendType>& trend) {
    if (!trend) return log_.Error("trend == null. Not setting widget.");
    trend_ = trend;
    Common::SetTranslatedText(*textLabel, trend->label);
    if (trend->type == "genre") {
        EnableTrendWidget(containerGenre);
        containerGenre->SetIcon(gameConfig_->GetGenreIcon(trend->genre));
    } else if (trend->type == "newTopics") {
        EnableTrendWidget(containerTopic);
    } else if (trend->type == "strangeCombos") {
        EnableTrendWidget(containerCombo);
    } else if (trend->type == "audience") {
        EnableTrendWidget(containerAudience);
        containerAudience->SetText(general_->getShortAudienceLabel(trend->audience));
        containerAudience->SetColorNormal(gameConfig_->GetAudienceColor(trend->audience));
    }
}

void WidgetButtonPopularTrend::OnButtonDescription() {
    if (widgetDescription->IsEnabled()) return;
    widgetDescription->SetIsEnabled(true);
    widgetDescription->startRoutine(widgetDescription->AnimateFadeAlpha(0, 1));
    GameController::InvokeDelayedBySeconds(
        [description = widgetDescription] {
            if (description) description->SetIsEnabled(false);
        },
        durationDescription);
}

}  // namespace Quorvane::KVT
