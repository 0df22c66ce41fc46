#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelResearch.h"

namespace Quorvane::KVT {

// Chooses what a staff member researches.
class PanelResearch : public AbstractKVTPanel, public views::PanelResearch {};

}  // namespace Quorvane::KVT
