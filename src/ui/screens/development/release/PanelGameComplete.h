#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/motion/Curve.h"
#include "simulation/development/ReleaseExperience.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameComplete.h"

namespace engine {
class Group;
}

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class AbstractLevelUpWidget;
class Game;
class GameCamera;
class GameConfig;
class GameManager;
class PanelPromptYesNo;
class PanelTutorial;

// Sums up a finished game, figure by figure, before it is released or thrown away. A tap speeds it up.
class PanelGameComplete final : public AbstractKVTPanel, public views::PanelGameComplete {
public:
    using EnterParams = UIModalEnterParams;

    // Seconds at normal speed.
    float animationStartDelay = 1, badgeCountDuration = 1.5f, delayAfterBadges = 0.5f,
          delayBetweenBonuses = 1;
    float staffWidgetsFadeDelay = 0.05f, durationExpBump = 0.35f, durationBonusesSlideLeft = 0.5f;
    float speedupAmmount = 16;  // the speed after a tap; infinite skips the presentation
    engine::Vec2 positionBonusesStart, positionBonusesLeft, positionBadgesStart, positionBadges;
    engine::Curve curveBonusesSlideLeft{{{0, 0}, {1, 1}}};
    float coverRaisedStart = 0, coverRaisedBonuses = 0;  // above the middle of the sheet
    engine::Vec2 positionRaysStart;                      // from their place
    float durationCoverSlide = 0.35f;

    REFLECT_DERIVED(PanelGameComplete, AbstractKVTPanel, animationStartDelay, badgeCountDuration,
                    delayAfterBadges, delayBetweenBonuses, staffWidgetsFadeDelay, durationExpBump,
                    durationBonusesSlideLeft, speedupAmmount, positionBonusesStart, positionBonusesLeft,
                    positionBadgesStart, positionBadges, curveBonusesSlideLeft, coverRaisedStart,
                    coverRaisedBonuses, positionRaysStart, durationCoverSlide);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUserClick(int clickCount) override;
    void OnGUICustom() override;

private:
    struct Row {
        const LevelProgressItem* item;
        engine::Ref<AbstractLevelUpWidget> widget;
    };
    using Rows = std::vector<Row>;

    // --- the presentation
    float AnimationSpeedMod() const;  // 0 while the tutorial is visible
    std::function<float()> TimeScale() const;
    bool IsSkipping() const;
    engine::Routine Wait(float seconds);
    void ResetAnimation();
    engine::Routine Present();
    void ShowBadges();
    static std::string GetExpGainedString(double expGained);
    engine::Routine ShowBonuses();
    void OnUpdateSlideLeft(float progress);
    engine::Routine SlideCover();
    void OnUpdateCover(float progress);
    engine::Vec2 CoverSize() const;
    void PlaceCover(engine::Vec2 anchor, engine::Vec2 position);

    // --- the rows
    std::array<engine::Ref<engine::Image>, 4> featuresBGs() const;  // the three stages', then the features'
    static void ClearRows(Rows& rows);
    template <class Widget>
    Widget& AddRow(Rows& rows, const LevelProgressItem& item, const Widget& like, engine::Group& layout);
    void FitRows();
    void LoadFeatures();
    void LoadStaff();
    void ClearStaff() { ClearRows(ProgressStaffWidgets); }
    engine::Routine RevealBackgrounds();
    engine::Routine RevealRows(Rows rows);
    void ScrollTo(const engine::Object& row);
    void ScrollTo(float depth, float duration);

    // --- the name
    void SetIsEditGameNameEnabled(bool isEditing);
    void OnStartEditGameName();
    void OnEndEditGameName();
    std::string GetGameNameSafe() const;
    void UpdateTitleText();
    void UpdateGameName();

    // --- leaving
    void OnButtonOK();
    void OnButtonTrash();
    void Release();
    void AskToTrash();
    void Trash();

    std::shared_ptr<Game> CurrentGame() const;  // may be null

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<PanelTutorial> panelTutorial_;
    engine::Inject<ReleaseExperience> releaseExperience_;

    EnterParams enterParams_;
    ReleaseReport report_;
    Rows ProgressFeatureWidgets, ProgressStaffWidgets;  // point into report_
    float animationSpeedMod_ = 1;
    float scrolledTo_ = 0;  // from the top; the rows may still be on their way
    engine::RoutineId scrolling_;
    engine::Vec2 coverPlace_, coverSize_;
};

}  // namespace Quorvane::KVT
