#include "ui/screens/main/career/PanelGameEnd.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "common/panels/GUITools.h"
#include "content/Achievements.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/RichText.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/persistence/DataStore.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/release/Confetti.h"
#include "ui/screens/main/career/WidgetTeamMember.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/widgets/WidgetGameEndStat.h"

namespace Quorvane::KVT {
namespace {

using Common::EngineExtensions::DestroyAllChildren;
using ItemKind = CareerSummary::AnimationItem::Kind;

constexpr float delayOfScore = 0.5f;  // real seconds after its line has appeared
constexpr double largestScoreShown = 999'999'999;
constexpr float pedestal = 0.27f;            // share of the trophy's height that is bright from the start
constexpr float gleamFades = 20;             // near both ends of the gold's way
constexpr float widthOfFirstColumn = 1.33f;  // holds the longest captions
constexpr int showersOfConfetti = 3;
constexpr float secondsPerShower = 1.1f;

// Highlights the figure, and a name in brackets before it.
std::string styled(std::string label) {
    const auto colon = label.find(':');
    if (colon == label.npos) return label;
    label.insert(colon + 1, "<style=END>");
    label += "</style>";
    const auto open = label.find('('), close = label.find(')');
    if (open > close || close > colon) return label;
    label.insert(close + 1, "</style>");
    label.insert(open, "<style=END>");
    return label;
}

WidgetGameEndStat& makeTile(std::string_view scene, engine::Object& group) {
    group.setActive(true);
    return engine::scenes().make<WidgetGameEndStat>(scene, group);
}

void empty(engine::Object& group) {
    DestroyAllChildren(group);
    group.setActive(false);
}

}  // namespace

void PanelGameEnd::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    engine::RichText::defineStyle("END", "<color=#E8327C>");
}

void PanelGameEnd::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateGameEnd::Parameter>(onEnterParams);
    animationSpeedMod_ = 1;
    score_ = 0;
    Company& company = *gameManager_->company;
    latestWidgetStat_ = {};
    MakeTiles();
    textCompanyName->SetText(company.name);
    halo->object().setActive(false);
    sparkles->setActive(false);
    Gild(pedestal);
    for (auto* member : team->all<WidgetTeamMember>()) member->object().setActive(false);
    OnFinishOverlayPosition();
    gameEndStatOverlay->SetIsEnabled(false);
    buttonConfirm->SetIsEnabled(false);
    oldNumberDisplay->SetDisplay(0);
    startRoutine(animateFinalScore());

    Earn("finishedGame");
    if (company.flags.pirateMode) Earn("againstAllOdds");
    gameManager_->checkAchievements();
}

void PanelGameEnd::Earn(std::string_view achievement) {
    if (const auto* earned = achievements_->getWidthId(achievement)) achievements_->activate(*earned);
}

void PanelGameEnd::OnUserClick(int) { animationSpeedMod_ = 10; }

// --- tiles

// All are made at once, so that none moves when the next one is filled.
void PanelGameEnd::MakeTiles() {
    const auto& columns = layoutStats->object().children();
    for (const auto& column : columns) empty(*column);
    empty(*layoutBest);
    empty(layoutGames->object());
    lines_.clear();
    const Company& company = *gameManager_->company;
    // Without games there is room for a third column.
    const bool hasGames = !company.gameLog.empty();
    const std::size_t figuresPerColumn = hasGames ? 8 : 5;
    columns.front()->get<engine::LayoutElement>()->flex = hasGames ? widthOfFirstColumn : 1;
    std::size_t figures = 0;
    const auto makeFigure = [&]() -> WidgetGameEndStat& {
        return makeTile("WidgetGameEndStat", *columns.at(figures++ / figuresPerColumn));
    };
    for (const AnimationItem& item : careerSummary_->generateAnimationItems(company)) {
        WidgetGameEndStat& tile =
            item.kind == ItemKind::Figure       ? makeFigure()
            : item.kind == ItemKind::BestSeller ? makeTile("GameEndBestSeller", *layoutBest)
            : item.kind == ItemKind::Game       ? makeTile("GameEndGame", layoutGames->object())
                                                : makeTile("GameEndNaming", layoutGames->object());
        Fill(tile, item);
        lines_.push_back({item, &tile});
    }
    for (const auto& column : columns)
        if (column->isActiveSelf())
            column->children().back()->get<WidgetGameEndStat>()->line->object().setActive(false);
    // Blank lines keep those of a shorter column level with the others.
    while (figures % figuresPerColumn != 0) makeFigure().waiting->setActive(false);
}

void PanelGameEnd::Fill(WidgetGameEndStat& tile, const AnimationItem& item) const {
    tile.SetText(item.caption, item.subject, item.figure);
    switch (item.kind) {
        case ItemKind::Figure:
            tile.icon->picture = gameConfig_->GetSpriteByName(item.icon);
            tile.PutFigureBesideCaption();
            if (item.figure == "0") tile.textFigure->color = tile.textStat->color;
            break;
        case ItemKind::Game:
        case ItemKind::BestSeller:
            tile.icon->picture = gameConfig_->GetGameBox(item.game->genre.get());
            tile.emblem->picture = gameConfig_->GetTopicEmblem(item.game->topic.get());
            break;
        case ItemKind::Topic:
            tile.icon->picture = gameConfig_->GetTopicIconSprite(item.game->topic.get());
            break;
        case ItemKind::Genre:
            tile.icon->picture = gameConfig_->GetGenreIcon(item.game->genre.get());
            break;
    }
}

// --- the stage

void PanelGameEnd::Gild(float share) {
    gold->amount = share;
    gleam->object().rect()->moveTo({0, share * gold->object().rect()->size.y});
    gleam->color.a = std::clamp(std::min(share - pedestal, 1 - share) * gleamFades, 0.f, 1.f);
    light->color.a = share * share;
}

// The founder is there from the start. The others come one by one while trophy and stage light up.
void PanelGameEnd::ShowProgress(std::size_t linesCounted) {
    const float progress = float(linesCounted) / float(lines_.size());
    startRoutine(Common::GUITools::FromToLerpCoroutineRealTime(gold->amount,
                                                               engine::lerp(pedestal, 1.f, progress), 0.4f, 0,
                                                               [this](float amount) { Gild(amount); }, {}));
    const auto& staff = gameManager_->company->staff;
    const auto places = team->all<WidgetTeamMember>();
    const std::size_t present =
        std::min({1 + std::size_t(progress * float(staff.size())), staff.size(), places.size()});
    for (std::size_t i = 0; i < present; ++i)
        if (!places[i]->object().isActiveSelf()) places[i]->Join(*staff[i]);
}

engine::Routine PanelGameEnd::Celebrate() {
    halo->object().setActive(true);
    sparkles->setActive(true);
    for (auto* member : team->all<WidgetTeamMember>())
        if (member->object().isActiveSelf()) member->Cheer();
    for (int i = 0; i < showersOfConfetti; ++i) {
        confetti->Throw();
        co_await engine::realSeconds(secondsPerShower);
    }
}

// --- counting

engine::Routine PanelGameEnd::Wait(float seconds) const {
    return IEnumeratorExtensions::WaitScaleable(seconds, [this] { return animationSpeedMod_; });
}

engine::Routine PanelGameEnd::animateFinalScore() {
    engine::Routine opening = Wait(durationBetweenStats);
    co_await opening;
    double finalScore = 0;
    ShowProgress(0);
    for (std::size_t i = 0; i < lines_.size(); ++i) {
        finalScore += lines_[i].item.value;
        engine::Routine presenting = Present(lines_[i]);
        co_await presenting;
        ShowProgress(i + 1);
        engine::Routine pause = Wait(durationBetweenStats);
        co_await pause;
    }
    const Company& company = *gameManager_->company;
    dataStore_->setScore(company.uid, company.name, finalScore);
    buttonConfirm->SetIsEnabled(true);
    startRoutine(Celebrate());
}

engine::Routine PanelGameEnd::Present(Line line) {
    gameEndStatOverlay->SetIsEnabled(true);
    gameEndStatOverlay->SetText(styled(line.item.label));
    gameEndStatOverlay->icon->picture =
        (line.tile->emblem->picture ? line.tile->emblem : line.tile->icon)->picture;
    gameEndStatOverlay->AnimateScoreBonus(line.item.value);
    latestWidgetStat_ = line.tile;
    if (line.item.value >= 1) startRoutine(AddToScoreLater(line.item.value));
    startRoutine(Common::GUITools::FromToLerpCoroutineRealTime(
        0, 1, 0.1f * durationStatOverlay, 0.9f * durationStatOverlay,
        [this](float progress) { OnUpdateOverlayPosition(progress); },
        [this] { OnFinishOverlayPosition(); }));

    engine::Routine reading = Wait(durationStatOverlay);
    co_await reading;
    gameEndStatOverlay->SetIsEnabled(false);
    line.tile->SetIsContentVisible(true);
}

engine::Routine PanelGameEnd::AddToScoreLater(double value) {
    co_await engine::realSeconds(delayOfScore);
    score_ += value;
    startRoutine(oldNumberDisplay->LerpTowardsDisplay(int(std::min(score_, largestScoreShown)),
                                                      [this] { return flapSpeed / animationSpeedMod_; }));
}

void PanelGameEnd::OnUpdateOverlayPosition(float progress) {
    const float way = std::clamp(progress, 0.f, 1.f), scale = engine::lerp(1.f, 0.5f, way);
    engine::Object& overlay = gameEndStatOverlay->object();
    overlay.setWorldPosition(
        engine::lerp(overlay.parent()->worldPosition(), latestWidgetStat_->object().worldPosition(), way));
    overlay.transform.scale = {scale, scale};
}

void PanelGameEnd::OnFinishOverlayPosition() {
    engine::Object& overlay = gameEndStatOverlay->object();
    overlay.rect()->moveTo({});
    overlay.transform.scale = {1, 1};
}

void PanelGameEnd::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        std::erase(gameManager_->company->activeNotifications, enterParams_.notification);
        media_->createEndOfGameStories();
        Common::CommonExtensions::InvokeSafeNoWarning(enterParams_.callback);
        GameController::InvokeDelayedByOneFrame([this] { gameManager_->autoSave({}); });
        ChangeStateNoFade(GameStateMain::staticStateName);
    });
}

}  // namespace Quorvane::KVT
