#include "simulation/market/SalesEvents.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::pickRandom;

using Texts = std::vector<std::string>;

// --- records

namespace {

struct Milestone {
    double units, factor;
    const char* status = "";  // such as "gold"
};

constexpr Milestone companyMilestones[] = {{100000, 0.3}, {50000, 0.2}, {10000, 0.1}};
// texts to translate
constexpr Milestone industryMilestones[] = {{100000000, 0.9},           {50000000, 0.8},
                                            {10000000, 0.7, "Diamond"}, {5000000, 0.6},
                                            {1000000, 0.5, "Platinum"}, {500000, 0.4, "Gold"}};

// Saves keep these keys, so they must not follow the language.
std::string keyOf(const Milestone& milestone) {
    const bool millions = milestone.units >= 1000000;
    return "game" + KVTExtensions::textOf(milestone.units / (millions ? 1000000 : 1000)) +
           (millions ? "M" : "K") + "sales";
}

std::string closingRemark(const Company& company, double units) {
    if (units == 50000000)
        return format(localize("Only a true master of the industry could achieve such a milestone. {0} will "
                               "forever be remembered in gaming history for this."),
                      company.PlayerName());
    if (units == 10000000)
        return localize(pickRandom(Texts{"An incredible achievement", "This is an unbelievably high number.",
                                         "This game truly deserves to be called AAA."}));
    return format(
        localize(pickRandom(Texts{
            "The excitement around the game seems to have no end.", "We wonder how many more it will sell.",
            "Competitors have been observed muttering jealous remarks.", "Go {0}! Well done!"})),
        company.name);
}

}  // namespace

std::optional<double> SalesEvents::getSaleRecord(Company& company, Game& game) {
    if (game.flags.royaltyRate) return 0;
    if (const auto record = getCompanyRecord(company, game)) return record;
    return getIndustryRecord(company, game);
}

std::optional<double> SalesEvents::getCompanyRecord(Company& company, const Game& game) {
    if (company.flags.game100Ksales) return {};
    auto& told = company.flags.saleFlags;
    const auto record = std::ranges::find_if(companyMilestones, [&](const Milestone& milestone) {
        return game.unitsSold > milestone.units && !told[keyOf(milestone)];
    });
    if (record == std::end(companyMilestones)) return {};
    for (auto lower = record; lower != std::end(companyMilestones); ++lower) told[keyOf(*lower)] = true;
    company.notifications.push_back(
        write({.header = localize("Sales Record", "heading"),
               .text = format(
                   localize("{0} has achieved a company sales record with over {1} units sold!\nThis is an "
                            "important milestone in the history of {2}!"),
                   game.title, NumberTexts::getShortNumberString(record->units), company.name),
               .category = NotificationCategory::CompanyMilestones,
               .alert = "Sales Record"}));
    return record->factor;
}

std::optional<double> SalesEvents::getIndustryRecord(Company& company, Game& game) {
    const auto record = std::ranges::find_if(
        industryMilestones, [&](const Milestone& milestone) { return game.unitsSold > milestone.units; });
    if (record == std::end(industryMilestones) || game.flags.saleFlags[keyOf(*record)]) return {};
    std::string text =
        format(localize("We just got word that {0} which was recently released by {1} has racked "
                        "up over {2} in sales."),
               game.title, company.name, NumberTexts::getShortNumberString(record->units)) +
        "\n";
    if (*record->status && company.getRandom() > 0.5)
        text += format(localize("If the game were a music record it would have {0} status.{n}",
                                "{0} gold, platinum etc."),
                       localize(record->status, "music record status"));
    text += closingRemark(company, record->units);
    company.notifications.push_back(write({.header = localize("Industry News", "heading"),
                                           .text = text,
                                           .icon = NotificationIconType::IndustryNews,
                                           .category = NotificationCategory::CompanyMilestones,
                                           .alert = "Sales Record"}));
    game.flags.saleFlags.SetSaleFlag(keyOf(*record), true);
    return record->factor / (game.flags.salesAnomaly + 1);
}

// --- interviews before the release

namespace {

struct Verdict {
    double factor;
    const char* text;
};

// By the score, then for a modest and a bold interview.
// texts to translate
constexpr Verdict verdicts[][2] = {
    {{0.2, "was just humble as the game received critical acclaim."},
     {0.5, "was spot on as the game has received very positive reviews."}},
    {{0.4, "was right to stay realistic as the game is good but nothing too our of the ordinary."},
     {-0.2, "should've been more careful as the final product doesn't match the hyped expectations."}},
    {{0, ""}, {-0.5, "needs a lesson in how to be humble as the game received mediocre reviews."}},
};

std::string recallInterview(bool hyped, const std::string& title) {
    return hyped ? format(localize(" made very bold remarks about their then-in-development game {0} "
                                   "predicting that it will be über successful.",
                                   "fragment: hypgfr1"),
                          title)
                 : format(localize(" was holding back when discussing their expections for {0}.",
                                   "fragment: hypgfr2"),
                          title);
}

}  // namespace

double SalesEvents::getHypedGameEvent(Company& company, Game& game) {
    const InterviewHypedType& interview = *game.flags.interviewHyped;
    const Verdict& verdict = verdicts[game.score > 8 ? 0 : game.score > 6 ? 1 : 2][interview.decision];
    if (verdict.factor == 0) return 0;
    const std::string player = company.PlayerName();
    const std::string text =
        format(localize("In an exclusive interview a while ago, {0} from {1}",
                        "followed by sentence fragment (hypgfr1 or hypgfr2)"),
               player, company.name) +
        recallInterview(interview.decision, game.title) + "{n}" +
        format(localize("Now, that the game is out on the market the consensus is that {0} {1}",
                        "{0} is player name, {1} is description"),
               player, localize(verdict.text, "fragment")) +
        "\n\n" +
        localize(verdict.factor > 0 ? "Overall, this had a positive effect on sales."
                                    : "Overall, this had a negative effect on sales.");
    company.notifications.push_back(write(
        {.header = interview.source ? interview.source->name : "", .text = text, .alert = "Game Review"}));
    return verdict.factor;
}

// --- top scores

static std::string firstTopScoreStory(const Company& company, const Game& game) {
    return format(localize(
                      "According to our market research the recently published game '{0}' is a surprise hit "
                      "with players."),
                  game.title) +
           "\n\n" +
           format(
               localize("The developer {0} is fairly new to the gaming industry but we cannot wait for what "
                        "they will develop next!"),
               company.name);
}

static std::string secondTopScoreStory(const Company& company, const Game& game) {
    const ReviewType& best = *std::ranges::max_element(game.reviews, {}, &ReviewType::score);
    return format(
               localize("The latest game by {0} has received very positive reviews overall!\n{1} gave it a "
                        "'{2}' saying '{3}'."),
               company.name, best.reviewerName, best.score, best.message) +
           "\n" +
           format(localize("If {0} continues to innovate like this they might become a new fan favorite!"),
                  company.name);
}

static std::string thirdTopScoreStory(const Company& company, const Game& game) {
    return format(localize("{0}, the newest game by {1} has caused a storm of good reviews and excited "
                           "customers."),
                  game.title, company.name) +
           "\n\n" +
           format(
               localize("Industry professionals say that {0} is one of these rare games that will set a new "
                        "quality standard for future games.{n}"),
               game.title) +
           format(localize("It seems that {0} really has made gaming history with {1}!\nWell done!"),
                  company.name, game.title);
}

std::optional<double> SalesEvents::getTopScoreSalesEvent(Company& company, Game& game) {
    if (game.flags.topScoreAchievementShown) return {};
    std::string text;
    double factor = 0;
    switch (company.topScoreAchievements) {
        case 1:
            text = firstTopScoreStory(company, game), factor = 0.2;
            break;
        case 2:
            text = secondTopScoreStory(company, game), factor = 0.3;
            break;
        case 3:
            text = thirdTopScoreStory(company, game), factor = 0.5;
            break;
        default:
            if (game.score >= 9) text = generateReviewMessage(company, game);
            if (text.empty()) return {};
            factor = company.getRandom() * 0.4;
    }
    game.flags.topScoreAchievementShown = true;
    company.notifications.push_back(write({.header = localize("News", "heading"),
                                           .text = text,
                                           .category = NotificationCategory::CompanyMilestones,
                                           .alert = "Game Review"}));
    return factor;
}

}  // namespace Quorvane::KVT
