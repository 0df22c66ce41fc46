#pragma once

#include "ui/toolkit/layout/AutoScrollVertical.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "views/SubPanelMenuCredits.h"

namespace Quorvane::KVT {

// Who and what made the game. The roll begins anew on each visit.
class SubPanelMenuCredits final : public AbstractSubPanel, public views::SubPanelMenuCredits {
public:
    std::string_view Id() const override { return "SubPanelMenuCredits"; }

protected:
    void OnEnter() override { autoScrollVertical->ResetPositionToStart(); }
};

}  // namespace Quorvane::KVT
