#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/core/Services.h"
#include "model/ports/IOffice.h"
#include "office/people/CharacterOverlay.h"

namespace Quorvane::KVT {

class Character;
class Company;
class GameCamera;
class GameManager;
class GameStatusBar;
class Media;
class PanelGameEvents;
class PanelGameStats;
class PanelLoading;
class PanelMain;
class Platforms;
class ProjectWorkerVisual;
class ResourceKeys;
class ResourceManager;
class Stage;
class UI;
class WidgetLabs;
struct PlatformType;

// What the office shows of the company: its people, rooms, laboratories and sales cards.
class VisualsManager : public engine::Tracked, public IOffice {
public:
    static constexpr std::string_view DESIGN_POINTS_COLOR = "#FFA500", TECHNOLOGY_POINTS_COLOR = "#00BFFF",
                                      RESEARCH_POINTS_COLOR = "#006AFF", BUGS_COLOR = "#FF6A00";
    static std::string_view colorOfPoints(std::string_view type);

    // --- staff
    CharacterOverlay* getCharacterOverlay(Character& character, bool suppressCreation) override;
    void reloadAllCharacters();  // creates the missing overlays
    void resetAllCharacters();
    void removeStaff(Character& character) override;
    void refreshHiringButtons() override;
    void refreshTrainingOverlays();  // after a load
    void addComputer(const Character& character);
    void removeComputer(const Character& character);
    const std::vector<std::shared_ptr<CharacterOverlay>>& characterOverlays() const {
        return characterOverlays_;
    }

    // --- the office
    void reset() override;
    void loadStage() override;
    void nextLevel() override;
    void installAirCon() override;
    void putConsoleToPedestal() override;
    void playWaterCooler() override;
    void _zoneChanged(std::optional<int> zone, bool animate);
    void UpdateScreenPositions();  // of the widgets over the people
    float Divisor = 1;
    float toScreenCoordinates(float value, float scale) const;  // rounded, halves to even

    // --- laboratories
    void refreshLabCrew() override;
    void updateProjectStatusCards() override;
    WidgetLabs& widgetLabs() const { return *widgetLabs_; }
    // How fast a worker who needs the target budget recharges; below 0 its efficiency drains.
    static double getAffordanceFactor(double budget, double targetBudget);

    // --- the project bar
    void startCreateEngine() override;
    void updateEngineStatus() override;
    void finishEngine() override;
    void startContract() override;
    void updatePoints() override;
    void pulsePointsDisplay(std::string_view type, const std::function<void()>& callback = {});
    engine::Vec2 getGlobalLocationOfPointsDisplay(std::string_view type) const;  // in units of its canvas
    void updateReleaseReadyButton(bool forceStateUpdate) override;

private:
    Company& company() const;
    CharacterOverlay& createCharacterOverlay(Character& character);
    void addCharacterOverlayToStage(std::shared_ptr<CharacterOverlay> overlay);
    void createHireButton(int level, int slot);
    void removeHireButton();
    void dropCharacterOverlays();
    void rebuildSalesCards();
    void rebuildAfterMove();
    void setupHwCrew();
    void setupRndCrew();
    void setupCrew(int zone, std::int64_t maxBudget, std::array<int, 2> last);
    void positionCharacterOverlay(CharacterOverlay& overlay, int level, int slot) const;
    const PlatformType* consoleForPedestal() const;

    static inline const Common::Logger log_{"Quorvane.KVT.VisualsManager"};
    std::vector<std::shared_ptr<CharacterOverlay>> characterOverlays_;
    std::vector<std::shared_ptr<ProjectWorkerVisual>> currentCrewVisuals_;
    struct View {
        engine::Vec2 camera, screen;
        float size = 0, canvasScale = 0;
        bool operator==(const View&) const = default;
    };
    View placedFor_;  // the view for which the widgets were last placed

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<GameStatusBar> gameStatusBar_;
    engine::Inject<Media> media_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<ResourceKeys> resourceKeys_;
    engine::Inject<ResourceManager> resourceManager_;
    engine::Inject<Stage> stage_;
    engine::Inject<UI> ui_;
    engine::Inject<WidgetLabs> widgetLabs_;
};

}  // namespace Quorvane::KVT
