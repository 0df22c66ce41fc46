#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelConsole.h"

namespace Quorvane::KVT {

// Designs an own console.
class PanelConsole : public AbstractKVTPanel, public views::PanelConsole {};

}  // namespace Quorvane::KVT
