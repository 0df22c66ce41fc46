#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "events/DecisionNotifications.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/TopicType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/SalesEvents.h"

// The press asks about the game in development.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::RoundToInt;

InterviewSource outlet() { return company().flags.interviewSource.value_or(InterviewSource{}); }

// --- the enquiry

bool mayInterview(Company& company) {
    const auto& last = company.flags.lastInterviewEvent;
    return company.fans > 10000 &&
           (!last || *last < engine::service<GameManager>().gameTime - toGameTime(80));
}

Message askForInterview(Company& company, Character*) {
    if (!company.currentGame) return nullptr;
    const InterviewSource source =
        KVTExtensions::pickRandom(engine::service<SalesEvents>().getPossibleSources(company));
    company.flags.lastInterviewEvent = engine::service<GameManager>().gameTime;
    company.flags.interviewSource = source;
    return write({.header = localize("Media Enquiry", "heading"),
                  .text = format(localize("Hi, this is {0} from {1}. I got word that {2} is working on a new "
                                          "game.\nWould you be willing to share some information on your "
                                          "current game project and do an interview about it?"),
                                 source.author, source.name, company.name),
                  .options = {localize("Agree", optionComment), localize("Decline", optionComment)},
                  .source = "gameinterview",
                  .icon = Icon::LocalNewsAndMedia,
                  .isGameInterview = true,
                  .preview = "Game Interview"});
}

void startInterview() {
    changeSecrecy(-1);
    Company& company = decisions::company();
    if (!company.currentGame) return;  // released before the player answered
    const Event questions = engine::service<DecisionNotifications>().gameInterviewQuestions;
    const auto pages = Notification::split(questions->getNotificationGame(company, *company.currentGame));
    company.activeNotifications.insert(company.activeNotifications.begin(), pages.begin(), pages.end());
}

struct Speculation {
    std::string text;
    double hype;
};

// Without an interview the press writes about the last game.
Speculation speculate(const Game& last) {
    if (last.score >= 7)
        return {localize("Given that their most recent game {0} enjoyed universal success we simply cannot "
                         "wait for them to unveil their new project!"),
                20};
    if (last.score > 5)
        return {localize("With {0} only receiving a lukewarm reception, fans are sure to be expecting better "
                         "from them and we are curious about their next title."),
                10};
    return {localize("Hopefully the company can do better than last time. We don't need another {0}."), 5};
}

void refuseInterview(bool isAutoDismiss) {
    changeSecrecy(1);
    Company& company = decisions::company();
    if (random() < 0.5 || isAutoDismiss || !company.currentGame) return;
    if (company.gameLog.empty()) logger.Warn("Editor only codepath for debugging.");
    const Game& last = company.gameLog.empty() ? *company.currentGame : *company.gameLog.back();
    const Speculation speculation = speculate(last);
    double hype = (random() * speculation.hype + speculation.hype) *
                  engine::service<General>().getGameSizePointsFactor(*company.currentGame);
    if (company.flags.secrecy.value_or(0) > 2) hype *= 2;
    const Message story = write(
        {.header = outlet().name,
         .text =
             format(localize("{0} has declined a request for an interview about their current project.\n"),
                    company.name) +
             format(speculation.text, last.title),
         .icon = Icon::LocalNewsAndMedia,
         .weeks = random() * 0.2 + 0.2,
         .alert = "Game Interview"});
    story->adjustHype(RoundToInt(hype));
    company.notifications.push_back(story);
}

void answerEnquiry(const Answer& answer) {
    if (answer.decision == 0)
        startInterview();
    else
        refuseInterview(answer.isAutoDismiss);
}

Message pickQuestion(Company& company, Game& game) {
    const DecisionEvents& events = engine::service<DecisionNotifications>();
    const Event question =
        KVTExtensions::pickRandom(std::vector{events.gameInterviewQ1, events.gameInterviewQ2});
    return question->getNotificationGame(company, game);
}

void thank() {
    followUp({.header = outlet().name,
              .text = localize("Thank you for your time."),
              .icon = Icon::LocalNewsAndMedia,
              .isMandatory = true});
}

// --- what to expect

Message askForExpectations(Company&, Game& game) {
    return write({.header = outlet().name,
                  .text = format(localize("{0}:\nWhat is your expectation regarding the success of {1}? Do "
                                          "you think that the game will be well received?"),
                                 outlet().author, game.title),
                  .options = {localize("Hype game!"), localize("Be modest.")},
                  .source = "gameInterviewQ1",
                  .icon = Icon::LocalNewsAndMedia,
                  .isMandatory = true});
}

void answerExpectations(const Answer& answer) {
    if (const auto& game = company().currentGame) {
        const double luck = random();
        if (answer.decision == 0)
            game->flags.interviewHyped = {.decision = true, .source = company().flags.interviewSource};
        game->hypePoints += RoundToInt(answer.decision == 0 ? luck * 40 + 60 : luck * 20 + 20);
    }
    thank();
}

// --- what matters most

// Compares a strong mission with a weak one. If either is lacking, the other question is asked.
Message askForPriorities(Company& company, Game& game) {
    const Missions& missions = engine::service<Missions>();
    std::vector<std::string> strong, weak;
    for (const auto& mission : missions.DevMissions())
        (missions.getGenreWeighting(*mission, game) >= 0.9 ? strong : weak).push_back(mission->name);
    if (strong.empty() || weak.empty()) return askForExpectations(company, game);

    GameInterviewOptions question;
    const std::string strongOne = KVTExtensions::pickRandom(strong);
    const std::string weakOne = KVTExtensions::pickRandom(weak);
    question.correctOption = random() > 0.5 ? 0 : 1;
    question.option1 = question.correctOption == 0 ? strongOne : weakOne;
    question.option2 = question.correctOption == 0 ? weakOne : strongOne;
    question.gameName = game.title;
    question.gameDescr = game.topic->NameLocalized() + "/" + game.getGenreDisplayName();
    game.flags.gameInterviewQ2 = question;

    const std::string first = localize(question.option1), second = localize(question.option2);
    return write(
        {.header = outlet().name,
         .text = format(
             localize(
                 "{0}:\nMany of our readers are curious about what decisions go into making a video game and "
                 "how companies prioritize development areas.\nYour new game is a {1}/{2} game, can you tell "
                 "us whether such a game would usually receive more focus on {3} or on {4}?"),
             outlet().author, game.topic->NameLocalized(), game.getGenreDisplayName(), first, second),
         .options = {format(localize("More on {0}"), first), format(localize("More on {0}"), second),
                     localize("I don't know")},
         .source = "gameInterviewQ2",
         .icon = Icon::LocalNewsAndMedia,
         .isMandatory = true});
}

std::string describePriorities(const GameInterviewOptions& question, const Game& game, int decision) {
    const std::string name = engine::service<DecisionNotifications>().getCompanyNameForMediaStory();
    const std::string area = decision == 0 ? localize(question.option1)
                             : decision == 1
                                 ? localize(question.option2)
                                 : localize("they are still experimenting what area", "sentence fragment");
    const std::string start =
        format(localize("In a recent interview with {0} we discussed their upcoming {1}/{4} game and asked "
                        "company founder {2} how different development areas are prioritized.\nIn the "
                        "interview {2} said that {3} is of particular importance for such a game ",
                        "continues with fragment"),
               name, game.topic->NameLocalized(), company().PlayerName(), area, game.getGenreDisplayName());
    if (decision == question.correctOption)
        return start +
               localize(
                   "and it seems that other industry professionals agree with this. Every game development "
                   "project has limited resources so it's very important to use the time most effectively.",
                   "sentence fragment");
    return start + format(localize("but it seems that other industry professionals disagree with that point "
                                   "of view saying that {0} is usually more important for this type of game.",
                                   "sentence fragment"),
                          localize(question.correctOption == 0 ? question.option1 : question.option2));
}

void publishPriorities(const GameInterviewOptions& question, const Game& game, int decision) {
    constexpr int dontKnow = 2;
    const std::string text = describePriorities(question, game, decision);
    const Message story = write({.header = outlet().name,
                                 .text = text,
                                 .icon = Icon::LocalNewsAndMedia,
                                 .weeks = random() * 0.2 + 0.6,
                                 .alert = "Game Interview"});
    if (decision != dontKnow) {
        const bool isRight = decision == question.correctOption;
        if (isRight) story->adjustFans(KVTExtensions::FloorToInt(random() * 1000 + 200));
        const double luck = random();
        story->adjustHype(RoundToInt((isRight ? 2 : 0) * (luck * 20) + 5));
    }
    company().notifications.push_back(story);
}

void answerPriorities(const Answer& answer) {
    if (const auto& game = company().currentGame; game && game->flags.gameInterviewQ2)
        publishPriorities(*game->flags.gameInterviewQ2, *game, answer.decision);
    thank();
}

}  // namespace

void addInterviews(DecisionEvents& events) {
    events.gameinterview = event({.id = "gameinterview",
                                  .trigger = mayInterview,
                                  .complete = answerEnquiry,
                                  .getNotification = askForInterview,
                                  .isGameInterview = true});
    events.gameInterviewQuestions =
        event({.id = "gameInterviewQuestions", .getNotificationGame = pickQuestion});
    events.gameInterviewQ1 = event(
        {.id = "gameInterviewQ1", .complete = answerExpectations, .getNotificationGame = askForExpectations});
    events.gameInterviewQ2 = event(
        {.id = "gameInterviewQ2", .complete = answerPriorities, .getNotificationGame = askForPriorities});
}

}  // namespace Quorvane::KVT::decisions
