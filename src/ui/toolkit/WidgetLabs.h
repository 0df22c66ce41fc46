#pragma once

#include <optional>

namespace Quorvane::KVT {

// The cards of the laboratories.
class WidgetLabs {
public:
    virtual ~WidgetLabs() = default;

    virtual void setupHwCrew() {}
    virtual void setupRndCrew() {}
    virtual void _zoneChanged(std::optional<int> /*zone*/, bool /*animate*/) {}
    virtual void updateStatusCard(int /*zone*/) {}
};

}  // namespace Quorvane::KVT
