#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameHistory.h"

namespace Quorvane::KVT {

// Lists the released games with their results.
class PanelGameHistory : public AbstractKVTPanel, public views::PanelGameHistory {};

}  // namespace Quorvane::KVT
