#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/games/PlatformType.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {

// The backlogs between which satisfaction neither rises nor falls.
constexpr double calmBacklog = 66, angryBacklog = 99;

void WidgetConsoleMaintenance::Clear() {
    console = nullptr;
    bars->Show({});
    satisfaction->SetFill(1);
    textBacklog->text.clear();
    updateLines();
}

float WidgetConsoleMaintenance::Height(double points) const {
    const bool hasLog = console && !console->maintenanceLog.empty();
    return float(points / std::max(angryBacklog, hasLog ? std::ranges::max(console->maintenanceLog) : 0));
}

std::vector<WidgetSaleBars::Week> WidgetConsoleMaintenance::WeeksOfLogs() const {
    const auto &backlog = console->maintenanceLog, &repairs = console->repairPointsLog;
    std::vector<WidgetSaleBars::Week> weeks;
    for (std::size_t i = 0; i < std::min(backlog.size(), repairs.size()); ++i)
        weeks.push_back({Height(backlog[i]), Height(repairs[i])});
    return weeks;
}

void WidgetConsoleMaintenance::updateLines() {
    const float height = graph->rect()->sizeDelta.y;
    lineGood->object().rect()->anchoredPosition.y = height * Height(calmBacklog);
    lineBad->object().rect()->anchoredPosition.y = height * Height(angryBacklog);
}

void WidgetConsoleMaintenance::SetPointsText() {
    Common::SetTranslatedText(*textBacklog, KVTExtensions::format(KVTExtensions::localize("Backlog: {0}"),
                                                                  console->maintenancePoints.value_or(0)));
}

void WidgetConsoleMaintenance::SetProgressBarProgress() {
    satisfaction->SetFill(float(std::clamp(console->satisFaction, 0.0, 1.0)));
}

}  // namespace Quorvane::KVT
