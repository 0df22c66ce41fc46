// How the staff turn time into points. Each draw has its own statement or condition: their order is
// behaviour.
#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/MissionSettings.h"
#include "content/training/Training.h"
#include "engine/core/Random.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/ports/ICharacterView.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

// How many whole points were added when a sum grew.
static double wholePoints(double before, double after) { return std::floor(after) - std::floor(before); }

// Draws are compared with qualities cut to this range, so a factor above 1 can't push bugThreshold
// past 0.94.
static double upToOne(double value) { return std::clamp(value, 0.0, 1.0); }

// A random number above this turns a point into a bug.
static double bugThreshold(double quality) { return upToOne(quality) * 0.5 + 0.44; }

// --- games

void Character::_calcFeature() {
    // Needs a current feature and a current game, since both are dereferenced unchecked. The
    // member gets an own copy of the feature, so _doWork can count progress on it without touching
    // the manager's item.
    const ResearchItem& item = *gameManager_->currentFeature;
    const Game& game = *company().currentGame;
    const double design = general_->getD(game, item);
    const double technology = general_->getT(game, item);
    const double research = general_->getR(game, item);

    const double quality = getCurrentQualityFactor();
    // Staff other than the player are lifted to a full point when they come close: 0.7 becomes 1,
    // while 0.5 stays and waits in the leftover for the next feature.
    const auto owed = [&](double points) { return !isPlayer() && points > 0.6 && points < 1 ? 1 : points; };
    const auto share = std::make_shared<ResearchItem>();
    share->id = item.id;
    share->type = item.type;
    share->duration = item.duration;
    share->progress = item.progress;
    share->d = owed(design * designFactor * quality + dLeft);
    share->t = owed(technology * technologyFactor * quality + tLeft);
    // Research gets neither the quality factor nor the lift to a full point.
    share->r = research * researchFactor + rLeft;
    // A member who joins late owes only the part that is still open.
    share->currentD = std::floor(share->d * item.progress);
    share->currentT = std::floor(share->t * item.progress);
    share->currentR = std::floor(share->r * item.progress);
    // The leftover begins as all that is still to be spawned and falls with each batch of points.
    // With d = 3.7 and three points spawned, 0.7 remains and is added to the next feature's share.
    // Points missed through low efficiency carry over in the same way.
    dLeft = share->d - share->currentD;
    tLeft = share->t - share->currentT;
    rLeft = share->r - share->currentR;
    currentFeature = share;
}

// Holds what differs between design and technology as pointers to members, so that one loop in
// spawnFeaturePoints serves both.
struct Character::FeaturePoint {
    std::string_view type;
    double ResearchItem::*earned;   // with fractions
    double ResearchItem::*spawned;  // as bubbles
    double Character::*left;
    // With 1 the first point has no delay; with 0 it waits one interval.
    int first;  // number of the point that starts at once
    double interval, bonusInterval;
};

// Runs one tick on the member's share: fractions of points grow with time, and whole ones are
// spawned as bubbles. The local pointer keeps the share alive for the whole call.
void Character::_doWork(double delta) {
    const std::shared_ptr<ResearchItem> feature = currentFeature;
    if (!gameManager_->currentFeature || !feature) return;
    const double now = gameManager_->gameTime;
    // A start time of 0 means not started. The clock begins with the first tick, and the progress
    // copied by _calcFeature, needed there to split the share, starts again from 0.
    if (feature->startTime == 0) {
        feature->progress = 0;
        feature->startTime = now;
    }
    // Moving the start along with the time freezes the progress. With a start of 500 and a delta
    // of 100, the start becomes 600 and the elapsed time stays as it was.
    if (isHeldUp(*feature)) {
        feature->startTime += delta;
        return;
    }
    if (feature->id == BaseMission::typeBugFixing) return _doFinishingWork(delta);

    const double duration = feature->duration.value();
    const double part = (now - feature->startTime) / duration;
    // A share that has reached 1 earns nothing more, so its last bubbles must be spawned in the
    // tick that completes it.
    if (part <= 0 || feature->progress == 1) return;
    // Cuts the overshoot off the last tick. With a duration of 1000 and 1040 elapsed, part is 1.04
    // and a delta of 100 shrinks to 60, so the share isn't paid beyond its duration.
    if (part > 1) delta -= (part - 1) * duration;
    feature->progress = std::min(part, 1.0);

    const double worked = delta * efficiency * getTeamFactor(*feature);
    feature->currentDf += worked * feature->d / duration;
    feature->currentTf += worked * feature->t / duration;
    feature->currentRf += worked * feature->r / duration;
    // While the member thinks, fractions still grow but bubbles wait. The completing tick spawns
    // them regardless, because later ticks return before this point.
    if (feature->progress < 1 && isThinking()) return;

    // Design points start at 0, 200, 400 and technology points at 180, 360, 540, which keeps the
    // two streams apart.
    static constexpr FeaturePoint designPoint{
        trainingD, &ResearchItem::currentDf, &ResearchItem::currentD, &Character::dLeft, 1, 200, 250};
    static constexpr FeaturePoint technologyPoint{
        trainingT, &ResearchItem::currentTf, &ResearchItem::currentT, &Character::tLeft, 0, 180, 220};
    spawnFeaturePoints(*feature, designPoint);
    spawnFeaturePoints(*feature, technologyPoint);
    spawnResearchPoints(*feature);
}

// Thinking stops the clock only for a member who is alone on the feature. With colleagues on it,
// the time runs on.
bool Character::isHeldUp(const ResearchItem& feature) const {
    return currentAnimation == animationNameSitBack ||
           (isThinking() && gameManager_->staffCountWorkingOnFeature(feature) == 1);
}

// A boost factor of 1 gives no bonus points, and 1.5 gives a chance of 0.25.
double Character::bonusChance() const { return (getBoostFactor() - 1) * 0.5; }

void Character::spawnFeaturePoints(ResearchItem& feature, const FeaturePoint& kind) {
    // Compares the whole points earned so far with those already spawned. If 4.2 are earned and 2
    // spawned, this call owes 2.
    const double earned = std::floor(feature.*kind.earned), count = earned - feature.*kind.spawned;
    if (count <= 0) return;
    const double threshold = bugThreshold(getCurrentQualityFactor());
    for (int i = 1; i <= count; ++i) {
        const double delay = (i - kind.first) * kind.interval;
        // A bug takes the place of the point. Quality 1 gives a threshold of 0.94, so a draw of
        // 0.95 makes a bug; quality 0 lowers it to 0.44.
        if (company().getRandom() > threshold) {
            spawnPoints(1, trainingB, delay);
        } else {
            spawnPoints(1, kind.type, delay);
            // This bug comes on top of the point. For design it starts one interval later than its
            // point, for technology together with it.
            _chanceToSpawnRandombug(i * kind.interval);
        }
        // The bonus is drawn after a bug as well as after a point. It isn't taken from the
        // leftover.
        if (company().getRandom() < bonusChance())
            spawnPoints(1, kind.type, (i - kind.first) * kind.bonusInterval);
    }
    // Points that turned into bugs are paid off too, whereas bonus points and extra bugs don't
    // count here.
    this->*kind.left -= count;
    feature.*kind.spawned = earned;
}

// Works like spawnFeaturePoints, but research can't turn into bugs and its first bubble starts at
// once.
void Character::spawnResearchPoints(ResearchItem& feature) {
    const double earned = std::floor(feature.currentRf), count = earned - feature.currentR;
    if (count <= 0) return;
    for (int i = 0; i < count; ++i) {
        spawnPoints(1, trainingR, i * 160);
        if (company().getRandom() < bonusChance()) spawnPoints(1, trainingR, i * 190);
    }
    rLeft -= count;
    feature.currentR = earned;
}

// A team up to the optimum works at full rate. Four people with an optimum of 2 give 0.5 + 0.5 *
// 0.5 = 0.75 each. With an optimum of 1 the floor of one half is dropped, so four people give
// 0.25.
double Character::getTeamFactor(const ResearchItem& feature) const {
    const int optimum = general_->getOptimalTeamSize(*company().currentGame);
    const double factor = upToOne(double(optimum) / gameManager_->staffCountWorkingOnFeature(feature));
    return optimum == 1 ? factor : 0.5 + 0.5 * factor;
}

void Character::_chanceToSpawnRandombug(double delay) {
    Game& game = *company().currentGame;
    const auto workload = general_->getEffectiveWorkload(*this, game);
    // Without a workload no random number is drawn, so the later draws keep their place.
    if (!workload) return;
    // Up to a workload of 100 the chance is 0.05; at 150 it is 0.5 * 0.6 + 0.05 = 0.35.
    if (company().getRandom() >= std::max(0.0, (*workload - 100) / 100) * 0.6 + 0.05) return;
    spawnPoints(1, trainingB, delay);
    // Records that this bug replaced no point, which fixBugs needs to know when it decides about a
    // reward.
    ++game.freeBugCount;
}

// --- bug fixing

void Character::_doFinishingWork(double delta) {
    if (delta <= 0 || !isWorking()) return;
    const std::shared_ptr<Game> game = company().currentGame;
    // A finished game gets no more work. The mission ends once the manager's count of bubbles is
    // down to zero.
    if (game->flags.finished) {
        if (gameManager_->spawnedPoints <= 0) gameManager_->finishCurrentMission();
        return;
    }
    bugFixingDelta += delta;
    // Work comes in steps, not per tick: a speed factor of 1 needs 500 of collected time for one,
    // a factor of 2 needs 250.
    if (bugFixingDelta * speedFactor < 500) return;
    _resetBugFixingWork();
    // Set once, at the first step that finds no bugs; 0 stands for not yet. Bugs added later by
    // polish don't move it, so the decline in chanceToPolish goes on.
    if (game->bugs == 0 && game->flags.bugsFixedTimestamp == 0)
        game->flags.bugsFixedTimestamp = gameManager_->gameTime;
    // One draw in ten polishes although bugs are left. Without bugs the draw is skipped.
    if (game->bugs > 0 && company().getRandom() < 0.9)
        fixBugs(*game);
    else
        polish(*game);
}

void Character::fixBugs(Game& game) {
    // Leaves out as many bugs as there are bubbles counted by the manager, so fixes under way
    // aren't started again. The loop rounds up: an efficiency of 1.2 gives two fixes, and a count
    // of 0 or less gives none.
    const double count = std::min(efficiency, double(game.bugs - gameManager_->spawnedPoints));
    for (int i = 0; i < count; ++i) {
        spawnPoints(1, pointTypeBR);
        // A bug that did not replace a point earns none when it is fixed.
        if (game.freeBugCount > 0 && (game.bugs <= game.freeBugCount || company().getRandom() > 0.5)) {
            // When the bugs left are no more than the free ones, this one must be free and nothing
            // is drawn. With 5 bugs of which 3 are free, a draw above 0.5 decides.
            --game.freeBugCount;
            continue;
        }
        // Drawn even when onFire makes it irrelevant, which keeps the number of draws before the
        // quality draw the same.
        const bool isLucky = company().getRandom() < 0.3;
        if ((isLucky || onFire) && company().getRandom() < upToOne(getCurrentQualityFactor()))
            spawnDesignOrTechnology();
    }
}

void Character::polish(Game& game) {
    const double quality = upToOne(getCurrentQualityFactor() * 0.5 * getBoostFactor());
    // The first hurdle: with a quality factor of 1 and no boost, quality is 0.5 and one step in
    // four gets through.
    if (company().getRandom() >= quality * 0.5) return;
    if (company().getRandom() > bugThreshold(getCurrentQualityFactor())) {
        spawnPoints(1, trainingB);
        // This bug replaced no point either, so it counts as free.
        ++game.freeBugCount;
        return;
    }
    const double chance = chanceToPolish(game, quality);
    if (chance == 0) {
        // Once the chance has run out, further polishing costs hype, down to 0 at the lowest.
        if (game.hypePoints > 0) --game.hypePoints;
    } else if (chance == 1 || chance > company().getRandom()) {
        // A chance of exactly 1 gets here without a draw.
        spawnDesignOrTechnology();
    }
}

// Falls with the time since the last bug was fixed: a game cannot get better for ever.
double Character::chanceToPolish(const Game& game, double quality) const {
    // While bugs have not yet been down to zero, the chance is small: quality 0.5 gives about
    // 0.03.
    if (game.flags.bugsFixedTimestamp == 0) return quality * 0.5 * 0.125;
    const double passed = gameManager_->gameTime - game.flags.bugsFixedTimestamp;
    const double limit = general_->getGameSizePointsFactor(game) * 10000, half = limit * 0.5;
    // Certain in the first half of the limit, then falling evenly to 0. With a limit of 10000,
    // 4000 gives 1, 7500 gives 0.5 and 10000 gives 0.
    return passed < half ? 1 : std::max(0.0, limit - passed) / half;
}

void Character::spawnDesignOrTechnology() {
    // The member's own strengths set the odds: a design factor of 3 against a technology factor of
    // 1 gives design in 75 percent of cases.
    const double design = designFactor / (technologyFactor + designFactor);
    spawnPoints(1, design > company().getRandom() ? trainingD : trainingT);
}

// --- research and training

void Character::_doResearch(double delta) {
    if (delta <= 0 || isThinking() || !isWorking()) return;
    // Low efficiency counts half here: 0.6 still yields 0.8 of the time.
    const double worked = delta * (1 - 0.5 * (1 - efficiency));
    const double duration = currentResearch ? currentResearch->duration.value() : 1;
    const double progress = worked / duration * getBoostFactor();
    if (!currentResearch)
        log_.Error("research == null");
    else if (currentResearch->isTraining)
        _doTraining(worked);
    // Reported after the training step, which therefore reads the progress from before this tick.
    gameManager_->increaseResearchProgress(*this, progress);
}

// Looks up the definition of the current training and keeps it until the id changes, so the list
// isn't searched in each tick. Needs a current research. If nothing was found, the next call
// searches again.
const ResearchItem* Character::trainingItem() {
    if (!trainingItem_ || trainingItem_->id != currentResearch->id)
        trainingItem_ = KVTExtensions::findById(training_->getAllTrainings(), currentResearch->id);
    return trainingItem_.get();
}

void Character::_doTraining(double delta) {
    const ResearchItem* training = trainingItem();
    if (!training) return;
    // A training with its own tick function replaces the general rolls below entirely.
    if (training->tick) return training->tick(*this, delta);
    ResearchItem& run = *currentResearch;
    // The first tick only starts the count, without a roll.
    if (!run.lastSpawnTick) {
        run.lastSpawnTick = 0;
        return;
    }
    // Time is taken from the progress, not from delta, so a boost also brings the rolls closer
    // together. A roll at 2100 makes the next one due at 4100.
    const double elapsed = run.progress * run.duration.value();
    if (elapsed - *run.lastSpawnTick < 2000) return;
    run.lastSpawnTick = elapsed;
    rollTraining(*training);
}

void Character::rollTraining(const ResearchItem& training) {
    const double points = trainingFactor(training) * double(training.basePoints);
    // All draws are made up front, even for skills this training doesn't teach, so later draws
    // don't depend on its factors.
    const double technologyDraw = company().getRandom();
    const double designDraw = company().getRandom();
    const double researchDraw = company().getRandom();
    const double speedDraw = company().getRandom();
    const bool isLucky = company().getRandom() < 0.1;  // may go beyond what the training can teach
    const double limit = training.maxP / 500;

    // Gains are whole points: 20 points, a factor of 0.5 and a draw of 0.75 give 7.5, cut to 7. A
    // result of 0 is left out below.
    const double t = std::floor(points * training.tF * technologyDraw);
    const double d = std::floor(points * training.dF * designDraw);
    const double r = std::floor(points * training.rF * researchDraw);
    const double s = std::floor(points * training.sF * speedDraw);
    std::vector<UpdateFactorType> gains;
    // 500 points equal 1.0 of a factor. With maxP 1000 the limit is 2: at a factor of 1.9, 40
    // points lead to 1.98 and are kept, while 60 lead to 2.02 and are dropped whole, not trimmed.
    if (t != 0 && (isLucky || limit >= t / 500 + technologyFactor)) gains.push_back({t, trainingT, 0});
    if (d != 0 && (isLucky || limit >= d / 500 + designFactor)) gains.push_back({d, trainingD, 0});
    // Research and speed must stay below the limit; technology and design may also reach it.
    if (r != 0 && (isLucky || limit > r / 500 + researchFactor)) {
        gains.push_back({r, trainingR, 0});
        if (currentResearch->type == "specialTraining") spawnPoints(r, trainingR);
    }
    if (s != 0 && (isLucky || limit > s / 500 + speedFactor)) gains.push_back({s, trainingS, 0});
    // The factors don't change here. applyTrainingUpdate raises them, one gain at a time.
    madeOverlay().animateTrainingProgress(std::move(gains));
}

// A training yields less when it is repeated, follows another too soon, or the last release is long ago.
double Character::trainingFactor(const ResearchItem& training) {
    double factor = efficiency * getBoostFactor();
    // Someone on fire is spared all the deductions below.
    if (!onFire) {
        const double last = flags.lastTrainingTimestamp;
        // A training within the last 40000 costs 0.2. After a longer break the remembered ids are
        // reset, so earlier repeats are forgotten.
        if (last != 0 && last > gameManager_->gameTime - 40000)
            factor -= 0.2;
        else
            flags.lastTrainingId = flags.secondLastTrainingId = "";
        if (flags.secondLastTrainingId == training.id) factor -= 0.1;
        // Adds to the deduction above: the same training for the third time in quick succession
        // takes a factor of 1 down to 0.4.
        if (flags.lastTrainingId == training.id) factor -= 0.3;
        const auto& games = company().gameLog;
        // Without a released game there is nothing to deduct.
        if (!games.empty() && company().currentWeek - games.back()->releaseWeek > 22) factor -= 0.2;
    }
    return std::max(0.3, factor);
}

void Character::applyTrainingUpdate(const UpdateFactorType& update) {
    struct Skill {
        std::string_view letter;
        const char* icon;
        double Character::*factor;
    };
    static constexpr Skill skills[] = {{trainingT, "icon_technology", &Character::technologyFactor},
                                       {trainingD, "icon_design", &Character::designFactor},
                                       {trainingS, "icon_speed", &Character::speedFactor},
                                       {trainingR, "icon_research", &Character::researchFactor}};
    const auto skill = std::ranges::find(skills, update.t, &Skill::letter);
    // Letters without a skill in the table are ignored.
    if (skill == std::end(skills)) return;
    const double before = this->*skill->factor, gain = update.p / 500;
    this->*skill->factor += gain;
    // The factor has already risen by now, so the gain counts even when there is no widget to show
    // it.
    if (ICharacterWidget* widget = GetWidgetCharacterOverlay())
        widget->SpawnTrainingStat({skill->icon, before, before + gain, gain});
}

// --- engines and contracts

void Character::_doEngineWork(double delta) {
    if (delta <= 0 || isThinking() || !isWorking()) return;
    const std::shared_ptr<EngineDevType> engine = gameManager_->currentEngineDev;
    if (!engine) return;
    const double part = delta / missionSettings_->BASE_ENGINE_DURATION;

    const double points = engineProgress.points;
    engineProgress.points +=
        getBoostFactor() * efficiency * (part * getCurrentQualityFactor() * missionSettings_->BASE_POINTS);
    // The sum keeps its fractions between ticks. Growing from 2.7 to 4.1 yields 2 points, the 3rd
    // and the 4th.
    const double earned = wholePoints(points, engineProgress.points);
    // Caps the points at what the engine still needs. The member stops when a whole point was
    // earned, nothing remains and the displayed remainder is used up as well.
    const double built = std::min(earned, engine->remainingPoints);
    if (built != 0)
        spawnPoints(built, trainingE);
    else if (earned > 0 && engine->remainingPoints == 0 && engine->remainingPointsDisplay <= 0)
        working = false;

    // Research has its own sum and isn't capped by the engine's remainder. Neither quality nor
    // boost affects it.
    const double research = engineProgress.research;
    engineProgress.research +=
        efficiency * (part * missionSettings_->BASE_RESEARCH_POINTS * 0.5 * researchFactor);
    spawnPoints(wholePoints(research, engineProgress.research), trainingR);
}

void Character::_doContractWork(double delta) {
    if (isThinking() || !isWorking()) return;
    const std::shared_ptr<ProjectContract> contract = gameManager_->currentContract;
    // Counts spawned points, not landed ones, so bubbles on their way aren't produced twice.
    // Without a contract both needs are false and the member stops.
    const bool needsDesign = contract && contract->requiredD - contract->spawnedD > 0;
    const bool needsTechnology = contract && contract->requiredT - contract->spawnedT > 0;
    if (!needsDesign && !needsTechnology) {
        working = false;
        return;
    }
    double work = efficiency *
                  (delta / missionSettings_->BASE_ENGINE_DURATION * getCurrentQualityFactor() *
                   missionSettings_->BASE_POINTS) *
                  0.5;
    // With one kind left, the effort goes into it at 1.4 times the rate.
    if (needsDesign != needsTechnology) work *= 1.4;

    const auto produce = [&](double factor, double& progress, double& remaining, double& spawned,
                             std::string_view type) {
        // Luck adds up to a fifth: work worth 1 with a draw of 0.5 counts as 1.1.
        const double before = progress, luck = company().getRandom();
        progress += work * factor + work * factor * 0.2 * luck;
        const double points = std::min(wholePoints(before, progress), remaining);
        if (points == 0) return;
        spawnPoints(points, type);
        // These references lead into the contract itself, so the next member to work sees the
        // reduced need.
        remaining -= points;
        spawned += points;
    };
    if (needsDesign)
        produce(designFactor, contractProgress.d, contract->remainingD, contract->spawnedD, trainingD);
    if (needsTechnology)
        produce(technologyFactor, contractProgress.t, contract->remainingT, contract->spawnedT, trainingT);

    const double before = contractProgress.r;
    // Research comes as a by-product of either need, and a contract factor of 0 counts as 1.
    contractProgress.r += work * researchFactor / 6 * (contract->rF != 0 ? contract->rF : 1);
    spawnPoints(wholePoints(before, contractProgress.r), trainingR);
}

// --- bubbles

// Records go only when their bubble lands. Pruning them by age would lose delayed bubbles in a save.
void Character::spawnPoints(double points, std::string_view type, double delay) {
    const double now = gameManager_->gameTime;
    for (int i = 0; i < points; ++i) {
        // Engine points are counted at the spawn, before their bubble is shown.
        if (type == trainingE) gameManager_->increaseEnginePoints();
        const int id = engine::randomRange(0, 65535);
        // The record is stored first, because showPoint takes its values from there and
        // removeSpawnedPoint later finds it by id.
        spawnedPoints.push_back({SPAWN_POINTS_DURATION, id, std::string(type), now, delay});
        showPoint(spawnedPoints.back());
    }
}

void Character::showPoint(const SpawnedPoint& point) const {
    const auto show =
        point.type == pointTypeBR ? &ICharacterView::spawnBugRemovePoint : &ICharacterView::spawnPoint;
    (madeOverlay().*show)(point.id, point.type, point.duration, point.delay);
}

void Character::refreshPoints() {
    // Walks over a copy, so changes to the list during the display do no harm and the stored
    // delays stay as they are. Shown again, the bubbles start without delay.
    for (SpawnedPoint point : std::vector(spawnedPoints)) {
        point.delay = 0;
        showPoint(point);
    }
}

void Character::removeSpawnedPoint(int pointId) {
    const auto found = std::ranges::find(spawnedPoints, pointId, &SpawnedPoint::id);
    // Takes out the first record with this id. An unknown id changes nothing and leaves a warning
    // that lists the records.
    if (found != spawnedPoints.end()) return void(spawnedPoints.erase(found));
    std::string texts;
    for (const SpawnedPoint& point : spawnedPoints) texts += (texts.empty() ? "" : ", ") + point.ToString();
    log_.Warn(KVTExtensions::format(
        "Failed to find spawnPoint with id {0}. Cannot remove. spawnedPoints.Count: {1}\nspawnedPoints: {2}",
        pointId, spawnedPoints.size(), texts));
}

}  // namespace Quorvane::KVT
