#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/WidgetGameConventionStat.h"

namespace Quorvane::KVT {

// A line of the convention's report, with a figure that swells when it rises.
class WidgetGameConventionStat final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetGameConventionStat {
public:
    void Setup(std::string_view name, std::string_view impact);
    void SetImpact(std::string_view impact);
    void SetTextSize(float size);
    void Pulse(float size, float speed);  // shrinks back within that many seconds

    void disabled() override;

private:
    bool isPulsing_ = false;
};

}  // namespace Quorvane::KVT
