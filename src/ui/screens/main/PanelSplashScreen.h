#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelSplashScreen.h"

namespace Quorvane::KVT {

// x
class PanelSplashScreen : public AbstractKVTPanel, public views::PanelSplashScreen {};

}  // namespace Quorvane::KVT
