#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Nudge.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/staff/Character.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/ProjectWorkerVisual.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/hud/WidgetBoost.h"

namespace Quorvane::KVT {
namespace {

constexpr int boostColorCount = 5;
constexpr float workerScale = 0.7f, narrowestSpeech = 130;
constexpr engine::Vec2 nameTag{8, 27};

std::string_view iconOf(CharacterIconState state) {
    using enum CharacterIconState;
    switch (state) {
        case NewlyHired:
            return "icon_newly_hired";
        case Research:
            return "icon_research";
        case Train:
            return "icon_train";
        case Exhausted:
            return "icon_exhausted";
        case Vacation:
            return "icon_vacation";
        case LabWorker:
            return "icon_cash";
        case GameReport:
            return "icon_game_report";
        default:
            return "";
    }
}

}  // namespace

void WidgetCharacterOverlay::Initialize(const CharacterOverlay& overlay) {
    member_ = overlay.character();
    if (int(boostLevelColors.size()) != boostColorCount)
        log_.Error("There need to be exactly " + std::to_string(boostColorCount) +
                   " colors defined for boostLevelColors");
    if (member_->getOrientation() == CharacterOrientation::SE) {
        // The name tag takes the place right over the head.
        signs->object().rect()->anchoredPosition += nameTag;
    }
    InitializeBars(member_->efficiency);
    boost->SetFill(0);
    ShowBoostLevel();
    repositionBoostOverlay();
}

// Workers stand close together: full-sized signs would cover their neighbours' faces.
void WidgetCharacterOverlay::Initialize(const ProjectWorkerVisual& worker) {
    signs->object().transform.scale = {workerScale, workerScale};
    signs->object().rect()->anchoredPosition = {0, 0};
    InitializeBars(worker.efficiency());
}

void WidgetCharacterOverlay::InitializeBars(double efficiency) {
    progressBar->SetAlpha(0);
    efficiencyBar->SetAlpha(efficiency < 1 ? 1 : 0);
    efficiencyBar->SetFill(0.3f);
    LerpEfficiencyColor(efficiency);
}

void WidgetCharacterOverlay::SetAnchoredPosition(engine::Vec2 position) {
    object().makeRect().anchoredPosition = position;
}

void WidgetCharacterOverlay::update() {
    if (!member_) return;
    UpdateTimers();
    const double now = engine::clock().time;
    if (trainingAnimationQueue_.empty() || now <= timeLastTrainingAnimation_ + timeMinBetweenTrainingWidgets)
        return;
    timeLastTrainingAnimation_ = now;
    ShowTrainingStat(trainingAnimationQueue_.front());
    trainingAnimationQueue_.pop_front();
}

// --- the state

void WidgetCharacterOverlay::SetIconState(CharacterIconState state) {
    iconState_ = state;
    const std::string_view icon = iconOf(state);
    imageState->picture = icon.empty() ? nullptr : gameConfig_->GetIconByName(icon);
}

// The pill holds only what is visible, and fades with the strongest of it.
void WidgetCharacterOverlay::UpdateStatus() {
    // A newcomer's icon fades during the second half of settling in.
    const float settled = std::clamp((efficiencyBar->Fill() - 0.5f) * 2, 0.f, 1.f);
    const float icon = iconState_ == CharacterIconState::None         ? 0
                       : iconState_ == CharacterIconState::NewlyHired ? 1 - settled
                                                                      : 1;
    const float progress = progressBar->Alpha(), efficiency = efficiencyBar->Alpha();
    imageState->color.a = icon;
    imageState->object().setActive(icon > 0);
    imageEfficiency->object().setActive(icon <= 0 && efficiency > 0);
    imageEfficiency->color.a = efficiency;
    progressBar->SetIsEnabled(progress > 0);
    efficiencyBar->SetIsEnabled(efficiency > 0);
    bars->object().setActive(progress + efficiency > 0);
    statusBack->color.a = std::max({icon, progress, efficiency});
    status->object().setActive(statusBack->color.a > 0);
    // Most of the many workers in laboratories have nothing over their heads that needs to be placed.
    signs->object().setActive(status->object().isActiveSelf() || buttonBoost->object().isActiveSelf() ||
                              speechEnd_);
}

void WidgetCharacterOverlay::LerpEfficiencyColor(double efficiency) {
    efficiencyBar->SetColor(
        engine::lerp(efficiencyColorEmpty, efficiencyColorFull, std::clamp(float(efficiency), 0.f, 1.f)));
}

void WidgetCharacterOverlay::SetIsCharacterHighlighted(bool value) {
    highlightStart_ =
        value ? std::optional(engine::clock().realTime + characterHighlightDelay) : std::nullopt;
}

void WidgetCharacterOverlay::saySomething(const std::string& message, double duration) {
    textSpeechBubble->text = message;
    const float oneLine = std::ceil(textSpeechBubble->naturalWidth()) + 2;
    constexpr float halfAndMore = 0.6f;  // of the whole length, since two lines are seldom equal
    textSpeechBubble->object().rect()->sizeDelta.x =
        textSpeechBubble->widestLine(std::min(oneLine, std::max(narrowestSpeech, halfAndMore * oneLine)));
    speech->setActive(false);  // so that it pops up again
    speech->setActive(true);
    marks->object().setActive(false);  // so that the words hang right over the head, clear of the sales cards
    speechEnd_ = engine::clock().time + duration / 1000;
}

void WidgetCharacterOverlay::UpdateTimers() {
    if (speechEnd_ && engine::clock().time >= *speechEnd_) {
        speechEnd_.reset();
        speech->setActive(false);
        marks->object().setActive(true);
    }
    if (highlightStart_ && engine::clock().realTime >= *highlightStart_) {
        highlightStart_.reset();
        animatorCharacterHighlight->trigger("start");
    }
}

// --- beside cards

void WidgetCharacterOverlay::awake() { signs->object().add<engine::Nudge>(); }

// Moves the signs sideways, so that no card covers a part of them. If a card covers more than half of their
// width, it hides the person too: then they move under the card, unless the person is speaking.
void WidgetCharacterOverlay::MakeWayFor(const std::vector<engine::Rect>& cards, float middleOfScreen) {
    if (!signs->object().isActive()) return;
    constexpr float gap = 6, tailFromSide = 30;
    float& aside = signs->object().get<engine::Nudge>()->offset.x;
    const engine::Rect box = signs->object().rect()->box();
    const engine::Transform& place = signs->object().transform;
    const engine::Vec2 corner =
                           object().transform.position + place.apply(box.position()) - engine::Vec2{aside, 0},
                       size = box.size() * place.scale;
    const engine::Rect own{corner.x, corner.y, size.x, size.y};
    float covered = 0;
    bool isLeft = false;
    for (const engine::Rect& card : cards) {
        const engine::Rect common = card.intersect(own);
        if (common.width <= 0 || common.height <= 0) continue;
        const bool isAtLeft = card.center().x < middleOfScreen;
        const float part = isAtLeft ? card.right() - own.x : own.right() - card.x;
        if (part <= covered) continue;
        covered = part;
        isLeft = isAtLeft;
    }
    const bool slipsUnder = !speechEnd_ && covered > own.width / 2;
    const float away = covered <= 0 ? 0 : slipsUnder ? std::min(covered - own.width, 0.f) : covered + gap;
    aside = isLeft ? away : -away;
    const float furthest = std::max(own.width / 2 - tailFromSide, 0.f);
    engine::RectTransform& tail = *speechTail->object().rect();
    tail.moveTo({std::clamp(-aside, -furthest, furthest), tail.anchoredPosition.y});
}

// --- rising skills

void WidgetCharacterOverlay::SpawnTrainingStat(const TrainingAnimationData& data) {
    trainingAnimationQueue_.push_back(data);
}

void WidgetCharacterOverlay::ShowTrainingStat(const TrainingAnimationData& data) {
    const auto isTaken = [this](int row) {
        return std::ranges::any_of(object().all<WidgetTrainingStat>(), [&](const auto& other) {
            return other->object().isActive() && other->row == row;
        });
    };
    int row = 0;
    while (isTaken(row)) ++row;
    if (trainingStatPool_.empty()) {
        auto& made = engine::scenes().make<WidgetTrainingStat>("WidgetTrainingStat", object());
        made.OnAnimationFinishCallback
            .add<&WidgetCharacterOverlay::WidgetTrainingStatOnAnimationFinishCallback>(this);
        trainingStatPool_.push_back(made);
    }
    WidgetTrainingStat& stat = *trainingStatPool_.back();
    trainingStatPool_.pop_back();
    // It rises from above the signs and the earlier ones, so it hides none.
    constexpr float gap = 4, step = 36;
    const engine::RectTransform& box = *signs->object().rect();
    const float height = signs->object().isActive() ? box.size.y : 0;
    stat.object().rect()->moveTo(box.anchoredPosition + engine::Vec2{0, height + gap + step * float(row)});
    stat.row = row;
    stat.SetTrainingAnimationData(data);
    if (gameManager_->company->flags.currentZone == Zone::office)
        sound_->playSoundOnce("trainingProgress", 0.1);
}

// --- the boost

bool WidgetCharacterOverlay::IsBoostReady() const {
    return member_->boostLevel.value_or(0) > 0 || (!member_->onFire && member_->boostRechargeProgress >= 1);
}

void WidgetCharacterOverlay::repositionBoostOverlay() {
    if (!member_) return;
    const bool canBoost = member_->maxBoostLevel > 0;
    buttonBoost->SetIsEnabled(canBoost);
    if (!canBoost) return;
    buttonBoost->SetIsInteractable(true);
    buttonBoost->SetCallback([this] { BoostMember(); });
}

void WidgetCharacterOverlay::boostAnimationTick(double) {
    if (!member_ || !buttonBoost->IsEnabled()) return;
    if (!member_->onFire && IsBoostReady() && !buttonBoost->IsInteractable())
        buttonBoost->SetIsInteractable(true);
    constexpr int highest = 3;
    if (boost->boostLevel != member_->boostLevel || boost->onFire != member_->onFire) ShowBoostLevel();
    boost->SetFill(member_->boostLevel == highest ? 1 : float(member_->boostRechargeProgress));
    boost->SetEnabledColor(member_->state != CharacterState::Vacation);
}

void WidgetCharacterOverlay::ShowBoostLevel() {
    boost->boostLevel = member_->boostLevel;
    boost->onFire = member_->onFire;
    const int level = member_->boostLevel.value_or(0);
    boost->SetLevelText(level != 0 ? "x" + std::to_string(level) : "");
    if (int(boostLevelColors.size()) != boostColorCount) return;
    const auto color = [&](int index) {
        return boostLevelColors[std::size_t(std::clamp(index, 0, boostColorCount - 1))];
    };
    boost->fgColor = color(level);
    boost->bgColor = color(level - 1);
}

void WidgetCharacterOverlay::BoostMember() {
    if (member_->state == CharacterState::Vacation || !IsBoostReady()) return;
    sound_->playSoundOnce("boost", 0.065);
    member_->activateBoost();
    buttonBoost->SetIsInteractable(false);
}

}  // namespace Quorvane::KVT
