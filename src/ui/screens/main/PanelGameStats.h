#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameStats.h"

namespace Quorvane::KVT {

// The project bar: the game in development and its points.
class PanelGameStats : public AbstractKVTPanel, public views::PanelGameStats {};

}  // namespace Quorvane::KVT
