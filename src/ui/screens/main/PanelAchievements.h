#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelAchievements.h"

namespace Quorvane::KVT {

// Announces earned achievements.
class PanelAchievements : public AbstractKVTPanel, public views::PanelAchievements {};

}  // namespace Quorvane::KVT
