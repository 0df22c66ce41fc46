#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "events/Media.h"
#include "events/ThankYouLetter.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/persistence/DataStore.h"

// Goals, hints and invitations. Each comes once for a company, as soon as its condition holds.
namespace Quorvane::KVT {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;
using Message = Media::Message;

constexpr auto thankYouMessageShown = "thankYouMessageShown";  // on this installation

DataStore& dataStore() { return engine::service<DataStore>(); }

Message tellFansGoal(const std::string& text, int fans) {
    return write({.header = localize("Goal reached", "heading"),
                  .text = format(text, NumberTexts::getLongNumberString(fans)),
                  .icon = NotificationIconType::GamersEnquiry,
                  .category = NotificationCategory::CompanyMilestones,
                  .isMandatory = true});
}

bool hasFansForMediumGames(const Company& company) {
    return company.canDevelopMediumGames() && company.fans > 100000;
}

Message tellFansForMediumGames(const Company&) {
    return tellFansGoal(localize("You now have more than {0} fans! With such a big fan base you should now "
                                 "be able to self-publish medium games."),
                        100000);
}

bool hasFansForLargeGames(const Company& company) {
    return company.canDevelopLargeGames() && company.fans > 250000;
}

Message tellFansForLargeGames(const Company&) {
    return tellFansGoal(localize("You now have more than {0} fans! With such a big fan base you should now "
                                 "be able to self-publish large games."),
                        250000);
}

bool mayJoinConvention(const Company& company) {
    return company.currentLevel > 1 && company.isLaterOrEqualThan(8, 2, 1);
}

Message inviteToConvention(const Company& company) {
    return write({.header = localize("Game Convention"),
                  .text = format(
                      localize("Dear {0},\nWe have followed your progress in recent years and would like to "
                               "extend this formal invitation to participate in the biggest game convention "
                               "on the planet 'Games, Games, Games' also known as G3.{n}By having your own "
                               "company booth at G3 you can gain a lot of fans and hype for your games and "
                               "we think our audience would love to see you there.\nWe will contact you "
                               "yearly with booth options. Hope to see you at G3.\nThe G3 committee."),
                      company.name),
                  .icon = NotificationIconType::GameConvention,
                  .category = NotificationCategory::CompanyMilestones,
                  .isMandatory = true});
}

bool isStillInGarage(const Company& company) {
    return company.currentLevel == 1 && company.cash < 1000000 && company.isLaterOrEqualThan(4, 7, 2);
}

Message hintAtOffice(const Company&) {
    return write(
        {.header = localize("Goal Hint", "heading"),
         .text = localize(
             "If you have more than 1M in cash you will be able to move to the next level. This might sound "
             "a lot but don't worry. Once you release a hit game you will get to this amount easily."),
         .icon = NotificationIconType::NewOffice,
         .alert = "Goal Hint"});
}

bool isStillWithoutEngine(const Company& company) {
    return company.engines.empty() && company.isLaterOrEqualThan(3, 1, 2);
}

Message hintAtEngines(const Company&) {
    return write(
        {.header = localize("Engine Reminder", "heading"),
         .text = localize(
             "Don't forget creating custom game engines. This will improve your games a lot! You can create "
             "your custom engine through the action menu once you have researched the Custom Engine."),
         .alert = "Engine Reminder"});
}

bool isOwedThanks(const Company& company) {
    return company.isLaterOrEqualThan(1, 12, 3) && !dataStore().getValue(thankYouMessageShown);
}

Message thank(const Company& company) {
    dataStore().setValue(thankYouMessageShown, true);
    return writeThankYouLetter(company.PlayerName());
}

bool mayHavePublisher(const Company& company) { return company.canDevelopMediumGames(); }

Message offerPublishers(const Company& company) {
    const Message letter = write(
        {.header = localize("Publishing Contracts", "heading"),
         .text = format(
             localize(
                 "Hi {0},\nI have followed the progress of {1} for a while and it seems that with your "
                 "recent expansion you have started developing larger games.\nLarger games deserve to be "
                 "seen by more people and this is where a publisher can come in handy.{n}A publisher will "
                 "market and publish your game around the world. They will also help fund development. In "
                 "return they keep most of the profits but since the game will sell a lot more it is usually "
                 "still worth it.{n}I can put you in touch with some publishers so you can look at some of "
                 "the available contracts. Just let me know.\nRosalind Fairpage{n}Find Publishing Contract "
                 "has been unlocked. It is accessible in the action menu."),
             company.PlayerName(), company.name),
         .icon = NotificationIconType::PublisherContracts,
         .isMandatory = true});
    letter->setFlag("publishersEnabled", true);
    return letter;
}

// Two multi-platform games unlock it: with their reports, or from year 24 on without them.
bool knowsMultiplePlatforms(const Company& company) {
    if (!company.canDevelopMultiPlatform()) return false;
    const bool isCommonKnowledge = company.isLaterOrEqualThan(24, 2, 1);
    return 1 < std::ranges::count_if(company.gameLog, [&](const auto& game) {
               return game->platforms.size() >= 2 && (game->flags.postMortemCompleted || isCommonKnowledge);
           });
}

Message suggestOptimizing(const Company&) {
    const Message insight = write(
        {.header = localize("New Insight", "heading"),
         .text = localize("Looking at our past multi-platform games it becomes clear that we should be able "
                          "to drastically reduce the cost of developing a single game for multiple platforms "
                          "if we could better optimize our game engines for multi-platform development."),
         .icon = NotificationIconType::GamersEnquiry,
         .weeks = 2,
         .isMandatory = true});
    insight->setFlag("multiPlatformOptimizeResearchAvailable", true);
    return insight;
}

}  // namespace

const std::vector<TriggerNotification> Media::TriggerNotifications = {
    {"mediumFansTargetReached", hasFansForMediumGames, tellFansForMediumGames, true},
    {"largeFansTargetReached", hasFansForLargeGames, tellFansForLargeGames, true},
    {"gameConvention", mayJoinConvention, inviteToConvention},
    {"level2Guide", isStillInGarage, hintAtOffice, true},
    {"engineHint", isStillWithoutEngine, hintAtEngines, true},
    {"thankYou", isOwedThanks, thank},
    {"publisherUnlock", mayHavePublisher, offerPublishers},
    {"multiplatformOptimizationUnlock", knowsMultiplePlatforms, suggestOptimizing},
};

std::vector<Message> Media::getTriggered(Company& company) {
    const auto due = KVTExtensions::filter(TriggerNotifications, [&](const TriggerNotification& hint) {
        return !KVTExtensions::contains(company.triggerNotificationsShown, hint.id) && hint.trigger(company);
    });
    return KVTExtensions::map(due, [&](const TriggerNotification& hint) {
        company.triggerNotificationsShown.push_back(hint.id);
        return hint.isFixed ? getFixed(hint.id, company, hint.getNotification)
                            : hint.getNotification(company);
    });
}

}  // namespace Quorvane::KVT
