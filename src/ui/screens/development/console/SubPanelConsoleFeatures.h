#pragma once

#include "ui/screens/development/grid/CategoryGrid.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"

namespace Quorvane::KVT {

// The second page of the console screen, which holds the grid of parts.
class SubPanelConsoleFeatures final : public AbstractSubPanel {
public:
    std::string_view Id() const override { return "SubPanelConsoleFeatures"; }

protected:
    void OnEnter() override { object().find<CategoryGrid>()->ScrollToStart(); }
};

}  // namespace Quorvane::KVT
