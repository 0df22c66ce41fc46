/*
 * Answers where things stand in an office and keeps its visible parts up to date. Desk slots and
 * zones are looked up by index through one check for each kind, which logs a bad index and gives
 * back an empty result. The enabled zones decide how far the camera may move sideways, the
 * window's shape how much it shows.
 */
#include "office/stage/StageLevel.h"

#include <algorithm>
#include <ranges>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"
#include "model/Company.h"
#include "office/stage/WallText.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr float zoneMargin = 2;

}  // namespace

void StageLevelZone::SetEnabled(bool enabled) {
    enabled_ = enabled;
    // The graphics lie over a closed zone, so they are active exactly when the zone is not.
    if (disabledGraphics) disabledGraphics->setActive(!enabled);
}

void StageLevel::DisableAllComputers() {
    for (const auto& computer : computers) computer->setActive(false);
}

bool StageLevel::IsSlot(int slot) const {
    if (slot >= 0 && slot < int(tablePositions.size())) return true;
    log_.Error("Invalid slot index " + std::to_string(slot) + " for levelId " + std::to_string(levelId));
    return false;
}

engine::Vec2 StageLevel::GetTablePosition(int slot) const {
    return IsSlot(slot) ? tablePositions[std::size_t(slot)] : engine::Vec2{};
}

engine::Object* StageLevel::GetComputer(int slot) const {
    return IsSlot(slot) ? computers[std::size_t(slot)].get() : nullptr;
}

// --- zones

StageLevelZone* StageLevel::TryGetZone(int zone) const {
    if (zone >= 0 && zone < int(zones.size())) return zones[std::size_t(zone)].get();
    log_.Error(Common::Logger::Channel13,
               "Invalid slot index " + std::to_string(zone) + " for zoneId " + std::to_string(levelId));
    return nullptr;
}

engine::Vec2 StageLevel::GetZoneWorkerPosition(int zone, int id) const {
    const StageLevelZone* place = TryGetZone(zone);
    if (!place) return {};
    if (id >= 0 && id < int(place->workerPositions.size())) return place->workerPositions[std::size_t(id)];
    log_.Error(Common::Logger::Channel13, "Invalid index " + std::to_string(id) + " for workerPositionId");
    return {};
}

void StageLevel::EnableZone(int zone, bool enabled) {
    if (StageLevelZone* place = TryGetZone(zone)) place->SetEnabled(enabled);
}

int StageLevel::EnabledZoneCount() const {
    return int(std::ranges::count_if(zones, [](const auto& zone) { return zone->Enabled(); }));
}

// Relies on zones being listed from left to right: the first enabled one gives the left limit, the
// last one the right limit. With zones at x 0, 10 and 20 and the first disabled, the limits are 8
// and 22. With none enabled both are zero.
engine::Vec2 StageLevel::GetMinZonePosition() const {
    for (const auto& zone : zones)
        if (zone->Enabled()) return zone->Position() - engine::Vec2{zoneMargin, 0};
    return {};
}

engine::Vec2 StageLevel::GetMaxZonePosition() const {
    for (const auto& zone : std::views::reverse(zones))
        if (zone->Enabled()) return zone->Position() + engine::Vec2{zoneMargin, 0};
    return {};
}

// --- what it shows

void StageLevel::SetTextCompanyName(const std::string& name) {
    if (textCompanyName) textCompanyName->text = name;
}

void StageLevel::UpdateCompanyName() { SetTextCompanyName(gameManager_->company->name); }

void StageLevel::SetGameConsole(std::string_view imagePath) {
    if (!consoleImg) return;
    // Assigned even when null, so an earlier console's icon does not linger; the scale needs a
    // picture's width and then stays as it was.
    const engine::Picture* picture = consoleImg->picture = gameConfig_->GetPlatformIcon(imagePath);
    if (!picture) return;
    const float scale = consoleWidth * engine::WorldView::pixelsPerUnit / picture->size().x;
    consoleImg->object().transform.scale = {scale, scale};
}

void StageLevel::UpdateCameraSize() const {
    // The camera size is half the visible height. A width of 24 in a window of 1200 by 900 needs
    // 9, which beats a cameraOrthoSize of 6; at 2400 by 900 it needs only 4.5 and the 6 stays.
    const engine::Vec2 screen = engine::interface().screen.size;
    engine::worldView().cameraSize =
        std::max(GameController::GetIsTablet() ? cameraOrthoSizeTablet : cameraOrthoSize,
                 width / 2 * screen.y / screen.x);
}

}  // namespace Quorvane::KVT
