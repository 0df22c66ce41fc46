/*
 * Holds what a staged results screen needs from one visit to the next: the release report, the
 * rows made for its progress items and the speed of the animation. The presentation is split into
 * routines for bonuses and rows, with plain calls for badges, factor and scrolling. The title, the
 * game's name and the two buttons are handled apart from it.
 */
#pragma once

#include <vector>

#include "simulation/ReleaseExperience.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameComplete.h"

namespace Quorvane::KVT {

class AbstractLevelUpWidget;
class Game;
class GameCamera;
class GameConfig;
class GameManager;
class General;
class PanelPromptYesNo;
class Research;

// Sums up a finished game, figure by figure, before it is released or thrown away. Taps hurry it up.
class PanelGameComplete final : public AbstractKVTPanel, public views::PanelGameComplete {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUserClick(int clickCount) override;

private:
    // Pairs a progress item with the widget that shows it. The item is a plain pointer and not
    // owned, so it has to outlive the row.
    struct Row {
        const LevelProgressItem* item;
        engine::Ref<AbstractLevelUpWidget> widget;
    };

    void ResetAnimation();
    void MakeRows();
    template <class Widget>
    Widget& AddRow(const Widget& like, const LevelProgressItem& item);

    // --- the presentation
    float Pace() const;  // 0 holds it
    engine::Routine Wait(float seconds) const;
    engine::Routine Present();
    engine::Routine ShowBonuses();
    engine::Routine ShowRows();
    void ShowBadges();
    void ShowFactor(double factor);
    void SlideBonuses(float way);
    void ScrollToRow(std::size_t number);

    // --- the name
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
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<ReleaseExperience> releaseExperience_;
    engine::Inject<Research> research_;

    UIModalEnterParams enterParams_;
    // Kept by value, which is why ReleaseExperience.h is included and not just declared.
    ReleaseReport report_;
    std::vector<Row> rows_;
    float animationSpeedMod_ = 1;
};

}  // namespace Quorvane::KVT
