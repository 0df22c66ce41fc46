#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameConventionBooth.h"

namespace Quorvane::KVT {

// Chooses the booth for the games convention.
class PanelGameConventionBooth : public AbstractKVTPanel, public views::PanelGameConventionBooth {};

}  // namespace Quorvane::KVT
