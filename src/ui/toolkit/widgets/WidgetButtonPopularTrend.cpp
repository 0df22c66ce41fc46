#include "ui/toolkit/widgets/WidgetButtonPopularTrend.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"

namespace Quorvane::KVT {

void WidgetButtonPopularTrend::awake() {
    widgetDescription->SetIsEnabled(false);
    buttonDescription->SetCallback([this] { OnButtonDescription(); });
}

void WidgetButtonPopularTrend::SetTrend(const std::optional<TrendType>& trend) {
    if (!trend) return log_.Error("trend == null. Not setting widget.");
    trend_ = trend;
    buttonDescription->SetText(trend->label);
    buttonDescription->SetIcon(IconOf(*trend));
}

const engine::Picture* WidgetButtonPopularTrend::IconOf(const TrendType& trend) const {
    if (trend.type == "genre") return gameConfig_->GetGenreIcon(trend.genre);
    if (trend.type == "audience") return gameConfig_->GetAudienceIcon(trend.audience);
    return gameConfig_->GetIconByName(trend.type == "newTopics" ? "icon_notification_topicresearch"
                                                                : "icon_notification_unlock");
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
