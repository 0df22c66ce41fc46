#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"

namespace engine {
class Assets;
}

namespace Quorvane::KVT {

class Achievements;
class Character;
class CharacterOverlay;
class GameCamera;
class GameManager;
class ProjectWorkerVisual;
class Scenery;
class ScreenTextAnimation;
class StageLevel;
class VisualsManager;

// The office as the player sees it: the level that the company works on, its people and its props.
//
// Zone 0 is the hardware laboratory, 1 the office, 2 the research laboratory; only level 4 has all three.
class Stage : public Common::CachedComponentsBehaviour {
public:
    Stage();
    ~Stage() override;

    void SetIsVisible(bool isVisible) { content_->setActive(isVisible); }  // of the people
    void LoadStage();

    StageLevel* GetStageLevel(int level) const;
    StageLevel* GetCurrentStageLevel() const;
    engine::Vec2 GetTablePositionWorld(int level, int slot) const;
    engine::Object* GetComputer(int level, int slot) const;
    engine::Vec2 GetZoneWorkerPosition(int zone, int workerId) const;

    engine::Vec2 GetZoneCenter(int zone) const { return {zoneCenters_[std::size_t(zone)], 0}; }
    bool GetIsZoneUnlocked(int zone) const;
    void scrollToZone(std::optional<int> zone, bool animate);  // without a value: to the office
    void SampleCamPosition(float position);  // 0 to 1: where between the outermost zones the camera aims

    // --- people, in the order in which they are ticked
    void addChild(std::shared_ptr<CharacterOverlay> member);
    void removeChild(CharacterOverlay& member);
    void addChildWorker(std::shared_ptr<ProjectWorkerVisual> worker);
    void removeChildWorker(ProjectWorkerVisual& worker);
    CharacterOverlay* GetCharacterAtScreenPosition(engine::Vec2 pixel) const;

    // --- props
    void addComputer(const Character& member) { SetComputerVisible(member, true); }
    void removeComputer(const Character& member) { SetComputerVisible(member, false); }
    void UpdateConsole(std::string_view imagePath);
    // The text on a monitor of the current level, whose picture has so many frames.
    ScreenTextAnimation& InstantiateScreenAnimation(engine::Object& parent, int pictureFrames) const;
    void PlayPong();
    void PlayWaterCooler();
    void EnableAirCon(bool enabled);
    void starthwLabTV(bool enabled) { Show("hwLabTv", enabled); }
    void startHwLabScreenWall(bool enabled) { Show("hwLabScreenWall", enabled); }
    void startRndPrinterLeftScreen(bool enabled) { Show("rndPrinterLeftScreen", enabled); }
    void startRndPrinterRightScreen(bool enabled) { Show("rndPrinterRightScreen", enabled); }

    void awake() override;
    void start() override;
    void update() override;

private:
    void MakeLevels(const Scenery& scenery);
    void MakeProps(const Scenery& scenery);
    void EnableZones(StageLevel& level);
    void PlaceProps(const StageLevel& level);
    void PlaceProp(std::string_view name, const StageLevel& level);
    void Show(std::string_view prop, bool isVisible) const;
    void AnimateLabs(std::optional<int> zone);
    void SetComputerVisible(const Character& member, bool isVisible);

    static inline const Common::Logger log_{"Quorvane.KVT.Stage"};
    engine::Inject<Achievements> achievements_;
    engine::Inject<engine::Assets> assets_;
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<VisualsManager> visualsManager_;

    engine::Ref<engine::Object> content_;
    std::vector<engine::Ref<StageLevel>> stageLevels_;
    std::vector<float> zoneCenters_;
    float touchRadius_ = 1;
    std::map<std::string, engine::Ref<engine::Object>, std::less<>> props_;
    std::vector<std::shared_ptr<CharacterOverlay>> children_;
    std::vector<std::shared_ptr<ProjectWorkerVisual>> childrenWorker_;
    std::optional<int> animatedZone_;
    bool isPongRewarded_ = false;
};

}  // namespace Quorvane::KVT
