#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "simulation/manager/GameManager.h"

// What comes late in a career: the company's own consoles and the end of the story.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// --- a new console

Message askToAnnounceConsole(Company&, Character*) {
    const auto& project = engine::service<GameManager>().currentHwProject;
    return write({.header = localize("Hardware lab"),
                  .text = format(localize("Boss, I think it's time to announce the {0} to the world. Should "
                                          "we go ahead and make a press release?",
                                          "{0} custom console name"),
                                 project ? project->name : "-no project fount-"),
                  .options = {localize("Announce", optionComment), localize("Don't announce", optionComment)},
                  .source = "announceConsole",
                  .icon = NotificationIconType::GamersEnquiry,
                  .isMandatory = true});
}

std::string describeFirstConsole(const std::string& console) {
    const auto bestSeller = company().getBestSeller();
    if (!bestSeller) logger.Error("bestseller == null");
    const std::string start =
        bestSeller
            ? format(localize("In a surprise announcement {0}, a company known for games such as {1} has "
                              "revealed that they have been working on their very own game console."),
                     company().name, bestSeller->title)
            : format(localize("In a surprise announcement {0} has revealed that they have been working on "
                              "their very own game console."),
                     company().name);
    return start + " " +
           format(localize("The console which is called {0} is said to compete with the high end consoles "
                           "from companies like Mirconoft and Vonny.{n}We are eager to see how much of an "
                           "impact this new console will have."),
                  console);
}

std::string describeSuccess(double factor) {
    constexpr auto comment = "consoleAnnouncementPastSuccessFragment";
    if (factor < 0.7) return localize(" which had only limited commercial success.", comment);
    if (factor <= 1) return localize("which had moderate commercial success.", comment);
    return localize("which had a sizeable following and really made an impact in the market.", comment);
}

std::string describeSuccessor(const std::string& console) {
    const auto earlier = KVTExtensions::last(KVTExtensions::filter(
        company().licencedPlatforms, [](const auto& platform) { return platform->isCustom; }));
    if (!earlier) return describeFirstConsole(console);  // a shared save may lack them
    return format(localize("{0} has announced that they are working on a new game console. The console named "
                           "{1} is planned as a successor to their earlier contender, the {2} ",
                           "{2} is consoleAnnouncementPastSuccessFragment"),
                  company().name, console, earlier->name) +
           describeSuccess(earlier->successFactor);
}

void announceConsole(ResearchItem& project) {
    followUp({.header = localize("Hardware lab"), .text = localize("I will get right to it.")});
    queue(
        {.header = localize("Industry News", "heading"),
         .text = project.version == 1 ? describeFirstConsole(project.name) : describeSuccessor(project.name),
         .image = project.iconUri,
         .weeks = 0.7,
         .alert = "Console Announcement"});
    project.announced = true;
}

void answerConsole(const Answer& answer) {
    const auto project = engine::service<GameManager>().currentHwProject;
    if (answer.decision != 0)
        followUp({.header = localize("Hardware lab"), .text = localize("Okay, you are the boss.")});
    else if (project)
        announceConsole(*project);
    tag("announce console?", answer);
}

// --- the end of the story

constexpr auto makersPicture = "images/corvalen.png";

std::string tellHowItGoesOn() {
    return localize(
        "If you wish you can continue playing but please note that there will be no more platform releases "
        "or other story elements.");
}

Message thankForPlaying(Company&, Character*) {
    return write(
        {.header = localize("Thank you", "heading"),
         .text = localize("Congratulations on finishing Ludmora and thank you for playing! If you enjoyed "
                          "our little game then please consider telling your friends about it.") +
                 "{n}" + tellHowItGoesOn(),
         .icon = NotificationIconType::ThankYou,
         .image = makersPicture,
         .isMandatory = true});
}

// Never raised: there is nothing to buy.
Message askForSupport(Company&, Character*) {
    return write(
        {.header = localize("Thank you", "heading"),
         .text = localize("Congratulations on finishing Ludmora and thank you for playing! If you enjoyed "
                          "our little game, please rate it in the store and tell us what you think of it."),
         .options = {localize("See options...", optionComment), localize("No, thanks", optionComment)},
         .source = "endOfGame1",
         .icon = NotificationIconType::ThankYou,
         .image = makersPicture,
         .isMandatory = true});
}

void answerSupport(const Answer& answer) {
    if (answer.decision == 0) queue({.header = std::string(Notification::tagSupportCorvalen)});
    queue({.header = localize("Continue game", "heading"), .text = tellHowItGoesOn()});
    tag("show support options?", answer);
}

}  // namespace

void addEndings(DecisionEvents& events) {
    events.announceConsole = event({.id = "announceConsole",
                                    .trigger = never,
                                    .complete = answerConsole,
                                    .getNotification = askToAnnounceConsole});
    events.endOfGame1 = event(
        {.id = "endOfGame1", .trigger = never, .complete = answerSupport, .getNotification = askForSupport});
    events.endOfGameNative =
        event({.id = "endOfGameNative", .trigger = never, .getNotification = thankForPlaying});
}

}  // namespace Quorvane::KVT::decisions
