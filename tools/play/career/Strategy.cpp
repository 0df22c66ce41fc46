#include "play/career/Strategy.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"
#include "ui/dialogs/ApplicantData.h"

// The games, and the answers to whoever asks something.
namespace Quorvane::KVT {

Company& Strategy::company() const { return *gameManager_->company; }

bool Strategy::canSpend(double amount) const {
    return company().cash - amount >= style.reserve * general_->getMonthlyCosts(company());
}

bool Strategy::canInvest(double amount) const { return canSpend(amount) && amount <= company().cash * 0.2; }

// The concept
// -----------------------------------------------------------------------------------------------------

static bool isFree(const Game& game, bool LockedSettingsType::*setting) {
    return !game.flags.lockedSettings || !((*game.flags.lockedSettings).*setting);
}

void Strategy::defineGame(Game& game) {
    if (isFree(game, &LockedSettingsType::gameSize)) chooseSize(game);
    chooseIdea(game);
    game.engine = choose(company().engines, [](const auto& engine) { return engine->techLevel; });
    if (isFree(game, &LockedSettingsType::platform)) choosePlatforms(game);
    if (!company().canSetTargetAudience() || !isFree(game, &LockedSettingsType::targetAudience)) return;
    game.targetAudience =
        choose(std::vector<std::string>{"young", "everyone", "mature"}, [&](const std::string& audience) {
            return general_->getAudienceWeighting(game.topic->audienceWeightings, audience) *
                   platforms_->getAudienceWeighting(game.platforms, audience, false);
        });
}

// The largest that the team and the bank account can bear.
void Strategy::chooseSize(Game& game) {
    const auto staff = company().staff.size();
    std::vector<std::string> sizes{"small"};
    const auto offer = [&](const char* size, bool isUnlocked, std::size_t team) {
        if (isUnlocked && staff >= team && canSpend(2 * GameConcept::getBaseCostForGameSize(size)))
            sizes.push_back(size);
    };
    offer("medium", company().canDevelopMediumGames(), 2);
    offer("large", company().canDevelopLargeGames(), 4);
    offer("aaa", company().canDevelopAAAGames(), 6);
    game.gameSize = choose(sizes, [](const auto& size) { return GameConcept::getBaseCostForGameSize(size); });
}

void Strategy::chooseIdea(Game& game) {
    struct Idea {
        std::shared_ptr<TopicType> topic;
        std::shared_ptr<GameGenreType> genre, secondGenre;
    };
    const auto openGenres = general_->getAvailableGenres(company());
    const auto topics = isFree(game, &LockedSettingsType::topic) ? company().topics : std::vector{game.topic};
    const auto genres = isFree(game, &LockedSettingsType::genre) ? openGenres : std::vector{game.genre};
    std::vector<Idea> ideas;
    for (const auto& topic : topics)
        for (const auto& genre : genres) {
            ideas.push_back({topic, genre, nullptr});
            if (company().canUseMultiGenre())
                for (const auto& second : openGenres)
                    if (second != genre) ideas.push_back({topic, genre, second});
        }
    const auto previous = KVTExtensions::last(company().gameLog);
    const Idea best = choose(ideas, [&](const Idea& idea) {
        const bool isSame = previous && previous->topic == idea.topic && previous->genre == idea.genre;
        return gameGenre_->getGenreWeighting(idea.topic->genreWeightings, *idea.genre,
                                             idea.secondGenre.get()) -
               (isSame ? 0.4 : 0);
    });
    game.topic = best.topic;
    game.genre = best.genre;
    game.secondGenre = best.secondGenre;
}

// The first licence is free, so there is always something to develop for.
std::vector<Strategy::Platform> Strategy::listPlatforms(const Game& game) const {
    return KVTExtensions::filter(platforms_->getPlatformsOnMarket(company()), [&](const auto& platform) {
        const bool isLicenced = KVTExtensions::contains(company().licencedPlatforms, platform);
        const double cost = double(platform->developmentCosts + (isLicenced ? 0 : platform->licencePrize));
        return platforms_->doesPlatformSupportGameSize(*platform, game.gameSize) &&
               (cost == 0 || canSpend(cost) || (isLicenced && platform->id == "PC"));
    });
}

double Strategy::expectSales(Game& game, const std::vector<Platform>& platforms) const {
    constexpr double goodScore = 7;
    game.platforms = platforms;
    const auto reach = sales_->CalculateReach(company(), game, company().getCurrentDate().year, 0, goodScore);
    const double fit = platforms_->getGenreWeighting(platforms, game.genre.get(), game.secondGenre.get());
    return (reach[0] + reach[1] + reach[2]) * fit * fit;
}

void Strategy::choosePlatforms(Game& game) {
    const std::size_t places = company().canDevelopMultiPlatform() && game.gameSize != "small" ? 2 : 1;
    std::vector<Platform> chosen;
    while (chosen.size() < places) {
        const double before = chosen.empty() ? 0 : expectSales(game, chosen);
        const auto with = [&](const Platform& platform) {
            return expectSales(game, KVTExtensions::concat(chosen, std::vector{platform}));
        };
        const Platform next = choose(KVTExtensions::except(listPlatforms(game), chosen), with);
        if (!next || with(next) < before * 1.2) break;
        if (KVTExtensions::contains(company().availablePlatforms, next)) gameManager_->buyPlatform(next);
        chosen.push_back(next);
    }
    game.platforms = chosen;
}

Strategy::Features Strategy::pickGraphics(const Game& game) {
    const auto styles = KVTExtensions::filter(
        gameManager_->getAvailableGameFeatures(game.engine.get()),
        [&](const auto& item) { return item->techLevel && canSpend(item->getDevCost(game)); });
    if (styles.empty()) return {research_->textGraphics};
    return {choose(styles, [](const auto& item) { return *item->techLevel; })};
}

// The stages
// -------------------------------------------------------------------------------------------------------

std::vector<float> Strategy::shareOutTime(const Game& game, const MissionList& missions) {
    return KVTExtensions::map(missions, [&](const auto& mission) {
        const double weighting = missions_->getGenreWeighting(*mission, game);
        const double right = weighting >= 0.9 ? 1 : weighting >= 0.8 ? 0.5 : 0.1;
        return float(style.care * right + (1 - style.care) * draw()) * 100;
    });
}

// Each mission gets whoever is best at it, as long as nobody has too much to do.
void Strategy::shareOutWork(Game& game, const MissionList& missions, const std::vector<float>& sliders) {
    if (!game.isStaffResponsibilityEnabled()) return;
    const auto shares = DevelopmentStage::ConvertToDisplayValues(sliders);
    for (const auto& mission : missions) game.flags.featureResponsibility.erase(mission->id);
    for (const auto& mission : missions) {
        std::string& responsible = game.flags.featureResponsibility[mission->id];
        const auto best = choose(company().staff, [&](const auto& member) {
            responsible = member->id;
            const double load = developmentStage_->getWorkload(*member, game, missions, shares);
            const double skill = member->designFactor * mission->designFactor +
                                 member->technologyFactor * mission->technologyFactor +
                                 (member->flags.expert == mission->id ? 0.5 : 0);
            return skill - std::max(0.0, load - 100) / 50;
        });
        responsible = best->id;
    }
}

// As much as the time is enough for.
Strategy::Features Strategy::pickFeatures(const Game& game, const MissionList& missions,
                                          const std::vector<float>& sliders) {
    const auto shares = DevelopmentStage::ConvertToDisplayValues(sliders);
    const auto usable = listUsableFeatures(game, *gameManager_);
    Features picked;
    for (std::size_t i = 0; i < missions.size(); ++i)
        for (const auto& feature : usable) {
            if (feature->category != missions[i]->id || feature->techLevel ||
                KVTExtensions::contains(game.features, feature) || draw() > 0.3 + 0.7 * style.care)
                continue;
            picked.push_back(feature);
            const bool isTooMuch = draw() < style.care && developmentStage_->getFeatureEfficiency(
                                                              game, *missions[i], shares[i], picked) < 90;
            if (isTooMuch || !canSpend(gameConcept_->getFeatureCosts(game, picked))) picked.pop_back();
        }
    return picked;
}

bool Strategy::isReadyForRelease(const Game& game) const {
    const double points = game.designPoints + game.technologyPoints;
    return game.bugs <= points * 0.3 * (1 - style.care);
}

// Answers
// ----------------------------------------------------------------------------------------------------------

// The first option is mostly the bolder one, and the one that lets the company grow or live on.
int Strategy::decide(const Notification& question) {
    if (question.options.size() < 2) return 0;
    const std::string& source = question.sourceId;
    const bool isChance =
        source.starts_with("moveToLevel") || source.starts_with("unlock") || source.ends_with("ailout");
    return draw() < (isChance ? 0.5 + style.care : 0.5) ? 0 : 1;
}

const Booth* Strategy::chooseBooth() {
    std::vector<const Booth*> booths;
    for (const Booth& booth : company().booths)
        if (booth.cost > 0 && canInvest(double(booth.cost) * 4)) booths.push_back(&booth);
    return choose(booths, [](const Booth* booth) { return booth->standFactor; });
}

std::optional<ApplicantData> Strategy::chooseApplicant(const std::vector<ApplicantData>& applicants) {
    const auto affordable = KVTExtensions::filter(
        applicants, [&](const ApplicantData& applicant) { return canSpend(6 * applicant.salary); });
    if (affordable.empty()) return {};
    return choose(affordable, [](const ApplicantData& applicant) {
        return applicant.qualityFactor + applicant.designFactor + applicant.technologyFactor +
               0.5 * applicant.speedFactor;
    });
}

}  // namespace Quorvane::KVT
