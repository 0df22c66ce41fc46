#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Curve.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelGameEvents.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Company;
class GameCamera;
class GameConfig;
class GameManager;
class IPanels;
class PanelGameStats;
class PanelMain;
class PanelTutorial;
class SpawnedPointGraphics;
class Stage;
class Tutorial;
class UI;
class WidgetCashLog;
class WidgetCharacterOverlay;
class WidgetGameSalesContainer;
class WidgetLabs;

// What the running company reports over the office: changes of its cash and its fans, the hype of its next
// game, the trend of the market, a free desk. It also hosts widgets that other classes fill: the sales
// and laboratory cards, the point bubbles and the staff overlays.
class PanelGameEvents final : public AbstractKVTPanel, public views::PanelGameEvents {
public:
    float cashLogStayTime = 2, cashLogFadeDuration = 0.3f, cashHeightResetDuration = 0.3f;  // seconds
    float durationPulsateHype = 3;
    engine::Curve animationHypePulsate{{{0, 1}, {0.1f, 1.3f}, {0.8f, 1.2f}, {1, 1}}};
    REFLECT_DERIVED(PanelGameEvents, AbstractKVTPanel, cashLogStayTime, cashLogFadeDuration,
                    cashHeightResetDuration, durationPulsateHype, animationHypePulsate);

    // Shows the cash changes since the last call and books the pending change of fans.
    void updateStatusBar(Company& company);
    void resetGameEvents() { clearCashLog(); }
    void DebugUpdateCashLogType();  // lines or the compact display, as configured

    void updateHypePoints(int points);
    void PulsateHype(double additionalHypePoints);  // counts up by what was just added
    void HideHype();

    // Widgets that float over the office; UpdatePositions follows a move of the camera.
    WidgetCharacterOverlay& CreateCharacterOverlay();
    void CreateHireButton(int level, int slot);
    void RemoveHireButton() { buttonFillPosition->SetIsEnabled(false); }
    void UpdatePositions();

    // The graphics of bubbles are pooled.
    SpawnedPointGraphics& InstantiateSpawnPoint();
    void DestroySpawnPoint(SpawnedPointGraphics& graphics);

    void LogDebug(std::string_view line);
    void SetIsDebugConsoleEnabled(bool isEnabled);
    bool IsDebugConsoleEnabled() const;

protected:
    bool goesBack() override { return false; }
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    void animateCashLog(Company& company);
    void clearCashLog();
    void HideLines();
    void ShowLines(const Company& company);
    void ShowCompact(const Company& company);
    WidgetCashLog& TakeLine();
    void updateTrend(const Company& company);
    std::vector<const engine::Object*> Cards() const;  // of sales and laboratories
    // In the panel's space; the project bar comes first.
    using CardBoxes = std::vector<engine::Rect>;
    CardBoxes BoxesOfCards() const;
    void KeepSignsOff(const CardBoxes& cards);
    bool IsUnderCard(const engine::Object& sign) const;
    engine::Rect Unmirrored(engine::Rect box) const;
    void PlaceCashLog(const CardBoxes& boxes);
    std::optional<float> StaffSearchProgress() const;
    void OnButtonFillPosition(int slot);
    void ExplainHiring();
    void ExplainStaffSearch();
    void WriteHype();

    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<IPanels> panels_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<PanelTutorial> panelTutorial_;
    engine::Inject<Stage> stage_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<UI> ui_;
    engine::Inject<WidgetGameSalesContainer> sales_;
    engine::Inject<WidgetLabs> labs_;

    std::vector<engine::Ref<WidgetCashLog>> cashLogWidgets_;
    int shownHype_ = 0;
    int hypeToCountUp_ = 0;  // part of the last marketing's hype that the text leaves out for now
    engine::Vec2 buttonPositionWorld_;
    std::string console_ = "Console started\n";
    std::vector<engine::Ref<SpawnedPointGraphics>> spawnPointsPool_;
};

}  // namespace Quorvane::KVT
