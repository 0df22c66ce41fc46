#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

// Explains the game in small messages over everything else. It lives outside of the game states.
class PanelTutorial : public AbstractKVTPanel, public views::PanelTutorial {};

}  // namespace Quorvane::KVT
