#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelFireEmployee.h"

namespace Quorvane::KVT {

// Asks before somebody has to go.
class PanelFireEmployee : public AbstractKVTPanel, public views::PanelFireEmployee {};

}  // namespace Quorvane::KVT
