#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelWelcomeNewGame.h"

namespace Quorvane::KVT {

// Opens a new game.
class PanelWelcomeNewGame : public AbstractKVTPanel, public views::PanelWelcomeNewGame {};

}  // namespace Quorvane::KVT
