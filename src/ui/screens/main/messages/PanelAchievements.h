#pragma once

#include <deque>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/motion/Curve.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelAchievements.h"

namespace Quorvane::KVT {

class GameManager;
class PanelMain;
class PanelNotifications;
class PanelSideNotifications;
struct AchievementType;

// Announces earned achievements, one after another. A paused game doesn't hold them up.
class PanelAchievements final : public AbstractKVTPanel, public views::PanelAchievements {
public:
    float showDuration = 6;  // real seconds from entering to leaving
    // Over that time, from the off-screen anchor (0) to the resting place (1) and back.
    engine::Curve animationCurvePositionRelative;
    REFLECT_DERIVED(PanelAchievements, AbstractKVTPanel, showDuration, animationCurvePositionRelative);

    void ShowAchievements(const std::vector<const AchievementType*>& achievements);
    void OnShowAchievementFinished();  // hides the tile that is showing

protected:
    bool goesBack() override { return false; }
    void OnInitOnce() override;
    void OnUpdate() override;

private:
    struct Earned {
        const AchievementType* achievement;
        bool isInOffice;  // not on a screen
    };

    void ShowAchievement(const AchievementType& achievement);
    void SetPosition01(float position);
    engine::Object& RestingPlace();
    bool IsOutOfSight() const;
    bool IsPlaceTaken();
    void HangBelow(const engine::Object& title);
    void FitText();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelAchievements"};
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<PanelSideNotifications> panelSideNotifications_;
    std::deque<Earned> achievementsToShow_;  // the first one stays until its tile has gone
    bool isShowingAchievement_ = false;
    double timeRealAtShowStart_ = 0;
    engine::Vec2 initPosition_;
};

}  // namespace Quorvane::KVT
