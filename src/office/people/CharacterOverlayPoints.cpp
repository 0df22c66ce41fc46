/*
 * Launches point bubbles as tweens and books their points when the flight ends. spawnPoint first
 * tries to add the point to a rising bubble; otherwise it starts three tweens on a new one, for
 * its path, its alpha and its scale. The end of the path calls bubbleLanded, which books the whole
 * weight at once and then releases the ids it carried. Bubbles that remove bugs take a shorter
 * way: they rise, fade and take one bug off without flying to a display. Each launch or join
 * raises the count of spawned points by one, and landing lowers it again by the same amount.
 */
#include "app/Sound.h"
#include "app/helpers/Tween.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/MersenneTwister.h"
#include "model/ProjectContract.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/SceneCharacterOverlay.h"
#include "office/people/SpawnedPointVisuals.h"
#include "office/stage/GameCamera.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

// The bubbles that carry a member's points to the project bar. Points count when their bubble lands.
namespace Quorvane::KVT {
namespace {

// Fades in at the start of the bubble's life and out at its end.
void fade(const std::shared_ptr<SpawnedPointVisuals>& bubble, double delay, double life, double step) {
    // The two fades lie inside life, so life must be at least 2 * step or the wait turns negative.
    // With life 1000 and step 125, it fades in until 125, holds until 875 and is gone at 1000.
    // Setting destroyed marks the end of the bubble.
    Tween::start(bubble)
        .wait(delay)
        .to({.alpha = 1}, step)
        .wait(life - 2 * step)
        .to({.alpha = 0}, step)
        .call([bubble](Tween&) { bubble->destroyed = true; });
}

void grow(const std::shared_ptr<SpawnedPointVisuals>& bubble, double delay, double duration) {
    Tween::start(bubble).wait(delay).to({.scaleX = 1, .scaleY = 1}, duration, Ease::backOut);
}

}  // namespace

engine::Vec2 CharacterOverlay::getScreenPosition() const {
    return gameCamera_->WorldToScreenPoint(scene_->object().worldPosition(), canvasScale());
}

// Members facing NW launch their bubbles 20 canvas units further along x than the others.
engine::Vec2 CharacterOverlay::_getSpawnPointOrigin() const {
    const bool isNW = character_->getOrientation() == CharacterOrientation::NW;
    return getScreenPosition() + engine::Vec2{isNW ? 25.f : 5.f, 10.f};
}

bool CharacterOverlay::isOfficeShown() const {
    return gameManager_->company->flags.currentZone == Zone::office;
}

std::shared_ptr<SpawnedPointVisuals> CharacterOverlay::makeBubble(std::string_view type,
                                                                  engine::Vec2 position) const {
    const auto bubble = std::make_shared<SpawnedPointVisuals>();
    bubble->x = position.x;
    bubble->y = position.y;
    bubble->regX = bubble->regY = 5;
    bubble->color = VisualsManager::colorOfPoints(type);
    bubble->pixelsPerUnit = canvasScale();
    return bubble;
}

// Points of a type gather in the bubble that has not flown off yet.
bool CharacterOverlay::joinRisingBubble(int id, const std::string& type) {
    // Bubbles of a previous game must not take in points of this one, since their landing is
    // ignored once gameId has changed.
    if (visualGameId_ != gameManager_->gameId) {
        rising_.clear();
        visualGameId_ = gameManager_->gameId;
    }
    const auto found = rising_.find(type);
    if (!gameFlags_->GROUP_POINTS || found == rising_.end()) return false;
    // The joining point's own duration and delay go unused; it lands together with the bubble.
    // Weight and ids grow in step: after two joins the weight is 3 and there are three ids to
    // release.
    ++found->second->weight;
    found->second->ids.push_back(id);
    gameManager_->increaseSpawnedPoints();
    return true;
}

void CharacterOverlay::spawnPoint(int id, std::string_view pointType, double duration, double delay) {
    const std::string type(pointType);
    if (joinRisingBubble(id, type)) return;
    MersenneTwister random(id);  // so a point that is launched again takes the same path
    const engine::Vec2 from = _getSpawnPointOrigin() + scene_->object().transform.position;
    // The order of the draws from random matters as much as the seed: swapping or adding one
    // changes the path of every relaunched point.
    const double aside = random.random() * 10;
    const double x = aside * random.randomSign() + from.x;
    const double y = from.y + random.random() * -20;
    const auto bubble = makeBubble(type, {float(x), float(y)});
    bubble->weight = 1;
    bubble->ids = {id};
    // Registered even while the bubble still waits out its delay, so points spawned in that time
    // can already join it.
    rising_[type] = bubble;
    if (isOfficeShown()) sound_->playSpawnSound(type, false);
    gameManager_->increaseSpawnedPoints();

    const engine::Vec2 target = visualsManager_->getGlobalLocationOfPointsDisplay(type);
    // The rise and the flight take half of duration each, and step is an eighth. For 1000 the
    // bubble turns at 500 and lands at 1000, just as its fade ends, and it reaches full size at
    // 250.
    const double height = random.random() * 20 + double(from.y) + 80, step = duration * 0.125;
    // The oldest tween is applied last, so this one must be started first for its position to win.
    Tween::start(bubble)
        .wait(delay)
        .to({.y = height}, duration * 0.5, Ease::backOut)
        .call([self = shared_from_this(), type](Tween& tween) {
            // From here on the bubble heads for the display, and later points of the type need one
            // of their own.
            self->rising_.erase(type);
            tween.OnSpawnPhaseFinished();
        })
        .to({.x = target.x, .y = target.y}, duration * 0.5, Ease::quadIn)
        .call([self = shared_from_this(), bubble, type, run = gameManager_->gameId](Tween&) {
            // A bubble launched under another gameId still finishes its flight but books nothing,
            // so its points cannot leak into the current game.
            if (self->gameManager_->gameId == run) self->bubbleLanded(*bubble, type);
        });
    fade(bubble, delay, duration, step);
    grow(bubble, delay, 2 * step);
}

void CharacterOverlay::bubbleLanded(const SpawnedPointVisuals& bubble, const std::string& type) {
    visualsManager_->pulsePointsDisplay(type);
    bookPoints(type, bubble.weight);
    if (isOfficeShown()) sound_->playSpawnSound(type, true);
    visualsManager_->updatePoints();
    // Matches the increaseSpawnedPoints made for each id at launch or on joining, so the count
    // returns to where it was.
    for (const int id : bubble.ids) {
        character_->removeSpawnedPoint(id);
        gameManager_->decreaseSpawnedPoints();
    }
    const ResearchItem* const feature = gameManager_->currentFeature.get();
    if (type != "r" && feature && feature->missionType != "preparation") tutorial_->gamePoints();
}

// Research and engine points count whether or not there is a project. A running game takes
// precedence over a contract, and for a contract the points reduce what remains instead of adding
// up. Bug points have no effect without a game.
void CharacterOverlay::bookPoints(const std::string& type, int weight) const {
    Company& company = *gameManager_->company;
    Game* const game = company.currentGame.get();
    ProjectContract* const contract = gameManager_->currentContract.get();
    if (type == "r") company.researchPoints += weight;
    if (type == "e") gameManager_->increaseDisplayEnginePoints(character_.get(), weight);
    if (game) {
        if (type == "d") game->designPoints += weight;
        if (type == "t") game->technologyPoints += weight;
        if (type == "b") game->bugs += weight;
    } else if (contract) {
        if (type == "d") contract->visualDRemaining -= weight;
        if (type == "t") contract->visualTRemaining -= weight;
    }
}

void CharacterOverlay::spawnBugRemovePoint(int id, std::string_view, double duration, double delay) {
    MersenneTwister random(id);
    const engine::Vec2 from = _getSpawnPointOrigin();
    const double aside = random.random() * 10;
    const double x = aside * random.randomSign() + from.x;
    const double y = from.y - 40 + random.random() * -20;
    const auto bubble = makeBubble("br", {float(x), float(y)});
    gameManager_->increaseSpawnedPoints();
    // The bubble lives for only half of duration. For 1000 it rises until 500, while the fade
    // takes 125 in, 250 of holding and 125 out, so both end together.
    const double height = random.random() * 60 + double(from.y) + 80, step = duration * 0.125;
    Tween::start(bubble)
        .wait(delay)
        .to({.y = height}, duration * 0.5, Ease::backOut)
        .call([self = shared_from_this(), id, run = gameManager_->gameId](Tween&) {
            // The id travels in the callback rather than in the bubble's ids, because these
            // bubbles are not grouped.
            if (self->gameManager_->gameId == run) self->bugRemoved(id);
        });
    fade(bubble, delay, duration * 0.5, step);
    grow(bubble, delay, 2 * step);
}

void CharacterOverlay::bugRemoved(int id) const {
    gameManager_->decreaseBugs(1);
    visualsManager_->updatePoints();
    if (isOfficeShown()) sound_->playSoundOnce("bugDecrease", 0.2);
    character_->removeSpawnedPoint(id);
    gameManager_->decreaseSpawnedPoints();
    visualsManager_->pulsePointsDisplay("br");
}

}  // namespace Quorvane::KVT
