/*
 * Shows a laboratory worker and turns game time into points at the rate of its efficiency.
 * Initialize builds the scene object, widget and figure, then restores them from the record in
 * data_. Each tick compares the laboratory's budget with what this worker needs, moves its
 * efficiency up or down, and lets visibility, bar and work follow from the new value. Whole points
 * go to a broken console first in the hardware laboratory, otherwise to the current project or, in
 * the other laboratory, to research. Unlike the bubbles of office staff, the ones started here
 * carry nothing: the point is booked before they fly.
 */
#include "office/people/ProjectWorkerVisual.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "app/Sound.h"
#include "app/helpers/Tween.h"
#include "content/research/Research.h"
#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "office/VisualsManager.h"
#include "office/people/SceneCharacterOverlay.h"
#include "office/people/SpawnedPointVisuals.h"
#include "office/sprites/AnimationSpriteSheets.h"
#include "office/sprites/CompositeBitmapAnimation.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

namespace Quorvane::KVT {
namespace {

// Draw orders handed to each animation layer. Splitting a figure into trousers and body lets the
// table come between them.
constexpr int belowTable = 0, body = 1000, top1 = 2000, top2 = 3000;

struct Layer {
    std::string_view sheet;
    int order;
};
using Look = std::array<Layer, 2>;  // the second layer is optional

constexpr Look hardwareLooks[] = {
    {{{"hwFrontFemale1", body}}}, {{{"hwBackMale2", top1}}},    {{{"hwBackFemale2", body}}},
    {{{"hwBackMale1", top2}}},    {{{"hwFrontMale2", top1}}},   {{{"hwFrontMale3", belowTable}}},
    {{{"hwBackFemale3", body}}},  {{{"hwBackFemale4", top2}}},  {{{"hwFrontFemale2", belowTable}}},
    {{{"hwFrontMale4", top1}}},   {{{"hwFrontFemale4", body}}}, {{{"hwBackFemale1", body}}},
};
constexpr Look researchLooks[] = {
    {{{"rndFemaleTypingBack1", body}}},
    {{{"rndMaleTypingBack1", body}}},
    {{{"rndOperator1", body}}},
    {{{"rndActor1", body}}},
    {{{"rndFemaleBoardBack1", body}}},
    {{{"rndFemaleTableBack1", top1}}},
    {{{"rndMaleFrontTable1_pants", belowTable}, {"rndMaleFrontTable1_body", body}}},
    {{{"rndMaleTableBack1", body}}},
    {{{"rndMaleTableBack2", body}}},
    {{{"rndFemaleTableFront1_pants", belowTable}, {"rndFemaleTableFront1_body", body}}},
    {{{"rndMaleFrontTable2_pants", belowTable}, {"rndMaleFrontTable2_body", body}}},
    {{{"rndMaleBoardFront1", body}}},
};

// Both tables have twelve entries, so the id is clamped to 0 to 11; an id of 14 would look like
// worker 11. A zone other than the hardware laboratory gets a research look.
const Look& lookOf(int zone, int id) {
    const std::size_t index = std::size_t(std::clamp(id, 0, 11));
    return zone == Zone::hardwareLab ? hardwareLooks[index] : researchLooks[index];
}

bool isAbout(double value, double other) { return std::abs(value - other) < 0.001; }

}  // namespace

ProjectWorkerVisual::ProjectWorkerVisual(const ProjectWorkerVisualSaveData& data) : data_(data) {}
ProjectWorkerVisual::~ProjectWorkerVisual() = default;

// --- in the office

void ProjectWorkerVisual::Initialize() {
    // The order matters: setPosition places the widget as well as the figure, so both must exist,
    // and load needs the widget's bar and the animation to restore into. updateWidget comes last
    // because it reads the restored alpha of the bar.
    engine::Object& root = engine::sceneRoot();
    scene_ = root.addChild("workerOverlay_" + std::to_string(id())).add<SceneCharacterOverlay>();
    init();
    setPosition(id());
    loadAnimations();
    load();
    updateWidget();
}

void ProjectWorkerVisual::init() {
    widget_ = panelGameEvents_->CreateCharacterOverlay();
    widget_->Initialize(*this);
}

void ProjectWorkerVisual::setPosition(int place) {
    scene_->object().transform.position = stage_->GetZoneWorkerPosition(zone(), place);
    UpdatePositionWidgetCharacterOverlay();
}

// Only the record of a worker that has been shown holds its looks.
void ProjectWorkerVisual::load() {
    // The bar's alpha is restored on its own, before the check for a saved figure. Without
    // visualData the figure keeps the "loop" animation started in loadAnimations.
    if (data_.efficiencyBarAlpha) widget_->efficiencyBar->SetAlpha(*data_.efficiencyBarAlpha);
    if (!data_.visualData) return;
    widget_->efficiencyBar->SetFill(float(data_.progress));
    animation_->loadState(*data_.visualData);
}

void ProjectWorkerVisual::loadAnimations() {
    const auto& sheets = engine::service<AnimationSpriteSheets>();
    auto figure = std::make_unique<CompositeBitmapAnimation>();
    // A layer whose name finds no sheet is skipped, which also covers the unused second layer of
    // most looks.
    for (const Layer& layer : lookOf(zone(), id()))
        if (const BitmapAnimationData* sheet = sheets[layer.sheet])
            figure->addAnimation(std::make_unique<BitmapAnimationX>(*sheet, layer.order));
    animation_ = std::move(figure);
    animation_->gotoAndPlay("loop");
    animation_->setAlpha(data_.alpha);
    animation_->SetParent(scene_->object());
}

void ProjectWorkerVisual::Destroy() {
    if (scene_) scene_->object().destroy();
    if (widget_) widget_->object().destroy();
    // A null animation_ marks the worker as not shown: tick and draw then do nothing, and save
    // returns the record without reading the widget.
    animation_.reset();
}

void ProjectWorkerVisual::SetParent(engine::Object& parent) { scene_->object().setParent(parent); }

float ProjectWorkerVisual::canvasScale() const {
    const engine::Canvas* canvas = panelGameEvents_->Canvas();
    // Falls back to a scale of 1 while there is no canvas.
    return canvas ? canvas->scaleFactor() : 1;
}

void ProjectWorkerVisual::UpdatePositionWidgetCharacterOverlay() {
    // The offset is added in world units before the projection, so the gap on screen follows the
    // camera.
    const engine::Vec2 above = scene_->object().worldPosition() + engine::Vec2{0, progressWidgetOffsetY};
    widget_->SetAnchoredPosition(gameCamera_->WorldToScreenPoint(above, canvasScale()));
}

ProjectWorkerVisualSaveData ProjectWorkerVisual::save() const {
    ProjectWorkerVisualSaveData data = data_;
    if (!animation_) return data;
    // Fill and alpha of the bar live in the widget, so they are copied into the record here;
    // efficiency, alpha and the work state are already kept in data_.
    data.progress = widget_->efficiencyBar->Fill();
    data.efficiencyBarAlpha = widget_->efficiencyBar->Alpha();
    data.visualData = animation_->saveState();
    return data;
}

void ProjectWorkerVisual::draw() {
    if (animation_) animation_->draw();
}

// --- efficiency

void ProjectWorkerVisual::tick() {
    if (!animation_) return;
    animation_->Tick();
    // The first tick only notes the time, so a worker created late in a game is not credited with
    // the time before it. While game time stands still the figure keeps ticking, but efficiency
    // and work do not move.
    const double now = gameManager_->gameTime, delta = now - lastUpdate_.value_or(now);
    if (!lastUpdate_) lastUpdate_ = now;
    if (delta <= 0) return;
    // Efficiency has to change first, because visibility, bar and work all read the new value.
    changeEfficiency(delta);
    updateVisibility();
    updateBar();
    _doWork(delta);
    animation_->setAlpha(data_.alpha);
    lastUpdate_ = now;
    updateWidget();
}

void ProjectWorkerVisual::updateWidget() {
    // A worker counts as present above an alpha of 0.2. At full efficiency the icon goes away, but
    // the widget stays enabled until its bar has faded out.
    const bool isPresent = data_.alpha > 0.2, isChanging = isPresent && !isAbout(data_.efficiency, 1);
    const CharacterIconState icon = isChanging ? CharacterIconState::LabWorker : CharacterIconState::None;
    if (widget_->IconState() != icon) widget_->SetIconState(icon);
    // No bar floats over an empty place, and an inactive widget costs no layout.
    widget_->SetIsEnabled(isChanging || (isPresent && widget_->efficiencyBar->Alpha() > 0));
}

// The higher its id, the more budget a worker needs.
double ProjectWorkerVisual::getAffordanceFactor() const {
    const CompanyFlagsType& flags = gameManager_->company->flags;
    const double share = zone() == Zone::hardwareLab ? flags.hwBudget : flags.rndBudget;
    // For a maxBudget of 1200000 each worker needs 100000 more than the one before. With a share
    // of 0.5 the laboratory spends 600000, which is exactly what worker 5 needs, while worker 11
    // needs all 1200000. The division by 12 is done in integers.
    return VisualsManager::getAffordanceFactor(share * double(maxBudget),
                                               double((id() + 1) * (maxBudget / 12)));
}

void ProjectWorkerVisual::changeEfficiency(double delta) {
    const double factor = getAffordanceFactor();
    // A factor of 1 fills an empty worker in 22000 game milliseconds: a delta of 220 adds 0.01.
    // Below 1 the factor is doubled, so 0.25 fills at half that speed and -1 drains at twice that
    // speed. The clamp keeps efficiency between 0 and 1.
    const double change = delta / EFFICIENCY_RECHARGE_DURATION * (factor < 1 ? 2 * factor : factor);
    data_.efficiency = std::clamp(data_.efficiency + change, 0.0, 1.0);
    // The figure moves as fast as it works and stands still at zero efficiency.
    animation_->setSpeedFactor(data_.efficiency);
}

void ProjectWorkerVisual::updateVisibility() {
    // A step for each tick in which game time advances, whatever its length, so a full fade takes
    // about 50 of them. Any efficiency above zero brings the worker in; it leaves only at zero.
    constexpr double step = 0.02;
    if (data_.efficiency > 0) {
        if (data_.alpha < 1) data_.alpha += step;
        // Repeated in each such tick while the worker is in view, so the stage calls behind
        // switchProp are made again with the same value.
        if (data_.alpha > 0.9) switchProp(true);
    } else {
        if (data_.alpha > 0) data_.alpha -= step;
        if (data_.alpha < 0.9) switchProp(false);
    }
}

// Some workers switch a machine of their laboratory on and off.
void ProjectWorkerVisual::switchProp(bool isOn) {
    // Only workers 0 and 2 of the hardware laboratory and 0 and 1 of the other one have a machine;
    // for other ids nothing happens.
    if (zone() == Zone::hardwareLab) {
        if (id() == 0) stage_->starthwLabTV(isOn);
        if (id() == 2) stage_->startHwLabScreenWall(isOn);
    } else {
        if (id() == 0) stage_->startRndPrinterRightScreen(isOn);
        if (id() == 1) stage_->startRndPrinterLeftScreen(isOn);
    }
}

void ProjectWorkerVisual::updateBar() {
    constexpr float step = 0.01f, highest = 0.8f;
    KVTFilledImage& bar = *widget_->efficiencyBar;
    bar.SetFill(float(data_.efficiency));
    // The bar matters only while efficiency is moving. At either end it fades out by 0.01 a tick,
    // and in between it fades in to about 0.8.
    if (isAbout(data_.efficiency, 1) || isAbout(data_.efficiency, 0)) {
        if (bar.Alpha() > 0) bar.SetAlpha(std::max(0.f, bar.Alpha() - step));
    } else {
        widget_->LerpEfficiencyColor(data_.efficiency);
        if (bar.Alpha() < highest) bar.SetAlpha(bar.Alpha() + step);
    }
}

// --- work

std::shared_ptr<ResearchItem> ProjectWorkerVisual::getCurrentProject() const {
    // Null when the laboratory has no project, which callers have to check.
    return zone() == Zone::hardwareLab ? gameManager_->currentHwProject : gameManager_->currentRnDProject;
}

void ProjectWorkerVisual::_doWork(double delta) {
    const bool isHardware = zone() == Zone::hardwareLab;
    double points = delta / 1000 * POINTS_PER_SECOND * data_.efficiency;
    // With nothing to do, a worker earns at a seventh of its rate. In the hardware laboratory,
    // consoles awaiting maintenance also count as something to do.
    if (!getCurrentProject() && (!isHardware || gameManager_->ConsolesToMaintain().empty())) points /= 7;
    data_.state.progressF += points;
    // The fraction is carried over to the next tick, so slow workers lose nothing. With 0.7
    // stored, a delta of 500 at efficiency 0.8 adds 0.4; of the 1.1, one point is worked now and
    // 0.1 stays.
    const double whole = std::floor(data_.state.progressF);
    data_.state.progressF -= whole;
    for (int i = 0; i < whole; ++i) {
        if (isHardware && repairConsole()) return;
        workOnProject();
    }
}

// A broken console comes first.
bool ProjectWorkerVisual::repairConsole() {
    const auto consoles = gameManager_->ConsolesToMaintain();
    // Goes through the list from its end and spends the point on the first console that still
    // needs maintenance. False leaves the point to the project.
    for (const auto& console : std::views::reverse(consoles)) {
        if (console->maintenancePoints.value_or(0) <= 0) continue;
        --*console->maintenancePoints;
        ++console->repairPoints;
        // The last log entry holds the running total of repair points, so it is overwritten rather
        // than added to.
        if (!console->repairPointsLog.empty()) console->repairPointsLog.back() = console->repairPoints;
        showRepair(*console);
        _spawnPoint("t");
        return true;
    }
    return false;
}

void ProjectWorkerVisual::workOnProject() {
    const bool isHardware = zone() == Zone::hardwareLab;
    // This copy keeps the item alive through finishProject, and the checks below still see the
    // project the point was spent on, even if that point finished it.
    const std::shared_ptr<ResearchItem> project = getCurrentProject();
    if (project && project->remainingPoints > 0) {
        --project->remainingPoints;
        project->progress = (project->startPoints - project->remainingPoints) / project->startPoints;
        if (project->remainingPoints <= 0) gameManager_->finishProject(project);
    }
    Company& company = *gameManager_->company;
    const auto& campaign = isHardware ? research_->AAACustomHardware : research_->AAAMarketingCampaign;
    // A campaign spreads its hype evenly over its points: each adds 100, or 50 for custom
    // hardware, divided by startPoints. Without a game to promote it is finished early; the check
    // on remainingPoints avoids finishing it a second time when the last point has just done so.
    if (project && project->id == campaign->id) {
        if (company.currentGame)
            company.currentGame->hypePoints += (isHardware ? 50 : 100) / project->startPoints;
        else if (project->remainingPoints > 0)
            gameManager_->finishProject(project);
    }
    // Only research staff without a project earn research points. The hardware laboratory shows a
    // "t" bubble in any case.
    if (!isHardware && !project) {
        ++company.researchPoints;
        visualsManager_->pulsePointsDisplay("r");
        visualsManager_->updatePoints();
    }
    _spawnPoint(isHardware ? "t" : project ? "d" : "r");
}

void ProjectWorkerVisual::showRepair(PlatformType& console) {
    // The card goes only when the repairs are used up and the units sold have caught up with the
    // sales cash. If consolePrice were 200, cash of 1050 would call for 5 units. An empty
    // maintenancePoints does not equal 0, so it keeps the card.
    const bool isDone = console.maintenancePoints == 0 &&
                        console.unitsSold == std::floor(console.currentSalesCash / SalesCard::consolePrice);
    if (isDone) return ui_->removeMaintenanceCard(console);
    ui_->updateRepairPoints(console);
    ui_->updateMaintenanceCard(console);
}

engine::Vec2 ProjectWorkerVisual::_getSpawnPointOrigin() const {
    return gameCamera_->WorldToScreenPoint(scene_->object().worldPosition(), canvasScale());
}

// The bubble only shows the point; it has been counted.
void ProjectWorkerVisual::_spawnPoint(std::string_view type) {
    const engine::Vec2 origin = _getSpawnPointOrigin();
    const auto bubble = std::make_shared<SpawnedPointVisuals>();
    // Drawn from one sequence that runs on from bubble to bubble; these points are not relaunched
    // by id, so they need no seed of their own.
    const double aside = 20 * rand_.random();
    bubble->x = origin.x + aside * rand_.randomSign();
    bubble->y = origin.y - 20 * rand_.random();
    bubble->regX = bubble->regY = 5;
    bubble->color = VisualsManager::colorOfPoints(type);
    bubble->pixelsPerUnit = canvasScale();
    // Heard only while this worker's own laboratory is on screen.
    if (gameManager_->company->flags.currentZone == zone()) sound_->playSpawnSound(type, false);
    Tween::start(bubble).to({.y = origin.y + 80 + 60 * rand_.random()}, 600, Ease::backIn);
    // Fading in, holding and fading out take 150, 300 and 150, which add up to the 600 of the
    // rise. The callback captures just the bubble, so it can finish after the worker has been
    // destroyed.
    Tween::start(bubble).to({.alpha = 1}, 150).wait(300).to({.alpha = 0}, 150).call([bubble](Tween&) {
        bubble->destroyed = true;
    });
    Tween::start(bubble).to({.scaleX = 1, .scaleY = 1}, 300, Ease::backOut);
}

}  // namespace Quorvane::KVT
