#pragma once

#include <memory>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"
#include "views/WidgetConsoleMaintenance.h"

namespace Quorvane::KVT {

struct PlatformType;

// How many broken consoles wait for repair and were repaired, week by week, and how satisfied the owners are.
class WidgetConsoleMaintenance final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetConsoleMaintenance {
public:
    std::shared_ptr<const PlatformType> console;  // null while the graph is empty

    void Clear();
    float Height(double points) const;                      // of a bar, from 0 to 1
    std::vector<WidgetSaleBars::Week> WeeksOfLogs() const;  // backlog and repairs
    void updateLines();
    void SetPointsText();
    void SetProgressBarProgress();
};

}  // namespace Quorvane::KVT
