#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelBankruptcy.h"

namespace Quorvane::KVT {

// Offers another try when the money is gone.
class PanelBankruptcy : public AbstractKVTPanel, public views::PanelBankruptcy {};

}  // namespace Quorvane::KVT
