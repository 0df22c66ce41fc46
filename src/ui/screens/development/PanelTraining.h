#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelTraining.h"

namespace Quorvane::KVT {

// Chooses what a staff member learns.
class PanelTraining : public AbstractKVTPanel, public views::PanelTraining {};

}  // namespace Quorvane::KVT
