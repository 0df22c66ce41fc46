#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Routine.h"
#include "engine/data/Reflect.h"
#include "views/WidgetGameEndStat.h"
#include "views/WidgetGameEndStatOverlay.h"

namespace Quorvane::KVT {

// A line of the summary at the end of a career. Until it is counted, its caption and its picture are pale.
class WidgetGameEndStat final : public Common::CachedComponentsBehaviour, public views::WidgetGameEndStat {
public:
    void SetIsContentVisible(bool isVisible);
    void SetText(std::string_view caption, std::string_view subject, std::string_view figure);
    void PutFigureBesideCaption();  // which gets the rest of their line

    void awake() override { SetIsContentVisible(false); }
};

// The line being counted, with the score that it adds.
class WidgetGameEndStatOverlay final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetGameEndStatOverlay {
public:
    float durationBonusAnimationDelay = 0.25f, durationBonusAnimation = 0.75f;  // seconds
    REFLECT(WidgetGameEndStatOverlay, durationBonusAnimationDelay, durationBonusAnimation);

    void SetText(std::string_view text);
    void SetScoreBonus(double value);  // 0: none is shown
    void AnimateScoreBonus(double value);

private:
    engine::RoutineId counting_;
};

}  // namespace Quorvane::KVT
