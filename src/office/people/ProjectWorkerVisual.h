#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/core/Services.h"
#include "model/MersenneTwister.h"
#include "model/ports/ICrewMember.h"
#include "model/staff/CharacterOverlaySaveState.h"

namespace engine {
class Object;
}

namespace Quorvane::KVT {

class AbstractBitmapAnimation;
class GameCamera;
class GameManager;
class PanelGameEvents;
class Research;
class SceneCharacterOverlay;
class Sound;
class Stage;
class UI;
class VisualsManager;
class WidgetCharacterOverlay;
struct PlatformType;
struct ResearchItem;

// A member of a laboratory's crew. The budget decides how many of them are efficient, and those turn time
// into points for the laboratory's project, for broken consoles or for research.
class ProjectWorkerVisual : public ICrewMember {
public:
    static constexpr double EFFICIENCY_RECHARGE_DURATION = 22000;  // game milliseconds
    static constexpr double POINTS_PER_SECOND = 1;

    explicit ProjectWorkerVisual(const ProjectWorkerVisualSaveData& data);
    ~ProjectWorkerVisual() override;

    int id() const { return data_.id; }
    int zone() const { return data_.zone; }
    double efficiency() const { return data_.efficiency; }
    std::int64_t maxBudget = 0;  // the laboratory's highest monthly budget

    void Initialize();  // creates its figure and widget, restored from its record
    void Destroy();
    void SetParent(engine::Object& parent);
    void UpdatePositionWidgetCharacterOverlay();
    ProjectWorkerVisualSaveData save() const override;

    void tick() override;
    void draw();  // once a frame

private:
    static constexpr float progressWidgetOffsetY = 1.5f;  // world units above the worker

    void init();
    void setPosition(int place);
    void loadAnimations();
    void load();

    double getAffordanceFactor() const;
    void changeEfficiency(double delta);
    void updateVisibility();
    void switchProp(bool isOn);
    void updateBar();
    void updateWidget();

    std::shared_ptr<ResearchItem> getCurrentProject() const;
    void _doWork(double delta);
    bool repairConsole();
    void workOnProject();
    void showRepair(PlatformType& console);
    engine::Vec2 _getSpawnPointOrigin() const;
    void _spawnPoint(std::string_view type);
    float canvasScale() const;

    ProjectWorkerVisualSaveData data_;
    std::optional<double> lastUpdate_;
    MersenneTwister rand_{0};
    std::unique_ptr<AbstractBitmapAnimation> animation_;
    engine::Ref<SceneCharacterOverlay> scene_;
    engine::Ref<WidgetCharacterOverlay> widget_;

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    engine::Inject<Research> research_;
    engine::Inject<Sound> sound_;
    engine::Inject<Stage> stage_;
    engine::Inject<UI> ui_;
    engine::Inject<VisualsManager> visualsManager_;
};

}  // namespace Quorvane::KVT
