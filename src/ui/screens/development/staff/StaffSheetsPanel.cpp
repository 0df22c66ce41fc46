#include "ui/screens/development/staff/StaffSheetsPanel.h"

#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void StaffSheetsPanel::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    hasEnterParams_ = onEnterParams.has_value();
    gameManager->pause(true);
}

void StaffSheetsPanel::OnLeave() {
    if (!hasEnterParams_) log_.Error("enterParams == null. Invalid state");
    AbstractKVTSelectionPanel::OnLeave();
}

}  // namespace Quorvane::KVT
