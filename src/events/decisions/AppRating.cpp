#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/services/Configuration.h"
#include "events/DecisionNotifications.h"
#include "events/RateAppController.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/persistence/SettingsGameplay.h"

// Asks for a store rating after a successful release. Any final answer switches the prompt off.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

void stopAsking() { engine::service<SettingsGameplay>().setAppRatingEnabled(false); }

Draft makeThanks(const std::string& text) {
    return {.header = localize("Thank you", "heading"), .text = text, .icon = Icon::ThankYou};
}

Message askForOpinion(Company&, Character*) {
    return write(
        {.header = localize("Industry News", "heading"),
         .text = localize("Industry reports indicate that player feedback is an important tool for "
                          "developers to better understand how players are enjoying their games. With that "
                          "in mind we hope it is okay to ask you: Are you enjoying Ludmora so far?"),
         .options = {localize("Yes, love it!"), localize("Not really.")},
         .source = "rateAppStep1",
         .icon = Icon::ThankYou,
         .weeks = 4.5});
}

Message askForRating(Company& company, Character*) {
    return write(
        {.header = localize("Industry News", "heading"),
         .text = format(localize("That's amazing! We are really happy to hear that you enjoy our little "
                                 "game! If you have the willpower to let go of running {0} for a moment, we "
                                 "would really appreciate if you could rate the game."),
                        company.name),
         .options = {localize("Yes (rate now)"), localize("No, thanks.")},
         .source = "rateAppStep2",
         .icon = Icon::ThankYou,
         .category = NotificationCategory::Events});
}

void hearOpinion(const Answer& answer) {
    engine::service<Analytics>().tagEvent("rateAppStep1",
                                          {{"decision", std::to_string(answer.decision)},
                                           {"isAutoDismiss", answer.isAutoDismiss ? "True" : "False"}});
    if (answer.isAutoDismiss) return;
    if (answer.decision == 0)
        return engine::service<DecisionNotifications>().ShowChoiceFollowUpNotification(
            askForRating(company(), nullptr));
    const std::string& address = engine::service<engine::Configuration>().supportEmail;
    followUp(makeThanks(
        address.empty()
            ? localize("Thanks for letting us know!")
            : format(localize("Thanks for letting us know! If you want to share some specific feedback with "
                              "us or if you think we can assist you, please feel free to contact us at {0}"),
                     address)));
    stopAsking();
}

void rate() {
    const Message thanks = write(makeThanks(
        localize(
            "Thanks for taking the time to give our little game a rating.\nWe very much appreciate it!") +
        "\n\nMaren and Ole Corvalen\nCorvalen Games"));
    thanks->id = DecisionNotifications::idRateAppStepFinal;
    engine::service<DecisionNotifications>().ShowChoiceFollowUpNotification(
        thanks, [] { engine::service<RateAppController>().UserAccept(); });
}

void answerRating(const Answer& answer) {
    engine::service<Analytics>().tagEvent("rateAppStep2", {{"decision", std::to_string(answer.decision)}});
    if (answer.decision == 0) {
        rate();
    } else {
        engine::service<RateAppController>().UserDecline();
        followUp(makeThanks(localize("No worries! Happy gaming!")));
    }
    stopAsking();
}

}  // namespace

void addAppRating(DecisionEvents& events) {
    events.rateAppStep1 = event(
        {.id = "rateAppStep1", .trigger = never, .complete = hearOpinion, .getNotification = askForOpinion});
    events.rateAppStep2 = event(
        {.id = "rateAppStep2", .trigger = never, .complete = answerRating, .getNotification = askForRating});
}

}  // namespace Quorvane::KVT::decisions
