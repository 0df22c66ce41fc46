#pragma once

#include "simulation/CareerSummary.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameEnd.h"

namespace Quorvane::KVT {

class Achievements;
class DataStore;
class GameConfig;
class GameManager;
class Media;
class WidgetGameEndStat;

// Sums up the career when its years are over. Each line shows below the score, adds to it and flies to its
// tile, while the team gathers around the trophy. A tap speeds this up.
class PanelGameEnd final : public AbstractKVTPanel, public views::PanelGameEnd {
public:
    using AnimationItem = CareerSummary::AnimationItem;

    // In seconds.
    float durationBetweenStats = 0.2f, durationStatOverlay = 1, flapSpeed = 0.35f;
    REFLECT_DERIVED(PanelGameEnd, AbstractKVTPanel, durationBetweenStats, durationStatOverlay, flapSpeed);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnUserClick(int clickCount) override;

private:
    struct Line {
        AnimationItem item;
        engine::Ref<WidgetGameEndStat> tile;
    };

    void Earn(std::string_view achievement);
    void MakeTiles();
    void Fill(WidgetGameEndStat& tile, const AnimationItem& item) const;
    void ShowProgress(std::size_t linesCounted);
    void Gild(float share);
    engine::Routine Celebrate();

    engine::Routine Wait(float seconds) const;
    engine::Routine animateFinalScore();
    engine::Routine Present(Line line);
    engine::Routine AddToScoreLater(double value);
    void OnUpdateOverlayPosition(float progress);
    void OnFinishOverlayPosition();
    void OnButtonConfirm();

    engine::Inject<Achievements> achievements_;
    engine::Inject<CareerSummary> careerSummary_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    UIModalEnterParams enterParams_;
    std::vector<Line> lines_;
    engine::Ref<WidgetGameEndStat> latestWidgetStat_;
    float animationSpeedMod_ = 1;
    double score_ = 0;
};

}  // namespace Quorvane::KVT
