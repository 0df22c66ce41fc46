#pragma once

namespace Quorvane::KVT {

// The hype, bugs and cash changes that float over the office.
class PanelGameEvents {
public:
    virtual ~PanelGameEvents() = default;

    virtual void PulsateHype(double additionalHypePoints) = 0;  // counts up by what was just added
};

}  // namespace Quorvane::KVT
