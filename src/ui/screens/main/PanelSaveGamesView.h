#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelSaveGamesView.h"

namespace Quorvane::KVT {

// Saves and loads games. It belongs to every state, but its content only shows when it is called.
class PanelSaveGamesView : public AbstractKVTPanel, public views::PanelSaveGamesView {
public:
    bool IsVisible() const override { return goContent->isActive(); }
    void SetIsVisible(bool isVisible) override { goContent->setActive(isVisible); }
};

}  // namespace Quorvane::KVT
