#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelMain.h"

namespace Quorvane::KVT {

// The office with its command menus.
class PanelMain : public AbstractKVTPanel, public views::PanelMain {
public:
    virtual bool isMenuOpen() const { return false; }
    // Whether a touch there means the office and nothing that lies above it.
    virtual bool IsOfficeAt(engine::Vec2 pixel) const;
    void ShowSaving() {}
    virtual void UpdateReleaseReadyButton(bool /*forceStateUpdate*/) {}
};

}  // namespace Quorvane::KVT
