#pragma once

#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelAchievements.h"

namespace Quorvane::KVT {

struct AchievementType;

// Announces earned achievements.
class PanelAchievements : public AbstractKVTPanel, public views::PanelAchievements {
public:
    virtual void ShowAchievements(const std::vector<const AchievementType*>&) {}
};

}  // namespace Quorvane::KVT
