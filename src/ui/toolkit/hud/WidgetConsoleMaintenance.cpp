#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/games/PlatformType.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"

namespace Quorvane::KVT {

constexpr double contentBelow = 66, angryAbove = 99;  // points that wait
constexpr double lerpTime = 0.4;                      // seconds of game time

void WidgetConsoleMaintenance::Show(const PlatformType& console) {
    const auto& backlog = console.maintenanceLog;
    const double scale = std::max(angryAbove, backlog.empty() ? 0 : *std::ranges::max_element(backlog));
    std::vector<WidgetSaleBars::Week> weeks;
    for (std::size_t i = 0; i < std::min(backlog.size(), console.repairPointsLog.size()); ++i)
        weeks.push_back({float(backlog[i] / scale), float(console.repairPointsLog[i] / scale)});
    if (weeks != bars->Weeks()) bars->MoveTo(std::move(weeks), lerpTime);

    const float height = graph->rect()->size.y;
    lineGood->object().rect()->anchoredPosition.y = height * float(contentBelow / scale);
    lineBad->object().rect()->anchoredPosition.y = height * float(angryAbove / scale);
    satisfaction->SetFill(float(std::clamp(console.satisFaction, 0.0, 1.0)));
    Common::SetTranslatedText(
        *textBacklog, KVTExtensions::format(KVTExtensions::localize("Backlog: {0}"),
                                            UI::getLongNumberString(console.maintenancePoints.value_or(0))));
}

}  // namespace Quorvane::KVT
