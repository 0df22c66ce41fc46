/*
 * Makes the decisions of a simulated player: what to do between games, what each game is made of,
 * when it is ready and how to answer questions. The style sets how good these decisions are. Its
 * reserve limits spending through canSpend(), its insight limits how many options choose()
 * compares, and its care weighs sound judgement against chance. Whatever is decided is carried out
 * through the game manager.
 */
#include "Strategy.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/Missions.h"
#include "content/Platforms.h"
#include "content/Research.h"
#include "content/Training.h"
#include "model/Character.h"
#include "model/Company.h"
#include "model/Game.h"
#include "model/GameGenre.h"
#include "model/Notification.h"
#include "model/PlatformType.h"
#include "model/ProjectContract.h"
#include "model/TopicType.h"
#include "simulation/DevelopmentStage.h"
#include "simulation/GameConcept.h"
#include "simulation/GameManager.h"
#include "simulation/General.h"
#include "simulation/ProjectContracts.h"

namespace Quorvane::KVT {

Company& Strategy::company() const { return *gameManager_->company; }

// Looks at what would be left: with 1,000,000 in cash and a reserve of 300,000, up to 700,000 may
// be spent.
bool Strategy::canSpend(double amount) const { return company().cash - amount >= style.reserve; }

// Shuffles a copy, keeps as many options as the style has insight and takes the best of those. An
// insight of 1 is a blind pick, and one as large as the list finds the true best. Equal values are
// decided by the shuffle. Without options the result is an empty T, a null pointer for shared
// pointers.
template <class T, class Value>
T Strategy::choose(const std::vector<T>& options, Value valueOf) {
    std::vector<T> seen = options;
    std::ranges::shuffle(seen, random_);
    if (seen.size() > std::size_t(style.insight)) seen.resize(std::size_t(style.insight));
    const auto best = std::ranges::max_element(seen, {}, valueOf);
    return best == seen.end() ? T{} : *best;
}

// A game
// -----------------------------------------------------------------------------------------------------------

void Strategy::defineGame(Game& game) {
    struct Concept {
        std::shared_ptr<TopicType> topic;
        std::shared_ptr<GameGenreType> genre;
    };
    // Topic and genre are chosen as a pair, since their value depends on both: 10 topics and 5
    // genres make 50 concepts.
    std::vector<Concept> concepts;
    for (const auto& topic : company().topics)
        for (const auto& genre : general_->getAvailableGenres(company())) concepts.push_back({topic, genre});
    const auto previous = KVTExtensions::last(company().gameLog);
    const Concept best = choose(concepts, [&](const Concept& concept_) {
        // Repeating both topic and genre of the last game costs 0.4, so a pair worth 1.0 drops to
        // 0.6 and loses to a fresh one worth 0.7. Sharing just one of them costs nothing.
        const bool isSame =
            previous && previous->topic == concept_.topic && previous->genre == concept_.genre;
        return gameGenre_->getGenreWeighting(concept_.topic->genreWeightings, *concept_.genre) -
               (isSame ? 0.4 : 0);
    });
    game.topic = best.topic;
    game.genre = best.genre;
    choosePlatform(game);
    game.engine = KVTExtensions::last(company().engines);
    if (!company().canSetTargetAudience()) return;
    const std::vector<std::string> audiences{"young", "everyone", "mature"};
    game.targetAudience = choose(audiences, [&](const std::string& audience) {
        return general_->getAudienceWeighting(game.topic->audienceWeightings, audience);
    });
}

// The first licence is free, so there is always something to develop for.
void Strategy::choosePlatform(Game& game) {
    // What is free passes even when cash is already below the reserve, which canSpend(0) would
    // refuse.
    const auto isAffordable = [&](double cost) { return cost == 0 || canSpend(cost); };
    std::vector<std::shared_ptr<PlatformType>> options;
    for (const auto& platform : company().licencedPlatforms)
        if (isAffordable(double(platform->developmentCosts))) options.push_back(platform);
    for (const auto& platform : company().availablePlatforms)
        if (isAffordable(double(platform->licencePrize + platform->developmentCosts)))
            options.push_back(platform);
    // When everything is too expensive, the platforms with a licence are taken regardless of the
    // reserve.
    if (options.empty()) options = company().licencedPlatforms;
    const auto best = choose(options, [&](const auto& platform) {
        // The fit counts twice, so a good match can beat a larger market: a size of 4 with a fit
        // of 0.8 is worth 2.56, less than a size of 3 with a fit of 1.
        const double fit =
            platforms_->getNormGenreWeighting(platform->genreWeightings, game.genre.get(), nullptr);
        return platforms_->getMarketSize(*platform, company()) * fit * fit;
    });
    if (KVTExtensions::contains(company().availablePlatforms, best)) gameManager_->buyPlatform(best);
    game.platforms = {best};
}

Strategy::Features Strategy::pickGraphics(const Game& game) {
    // Keeps features with a tech level that the company can pay for. The choice below reads that
    // level without a check and relies on this filter.
    const auto styles = KVTExtensions::filter(
        gameManager_->getAvailableGameFeatures(game.engine.get()),
        [&](const auto& item) { return item->techLevel && canSpend(general_->getDevCost(*item, game)); });
    if (styles.empty()) return {research_->textGraphics};
    return {choose(styles, [](const auto& item) { return *item->techLevel; })};
}

std::vector<float> Strategy::shareOutTime(const Game& game, const MissionList& missions) {
    return KVTExtensions::map(missions, [&](const auto& mission) {
        const double weighting = missions_->getGenreWeighting(*mission, game);
        // The better a mission suits the game, the more time it should get: all of it from 0.9,
        // half from 0.8, a tenth below.
        const double right = weighting >= 0.9 ? 1 : weighting >= 0.8 ? 0.5 : 0.1;
        // Mixes the right share with chance. With a care of 0.75, a right share of 1 and a draw of
        // 0.4, it is 0.75 + 0.25 * 0.4 = 0.85, so 85. A care of 1 leaves nothing to chance.
        return float(style.care * right + (1 - style.care) * draw()) * 100;
    });
}

// As much as the time is enough for.
Strategy::Features Strategy::pickFeatures(const Game& game, const MissionList& missions) {
    Features picked;
    double cost = 0;
    for (const auto& feature : gameManager_->getAvailableGameFeatures(game.engine.get())) {
        const bool isForStage = std::ranges::any_of(
            missions, [&](const auto& mission) { return mission->id == feature->category; });
        // Skips features of other stages, those with a tech level, which pickGraphics() deals
        // with, and those that the game already has.
        if (!isForStage || feature->techLevel || KVTExtensions::contains(game.features, feature)) continue;
        const double more = general_->getDevCost(*feature, game);
        // Cash does not change while features are picked, so the costs are added up here and
        // tested together. A care of 0.5 keeps an affordable feature up to a draw of 0.65. Nothing
        // is drawn for one that is too expensive, so the sequence of random numbers depends on the
        // company's cash.
        if (!canSpend(cost + more) || draw() > 0.3 + 0.7 * style.care) continue;
        cost += more;
        picked.push_back(feature);
    }
    return picked;
}

bool Strategy::isReadyForRelease(const Game& game) const {
    const double points = game.designPoints + game.technologyPoints;
    // The bugs allowed grow with the size of the game and shrink with care: 200 points and a care
    // of 0.5 allow 200 * 0.3 * 0.5 = 30. With a care of 1 every bug has to go.
    return game.bugs <= points * 0.3 * (1 - style.care);
}

// Answers
// ----------------------------------------------------------------------------------------------------------

// The first option is mostly the bolder one. The garage is good enough for now.
int Strategy::decide(const Notification& question) {
    // With one option or none there is nothing to decide, and no random number is used up.
    if (question.options.size() < 2) return 0;
    if (question.sourceId.starts_with("moveToLevel")) return 1;
    return draw() < 0.5 ? 0 : 1;
}

// Between games
// ---------------------------------------------------------------------------------------------------

void Strategy::useFreeTime() {
    // Tries these in order and stops at the first that starts something, so no two of them begin
    // in the same call.
    if (style.isPlanning && (takeJob() || research() || train())) return;
    // The week is drawn once and kept over the following calls; drawing anew each time would
    // distort the wait. With 4 idle weeks and a draw of 0.25, the next game starts after 2 weeks.
    if (!busyAgain_) busyAgain_ = company().currentWeek + 2 * style.idleWeeks * draw();
    if (company().currentWeek < *busyAgain_) return;
    // Cleared so that the next break gets a draw of its own.
    busyAgain_.reset();
    gameManager_->transitionToState(GameManagerState::CreateGame);
}

bool Strategy::research() {
    const auto topics = general_->getTopicsAvailableForResearch(company());
    const auto open = KVTExtensions::filter(company().availableResearch, [&](const auto& item) {
        // Without this, the general topic item could be chosen with no topic left to hand to
        // researchTopic().
        if (item == research_->ResearchTopicItem && topics.empty()) return false;
        return item->getPointsCost() <= company().researchPoints && canSpend(item->getResearchCost());
    });
    if (open.empty()) return false;
    // Set before the research starts, so that it is the player's own character who is selected for
    // it.
    gameManager_->uiSettings.selectedChar = company().PlayerCharacter()->id;
    // The sign is turned round because choose() looks for the largest value: the item with the
    // fewest points wins.
    const auto item = choose(open, [](const auto& option) { return -option->getPointsCost(); });
    if (item == research_->ResearchTopicItem)
        gameManager_->researchTopic(*choose(topics, [](auto&) { return 0; }));
    else
        gameManager_->doResearch(*item, "research");
    return true;
}

bool Strategy::train() { return false; }

bool Strategy::takeJob() {
    // Jobs are for lean times: with a reserve of 300,000, none is taken above 600,000 in cash.
    if (!company().flags.contractsEnabled || company().cash > 2 * style.reserve) return false;
    auto offers = projectContracts_->getAvailable(company(), "generic");
    if (offers.empty()) return false;
    // Compares the pay per required point: 30,000 for 10 design and 20 technology points is 1,000
    // a point. The check for an empty list above is what allows the result to be dereferenced.
    const auto best = std::ranges::max_element(offers, {}, [](const ProjectContract& offer) {
        return offer.payment / (offer.requiredD + offer.requiredT);
    });
    gameManager_->startContract(*best);
    return true;
}

}  // namespace Quorvane::KVT
