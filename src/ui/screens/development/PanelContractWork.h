#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelContractWork.h"

namespace Quorvane::KVT {

// Offers contract work and publishing deals.
class PanelContractWork : public AbstractKVTPanel, public views::PanelContractWork {};

}  // namespace Quorvane::KVT
