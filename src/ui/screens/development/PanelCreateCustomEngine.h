#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelCreateCustomEngine.h"

namespace Quorvane::KVT {

// Puts a new engine together from researched parts.
class PanelCreateCustomEngine : public AbstractKVTPanel, public views::PanelCreateCustomEngine {};

}  // namespace Quorvane::KVT
