#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/WidgetConsoleMaintenance.h"

namespace Quorvane::KVT {

struct PlatformType;

// How many broken consoles wait for repair and were repaired, week by week, and how content their owners are.
class WidgetConsoleMaintenance final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetConsoleMaintenance {
public:
    void Show(const PlatformType& console);
};

}  // namespace Quorvane::KVT
