#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelHireStaff.h"

namespace Quorvane::KVT {

// Shows who applied for the job.
class PanelHireStaff : public AbstractKVTPanel, public views::PanelHireStaff {};

}  // namespace Quorvane::KVT
