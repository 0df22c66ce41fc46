#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/hud/WidgetBoost.h"

namespace Quorvane::KVT {
namespace {

constexpr int boostColorCount = 5;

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

void WidgetCharacterOverlay::Initialize(const std::shared_ptr<Character>& member) {
    member_ = member;
    if (int(boostLevelColors.size()) != boostColorCount)
        log_.Error("There need to be exactly " + std::to_string(boostColorCount) +
                   " colors defined for boostLevelColors");
    repositionBoostOverlay();
}

void WidgetCharacterOverlay::SetAnchoredPosition(engine::Vec2 position) {
    object().makeRect().anchoredPosition = position;
}

void WidgetCharacterOverlay::update() {
    if (!member_) return;
    if (iconState_ == CharacterIconState::NewlyHired) fadeIcon();
    const double now = engine::clock().time;
    if (trainingAnimationQueue_.empty() || now <= timeLastTrainingAnimation_ + timeMinBetweenTrainingWidgets)
        return;
    timeLastTrainingAnimation_ = now;
    showTrainingStat(trainingAnimationQueue_.front());
    trainingAnimationQueue_.pop_front();
}

// The state
// ---------------------------------------------------------------------------------------------------------

void WidgetCharacterOverlay::setIconState(CharacterIconState state) {
    iconState_ = state;
    const std::string_view icon = iconOf(state);
    imageState->picture = icon.empty() ? nullptr : gameConfig_->GetIconByName(icon);
    imageState->color.a = 1;
    imageState->object().setActive(!icon.empty());
}

// Whoever is new stops being so in the second half of settling in.
void WidgetCharacterOverlay::fadeIcon() {
    imageState->color.a = 1 - std::clamp((efficiencyBar->Fill() - 0.5f) * 2, 0.f, 1.f);
}

void WidgetCharacterOverlay::LerpEfficiencyColor(double efficiency) {
    efficiencyBar->SetColor(
        engine::lerp(efficiencyColorEmpty, efficiencyColorFull, std::clamp(float(efficiency), 0.f, 1.f)));
}

void WidgetCharacterOverlay::SetIsCharacterHighlighted(bool value) {
    stopRoutine(highlight_);
    if (value && object().isActive()) highlight_ = startRoutine(Highlight());
}

engine::Routine WidgetCharacterOverlay::Highlight() {
    co_await engine::realSeconds(characterHighlightDelay);
    animatorCharacterHighlight->trigger("start");
}

void WidgetCharacterOverlay::saySomething(const std::string& message, double duration) {
    if (!object().isActive()) return;
    stopRoutine(speech_);
    textSpeechBubble->text = message;
    speechBubble->object().setActive(false);  // so that it pops up again
    speechBubble->object().setActive(true);
    speech_ = startRoutine(HideSpeechBubble(float(duration) / 1000));
}

engine::Routine WidgetCharacterOverlay::HideSpeechBubble(float seconds) {
    co_await engine::seconds(seconds);
    speechBubble->object().setActive(false);
}

// Rising skills
// -------------------------------------------------------------------------------------------------

void WidgetCharacterOverlay::SpawnTrainingStat(const TrainingAnimationData& data) {
    trainingAnimationQueue_.push_back(data);
}

void WidgetCharacterOverlay::showTrainingStat(const TrainingAnimationData& data) {
    if (trainingStatPool_.empty()) {
        auto& made = engine::scenes().make<WidgetTrainingStat>("WidgetTrainingStat", object());
        made.OnAnimationFinishCallback.add<&WidgetCharacterOverlay::poolTrainingStat>(this);
        trainingStatPool_.push_back(made);
    }
    WidgetTrainingStat& stat = *trainingStatPool_.back();
    trainingStatPool_.pop_back();
    stat.Play(data);
    if (gameManager_->company->flags.currentZone == 1) sound_->playSoundOnce("trainingProgress", 0.1);
}

// The boost
// ---------------------------------------------------------------------------------------------------------

bool WidgetCharacterOverlay::isBoostReady() const {
    return member_->boostLevel.value_or(0) > 0 || (!member_->onFire && member_->boostRechargeProgress >= 1);
}

void WidgetCharacterOverlay::repositionBoostOverlay() {
    if (!member_) return;
    const bool canBoost = member_->maxBoostLevel > 0;
    buttonBoost->SetIsEnabled(canBoost);
    if (!canBoost) return;
    buttonBoost->SetIsInteractable(true);
    buttonBoost->SetCallback([this] { boostMember(); });
}

void WidgetCharacterOverlay::boostAnimationTick(double) {
    if (!member_ || !buttonBoost->IsEnabled()) return;
    if (!member_->onFire && isBoostReady() && !buttonBoost->IsInteractable())
        buttonBoost->SetIsInteractable(true);
    constexpr int highest = 3;
    const int level = member_->boostLevel.value_or(0);
    if (boost->boostLevel != member_->boostLevel || boost->onFire != member_->onFire) {
        boost->boostLevel = member_->boostLevel;
        boost->onFire = member_->onFire;
        boost->SetText(level != 0 ? "x" + std::to_string(level) : "");
        if (int(boostLevelColors.size()) == boostColorCount)
            boost->colorEnabled = boostLevelColors[std::size_t(std::clamp(level, 0, boostColorCount - 1))];
    }
    boost->SetFill(level == highest ? 1 : float(member_->boostRechargeProgress));
    boost->SetEnabledColor(member_->state != CharacterState::Vacation);
}

void WidgetCharacterOverlay::boostMember() {
    if (member_->state == CharacterState::Vacation || !isBoostReady()) return;
    sound_->playSoundOnce("boost", 0.065);
    member_->activateBoost();
    buttonBoost->SetIsInteractable(false);
}

}  // namespace Quorvane::KVT
