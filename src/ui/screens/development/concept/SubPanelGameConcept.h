#pragma once

#include "ui/toolkit/panels/AbstractSubPanel.h"

namespace Quorvane::KVT {

// The form that shows what was picked for the game.
class SubPanelGameConcept final : public AbstractSubPanel {
public:
    static constexpr std::string_view id = "SubPanelGameConcept";
    std::string_view Id() const override { return id; }
};

// A page of the screen.
class SubPanelPageContainer : public AbstractSubPanel {
public:
    std::string_view Id() const override { return "SubPanelPageContainer"; }
};

}  // namespace Quorvane::KVT
