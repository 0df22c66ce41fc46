#pragma once

namespace Quorvane::KVT {

// Opens the screens and dialogs that notifications and commands ask for.
class UI {
public:
    virtual ~UI() = default;

    virtual void repositionBoostOverlays() = 0;
};

}  // namespace Quorvane::KVT
