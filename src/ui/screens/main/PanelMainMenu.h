#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelMainMenu.h"

namespace Quorvane::KVT {

// The main menu.
class PanelMainMenu : public AbstractKVTPanel, public views::PanelMainMenu {};

}  // namespace Quorvane::KVT
