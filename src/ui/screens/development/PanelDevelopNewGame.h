#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelDevelopNewGame.h"

namespace Quorvane::KVT {

// Defines the next game: topic, genre, platforms and more.
class PanelDevelopNewGame : public AbstractKVTPanel, public views::PanelDevelopNewGame {};

}  // namespace Quorvane::KVT
