#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/WidgetAchievement.h"

namespace Quorvane::KVT {

struct AchievementType;

class WidgetAchievement : public Common::CachedComponentsBehaviour, public views::WidgetAchievement {
public:
    void SetAchievement(const AchievementType& achievement);
    void SetIsAchieved(bool isAchieved);  // without that, it stays gray
};

}  // namespace Quorvane::KVT
