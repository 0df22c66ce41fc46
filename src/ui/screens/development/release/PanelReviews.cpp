#include "ui/screens/development/release/PanelReviews.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "common/panels/FadeCanvasGroupAlpha.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/release/Confetti.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static constexpr double celebratedScore = 8;
static constexpr float animationStartDelay = 1, delayBetweenReviews = 1;  // seconds at the normal pace

std::shared_ptr<Game> PanelReviews::LastGame() const {
    return KVTExtensions::last(gameManager_->company->gameLog);
}
std::vector<WidgetReviewItem*> PanelReviews::Cards() const { return cards->object().all<WidgetReviewItem>(); }

void PanelReviews::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
}

void PanelReviews::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateReviews::Parameter>(onEnterParams);
    allowAppRatingDialogue_ = true;
    const auto game = LastGame();
    title->text = game ? KVTExtensions::format(localize("Reviews for {0}"), game->title) : "";
    ResetAnimation();
    startRoutine(DoAnimate());
    group->get<Common::FadeCanvasGroupAlpha>()->StartFade(false);
}

void PanelReviews::OnLeave() {
    AbstractKVTPanel::OnLeave();
    Common::CommonExtensions::RemoveSafe(gameManager_->company->activeNotifications,
                                         enterParams_.notification);
    if (enterParams_.callback) enterParams_.callback();
}

void PanelReviews::OnBack() { engine::interface().clickByKey(*buttonConfirm->Button()); }

// --- the presentation

void PanelReviews::OnUserClick(int clickCount) {
    AbstractKVTPanel::OnUserClick(clickCount);
    SetAnimationSpeed(std::clamp(1 + 0.5f * float(clickCount), 1.f, 3.f));
}

void PanelReviews::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 200, [this] {
        if (!gui_->button("Reset")) return;
        ResetAnimation();
        startRoutine(DoAnimate());
    });
}

void PanelReviews::SetAnimationSpeed(float speed) {
    animationSpeedMod_ = speed;
    for (const WidgetReviewItem* card : Cards())
        for (engine::Animator* animator : card->Animators()) animator->speed = speed;
}

void PanelReviews::ResetAnimation() {
    buttonConfirm->SetIsEnabled(false);
    for (WidgetReviewItem* card : Cards()) {
        card->ResetAnimation();
        card->object().setActive(false);
    }
    SetAnimationSpeed(1);
}

engine::Routine PanelReviews::DoAnimate() {
    const WidgetReviewItem::TimeScale pace = [this] { return animationSpeedMod_; };
    engine::Routine start = IEnumeratorExtensions::WaitScaleable(animationStartDelay, pace);
    co_await start;
    const auto game = LastGame();
    const auto cards = Cards();
    const std::size_t count = game ? std::min(cards.size(), game->reviews.size()) : 0;
    for (std::size_t i = 0; i < count; ++i) {
        cards[i]->object().setActive(true);
        cards[i]->DoAnimate(game->reviews[i], pace);
        engine::Routine pause = IEnumeratorExtensions::WaitScaleable(delayBetweenReviews, pace);
        co_await pause;
    }
    // A press on the button would close the reviews, so it waits until they can be read.
    while (count > 0 && !cards[count - 1]->IsFinished()) co_await engine::nextFrame();
    buttonConfirm->SetIsEnabled(true);
    gameController->SetFrameRate(FrameRate::Default);
    if (game && game->score >= celebratedScore) confetti->Throw();
}

// --- out

void PanelReviews::OnButtonConfirm() {
    if (engine::routines().isRunning(leaving_)) return;
    sound->click();
    if (AskForRating()) return;
    KVTButtonContainer::LockInvokeUnlock([this] { leaving_ = startRoutine(Leave()); });
}

engine::Routine PanelReviews::Leave() {
    auto& fade = *group->get<Common::FadeCanvasGroupAlpha>();
    fade.StartFade();
    co_await engine::realSeconds(fade.duration);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

// Schedules the request to rate the app: after a good game, and once per visit. The screen then stays open.
bool PanelReviews::AskForRating() {
    const auto game = LastGame();
    const bool isSuccess = game && game->score >= gameConfig_->rateAppScoreThreshold;
    const int year = gameManager_->company->getCurrentDate().year;
    if (!allowAppRatingDialogue_ || !isSuccess || year < gameConfig_->rateAppGameYearThreshold ||
        !gameController->CanShowAppRatingDialogue())
        return false;
    gameController->ShowAppRatingDialogue(gameConfig_->rateAppWeeksUntilFired);
    allowAppRatingDialogue_ = false;
    return true;
}

}  // namespace Quorvane::KVT
