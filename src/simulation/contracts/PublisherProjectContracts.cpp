/*
 * Draws publisher deals for whole games from a stored seed and writes the letter that closes a
 * deal. A request first fetches the seed; if that renewed it, or no topics are stored, the pools
 * of topic and platform ids are filled again. The ids are then turned into objects, and the deals
 * are drawn one after another from a single generator, so each deal depends on all draws before
 * it. Every deal that names a genre or topic also joins a list of exclusions that steers the
 * topics of the next ones.
 */
#include "simulation/contracts/PublisherProjectContracts.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "engine/core/Random.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Audience.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "simulation/General.h"

namespace Quorvane::KVT {

using KVTExtensions::findById;
using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::map;
using KVTExtensions::pickRandom;

static const std::vector<PublisherProjectContracts::PublisherContractTemplate> publishers{
    {"ActiveVisionaries", "Active Visionaries"},
    {"ea", "Electronic Mass Productions"},
    {"RockvilleSoftworks", "Rockville Softworks"},
    {"BlueBitGames", "Blue Bit Games"},
    {"CapeCom", "CapeCom"},
    {"Codemeisters", "Codemeisters"},
    {"DeepPlatinum", "Deep Platinum"},
    {"InfroGames", "InfroGames"},
    {"LoWoodProductions", "LoWood Productions"},
    {"TGQ", "TGQ"},
    {"ÜberSoft", "ÜberSoft"},
};

// Payments and penalties are whole multiples of this amount.
static constexpr double paymentStep = 5000;

template <class List>
static std::vector<std::string> idsOf(const List& list) {
    return map(list, [](const auto& entry) { return entry->id; });
}

std::vector<ProjectContract> PublisherProjectContracts::getContract(Company& company) {
    return generatePublisherContracts(
        company, projectContracts_->getGenericContractsSettings(company, "publisher"), 5);
}

std::vector<ProjectContract> PublisherProjectContracts::generatePublisherContracts(
    Company& company, ProjectContractSettings& settings, int maxNumber) {
    // Copied before getSeed, which may replace the seed; the comparison below shows whether it
    // did.
    const auto seedBefore = settings.seed;
    MersenneTwister random(projectContracts_->getSeed(settings));
    if (settings.seed != seedBefore || settings.topics.empty()) fillPools(company, settings);
    const Pools pools = readPools(company, settings);
    // A working copy: generateDeal appends to it, and the stored list must stay as it was for the
    // next request to replay the same deals.
    std::vector<Exclude> excludes = settings.excludes;

    int count = ProjectContracts::getRandomInt(random, maxNumber);
    if (settings.initialSettings) count = std::max(1, count);
    const auto market = platforms_->getPlatformsOnMarket(company);
    // A platform that was retired meanwhile makes room for another deal.
    const int rounds = 100;
    std::vector<ProjectContract> deals;
    // A refused deal raises count, so with a count of 2 and one refusal the loop runs three times
    // and still returns 2 deals. The cap on rounds ends the loop even if every deal is refused.
    for (int i = 0; i < count && i < rounds; ++i) {
        ProjectContract deal = generateDeal(company, pools, excludes, random);
        if (!deal.platform.empty() && !findById(market, deal.platform))
            ++count;
        else
            deals.push_back(std::move(deal));
    }
    return deals;
}

// The pools are stored, so that research during the half-year does not change its deals.
void PublisherProjectContracts::fillPools(Company& company, ProjectContractSettings& settings) const {
    settings.researchedTopics = idsOf(company.topics);
    settings.topics =
        idsOf(KVTExtensions::concat(company.topics, general_->getTopicsAvailableForResearch(company)));
    // Platforms that cannot take a medium game are left out. The size loop in generateDeal relies
    // on this: medium is among its choices, so it finds a fitting size.
    settings.platforms =
        idsOf(KVTExtensions::filter(platforms_->getPlatformsOnMarket(company), [&](const auto& platform) {
            return !platform->isCustom &&
                   platforms_->doesPlatformSupportGameSize(*platform, GameSize::medium);
        }));
    // Starts over with the genre and topic of the company's last game, if there is one, so that
    // new deals do not ask for the same combination.
    settings.excludes.clear();
    if (const auto last = KVTExtensions::last(company.gameLog))
        settings.excludes.push_back({last->genre->id, last->topic->id});
}

PublisherProjectContracts::Pools PublisherProjectContracts::readPools(
    Company& company, const ProjectContractSettings& settings) const {
    Pools pools;
    const auto isUnknown = [&](const auto& topic) {
        // Compares with the stored list, not with the company's present topics, so a topic
        // researched since then still counts as unknown for these deals.
        return !KVTExtensions::contains(settings.researchedTopics, topic->id);
    };
    pools.topics = map(settings.topics, [&](const auto& id) { return findById(topics_->topics, id); });
    // Has to come before the filter, which dereferences each topic.
    std::erase(pools.topics, nullptr);
    pools.unknownTopics = KVTExtensions::filter(pools.topics, isUnknown);
    const auto all = platforms_->getPlatforms(company, true);
    // An id that is not found leaves a null entry; if that is picked, the deal has no platform.
    pools.platforms = map(settings.platforms, [&](const std::string& id) { return findById(all, id); });
    return pools;
}

std::shared_ptr<TopicType> PublisherProjectContracts::pickTopic(const Pools& pools,
                                                                const GameGenreType* genre,
                                                                const std::vector<Exclude>& excludes,
                                                                MersenneTwister& random) const {
    // Limits the search when the exclusions cover nearly everything; after that the deal goes
    // without a topic.
    constexpr int tries = 1000;
    for (int i = 0; i < tries; ++i) {
        // Seven in ten tries look at topics still to be researched. The rest use the full pool,
        // which contains those too.
        const bool isUnknown = random.random() <= 0.7;
        const auto topic = pickRandom(isUnknown ? pools.unknownTopics : pools.topics, &random);
        const auto matches = [&](const Exclude& exclude) {
            // With a genre, the whole pair must match; without one, the topic alone is enough. If
            // genre A with topic X is excluded, X may still appear with genre B, but not in a deal
            // open to any genre.
            return exclude.topic == topic->id && (!genre || exclude.genre == genre->id);
        };
        // The null test comes first, because matches dereferences the topic.
        if (!topic || std::ranges::none_of(excludes, matches)) return topic;
    }
    return nullptr;
}

// Each draw has its own statement: equal seeds must give equal deals.
ProjectContract PublisherProjectContracts::generateDeal(Company& company, const Pools& pools,
                                                        std::vector<Exclude>& excludes,
                                                        MersenneTwister& random) const {
    std::shared_ptr<GameGenreType> genre;
    std::shared_ptr<TopicType> topic;
    std::shared_ptr<PlatformType> platform;
    double demand = 0;  // 0 to 1
    // The genre is drawn before the topic, since pickTopic needs it to check the exclusions.
    // Naming a genre or a topic adds 0.1 each to demand, and a later draw adds up to 0.8.
    if (random.random() <= 0.7) {
        genre = pickRandom(general_->getAvailableGenres(company), &random);
        demand = 0.1;
    }
    if (random.random() <= 0.7) topic = pickTopic(pools, genre.get(), excludes, random);
    if (topic) demand += 0.1;
    if (genre || topic) excludes.push_back({genre ? genre->id : "", topic ? topic->id : ""});
    if (random.random() <= 0.7) platform = pickRandom(pools.platforms, &random);

    ProjectContract deal;
    if (company.canSetTargetAudience() && random.random() <= 0.2)
        deal.gameAudience = pickRandom(Audience::all, &random);
    demand += random.random() * 0.8;
    // With a genre, no topic and a draw of 0.5, demand is 0.1 + 0.4 = 0.5, so the required score
    // is 2 + 4 = 6.
    deal.minScore = std::floor(demand * 5) + 4;
    std::vector sizes{GameSize::medium};
    // One medium entry and three large ones make a large game three times as likely.
    if (company.canDevelopLargeGames()) sizes.insert(sizes.end(), 3, GameSize::large);
    do deal.gameSize = pickRandom(sizes, &random);
    while (platform && !platforms_->doesPlatformSupportGameSize(*platform, deal.gameSize));

    const double budget = deal.gameSize == GameSize::large ? 750000 : 150000;
    // A score of 6 for a medium game gives 0.6 * 150000 = 90000. The max ensures at least one
    // step.
    deal.payment = std::max(1.0, std::floor(deal.minScore / 10 * budget / paymentStep)) * paymentStep;
    const double severity = random.random();
    // The penalty is 1.2 to 3 times the payment and is stored as a positive number. For 90000 and
    // severity 0.5 that is 189000, rounded down to 185000.
    deal.penalty =
        std::floor((deal.payment * 1.2 + severity * deal.payment * 1.8) / paymentStep) * paymentStep;
    const bool isMakersOwn = platform && !platform->company.empty() && random.random() <= 0.2;
    deal.publisher = isMakersOwn ? platform->company : pickRandom(publishers, &random).name;

    deal.id = id;
    deal.type = ProjectContract::typeGameContract;
    // Comes from the engine's generator, so it takes no draw from the seeded sequence.
    deal.refNumber = int(std::floor(double(engine::randomValue()) * 65535));
    deal.name = (topic ? topic->NameLocalized() : localize("Any Topic")) + " / " +
                (genre ? genre->NameLocalized() : localize("Any Genre"));
    deal.description = format(localize("Publisher: {0}"), deal.publisher);
    // A field stays unset where the deal leaves the choice open. For the platform,
    // generatePublisherContracts relies on that to skip its market check.
    if (topic) deal.topic = topic->id;
    if (genre) deal.genre = genre->id;
    if (platform) deal.platform = platform->id;
    // Demand 0.5 gives floor(11) / 100, a share of 11 percent; the range is 7 to 15 percent.
    deal.royaltyRate = std::floor(demand * 8 + 7) / 100;
    return deal;
}

void PublisherProjectContracts::complete(Company& company, bool success, const ProjectContract& contract) {
    const std::string verdict =
        success ? localize("The game meets the required ratings. We are looking forward to future business.")
                : localize(
                      "The game doesn't live up to expectations.\nAs per contract a penalty will be applied "
                      "to your account.");
    // The letter is due after 2 to 4 weeks.
    const double delay = 2 + 2 * company.getRandom();
    const auto letter = write({.header = localize("Publisher", "heading"),
                               .text = contract.publisher + ": " + verdict,
                               .icon = NotificationIconType::PublisherContracts,
                               .weeks = delay,
                               .isMandatory = true});
    // Negated because the deal holds a positive penalty. A success changes no cash here.
    if (!success) letter->adjustCash(-contract.penalty, localize("contract penalty", "heading"));
    company.notifications.push_back(letter);
}

}  // namespace Quorvane::KVT
