#pragma once

#include <vector>

#include "simulation/development/ReleaseExperience.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameComplete.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class AbstractLevelUpWidget;
class Game;
class GameCamera;
class GameConfig;
class GameManager;
class General;
class PanelPromptYesNo;
class PanelTutorial;
class Research;

// Sums up a finished game, figure by figure, before it is released or thrown away. Taps hurry it up.
class PanelGameComplete final : public AbstractKVTPanel, public views::PanelGameComplete {
public:
    using EnterParams = UIModalEnterParams;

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

    void ResetAnimation();
    void MakeRows();
    template <class Widget>
    Widget& AddRow(const Widget& like, const LevelProgressItem& item);

    // --- the presentation
    float AnimationSpeedMod() const;  // 0 holds it
    engine::Routine Wait(float seconds) const;
    engine::Routine Present();
    engine::Routine ShowBonuses();
    engine::Routine ShowRows();
    void ShowBadges();
    void PanelTutorialOnDismiss();
    void PlayPointCount();
    static std::string GetExpGainedString(double expGained);
    void OnUpdateSlideLeft(float way);
    void ScrollToRow(std::size_t number);

    // --- the name
    void OnStartEditGameName();
    void OnEndEditGameName();
    void UpdateTitleText();
    void UpdateGameName(std::string_view);

    void OnButtonOK();
    void OnButtonTrash();
    void Trash();

    Game& CurrentGame() const;

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<PanelTutorial> panelTutorial_;
    engine::Inject<ReleaseExperience> releaseExperience_;
    engine::Inject<Research> research_;

    EnterParams enterParams_;
    ReleaseReport report_;
    std::vector<Row> rows_;
    float animationSpeedMod_ = 1;
};

}  // namespace Quorvane::KVT
