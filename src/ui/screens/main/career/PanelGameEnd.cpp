#include "ui/screens/main/career/PanelGameEnd.h"

#include <cmath>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "content/Achievements.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/RichText.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/release/Confetti.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/widgets/WidgetGameEndStat.h"

namespace Quorvane::KVT {
namespace {

constexpr float delayOfScore = 0.5f;  // seconds after its line has come

// The figures stand out, and so do the names in brackets.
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

}  // namespace

void PanelGameEnd::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    engine::RichText::defineStyle("END", "<color=#E8327C>");
}

void PanelGameEnd::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    const auto* params = std::any_cast<UIModalEnterParams>(&onEnterParams);
    enterParams_ = params ? *params : UIModalEnterParams();
    animationSpeedMod_ = 1;
    score_ = 0;
    Company& company = *gameManager_->company;
    Common::EngineExtensions::DestroyAllChildren(layoutStats->object());
    PanelHeader()->SetTextNoLoca(company.name);
    gameEndStatOverlay->SetIsEnabled(false);
    buttonConfirm->SetIsEnabled(false);
    oldNumberDisplay->SetDisplay(0);
    EnableBackgroundPanels(false);
    startRoutine(animateFinalScore());

    Earn("finishedGame");
    if (company.flags.pirateMode) Earn("againstAllOdds");
    gameManager_->checkAchievements();
}

void PanelGameEnd::OnLeave() {
    AbstractKVTPanel::OnLeave();
    EnableBackgroundPanels(true);
}

void PanelGameEnd::Earn(std::string_view achievement) {
    if (const auto* earned = achievements_->getWidthId(achievement)) achievements_->activate(*earned);
}

void PanelGameEnd::OnUserClick(int) { animationSpeedMod_ = 10; }

engine::Routine PanelGameEnd::Wait(float seconds) const {
    return IEnumeratorExtensions::WaitScaleable(seconds, [this] { return animationSpeedMod_; });
}

engine::Routine PanelGameEnd::animateFinalScore() {
    const std::vector<CareerSummary::Line> lines = careerSummary_->getLines(*gameManager_->company);
    double finalScore = 0;
    for (const CareerSummary::Line& line : lines) {
        engine::Routine pause = Wait(durationBetweenStats);
        co_await pause;
        finalScore += line.value;
        engine::Routine showing = Show(line);
        co_await showing;
    }
    const Company& company = *gameManager_->company;
    dataStore_->setScore(company.uid, company.name, finalScore);
    buttonConfirm->SetIsEnabled(true);
    confetti->Throw();
}

engine::Routine PanelGameEnd::Show(CareerSummary::Line line) {
    const std::string text = styled(line.label);
    gameEndStatOverlay->SetIsEnabled(true);
    gameEndStatOverlay->SetText(text);
    gameEndStatOverlay->AnimateScoreBonus(line.value);
    engine::Ref<WidgetGameEndStat> row =
        &engine::scenes().make<WidgetGameEndStat>("WidgetGameEndStat", layoutStats->object());
    if (line.value >= 1)
        GameController::InvokeDelayedBySecondsRealTime(
            [self = engine::Ref(*this), value = line.value] {
                if (self && self->IsVisible()) self->AddToScore(value);
            },
            delayOfScore);

    engine::Routine reading = Wait(0.9f * durationStatOverlay);
    co_await reading;
    engine::Routine moving = MoveOverlayTo(row);
    co_await moving;
    gameEndStatOverlay->SetIsEnabled(false);
    row->SetText(text);
    row->SetIsContentVisible(true);
}

engine::Routine PanelGameEnd::MoveOverlayTo(engine::Ref<WidgetGameEndStat> row) {
    engine::Object& overlay = gameEndStatOverlay->object();
    const engine::Vec2 start = overlay.worldPosition(), end = row->object().worldPosition();
    const engine::Ref<engine::Object> moved = &overlay;
    engine::Routine way = IEnumeratorExtensions::LerpScaleable(
        0, 1, 0.1f * durationStatOverlay,
        [moved, start, end](float progress) { moved->setWorldPosition(engine::lerp(start, end, progress)); },
        [this] { return animationSpeedMod_; });
    co_await way;
    moved->setWorldPosition(start);
}

void PanelGameEnd::AddToScore(double value) {
    score_ += value;
    startRoutine(oldNumberDisplay->LerpTowardsDisplay(int(std::floor(score_)),
                                                      [this] { return flapSpeed / animationSpeedMod_; }));
}

void PanelGameEnd::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        std::erase(gameManager_->company->activeNotifications, enterParams_.notification);
        media_->createEndOfGameStories();
        gameManager_->resume(true);
        Common::CommonExtensions::InvokeSafeNoWarning(enterParams_.callback);
        ChangeStateNoFade(GameStateMain::staticStateName);
    });
}

}  // namespace Quorvane::KVT
