#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameStats.h"

namespace Quorvane::KVT {

class Game;
class GameConfig;
class GameManager;
class PanelGameEvents;
class SpawnedPointGraphics;
class SpawnedPointVisuals;
class WidgetGameStatsCounter;

// The project bar: what the company develops and the points that it has gathered. Its counters are where the
// bubbles of the office fly to.
class PanelGameStats final : public AbstractKVTPanel, public views::PanelGameStats {
public:
    enum class DevState { None, Game, Contract, Engine };
    enum class StatsType { Bugs, Design, Technology, Research, Engine };
    friend ENUM_NAMES(StatsType, Bugs, Design, Technology, Research, Engine);

    void startDevelopment();
    void endDevelopment();
    void startEngine();
    void finishEngine();
    void startContract();
    void finishContract() { endDevelopment(); }

    // Without a progress the bar is hidden. The duration is in milliseconds.
    void updateProgress(std::optional<double> progress, bool animate, std::optional<double> duration);
    void updateStatusMessage(std::string_view message);
    void updateGameName();
    void updateGameNameText(std::string_view title);
    static std::string GetGameTopicGenre(const Game& game);
    void updatePoints();
    void updateResearchPoints(int points);
    void ShakeResearchWidget();

    WidgetGameStatsCounter& GetStatsWidget(StatsType type) const;
    static std::string GetLocalizedStatName(StatsType type);

    // The counter to which bubbles of that type fly, in pixels.
    engine::Vec2 getGlobalLocationOfPointsDisplay(std::string_view type) const;
    void PulsePointsDisplay(std::string_view type, const std::function<void()>& callback = {});
    void UpdateSpawnedPoint(const SpawnedPointVisuals& bubble);

    // Over the screens only the research points show, beside the status bar.
    void SetIsOffsetForContentPanel(bool isOffset);

protected:
    bool goesBack() override { return false; }
    void OnInitOnce() override;
    void OnInitializeLoca() override;

private:
    static StatsType TypeOf(std::string_view bubble);
    void SetStatsWidget(StatsType type);  // gives the counter its look
    void SetStatsWidgetText(StatsType type);
    void ShowProject(DevState devState);
    void WriteContract();
    void SetProgress(float progress);

    static inline const Common::Logger log_{"Quorvane.KVT.PanelGameStats"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    engine::Color researchColor_;
    DevState devState_ = DevState::None;
    std::map<const SpawnedPointVisuals*, engine::Ref<SpawnedPointGraphics>> spawnPointGraphics_;
};

// The look of one counter; the project bar's scene holds one for each type.
struct WidgetGameStatsConfig final : engine::Component {
    PanelGameStats::StatsType statsType = PanelGameStats::StatsType::Bugs;
    engine::Color color;  // of the ring when it pulses
    const engine::Picture* spriteBackground = nullptr;
    REFLECT(WidgetGameStatsConfig, statsType, color, spriteBackground);
};

}  // namespace Quorvane::KVT
