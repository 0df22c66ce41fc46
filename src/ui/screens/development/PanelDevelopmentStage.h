#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelDevelopmentStage.h"

namespace Quorvane::KVT {

// Shares out the work of a development stage.
class PanelDevelopmentStage : public AbstractKVTPanel, public views::PanelDevelopmentStage {};

}  // namespace Quorvane::KVT
