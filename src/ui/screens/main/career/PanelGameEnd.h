#pragma once

#include "simulation/CareerSummary.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameEnd.h"

namespace Quorvane::KVT {

class Achievements;
class DataStore;
class GameManager;
class Media;
class WidgetGameEndStat;

// Sums up the career when its years are over. Each line shows large, adds to the score and takes its place. A
// tap hurries them up.
class PanelGameEnd final : public AbstractKVTPanel, public views::PanelGameEnd {
public:
    // In seconds.
    float durationBetweenStats = 0.2f, durationStatOverlay = 1, flapSpeed = 0.35f;
    REFLECT_DERIVED(PanelGameEnd, AbstractKVTPanel, durationBetweenStats, durationStatOverlay, flapSpeed);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUserClick(int clickCount) override;

private:
    void Earn(std::string_view achievement);
    engine::Routine Wait(float seconds) const;
    engine::Routine animateFinalScore();
    engine::Routine Show(CareerSummary::Line line);
    engine::Routine MoveOverlayTo(engine::Ref<WidgetGameEndStat> row);
    void AddToScore(double value);
    void OnButtonConfirm();

    engine::Inject<Achievements> achievements_;
    engine::Inject<CareerSummary> careerSummary_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    UIModalEnterParams enterParams_;
    float animationSpeedMod_ = 1;
    double score_ = 0;
};

}  // namespace Quorvane::KVT
