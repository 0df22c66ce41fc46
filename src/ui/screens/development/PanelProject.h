#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelProject.h"

namespace Quorvane::KVT {

// Chooses what a laboratory works on.
class PanelProject : public AbstractKVTPanel, public views::PanelProject {};

}  // namespace Quorvane::KVT
