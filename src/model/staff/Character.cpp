#include "model/staff/Character.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTTextTools.h"
#include "common/extensions/RandomTools.h"
#include "engine/services/Locale.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/ports/ICharacterView.h"
#include "model/ports/IOffice.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void Character::Initialize() {
    if (!experience) experience = levelCalculator_->getXpForLevel(qualityFactor * 5);
}

Company& Character::company() const { return *gameManager_->company; }

ICharacterView* Character::overlay() const {
    return office_->getCharacterOverlay(const_cast<Character&>(*this), true);
}

ICharacterView& Character::madeOverlay() const {
    return *office_->getCharacterOverlay(const_cast<Character&>(*this), false);
}

ICharacterWidget* Character::GetWidgetCharacterOverlay() const {
    const ICharacterView* shown = overlay();
    return shown ? shown->widget() : nullptr;
}

// --- values

double Character::getLevel() const { return levelCalculator_->getLevel(experience); }
double Character::getLevelF() const { return levelCalculator_->getLevelFractional(experience); }

static int skillPoints(double factor) { return KVTExtensions::FloorToInt(factor * 500); }
int Character::getResearchSkillPoints() const { return skillPoints(researchFactor); }
int Character::getDesignSkillPoints() const { return skillPoints(designFactor); }
int Character::getTechnologySkillPoints() const { return skillPoints(technologyFactor); }
int Character::getSpeedSkillPoints() const { return skillPoints(speedFactor); }

double Character::getCurrentQualityFactor() const {
    const double level = isPlayer() ? getLevel() : 0;
    const double bonus = level == 1 ? 0.6 : level == 2 ? 0.5 : level == 3 ? 0.4 : 0.3;
    const double quality = bonus + qualityFactor;
    return quality <= 1 ? quality : 1 + (quality - 1) * 0.5;
}

double Character::getBoostFactor() const { return onFire ? 1 + 0.25 * (boostLevel.value_or(1) + 1) : 1; }

bool Character::IsBoss() const { return company().PlayerCharacter() == this; }

CharacterOrientation Character::getOrientation() const {
    const bool hasGroups = company().currentLevel >= 2 && company().currentLevel <= 4;
    return hasGroups && (slot == 2 || slot == 4 || slot >= 6) ? CharacterOrientation::SE
                                                              : CharacterOrientation::NW;
}

std::string Character::GetShortenedName(std::string_view name) {
    if (name.empty()) return "J. Doe";
    const auto parts = KVTExtensions::split(name, " ");
    if (parts.size() == 1) return parts[0];
    const std::string initial = parts[0].empty() ? "" : KVTExtensions::splitCharacters(parts[0]).front();
    const engine::Locale english;
    // Where letters have no capitals, an initial would read as a word or as another name.
    if (!initial.empty() && english.upper(initial) == english.lower(initial)) return std::string(name);
    std::string text = english.upper(initial) + ".";
    for (std::size_t i = 1; i < parts.size(); ++i) text += " " + parts[i];
    return text;
}

// --- the tick

void Character::tick() {
    const double now = gameManager_->gameTime;
    const double delta = now - lastUpdate.value_or(now);
    tickEfficiency(delta);
    tickState(delta);
    if (onFire && !isThinking())
        burn(delta);
    else
        rechargeBoost(delta);
    fadeSitBackIn(delta);
    lastUpdate = now;
}

void Character::tickEfficiency(double delta) {
    const double change = delta / EFFICIENCY_RECHARGE_DURATION;
    if (!isPlayer() && !onFire && flags.nextVacation < gameManager_->gameTime) {
        flags.needsVacation = true;
        adjustEfficiency(-change);
        tutorial_->needsAHoliday();
    } else if (efficiency != 1) {
        adjustEfficiency(change);
    }
}

void Character::tickState(double delta) {
    switch (state) {
        case CharacterState::Idle:
            return startWorkWhenIdle(delta);
        case CharacterState::Working:
            return _doWork(delta);
        case CharacterState::Researching:
            return _doResearch(delta);
        case CharacterState::CreateEngine:
            return _doEngineWork(delta);
        case CharacterState::WorkOnContract:
            return _doContractWork(delta);
        case CharacterState::Training:
            return;
        case CharacterState::Vacation:
            _doRelax(delta);
            return fadeSitBackOut(delta);
    }
}

void Character::startWorkWhenIdle(double delta) {
    if (const auto& item = gameManager_->currentFeature; item && item->progress < 1) {
        if (!currentFeature) {
            _resetBugFixingWork();
            _calcFeature();
        }
        state = CharacterState::Working;
        working = true;
        _doWork(delta);
    } else if (gameManager_->currentEngineDev) {
        _resetEngineWork();
        state = CharacterState::CreateEngine;
        working = true;
        _doEngineWork(delta);
    } else if (gameManager_->currentContract && gameManager_->currentContract->isGenericContract) {
        _resetContractWork();
        state = CharacterState::WorkOnContract;
        working = true;
        _doContractWork(delta);
    }
}

// --- boost

void Character::activateBoost() {
    onFire = true;
    madeOverlay().setOnFire(true);
}

void Character::adjustBoostRechargeProgress(double value) {
    boostRechargeProgress = std::clamp(boostRechargeProgress + value, 0.0, 1.0);
}

void Character::burn(double delta) {
    const double left = boostRechargeProgress - delta / ON_FIRE_DURATION;
    if (left > 0) {
        boostRechargeProgress = left;
    } else if (boostLevel.value_or(0) >= 1) {
        --*boostLevel;
        boostRechargeProgress = 1 + left;
    } else {
        madeOverlay().setOnFire(false);
        boostLevel = 0;
        onFire = false;
    }
}

void Character::rechargeBoost(double delta) {
    if (!boostLevel || *boostLevel >= maxBoostLevel || boostRechargeProgress >= 1) return;
    double progress = boostRechargeProgress + delta / BOOST_RECHARGE_DURATION * (isIdle() ? 0.5 : 1);
    if (progress >= 1) {
        ++*boostLevel;
        progress = 0;
    }
    boostRechargeProgress = std::clamp(progress, 0.0, 1.0);
}

// --- efficiency and holidays

void Character::adjustEfficiency(double value) {
    efficiency = std::clamp(efficiency + value, 0.001, getMaxEfficiency());
    updateStateIcon();
}

void Character::updateStateIcon() {
    using enum CharacterIconState;
    ICharacterWidget* widget = GetWidgetCharacterOverlay();
    if (!widget) return;
    const CharacterIconState icon = widget->IconState();
    const bool isFresh = icon == NewlyHired || icon == Vacation;
    if ((icon == Exhausted && efficiency >= 0.5) || (isFresh && efficiency >= 0.99f))
        widget->SetIconState(None);
    else if (efficiency < 0.5 && !isFresh && icon != Exhausted)
        widget->SetIconState(Exhausted);
}

void Character::goOnVacation() {
    currentResearch = currentFeature = nullptr;
    relaxDelta = 0;
    state = CharacterState::Vacation;
    working = false;
    resetLeftOverPoints();
    flags.relaxGained = 0;
    flags.nextVacation = gameManager_->gameTime + 216000;
    flags.needsVacation = false;
    if (ICharacterWidget* widget = GetWidgetCharacterOverlay())
        widget->SetIconState(CharacterIconState::Vacation);
}

void Character::_doRelax(double delta) {
    if (currentAnimation != animationNameSitBack) return;
    relaxDelta += delta;
    if (relaxDelta * speedFactor <= 10) return;
    relaxDelta = 0;
    flags.relaxGained += 0.001;
    adjustEfficiency(0.001);
    if (efficiency == 1 && flags.relaxGained >= 0.3) state = CharacterState::Idle;
}

void Character::fadeSitBackOut(double delta) {
    if (currentAnimation != animationNameSitBack) return;
    ICharacterView& shown = madeOverlay();
    if (shown.sitBackAlpha() > 0.5) shown.setSitBackAlpha(std::max(shown.sitBackAlpha() - delta / 3000, 0.5));
}

void Character::fadeSitBackIn(double delta) {
    if (state == CharacterState::Vacation || currentAnimation != animationNameSitBack) return;
    ICharacterView* shown = overlay();
    if (!shown) return;
    if (!initAlphaSet_) shown->setSitBackAlpha(1);
    initAlphaSet_ = true;
    if (shown->sitBackAlpha() < 1)
        shown->setSitBackAlpha(std::min(shown->sitBackAlpha() + delta / 3000, 1.0));
}

void Character::finishTraining(const ResearchItem* training, double gameTime) {
    flags.secondLastTrainingId = flags.lastTrainingId;
    flags.lastTrainingTimestamp = gameTime;
    flags.lastTrainingId = training ? training->id : "";
}

void Character::fire() {
    auto& staff = company().staff;
    const auto found = std::ranges::find(staff, this, [](const auto& member) { return member.get(); });
    if (found == staff.end()) return;
    const std::shared_ptr<Character> self = *found;  // the list may hold the last reference
    staff.erase(found);
    company().flags.usedNames.push_back(name);
    office_->removeStaff(*this);
}

// --- animations

void Character::startAnimations() {
    ICharacterView* shown = overlay();
    if (!shown) return;
    currentAnimation = animationNameSitBack;
    loopCount = 1;
    shown->startSitBackLoop();
}

void Character::playRandomIdleAnimation() {
    ICharacterView* shown = overlay();
    if (!shown) return;
    currentAnimation = idleAnimations.front();
    shown->startSitBack();
}

void Character::playNextAnimation() {
    currentAnimation = std::exchange(nextAnimation, {});
    ICharacterView* shown = overlay();
    if (!shown) return;
    if (currentAnimation == animationNameTyping) shown->startTyping();
    if (currentAnimation == animationNameThinking) shown->startThinking();
    if (currentAnimation == animationNameDrawNotepad) shown->startDrawNotepad();
}

void Character::loopEnded() {
    ICharacterView* shown = overlay();
    if (!shown) return;
    if (currentAnimation == animationNameTyping) return typingEnded(*shown);
    if (currentAnimation == animationNameSitBack && !working) {
        gameManager_->workEnded(*this);
        return shown->continueSitBack();
    }
    void (ICharacterView::*end)() = currentAnimation == animationNameSitBack    ? &ICharacterView::endSitBack
                                    : currentAnimation == animationNameThinking ? &ICharacterView::endThinking
                                    : currentAnimation == animationNameDrawNotepad
                                        ? &ICharacterView::endDrawNotepad
                                        : nullptr;
    if (!end) return;
    nextAnimation = animationNameTyping;
    (shown->*end)();
}

void Character::typingEnded(ICharacterView& shown) {
    if (!working) {
        gameManager_->workEnded(*this);
        return shown.endTyping();
    }
    if (!gameManager_->isAnimationSwitchAllowed(*this)) return shown.continueTyping();
    do nextAnimation = Common::RandomTools::GetRandomElement(workAnimations);
    while (!acceptsAnimation(nextAnimation));
    if (nextAnimation != animationNameTyping) return shown.endTyping();
    nextAnimation.clear();
    shown.continueTyping();
}

bool Character::acceptsAnimation(std::string_view animation) {
    if (animation == animationNameTyping) return true;
    if (animation == animationNameDrawNotepad) return company().getRandom() > 0.5;
    return !onFire && company().getRandom() < 0.3 - std::clamp(speedFactor * 0.25, 0.0, 0.25);
}

void Character::animationEnded(std::string_view animation) {
    if (animation != currentAnimation) return;
    if (!working) {
        playRandomIdleAnimation();
        return gameManager_->workEnded(*this);
    }
    if (nextAnimation.empty()) nextAnimation = animationNameTyping;
    playNextAnimation();
}

bool Character::isWorking() {
    if (currentAnimation == animationNameTyping || currentAnimation == animationNameDrawNotepad) return true;
    if (working && currentAnimation == animationNameSitBack)
        if (ICharacterView* shown = overlay()) shown->continueSitBack();
    return false;
}

}  // namespace Quorvane::KVT
