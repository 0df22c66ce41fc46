#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameConvention.h"

namespace Quorvane::KVT {

// Shows how many visitors the booth drew.
class PanelGameConvention : public AbstractKVTPanel, public views::PanelGameConvention {};

}  // namespace Quorvane::KVT
