#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"

// The first people who care about a young company: a club, the local news and a gaming site.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// --- the hobby computer club

bool mayInviteToClub(Company& company) {
    return !company.flags.hobbyComputerClub && company.currentLevel == 1 && company.gameLog.size() >= 2 &&
           company.isEarlierOrEqualThan(2, 0, 0);
}

Message inviteToClub(Company& company, Character*) {
    company.flags.hobbyComputerClub = true;
    const auto game = KVTExtensions::pickRandom(company.gameLog);
    return write(
        {.header = localize("Invitation", "heading"),
         .text = format(
             localize("Hi, my name is Barnaby Pixton and I'm the host of the local hobby computer club. I "
                      "just discovered that your company is close-by. I'm a huge fan of {0} and would love "
                      "for you to join our meetup this week!\nEagerly awaiting your reply.\nBarnaby"),
             game->title),
         .options = {localize("Sure", optionComment), localize("No time", optionComment)},
         .source = "hobbyComputerClub",
         .icon = Icon::GamersEnquiry,
         .alert = "Developer Meetup"});
}

void answerClub(const std::string& text) {
    followUp({.header = localize("Invitation", "heading"),
              .text = text + "\nBarnaby",
              .icon = Icon::GamersEnquiry});
}

void visitClub(const Answer& answer) {
    if (answer.decision != 0) {
        changeSecrecy(1);
        return answerClub(localize("Sorry to hear that you are busy."));
    }
    answerClub(localize("Thank you very much! I'm sure our members will love what you have to say."));
    queue({.header = localize("Computer Club", "heading"),
           .text = localize("Hey, I'm Wendy Loopwright. We met at the Hobby Computer Club a week ago. Just "
                            "wanted to say thanks for talking about your projects. I love your games and "
                            "have told all my friends about them."),
           .icon = Icon::GamersEnquiry,
           .weeks = 2,
           .alert = "Developer Meetup"});
    const double hype = random() * 5 + 8;
    (company().currentGame ? company().currentGame->hypePoints : company().flags.nextGameHypeBonus) += hype;
}

// --- the local news

bool mayBeInLocalNews(Company& company) {
    return !company.flags.localNewsPaper && company.currentLevel == 1 && !company.gameLog.empty() &&
           company.isEarlierOrEqualThan(2, 7, 0);
}

Message askForLocalNews(Company& company, Character*) {
    company.flags.localNewsPaper = true;
    return write(
        {.header = localize("Local News", "heading"),
         .text = localize(
             "Hello, I'm Greta Inkwell from the local news. I've heard rumours that you are already working "
             "on your next game and would love to do an interview about this. Do you have some time?"),
         .options = {localize("Sure", optionComment), localize("No time", optionComment)},
         .source = "localNewsPaper",
         .icon = Icon::LocalNewsAndMedia,
         .isGameInterview = true,
         .preview = "Game Interview"});
}

std::string describeLocalInterview() {
    const Company& company = decisions::company();
    const Game* game = company.currentGame.get();
    const std::string experience = game && game->flags.isNewCombination
                                       ? localize("not done", "localNewsPaperFragment")
                                       : localize("already done", "localNewsPaperFragment");
    return format(
        localize(
            "{0}, a local start-up, is trying to make it big in the gaming industry. The company has already "
            "published {1} games and is working hard on their next.{n}In an interview founder {2} said that "
            "the next game is going to be a {3}/{4} game, something the company has {5} before. It's great "
            "to see small local companies enter exciting new industries. All the best of luck to {0}.",
            "{0} is company name, {1} nr. of games, {2} player name, {3} topic name, {4} genre name, {5} "
            "either not done/already done (localNewsPaperFragment)"),
        company.name, company.gameLog.size(), company.PlayerName(), game ? game->topic->NameLocalized() : "?",
        game ? game->genre->NameLocalized() : "?", experience);
}

void answerLocalNews(const Answer& answer) {
    const std::string header = localize("Local News", "heading");
    if (answer.decision != 0) {
        changeSecrecy(1);
        if (!answer.isAutoDismiss)
            followUp(
                {.header = header, .text = localize("Sorry to bother you"), .icon = Icon::LocalNewsAndMedia});
        return;
    }
    followUp({.header = header,
              .text = localize(
                  "Great!\n\n\n... Thank you for your time.{n}The interview should be published soon."),
              .icon = Icon::LocalNewsAndMedia,
              .isMandatory = true});
    company().flags.interviewHypePointsBonus = random() * 8 + 5;
    queue({.header = header,
           .text = describeLocalInterview(),
           .source = "localNewsActiveCallback",
           .icon = Icon::LocalNewsAndMedia,
           .weeks = 0.5,
           .alert = "Local News"});
}

// The hype of an interview arrives when its story is closed or expires.
void spreadInterview(const Answer&) {
    const double hype = std::exchange(company().flags.interviewHypePointsBonus, 0);
    if (company().currentGame) company().currentGame->hypePoints += hype;
}

// --- the first game for mature players

// True only once: asking sets the flag.
bool isFirstMatureGame(Company& company) {
    return company.currentGame->targetAudience == Audience::mature &&
           !std::exchange(company.flags.firstMatureGame, true);
}

double mediaDelay(double weeks) { return engine::service<GameConfig>().isNewGameInterviewSystem ? 0 : weeks; }

Message askAboutMatureGame(Company&, Character*) {
    return write(
        {.header = localize("Media Enquiry", "heading"),
         .text = localize("Hi, this is Theo Scrollfield, a reporter for Planet GG.\nWe've heard a "
                          "rumour that your company is developing a game for mature "
                          "audiences.\nWould you be willing to give an interview about this?"),
         .options = {localize("Give interview", optionComment), localize("No comment", optionComment)},
         .source = "firstAdultGame",
         .icon = Icon::LocalNewsAndMedia,
         .weeks = mediaDelay(2),
         .isGameInterview = true,
         .preview = "Game Interview"});
}

std::string quoteExperts() {
    return localize(
        "Many industry experts say that sooner or later games with mature themes will become more common. We "
        "are curious to see how the market will react to these games.");
}

void giveMatureInterview() {
    Company& company = decisions::company();
    company.PlayerCharacter()->adjustBoostRechargeProgress(0.3);
    company.PlayerCharacter()->adjustEfficiency(0.3);
    company.flags.interviewHypePointsBonus = random() * 12 + 5;
    queue({.header = localize("Industry News", "heading"),
           .text =
               format(localize(
                          "Planet GG has recently published an interview with {0}. According to the "
                          "interview the company is working on its first game targeted at mature players. "
                          "{1}, owner and CEO of {0} said, 'We think that players are looking for more "
                          "mature content in games and we are willing to take a risk to give it to them.'{n}",
                          "{0} company name, {1} staff name"),
                      company.name, company.PlayerName()) +
               quoteExperts(),
           .source = "firstMatureGameInterviewActiveCallback",
           .icon = Icon::IndustryNews,
           .weeks = 1,
           .isMandatory = true});
    followUp({.header = localize("Media Enquiry", "heading"),
              .text = localize(
                  "Great!\n\n\n... Thank you for your time.{n}We will publish the interview next week."),
              .icon = Icon::LocalNewsAndMedia,
              .isMandatory = true});
}

void refuseMatureInterview(bool isAutoDismiss) {
    changeSecrecy(1);
    company().flags.interviewHypePointsBonus = random() * 4 + 2;
    queue({.header = localize("Industry News", "heading"),
           .text = format(localize("There have been rumours circulating in the industry that {0} might be "
                                   "working on a game for mature audiences.",
                                   "{0} company name"),
                          company().name) +
                   "{n}" + quoteExperts(),
           .source = "firstMatureGameInterviewActiveCallback",
           .icon = Icon::IndustryNews,
           .weeks = 1 + mediaDelay(2),
           .alert = "Industry Rumours"});
    if (!isAutoDismiss)
        followUp({.header = localize("Media Enquiry", "heading"),
                  .text = localize("Okay. Thank you for your time."),
                  .icon = Icon::LocalNewsAndMedia,
                  .isMandatory = true});
}

void answerAboutMatureGame(const Answer& answer) {
    company().flags.secrecy = company().flags.secrecy.value_or(0);
    if (answer.decision == 0)
        giveMatureInterview();
    else
        refuseMatureInterview(answer.isAutoDismiss);
}

}  // namespace

void addEarlyPress(DecisionEvents& events) {
    events.hobbyComputerClub = event({.id = "hobbyComputerClub",
                                      .isRandomEvent = true,
                                      .trigger = mayInviteToClub,
                                      .complete = visitClub,
                                      .getNotification = inviteToClub});
    events.localNewsPaper = event({.id = "localNewsPaper",
                                   .isRandomEvent = true,
                                   .trigger = mayBeInLocalNews,
                                   .complete = answerLocalNews,
                                   .getNotification = askForLocalNews,
                                   .isGameInterview = true});
    events.localNewsActiveCallback =
        event({.id = "localNewsActiveCallback", .trigger = never, .complete = spreadInterview});
    events.firstMatureGame = event({.id = "firstAdultGame",
                                    .trigger = isFirstMatureGame,
                                    .complete = answerAboutMatureGame,
                                    .getNotification = askAboutMatureGame,
                                    .isGameInterview = true});
    events.firstMatureGameInterviewActiveCallback = event(
        {.id = "firstMatureGameInterviewActiveCallback", .trigger = never, .complete = spreadInterview});
}

}  // namespace Quorvane::KVT::decisions
