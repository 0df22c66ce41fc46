#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelMain.h"

namespace Quorvane::KVT {

// The office with its command menus.
class PanelMain : public AbstractKVTPanel, public views::PanelMain {};

}  // namespace Quorvane::KVT
