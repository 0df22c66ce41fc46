#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"

// What the press writes about the company's games and consoles.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

static std::string rate(std::string_view phrase) { return localize(phrase, "firstGameStoryRatingFragments"); }

std::string Media::createFirstGameStory(const Company& company) {
    const Game& game = *company.currentGame;
    std::string verdict =
        rate("received favorable reviews.\nWith such a good start {0} are sure to gain fans quickly.");
    if (game.score <= 3)
        verdict = rate(
            "got generally low scores from reviewers but with a bit of experience we are sure that we will "
            "see better games from {0} in the future.");
    else if (game.score <= 5.6)
        verdict = rate(
            "had a moderate response from reviewers. We are curious what {0} will deliver in the future.");
    return format(localize("{0}, a newcomer in the game industry, has just released their first game "
                           "'{1}'.\nThe game ",
                           "fragment, continue with firstGameStoryRatingFragments"),
                  company.name, game.title) +
           format(verdict, company.name);
}

// --- sequels

static std::string describeResponses(double score) {
    return localize(score > 9   ? "outstanding"
                    : score > 7 ? "great"
                    : score > 5 ? "moderate"
                    : score > 3 ? "below average"
                                : "pretty bad");
}

static std::shared_ptr<Notification> reviewFollower(Company& company, std::string_view header,
                                                    std::string text) {
    const double weeks = 2 + 2 * company.getRandom();
    return write({.header = std::string(header),
                  .text = std::move(text),
                  .icon = NotificationIconType::LocalNewsAndMedia,
                  .weeks = weeks,
                  .alert = "Game Review"});
}

void Media::createSequelStory(Company& company, const Game& game) {
    const auto original = company.getGameById(game.sequelTo);
    if (!original) return;
    std::string text = format(localize("{0} has recently released a sequel to their game {1}. The newest "
                                       "game in the series titled {2} was met with {3} responses."),
                              company.name, original->title, game.title, describeResponses(game.score));
    if (game.score > 6 && game.flags.hasBetterEngineThanSequel)
        text += " " + format(localize("Critics praised that {0} had a newer engine than the original, really "
                                      "driving technical innovation."),
                             game.title);
    if (game.flags.sequelsTooClose)
        text += "{n}" +
                format(localize("A major negative reaction came from fans who felt that with the original "
                                "coming out just {0} weeks before, the company is trying to milk the "
                                "franchise for more money without delivering much new for players to enjoy."),
                       game.releaseWeek - original->releaseWeek);
    company.notifications.push_back(reviewFollower(company, localize("Sequel"), text));
}

void Media::createExtensionPackStory(Company& company, const Game& game) {
    const auto original = company.getGameById(game.sequelTo);
    if (!original) return;
    std::string text = format(localize("{0} has recently released an expansion pack to their game {1}. The "
                                       "expansion pack titled {2} was met with {3} responses."),
                              company.name, original->title, game.title, describeResponses(game.score));
    if (game.flags.sequelsTooClose)
        text += format(localize("{n}A major negative reaction came from fans who felt that with the main "
                                "game coming out just {0} weeks before, the company is trying to milk the "
                                "franchise for more money without delivering much new for players to enjoy."),
                       game.releaseWeek - original->releaseWeek);
    company.notifications.push_back(reviewFollower(company, localize("Expansion Pack"), text));
}

// --- complaints

Media::Message Media::createSameGenreTopicStory(const Company& company, const Game& game) {
    if (game.score >= 7) return nullptr;
    return write(
        {.header = localize("Media Report"),
         .text = format(
             localize("The latest game by {0} has had reviewers scratching their heads. Rather than bringing "
                      "a new and innovative game to market the company delivered another {1}/{2} game which "
                      "is more or less the same setting as their previous game.{n}One reviewer commented:'I "
                      "think {3} was simply developed too soon after the previous game with not enough "
                      "innovations in technology and design.'"),
             company.name, game.topic->NameLocalized(), game.genre->NameLocalized(), game.title),
         .icon = NotificationIconType::IndustryNews,
         .alert = "Game Review"});
}

void Media::generateAudienceMismatchStory(Company& company, Game& game) {
    const std::string reviews = localize(game.score > 8   ? "outstanding"
                                         : game.score > 6 ? "good"
                                                          : "moderate");
    company.notifications.push_back(
        write({.header = localize("Sales Report"),
               .text = format(localize("It seems that the initial sales for {0} have fallen way below "
                                       "expected numbers. The game received {1} reviews but it seems that "
                                       "the chosen platform isn't very popular with the target audience.",
                                       "{1} is adjective like good, moderate, outstanding"),
                              game.title, reviews),
               .alert = "Bad Sales"}));
}

// --- off the market

void Media::createMMOEndStory(const Game& game) {
    const std::string& name = company().name;
    const double months =
        KVTExtensions::RoundToDecimals((company().currentWeek - game.releaseWeek) * 0.25, 1);
    std::string text =
        format(localize("We just got word that {0} is retiring its MMO game {1} from the market. The game "
                        "has been on the market for {2} months and racked up over {3} in sales.",
                        "{3} is an exact number"),
               name, game.title, NumberTexts::getLongNumberString(months),
               NumberTexts::getLongNumberString(game.unitsSold)) +
        " " +
        format(game.flags.isProfitable
                   ? localize("We are not quite sure why {0} has decided to take {1} off the market as the "
                              "game likely still generated income for the company.")
                   : localize("{1} was likely not profitable anymore as the maintenance costs were likely "
                              "larger than the income."),
               name, game.title) +
        "{n}";

    const auto refuge = KVTExtensions::find(company().gameLog, [&](const auto& other) {
        return other->id != game.id && other->flags.mmo && other->isOnSale();
    });
    double fansLost = 0;
    if (refuge) {
        text += format(localize("While fans of {0} weren't happy about the news many of them also play {1} "
                                "which is still on the market."),
                       name, refuge->title);
    } else {
        text +=
            format(localize("Fans of {1} have voiced complaints with one fan saying: 'I love {0} and played "
                            "{1} a lot but now that they took it off the market I don't know what MMO I "
                            "should play. If only {0} had released a new MMO I wouldn't be so upset.'"),
                   name, game.title);
        fansLost = std::floor(game.fansChanged * 0.1 * company().getRandom());
    }
    const Message news = write({.header = IndustryNewsHeadline(),
                                .text = text,
                                .icon = NotificationIconType::IndustryNews,
                                .weeks = 0.7,
                                .isMandatory = true});
    if (fansLost != 0) news->adjustFans(-fansLost);
    company().notifications.push_back(news);
}

void Media::createConsoleEndStory(const PlatformType& console) {
    const int version = console.version;
    const std::string ordinal = version == 1   ? localize("first")
                                : version == 2 ? localize("second")
                                : version == 3 ? localize("third")
                                               : std::to_string(version);
    publish({.header = IndustryNewsHeadline(),
             .text = format(localize("{0} has taken their game console {1} off the market.\n{1} was the {2} "
                                     "console created by the company."),
                            company().name, console.name, ordinal),
             .icon = NotificationIconType::IndustryNews,
             .image = console.iconUri,
             .weeks = 0.4});
}

// --- on the market

static std::string describeTechnology(const PlatformType& console) {
    return console.isGoodTech ? localize(
                                    "The console seems to really push the limits of technology and is the "
                                    "most modern console ever to hit shelves.")
                              : localize(
                                    "The console does not seem quite on par with the high tech competitors "
                                    "but we will see what players think.");
}

static std::string describeFeatures(const PlatformType& console) {
    return format(localize(" Looking at the features of {0}, it seems that the "), console.name) +
           (console.featureFactor >= 0.8 ? localize("list is extensive which is a good sign and could lead "
                                                    "to a wide variety of games becoming available.")
                                         : localize("list is a bit slim. Don't expect too many gadgets and "
                                                    "controllers to be available for this console."));
}

static std::string describeQuality(const PlatformType& console) {
    const std::string start = format(localize("First tests indicate that {0}"), console.name);
    if (console.qF >= 0.8)
        return start +
               localize("'s build quality is excellent and will likely run for decades without issues.");
    return start + " " +
           (console.qF >= 0.5 ? localize("is of average build quality. Don't expect it to last forever but "
                                         "in general you should not see many issues.")
                              : localize("is a bit fragile. We wouldn't be surprised if you need to make use "
                                         "of the warranty sooner or later."));
}

static std::string conclude(std::string_view phrase) {
    return localize(phrase, "fragment, started with 'All in all'");
}

static std::string predictSuccess(const PlatformType& console) {
    if (console.successFactor >= 1)
        return conclude("we think that the console will stir up the market and prove to be very successful.");
    if (console.successFactor >= 0.8)
        return conclude(
            "we think that the console will do reasonably well in the market and it is a welcome addition.");
    return conclude(
        "it's hard to say whether the console will do well as there are so many other good products on the "
        "market.");
}

void Media::createConsoleStartStory(const PlatformType& console) {
    std::string conclusion =
        localize("All in all ", "fragment continues with 'we think that the console...'");
    conclusion.erase(conclusion.find_last_not_of(' ') + 1);
    publish({.header = IndustryNewsHeadline(),
             .text = format(localize("{0} has released their game console {1} today."), company().name,
                            console.name) +
                     " " + describeTechnology(console) + describeFeatures(console) + "{n}" +
                     describeQuality(console) + "\n" + conclusion + " " + predictSuccess(console),
             .icon = NotificationIconType::IndustryNews,
             .image = console.iconUri,
             .weeks = 0.4,
             .isMandatory = true});
}

}  // namespace Quorvane::KVT
