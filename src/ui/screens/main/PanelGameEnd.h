#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameEnd.h"

namespace Quorvane::KVT {

// Sums up the career when its years are over.
class PanelGameEnd : public AbstractKVTPanel, public views::PanelGameEnd {};

}  // namespace Quorvane::KVT
