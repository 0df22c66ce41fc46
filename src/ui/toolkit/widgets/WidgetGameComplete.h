#pragma once

#include "ui/toolkit/widgets/AbstractLevelUpWidget.h"

namespace engine {
class Image;
}

namespace Quorvane::KVT {

class Character;
class Research;
class WidgetStaffIcon;

// What a mission or a feature has learned from a finished game.
class WidgetGameCompleteFeature final : public AbstractLevelUpWidget {
public:
    engine::Ref<engine::Image> imageIcon;
    REFLECT_DERIVED(WidgetGameCompleteFeature, AbstractLevelUpWidget, imageIcon);

    void ApplyLevelProgressItem(const LevelProgressItem& item) override;

private:
    engine::Inject<Research> research_;
};

// What a member of the staff has learned.
class WidgetGameCompleteStaff final : public AbstractLevelUpWidget {
public:
    engine::Ref<WidgetStaffIcon> staffIcon;
    REFLECT_DERIVED(WidgetGameCompleteStaff, AbstractLevelUpWidget, staffIcon);

    void SetCharacter(const Character& member);
    WidgetStaffIcon* GetStaffIcon() const;
};

}  // namespace Quorvane::KVT
