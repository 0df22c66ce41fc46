#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameComplete.h"

namespace Quorvane::KVT {

// Sums up a finished game before its release.
class PanelGameComplete : public AbstractKVTPanel, public views::PanelGameComplete {};

}  // namespace Quorvane::KVT
