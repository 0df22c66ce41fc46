#include "office/stage/Stage.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/resources/ImageResources.h"
#include "content/Achievements.h"
#include "engine/world/WorldView.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/ProjectWorkerVisual.h"
#include "office/people/SceneCharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "office/stage/MovingSprite.h"
#include "office/stage/PingPongAnimation.h"
#include "office/stage/Scenery.h"
#include "office/stage/ScreenTextAnimation.h"
#include "office/stage/StageLevel.h"
#include "office/stage/WaterCoolerPlayer.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr int levelCount = 4;
constexpr float pongRewardDelay = 5;

// Props whose position depends on the level.
constexpr std::string_view wanderingProps[] = {"pong", "waterCooler", "airCon1", "airCon2"};
constexpr std::string_view labProps[] = {"hwLabScreenWall", "hwLabTv", "printer", "rndPrinterLeftScreen",
                                         "rndPrinterRightScreen"};

}  // namespace

Stage::Stage() = default;
Stage::~Stage() = default;

// --- setting up

void Stage::awake() {
    const Scenery scenery(*assets_);
    zoneCenters_ = scenery.data().zoneCentres;
    zoneCenters_.resize(3);
    touchRadius_ = scenery.data().touchRadius;
    engine::worldView().bottom = scenery.data().bottom;
    engine::worldView().top = scenery.data().top;
    MakeLevels(scenery);
    MakeProps(scenery);
    object().add<ImageResources>();
    content_ = object().addChild("content");
}

void Stage::MakeLevels(const Scenery& scenery) {
    for (const auto& level : scenery.data().levels)
        stageLevels_.push_back(scenery.makeLevel(object(), level));
    if (stageLevels_.size() != levelCount)
        log_.Error("There must be exactly 4 StageLevels registered in the stageLevels field.");
    for (std::size_t i = 0; i < stageLevels_.size(); ++i)
        if (stageLevels_[i]->levelId != int(i) + 1)
            log_.Error("Incorrect level id on " + stageLevels_[i]->object().name +
                       ". Level ids must be 1,2,3,4 in this order.");
}

void Stage::MakeProps(const Scenery& scenery) {
    engine::Object& pong = scenery.makeProp(object(), "pong");
    auto& ball = scenery.makeProp(pong, "pongBall").add<PingPongAnimation>();
    ball.ping = scenery.pathOf("pong", 0);
    ball.pong = scenery.pathOf("pong", 1);
    engine::Object& cooler = scenery.makeProp(object(), "waterCooler");
    engine::Object& bottle = cooler.addChild("bubbles");
    bottle.transform.position = scenery.pathOf("waterCooler", 0);
    auto& bubbles = bottle.add<WaterCoolerPlayer>();
    bubbles.bubble = &scenery.pictureOf("waterCoolerBubble");
    bubbles.height = scenery.pathOf("waterCooler", 1).y - scenery.pathOf("waterCooler", 0).y;
    props_ = {{"pong", pong}, {"waterCooler", cooler}};
    for (const char* name : {"airCon1", "airCon2"}) {
        engine::Object& unit = scenery.makeProp(object(), "airCon");
        scenery.makeProp(unit, "airConBreeze").setActive(true);
        props_[name] = unit;
    }
    for (const std::string_view name : labProps) {
        props_[std::string(name)] = scenery.makeProp(object(), name);
        if (const StageLevel* last = GetStageLevel(levelCount)) PlaceProp(name, *last);
        Show(name, false);
    }
}

void Stage::start() { GameController::Instance() ? LoadStage() : SetIsEnabled(false); }

// --- levels

void Stage::LoadStage() {
    const Company* company = gameManager_->company.get();
    StageLevel* level = GetCurrentStageLevel();
    if (!company || !level) return;
    EnableZones(*level);
    level->DisableAllComputers();
    for (const auto& member : company->staff) visualsManager_->addComputer(*member);
    if (level->levelId > 1) level->UpdateCompanyName();
    scrollToZone(company->flags.currentZone, false);
    for (const auto& each : stageLevels_) each->SetIsEnabled(each == level);
    PlaceProps(*level);
    level->UpdateCameraSize();
    engine::worldView().beyond = level->beyond;
}

void Stage::EnableZones(StageLevel& level) {
    if (level.levelId < levelCount) return level.EnableZone(0, true);
    for (const int zone : {Zone::hardwareLab, Zone::office, Zone::researchLab})
        level.EnableZone(zone, GetIsZoneUnlocked(zone));
}

StageLevel* Stage::GetStageLevel(int id) const {
    const auto found = std::ranges::find_if(stageLevels_, [id](const auto& l) { return l->levelId == id; });
    return found == stageLevels_.end() ? nullptr : found->get();
}

StageLevel* Stage::GetCurrentStageLevel() const {
    return gameManager_->company ? GetStageLevel(gameManager_->company->currentLevel) : nullptr;
}

engine::Vec2 Stage::GetTablePositionWorld(int level, int slot) const {
    if (const StageLevel* found = GetStageLevel(level)) return found->GetTablePosition(slot);
    log_.Error("Invalid level id " + std::to_string(level));
    return {};
}

engine::Object* Stage::GetComputer(int level, int slot) const {
    if (const StageLevel* found = GetStageLevel(level)) return found->GetComputer(slot);
    log_.Error("Invalid level id " + std::to_string(level));
    return nullptr;
}

engine::Vec2 Stage::GetZoneWorkerPosition(int zone, int workerId) const {
    if (const StageLevel* level = GetCurrentStageLevel()) return level->GetZoneWorkerPosition(zone, workerId);
    log_.Error(Common::Logger::Channel13, "No current stage found!");
    return {};
}

// --- zones

bool Stage::GetIsZoneUnlocked(int zone) const {
    const CompanyFlagsType& flags = gameManager_->company->flags;
    return zone == Zone::office || (zone == Zone::hardwareLab && flags.hwLabUnlocked) ||
           (zone == Zone::researchLab && flags.rndLabUnlocked);
}

void Stage::scrollToZone(std::optional<int> wanted, bool animate) {
    const int zone = wanted.value_or(Zone::office);
    gameCamera_->MoveToPoint(GetZoneCenter(zone), animate);
    std::optional<int>& current = gameManager_->company->flags.currentZone;
    if (current == zone) return;
    visualsManager_->_zoneChanged(zone, animate);
    current = zone;
}

void Stage::SampleCamPosition(float position) {
    Company& company = *gameManager_->company;
    int zone = Zone::office;
    if (company.currentLevel == levelCount) {
        if (position < 0.33f && GetIsZoneUnlocked(Zone::hardwareLab)) zone = Zone::hardwareLab;
        if (position > 0.66f && GetIsZoneUnlocked(Zone::researchLab)) zone = Zone::researchLab;
    }
    company.flags.currentZone = zone;
    visualsManager_->_zoneChanged(zone, false);
    visualsManager_->UpdateScreenPositions();
}

// --- people

// By index: the end of an animation may remove a member during the loop.
void Stage::update() {
    for (std::size_t i = 0; i < children_.size(); ++i) {
        const std::shared_ptr<CharacterOverlay> member = children_[i];
        member->onTick();
        member->draw();
    }
    for (const auto& worker : childrenWorker_) worker->draw();
    if (gameManager_->company) AnimateLabs(gameManager_->company->flags.currentZone);
}

// The screens of a laboratory only animate while it is in view.
void Stage::AnimateLabs(std::optional<int> zone) {
    if (zone == animatedZone_) return;
    animatedZone_ = zone;
    const auto animate = [this](std::string_view prop, bool isPlaying) {
        props_.find(prop)->second->find<MovingSprite>()->isPlaying = isPlaying;
    };
    for (const std::string_view prop : {"hwLabScreenWall", "hwLabTv"})
        animate(prop, zone == Zone::hardwareLab);
    for (const std::string_view prop : {"rndPrinterLeftScreen", "rndPrinterRightScreen"})
        animate(prop, zone == Zone::researchLab);
}

void Stage::addChild(std::shared_ptr<CharacterOverlay> member) {
    member->SetParent(*content_);
    children_.push_back(std::move(member));
}

void Stage::removeChild(CharacterOverlay& member) {
    member.Destroy();
    std::erase_if(children_, [&](const auto& child) { return child.get() == &member; });
}

void Stage::addChildWorker(std::shared_ptr<ProjectWorkerVisual> worker) {
    worker->SetParent(*content_);
    childrenWorker_.push_back(std::move(worker));
}

void Stage::removeChildWorker(ProjectWorkerVisual& worker) {
    worker.Destroy();
    std::erase_if(childrenWorker_, [&](const auto& child) { return child.get() == &worker; });
}

CharacterOverlay* Stage::GetCharacterAtScreenPosition(engine::Vec2 pixel) const {
    const engine::Vec2 point = engine::worldView().pixelToWorld(pixel);
    const auto distance = [&](const auto& member) {
        return member->sceneCharacterOverlay()->DistanceTo(point);
    };
    const auto nearest = std::ranges::min_element(children_, {}, distance);
    return nearest != children_.end() && distance(*nearest) <= touchRadius_ ? nearest->get() : nullptr;
}

// --- props

void Stage::SetComputerVisible(const Character& member, bool isVisible) {
    if (member.slot <= 0) return;  // the founder's computer is part of the room
    if (engine::Object* computer = GetComputer(gameManager_->company->currentLevel, member.slot))
        computer->setActive(isVisible);
}

ScreenTextAnimation& Stage::InstantiateScreenAnimation(engine::Object& parent, int pictureFrames) const {
    auto& text = parent.addChild("screenText").add<ScreenTextAnimation>();
    if (const StageLevel* level = GetCurrentStageLevel()) text.Initialize(level->screen, pictureFrames);
    return text;
}

void Stage::UpdateConsole(std::string_view imagePath) {
    if (StageLevel* level = GetCurrentStageLevel()) level->SetGameConsole(imagePath);
}

void Stage::PlaceProps(const StageLevel& level) {
    for (const std::string_view prop : wanderingProps) PlaceProp(prop, level);
    const CompanyFlagsType& flags = gameManager_->company->flags;
    EnableAirCon(flags.airConInstalled);
    const bool isHardwareLabShown =
        level.levelId == levelCount && flags.hwLabUnlocked && flags.currentZone == Zone::hardwareLab;
    starthwLabTV(isHardwareLabShown);
    startHwLabScreenWall(isHardwareLabShown);
    Show("printer", flags.rndLabUnlocked);
    // Only workers switch these, and a company that was just loaded may have none.
    startRndPrinterLeftScreen(false);
    startRndPrinterRightScreen(false);
}

void Stage::PlaceProp(std::string_view name, const StageLevel& level) {
    const auto anchor = level.anchors.find(name);
    Show(name, anchor != level.anchors.end());
    if (anchor == level.anchors.end()) return;
    engine::Object& prop = *props_.find(name)->second;
    prop.transform.position = anchor->second.position;
    int order = anchor->second.order;
    for (auto* graphic : prop.all<engine::WorldGraphic>()) graphic->order = order++;
}

void Stage::Show(std::string_view prop, bool isVisible) const {
    props_.find(prop)->second->setActive(isVisible);
}

// The company may have moved to an office without a place for them since the units were offered.
void Stage::EnableAirCon(bool enabled) {
    const StageLevel* level = GetCurrentStageLevel();
    for (const std::string_view unit : {"airCon1", "airCon2"})
        Show(unit, enabled && level && level->anchors.contains(unit));
}

void Stage::PlayWaterCooler() {
    const engine::Object& cooler = *props_.find("waterCooler")->second;
    if (!cooler.isActive()) return;  // the garage has none, and the bubbles would wait for the next office
    if (auto* bubbles = cooler.find<WaterCoolerPlayer>()) bubbles->PlayParticles();
}

// Called at every tick of the easter egg; only one reward is scheduled at a time.
void Stage::PlayPong() {
    props_.find("pong")->second->find<PingPongAnimation>()->Play();
    if (std::exchange(isPongRewarded_, true)) return;
    GameController::InvokeDelayedBySeconds(
        [this] {
            if (const AchievementType* found = achievements_->getWidthId("lvl1EasterEgg"))
                achievements_->activate(*found);
            gameManager_->checkAchievements();
            isPongRewarded_ = false;
        },
        pongRewardDelay);
}

}  // namespace Quorvane::KVT
