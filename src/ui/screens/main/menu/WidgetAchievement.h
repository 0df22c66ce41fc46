#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/WidgetAchievement.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

struct AchievementType;

class WidgetAchievement : public Common::CachedComponentsBehaviour, public views::WidgetAchievement {
public:
    void SetAchievement(const AchievementType& achievement);
    void SetIsAchieved(bool isAchieved);

private:
    const engine::Picture* colorIcon_ = nullptr;
};

}  // namespace Quorvane::KVT
