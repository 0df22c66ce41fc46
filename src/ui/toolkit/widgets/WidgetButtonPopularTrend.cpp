/*
 * Shows a market trend as a label and one of four containers, chosen by the trend's type.
 * SetTrend() stores the trend, switches the matching container on and the others off, and fills in
 * the icon, text or colour that the type needs. Separately, awake() connects the button that opens
 * the description for a limited time.
 */
#include "ui/toolkit/widgets/WidgetButtonPopularTrend.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "simulation/General.h"
#include "simulation/market/GameTrends.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {

void WidgetButtonPopularTrend::awake() {
    widgetDescription->SetIsEnabled(false);
    buttonDescription->SetCallback([this] { OnButtonDescription(); });
}

void WidgetButtonPopularTrend::SetTrend(const std::optional<TrendType>& trend) {
    // The widget keeps its earlier trend and look in this case.
    if (!trend) return log_.Error("trend == null. Not setting widget.");
    trend_ = trend;
    Common::SetTranslatedText(*textLabel, gameTrends_->getLabel(*trend));
    if (trend->type == "genre") {
        EnableTrendWidget(*containerGenre);
        containerGenre->SetIcon(gameConfig_->GetGenreIcon(trend->genre));
    } else if (trend->type == "audience") {
        EnableTrendWidget(*containerAudience);
        containerAudience->SetText(general_->getShortAudienceLabel(trend->audience));
        containerAudience->face->color = gameConfig_->GetAudienceColor(trend->audience);
        // The ink is derived from the face colour, so that colour has to be set first.
        containerAudience->TextComponent()->color = inkOnAudienceColor(containerAudience->face->color);
    } else if (trend->type == "newTopics") {
        EnableTrendWidget(*containerTopic);
    } else if (trend->type == "strangeCombos") {
        EnableTrendWidget(*containerCombo);
    }
}

std::array<KVTButtonContainer*, 4> WidgetButtonPopularTrend::GetTrendWidgets() const {
    return {containerGenre.get(), containerTopic.get(), containerCombo.get(), containerAudience.get()};
}

void WidgetButtonPopularTrend::EnableTrendWidget(const KVTButtonContainer& shown) {
    // Compared by address, so exactly the given container stays on.
    for (KVTButtonContainer* widget : GetTrendWidgets()) widget->SetIsEnabled(widget == &shown);
}

void WidgetButtonPopularTrend::OnButtonDescription() {
    // A tap while the description is open is ignored. Otherwise the timer of the first tap would
    // close it too early for the second.
    if (widgetDescription->IsEnabled()) return;
    widgetDescription->SetIsEnabled(true);
    engine::routines().start(widgetDescription->AnimateFadeAlpha(0, 1));
    GameController::InvokeDelayedBySeconds(
        [description = widgetDescription] {
            if (description) description->SetIsEnabled(false);
        },
        durationDescription);
}

}  // namespace Quorvane::KVT
