#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelMarketing.h"

namespace Quorvane::KVT {

// Chooses advertising for the game in development.
class PanelMarketing : public AbstractKVTPanel, public views::PanelMarketing {};

}  // namespace Quorvane::KVT
