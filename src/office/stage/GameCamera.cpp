#include "office/stage/GameCamera.h"

#include <algorithm>
#include <cmath>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "common/fsm/FSMSystem.h"
#include "common/panels/GUITools.h"
#include "engine/core/Engine.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"
#include "model/Company.h"
#include "model/ports/IPanels.h"
#include "office/stage/Stage.h"
#include "office/stage/StageLevel.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelMain.h"

namespace Quorvane::KVT {
namespace {

constexpr std::string_view tagCoroutineCamY = "coroutine_game_camera_cam_y";
constexpr std::size_t touchHistorySize = 5;
constexpr float overscroll = 5;

engine::WorldView& Cam() { return engine::worldView(); }
const engine::Input& input() { return engine::interface().input; }

}  // namespace

void GameCamera::start() {
    if (!GameController::Instance()) return SetIsEnabled(false);
    SetState(State::Regular);
    Cam().blur = [this] { return panels_->officeBlur(); };
    Cam().isHidden = [] {
        const Common::FSMSystem* machine = GameController::Instance()->FsmSystem();
        return machine && CoverOf(machine->CurrentState()) == Cover::Opaque;
    };
    posTouchLastFrame_ = input().position();
}

engine::Vec2 GameCamera::CamPositionXY() const { return Cam().cameraPosition; }
void GameCamera::SetCamPositionXY(engine::Vec2 position) { Cam().cameraPosition = position; }

void GameCamera::SetState(State state) {
    engine::routines().stop(tagCoroutineCamY);
    SetCamPositionXY(state == State::Regular ? positionRegular : positionCreateNewCompany);
}

void GameCamera::MoveToPoint(engine::Vec2 point, bool animate) {
    posCameraTargetX_ = point.x;
    isTouchValid_ = false;  // or lifting the finger would count as a drag and lead back
    if (!animate) SetCamPositionX(point.x);
}

engine::Vec2 GameCamera::WorldToScreenPoint(engine::Vec2 world, float canvasScale) const {
    return Cam().worldToPixel(world) / canvasScale;
}

bool GameCamera::IsBlurEnabled() const { return panels_->officeBlur() > 0; }

// --- moving through the office

int GameCamera::GetClosestZone(float ahead) const {
    const auto distance = [&](int zone) {
        return std::abs(CamPositionX() + ahead - stage_->GetZoneCenter(zone).x);
    };
    int closest = 0;
    for (const int zone : {1, 2})
        if (distance(zone) < distance(closest)) closest = zone;
    return stage_->GetIsZoneUnlocked(closest) ? closest : 1;
}

void GameCamera::lateUpdate() {
    const StageLevel* level = stage_->GetCurrentStageLevel();
    if (!level) return;
    level->UpdateCameraSize();  // the window may have another size
    const float min = level->GetMinZonePosition().x, max = level->GetMaxZonePosition().x;
    camPosXScreenDelta_ = 0;
    if (panelMain_->IsVisible()) {
        if (!panelMain_->isMenuOpen()) Follow(min, max);
        posTouchLastFrame_ = input().position();
        wasTouchingLastFrame_ = input().isDown();
    }
    stage_->SampleCamPosition(max - min < 1e-6f ? 0.5f : (posCameraTargetX_ - min) / (max - min));
}

void GameCamera::Follow(float min, float max) {
    const bool isTouching = input().isDown();
    if (isTouching && !wasTouchingLastFrame_) BeginTouch();
    if (isTouching && wasTouchingLastFrame_ && isTouchValid_) Drag();
    if (!isTouching && wasTouchingLastFrame_ && isTouchValid_) Release();
    if (isTouching) posCameraTargetX_ = std::clamp(posCameraTargetX_, min - overscroll, max + overscroll);
    SetCamPositionX(engine::lerp(CamPositionX(), posCameraTargetX_,
                                 std::min(1.f, engine::clock().deltaTime * camLerpFactor)));
}

// It may begin anywhere, as the lesson says, unless what lies there can be dragged itself.
void GameCamera::BeginTouch() {
    touchPosHistoryRelative_.clear();
    isTouchValid_ = panels_->isOfficeFree() && !engine::interface().pointer().dragged;
    if (!isTouchValid_) return;
    xAtTouch_ = posCameraTargetX_ = CamPositionX();
    zoneAtTouch_ = GetClosestZone();
}

void GameCamera::Drag() {
    const engine::Vec2 screen = engine::interface().screen.size;
    camPosXScreenDelta_ = input().position().x - posTouchLastFrame_.x;
    posCameraTargetX_ -= camPosXScreenDelta_ * 2 * Cam().cameraSize / screen.y;
    auto& history = touchPosHistoryRelative_;
    history.push_back({input().position().x / screen.x, float(engine::clock().time)});
    if (history.size() > touchHistorySize) history.erase(history.begin());
}

float GameCamera::SwipeVelocity() const {
    if (touchPosHistoryRelative_.size() < 2) return 0;
    const TouchSample &first = touchPosHistoryRelative_.front(), &last = touchPosHistoryRelative_.back();
    return (first.x - last.x) / std::abs(first.time - last.time);
}

// A slow drag leads to the next zone after a third of the way. A flick always does, also when it has already
// drawn that zone near. A mouse that slips during a click is no flick.
void GameCamera::Release() {
    const float reach = std::abs(stage_->GetZoneCenter(1).x - stage_->GetZoneCenter(0).x) / 6;
    constexpr float shortestFlick = 0.04f;  // in screen widths
    const float velocity = SwipeVelocity();
    const float way = input().position().x - engine::interface().pointer().pressedAt.x;
    int zone = GetClosestZone(std::clamp(CamPositionX() - xAtTouch_, -reach, reach));
    if (std::abs(velocity) > zoneChangeThresholdVel &&
        std::abs(way) > shortestFlick * engine::interface().screen.size.x) {
        const int next = velocity < 0 ? zoneAtTouch_ - 1 : zoneAtTouch_ + 1;
        if (stage_->GetIsZoneUnlocked(next)) zone = next;
    }
    posCameraTargetX_ = stage_->GetZoneCenter(zone).x;
}

// --- the finished game

void GameCamera::SetIsGameFinishPosition(bool value) {
    if (GameController::GetIsTablet()) return;
    isGameFinishPosition_ = value;
    engine::routines().stop(tagCoroutineCamY);
    engine::routines().start(
        Common::GUITools::FromToLerpCoroutineGameTime(
            value ? 0 : 1, value ? 1 : 0, durationCamYAnimation, value ? delayCamYAnimationFadeIn : 0,
            [this](float progress) { OnAnimateCamYTarget(progress); }, {}),
        tagCoroutineCamY);
}

void GameCamera::OnAnimateCamYTarget(float progress) {
    const float way = std::clamp(animationCurveCamYAnimation(progress), 0.f, 1.f);
    SetCamPositionY(engine::lerp(posTargetYRegular, posTargetYGameFinished, way));
}

}  // namespace Quorvane::KVT
