#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelFindStaff.h"

namespace Quorvane::KVT {

// Looks for staff with a budget and a test.
class PanelFindStaff : public AbstractKVTPanel, public views::PanelFindStaff {};

}  // namespace Quorvane::KVT
