#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelStaffList.h"

namespace Quorvane::KVT {

// Lists the staff.
class PanelStaffList : public AbstractKVTPanel, public views::PanelStaffList {};

}  // namespace Quorvane::KVT
