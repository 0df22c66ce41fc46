#include "ui/screens/main/office/PanelGameStats.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/TopicType.h"
#include "office/people/SpawnedPointGraphics.h"
#include "office/people/SpawnedPointVisuals.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/hud/WidgetGameStatsCounter.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using KVTExtensions::localize;
using KVTExtensions::RoundToInt;

namespace {

constexpr float alphaUnused = 0.2f;    // of a counter without a project
constexpr float shortestTween = 0.1f;  // seconds
constexpr float smallestStep = 0.02f;  // of the progress; smaller changes are not animated
constexpr std::string_view tagProgress = "PanelGameStats.progress";

}  // namespace

void PanelGameStats::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    researchColor_ = pillResearch->TextColor();
    SetIsOffsetForContentPanel(false);
    endDevelopment();
    widgetStatEngine->SetPresence(0);
    using enum StatsType;
    for (const StatsType type : {Bugs, Design, Technology, Engine, Research}) {
        GetStatsWidget(type).SetCounter(0);
        SetStatsWidget(type);
    }
}

void PanelGameStats::OnInitializeLoca() {
    using enum StatsType;
    for (const StatsType type : {Bugs, Design, Technology, Research, Engine}) SetStatsWidgetText(type);
    if (devState_ == DevState::Game) {
        updateGameName();
        if (const auto& work = gameManager_->currentFeature; work && gameManager_->company->currentGame)
            updateStatusMessage(gameManager_->getStatusText(*work));
    }
    if (devState_ == DevState::Contract) WriteContract();
    if (devState_ == DevState::Engine) {
        SetTranslatedText(*gameDetailText, localize("Custom Game Engine"));
        if (const auto& build = gameManager_->currentEngineDev; build && build->currentPart)
            updateStatusMessage(build->currentPart->NameLocalized());
    }
}

// --- what it shows

void PanelGameStats::ShowProject(DevState devState) {
    devState_ = devState;
    containerProject->setActive(devState != DevState::None);
    containerNoProject->object().setActive(devState == DevState::None);
    if (devState != DevState::None) SetIsVisible(true);
}

void PanelGameStats::startDevelopment() {
    ShowProject(DevState::Game);
    updateGameName();
    for (auto* counter : {&widgetStatDesign, &widgetStatTechnology, &widgetStatBugs})
        (*counter)->SetPresence(1);
    updatePoints();
}

void PanelGameStats::startEngine() {
    ShowProject(DevState::Engine);
    for (auto* counter : {&widgetStatDesign, &widgetStatTechnology, &widgetStatBugs})
        (*counter)->SetPresence(0);
    widgetStatEngine->SetPresence(1);
    textGameName->text = gameManager_->currentEngineDev->name;
    SetTranslatedText(*gameDetailText, localize("Custom Game Engine"));
}

void PanelGameStats::startContract() {
    ShowProject(DevState::Contract);
    widgetStatDesign->SetPresence(1);
    widgetStatTechnology->SetPresence(1);
    widgetStatBugs->SetPresence(0);
    WriteContract();
}

void PanelGameStats::WriteContract() {
    if (!gameManager_->currentContract) return;  // another company has just been loaded
    SetTranslatedText(*textGameName, localize(gameManager_->currentContract->name));
    SetTranslatedText(*gameDetailText, localize("Contract"));
    updateStatusMessage(localize("Time Left", "label for progressbar"));
}

void PanelGameStats::endDevelopment() {
    ShowProject(DevState::None);
    for (auto* counter : {&widgetStatDesign, &widgetStatTechnology, &widgetStatBugs}) {
        (*counter)->SetPresence(alphaUnused);
        (*counter)->SetCounter(0);
    }
    textGameName->text.clear();
    gameDetailText->text.clear();
    textState->text.clear();
    updateProgress({}, false, {});
    panelGameEvents_->HideHype();
    gameManager_->spawnedPoints = 0;
}

void PanelGameStats::finishEngine() {
    widgetStatEngine->SetPresence(0);
    endDevelopment();
}

void PanelGameStats::updateStatusMessage(std::string_view message) { SetTranslatedText(*textState, message); }

void PanelGameStats::updateGameName() {
    const auto& company = gameManager_->company;
    const Game* game = company ? company->currentGame.get() : nullptr;
    if (!game || !game->topic || !game->genre) return;
    updateGameNameText(game->title);
    SetTranslatedText(*gameDetailText, GetGameTopicGenre(*game));
}

void PanelGameStats::updateGameNameText(std::string_view title) { textGameName->text = title; }

std::string PanelGameStats::GetGameTopicGenre(const Game& game) {
    return game.topic->NameLocalized() + " / " + game.getGenreDisplayName();
}

// --- progress

void PanelGameStats::SetProgress(float progress) { progressBar->SetFill(progress); }

void PanelGameStats::updateProgress(std::optional<double> progress, bool animate,
                                    std::optional<double> duration) {
    progressBar->SetIsEnabled(progress.has_value());
    if (!progress) return;
    engine::routines().stop(tagProgress);
    const float target = float(*progress), seconds = float(duration.value_or(400) / 1000);
    const bool isWorthIt = seconds >= shortestTween && std::abs(progressBar->Fill() - target) > smallestStep;
    if (!animate || target <= 0 || !isWorthIt) return SetProgress(target);
    engine::routines().start(
        KVTExtensions::FromToLerpCoroutineGameTime(progressBar->Fill(), target, seconds, 0,
                                                   [self = engine::Ref(this)](float value) {
                                                       if (self) self->SetProgress(value);
                                                   }),
        tagProgress);
}

// --- counters

WidgetGameStatsCounter& PanelGameStats::GetStatsWidget(StatsType type) const {
    const engine::Ref<WidgetGameStatsCounter> widgets[] = {
        widgetStatBugs, widgetStatDesign, widgetStatTechnology, widgetStatResearch, widgetStatEngine};
    return *widgets[std::size_t(type)];
}

void PanelGameStats::SetStatsWidget(StatsType type) {
    const auto configs = widgetGameStatsConfig->all<WidgetGameStatsConfig>();
    const auto config = std::ranges::find(configs, type, &WidgetGameStatsConfig::statsType);
    if (config == configs.end())
        return log_.Error("Failed to find config for stat " + std::string(engine::nameOf(type)));
    WidgetGameStatsCounter& counter = GetStatsWidget(type);
    counter.imagePulse->color = (*config)->color;
    counter.imageBackground->picture = (*config)->spriteBackground;
}

void PanelGameStats::SetStatsWidgetText(StatsType type) {
    GetStatsWidget(type).SetTextStateName(GetLocalizedStatName(type));
}

std::string PanelGameStats::GetLocalizedStatName(StatsType type) {
    // texts to translate
    constexpr const char* names[] = {"Bugs", "Design", "Technology", "Research", "Engine"};
    return localize(names[std::size_t(type)]);
}

PanelGameStats::StatsType PanelGameStats::TypeOf(std::string_view bubble) {
    using enum StatsType;
    if (bubble == "t") return Technology;
    if (bubble == "e") return Engine;
    if (bubble == "b") return Bugs;
    return bubble == "r" ? Research : Design;
}

void PanelGameStats::updatePoints() {
    if (devState_ == DevState::None) return;  // a finished game still waits for its release
    const auto& company = gameManager_->company;
    if (company && company->currentGame) {
        const Game& game = *company->currentGame;
        widgetStatDesign->SetCounter(game.designPoints);
        widgetStatTechnology->SetCounter(game.technologyPoints);
        widgetStatBugs->SetCounter(game.bugs);
    } else if (const auto& engineDev = gameManager_->currentEngineDev) {
        widgetStatEngine->SetCounter(RoundToInt(engineDev->remainingPointsDisplay));
    } else if (const auto& contract = gameManager_->currentContract) {
        widgetStatDesign->SetCounter(RoundToInt(contract->visualDRemaining));
        widgetStatTechnology->SetCounter(RoundToInt(contract->visualTRemaining));
    }
}

void PanelGameStats::updateResearchPoints(int points) {
    widgetStatResearch->SetCounter(points);
    pillResearch->SetText(std::to_string(points));
}

void PanelGameStats::ShakeResearchWidget() {
    const float duration = gameConfig_->buttonShakeDuration;
    IEnumeratorExtensions::Blink(
        duration, [this] { pillResearch->SetTextColor(gameConfig_->colorCostsTooHigh); },
        [self = engine::Ref(this)] {
            if (self) self->pillResearch->SetTextColor(self->researchColor_);
        });
    IEnumeratorExtensions::Shake(*pillResearch, pillResearch->object(), duration);
}

void PanelGameStats::SetIsOffsetForContentPanel(bool isOffset) { canvasResearchPoints->setActive(isOffset); }

// --- bubbles

engine::Vec2 PanelGameStats::getGlobalLocationOfPointsDisplay(std::string_view type) const {
    return GetStatsWidget(TypeOf(type)).imageBackground->object().worldPosition();
}

void PanelGameStats::PulsePointsDisplay(std::string_view type, const std::function<void()>& callback) {
    const bool isRemovedBug = type == "br";
    GetStatsWidget(isRemovedBug ? StatsType::Bugs : TypeOf(type)).Pulse();
    if (callback) callback();
}

void PanelGameStats::UpdateSpawnedPoint(const SpawnedPointVisuals& bubble) {
    const auto found = spawnPointGraphics_.find(&bubble);
    if (bubble.destroyed) {
        if (found == spawnPointGraphics_.end()) return;
        panelGameEvents_->DestroySpawnPoint(*found->second);
        spawnPointGraphics_.erase(found);
        return;
    }
    SpawnedPointGraphics& graphics =
        found != spawnPointGraphics_.end()
            ? *found->second
            : *(spawnPointGraphics_[&bubble] = panelGameEvents_->InstantiateSpawnPoint());
    graphics.SetGraphics(bubble);
}

}  // namespace Quorvane::KVT
