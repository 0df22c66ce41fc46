#pragma once

#include "common/logging/Logger.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"

namespace Quorvane::KVT {

// Base of the screens that list stat sheets. Unlike other selection panels they pause the game themselves.
class StaffSheetsPanel : public AbstractKVTSelectionPanel {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;

private:
    bool hasEnterParams_ = false;
    static inline const Common::Logger log_{"Quorvane.KVT.StaffSheetsPanel"};
};

}  // namespace Quorvane::KVT
