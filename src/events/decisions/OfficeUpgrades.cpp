/*
 * Offers the player chance events about the office and its staff: a coding contest, a stolen
 * credit card, solar panels and an air conditioner. Each event pairs a trigger that tests the
 * company, a builder that makes the message, and an answer handler that applies the choice. What
 * must outlast the gap between question and answer is kept in the company flags, which also stop
 * repeats. The air conditioner is a chain of three events, in which a refusal stores a week and
 * the next request waits for that week to pass.
 */
#include <algorithm>
#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "content/training/Training.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/ports/IOffice.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

// What the office needs, and what it has lost.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// --- a coding contest

bool isBusy(const std::shared_ptr<Character>& member) {
    // Tested twice, once before the contest is proposed and again for each member when it starts,
    // because somebody may have gone on vacation or begun training while the question was open.
    return member->state == CharacterState::Researching || member->state == CharacterState::Training ||
           member->state == CharacterState::Vacation;
}

// The whole team has to be free: no game in progress and nobody researching, training or on
// vacation. Both limits are strict, so four members or exactly 150000 in cash are not enough,
// while five members and 150001 are.
bool mayHoldContest(Company& company) {
    return company.currentLevel >= 2 && !company.flags.codingContest && company.staff.size() > 4 &&
           company.cash > 150000 && !company.currentGame && std::ranges::none_of(company.staff, isBusy);
}

Message proposeContest(Company& company, Character*) {
    // The name is kept in the flags because the answer arrives later and has to come from the same
    // person. Picking again at that point could choose somebody else.
    company.flags.selectedStaffName = nameOf(pickStaff(company));
    return write({.header = company.flags.selectedStaffName,
                  .text = format(
                      localize("Boss, we would like to stage an internal coding contest! I think we could "
                               "all learn a lot by doing this. As an incentive we would need a prize for the "
                               "winner ({0}). We agreed that the prize will go to charity. Should we do it?"),
                      money(codingContestPrize)),
                  .options = {localize("Yes"), localize("No")},
                  .source = "codingContest",
                  .icon = NotificationIconType::Training,
                  .alert = "Coding Contest"});
}

// Puts each free member through the contest, one after the other. Busy members are left out rather
// than interrupted.
void startContest() {
    GameManager& manager = engine::service<GameManager>();
    const auto& contest = engine::service<class Training>().codingContest;
    // This is a copy of the list, so the loop walks the same members even if the company's own
    // list changes while the contests are being started.
    const auto staff = company().staff;
    for (const auto& member : staff) {
        if (isBusy(member)) continue;  // the question may be weeks old
        // The call below is not told which member is meant, so the selection has to be set before
        // it and anew on each turn. After the loop the last free member stays selected.
        manager.uiSettings.selectedChar = member->id;
        manager.codingContest(*contest, "training");
    }
}

// Decision 0 is the first option, Yes. It sets the flag that keeps mayHoldContest false from then
// on. A refusal leaves the flag alone, so the contest can be proposed again later.
void answerContest(const Answer& answer) {
    const std::string& name = company().flags.selectedStaffName;
    Draft reply = {.header = name, .icon = NotificationIconType::Training};
    if (answer.decision == 0) {
        company().flags.codingContest = true;
        reply.text = localize("Great! We will start right away!");
        startContest();
    } else {
        // The member is found by the stored name, not by a pointer. If that person has left in the
        // meantime, no one matches and the refusal costs nothing.
        for (const auto& member : company().staff)
            if (member->name == name) member->adjustEfficiency(-0.4);
        reply.text = localize("Okay, maybe another time...");
        reply.buttons = {":-("};
    }
    // An answer given by automatic dismissal has the same effects as above but gets no reply.
    if (!answer.isAutoDismiss) followUp(reply);
}

// --- a stolen card

bool mayLoseCard(Company& company) {
    // Needs more than one evil point as well as money, so a company that has behaved well is
    // spared. The flag keeps the theft from happening twice.
    return company.cash > 50000 && !company.flags.creditCardStolen && company.staff.size() > 1 &&
           company.flags.evil > 1;
}

// The thief shops for three months before anybody notices.
Message loseCard(Company& company, Character*) {
    // Set while the message is built, not when it is answered, so the theft counts as having
    // happened whatever the player does with the message.
    company.flags.creditCardStolen = true;
    // The loss is 0.7% of the cash at this moment: 1000000 gives 7000. It is stored so that the
    // text below and later readers of the flag use the same sum even after the cash has changed.
    company.flags.creditCardDamages = company.cash * 0.007;
    return write(
        {.header = nameOf(pickStaff(company)),
         .text =
             format(localize("Boss, someone seems to have stolen our credit card information and used it to "
                             "buy a lot of things in the past three months. Unfortunately we have lost {0}!"),
                    longMoney(company.flags.creditCardDamages)),
         .buttons = {":-("},
         .source = "creditCard",
         .icon = Icon::IllegalActivities,
         .weeks = 12,
         .alert = "Theft"});
}

// The message has a single button and no options, so the answer carries no choice and is ignored.
void switchCard(const Answer&) { company().flags.creditCardSwitched = true; }

// --- solar panels

constexpr double solarCost = 200000;

// The offer and both replies take their heading from here, so the sender has the same name
// throughout. The second argument is a note for translators, which the offer text refers to by its
// wording.
std::string agency() { return localize("EPA", "heading for 'Environmental Protection Agency' story"); }

// The cash limit is twice the price, so at the time of the offer more than 200000 would be left
// after paying. Panels that are already installed rule the offer out for good.
bool mayInstallSolar(Company& company) {
    return !company.flags.solarPowerInstalled && company.currentLevel >= 3 &&
           company.isLaterOrEqualThan(12, 1, 1) && company.cash > 400000;
}

// Nothing is recorded here. A declined offer leaves solarPowerInstalled unset, so the trigger can
// hold again and the agency may come back.
Message offerSolar(Company&, Character*) {
    return write(
        {.header = agency(),
         .text = format(
             localize(
                 "I am an employee of the Environmental Protection Agency and have an offer for you. Your "
                 "company has a high electrical footprint right now. If you would install solar panels you "
                 "could decrease your footprint and save money in the long run. We would sponsor 50% of the "
                 "costs which brings your investment to {0}!\nWould you like to install it?",
                 "headings for this story need to use acronym consistent with the Environmental Protection "
                 "Agency translation. look for 'heading for 'Environmental Protection Agency' story'"),
             money(solarCost)),
         .options = {format(localize("Install (pay {0})", optionComment), money(solarCost)),
                     localize("Ignore offer", optionComment)},
         .source = "solarPower",
         .icon = Icon::MoneyRelated,
         .alert = "Solar Panels"});
}

// The flag is set together with the payment, which ends further offers. The thanks are shown next,
// while the press report is queued with a delay of four weeks.
void installSolar() {
    beGood();
    company().flags.solarPowerInstalled = true;
    company().adjustCash(-solarCost, localize("solar panels", "heading"));
    showNext({.header = agency(),
              .text = localize("Great, it was a wise decision installing a solar collector!"),
              .buttons = {":-)"}});
    queue({.header = localize("Industry News", "heading"),
           .text = format(
               localize("{0} has recently installed solar panels in their offices. While the video game and "
                        "software industries are one of the cleanest industries on earth they do eat up a "
                        "lot of electricity so installing solar panels can really make an impact.",
                        "{0} company name"),
               company().name),
           .icon = Icon::IndustryNews,
           .weeks = 4,
           .alert = "Solar Panels"});
}

// Anything but the first option counts as a refusal, which costs reputation through beEvil but no
// money.
void answerSolar(const Answer& answer) {
    if (answer.decision == 0) return installSolar();
    beEvil();
    showNext({.header = agency(), .text = localize("Sorry to hear that you are declining our offer")});
}

// --- air conditioning: each refusal makes it dearer and the staff angrier

constexpr double airconCost = 90000;

// Levels 2 and 3 are the offices this story plays in. The check serves both the triggers and the
// answers, so the two always agree on which levels count.
bool hasHotOffice(const Company& company) { return company.currentLevel == 2 || company.currentLevel == 3; }

// Shared by all three air conditioner triggers. The cash limit of 200000 covers even the second,
// doubled price of 180000, and it applies to each step, so a company that has become poor is left
// in peace until it recovers.
bool isHot(const Company& company) {
    return !company.flags.airConInstalled && hasHotOffice(company) && company.staff.size() > 3 &&
           company.cash >= 200000;
}

// An empty week means that nothing was declined, and then the answer is false, so the later
// requests cannot come before the earlier refusal. The comparison is strict: a stored week of
// 122.5 is over in week 123, not in week 122.
bool isOver(const Company& company, std::optional<double> week) {
    return week && *week < company.currentWeek;
}

// A cost of zero means the staff have paid, and then no entry is booked. The flag ends the chain
// of requests, since isHot is false once it is set, and the office is told to show the unit.
void installAirCon(double cost) {
    if (cost > 0) company().adjustCash(-cost, localize("air conditioner", "heading"));
    company().flags.airConInstalled = true;
    engine::service<IOffice>().installAirCon();
}

// After the move to the headquarters nobody sits in that office any more.
template <void (*answer)(const Answer&)>
void ifStillThere(const Answer& given) {
    // The level is read when the answer comes, not when the question was asked. Outside levels 2
    // and 3 the answer is dropped whole: no payment, no loss of efficiency and no date for a next
    // request.
    if (hasHotOffice(company())) answer(given);
}

// Gives the week from which the staff may ask again, at least 15 weeks ahead. In week 100, with
// random() at 0.5, the result is 100 + 7.5 + 15 = 122.5.
double nextRequest() { return company().currentWeek + random() * 15 + 15; }

// Builds both of the paid requests. The cost is used for display alone; the answer handler charges
// its own figure, so a price changed in one place has to be changed in the other.
Message requestAirCon(const Company& company, const std::string& text, double cost, std::string_view source) {
    return write({.header = nameOf(pickStaff(company)),
                  .text = format(text, money(cost)),
                  .options = {format(localize("Yes (pay {0})", optionComment), money(cost)), localize("No")},
                  .source = source,
                  .icon = Icon::MoneyRelated,
                  .alert = "Office Upgrade"});
}

// airCon1 records that the question has been asked, not how it was answered, so this first request
// comes once.
bool mayRequestAirCon(Company& company) { return isHot(company) && !company.flags.airCon1; }

Message requestFirstAirCon(Company& company, Character*) {
    company.flags.airCon1 = true;
    return requestAirCon(company,
                         localize("Boss, it's way too hot in our office and the heat is starting to impact "
                                  "on our work. I've researched and found an air conditioner which would be "
                                  "perfect for us. It costs {0}.\nShould we order it?"),
                         airconCost, "airCon1");
}

// Only a refusal stores a week, and without it the second request never starts. Buying ends the
// chain through airConInstalled instead.
void answerFirstAirCon(const Answer& answer) {
    if (answer.decision == 0) {
        installAirCon(airconCost);
    } else {
        adjustEfficiency(-0.3);
        company().flags.airCon1Declined = nextRequest();
    }
    tag("aircon1?", answer);
}

// Three things must come together: the office is still hot, this request has not been made before,
// and the week stored by the first refusal has passed.
bool mayRequestAirConAgain(Company& company) {
    return isHot(company) && !company.flags.airCon2 && isOver(company, company.flags.airCon1Declined);
}

Message requestSecondAirCon(Company& company, Character*) {
    company.flags.airCon2 = true;
    return requestAirCon(company,
                         localize("Boss, the heat is becoming a serious problem. Just yesterday my mouse "
                                  "melted and my keyboard is covered in sweat. Not a good environment to "
                                  "work in. We really need an air conditioner.{n}Unfortunately the previous "
                                  "offer has expired and we would need to pay {0}.\nShould we order it?",
                                  "try to make the reason lightweight and fun"),
                         2 * airconCost, "airCon1Callback");
}

// Same pattern as the first answer with higher stakes: 180000 instead of 90000, and an efficiency
// loss of 0.4 instead of 0.3. The stored week opens the way for the staff's own purchase.
void answerSecondAirCon(const Answer& answer) {
    if (answer.decision == 0) {
        installAirCon(2 * airconCost);
    } else {
        adjustEfficiency(-0.4);
        company().flags.airCon2Declined = nextRequest();
    }
    tag("aircon2?", answer);
}

bool mayBuyAirConThemselves(Company& company) {
    return isHot(company) && !company.flags.airCon3 && isOver(company, company.flags.airCon2Declined);
}

// The message has no options, because the purchase is already made. The unit itself is installed
// when the message is answered, by acceptTheirAirCon.
Message buyAirConThemselves(Company& company, Character*) {
    company.flags.airCon3 = true;
    return write(
        {.header = nameOf(pickStaff(company)),
         .text = localize(
             "Boss, We've had enough and ordered the air conditioner ourselves. Thanks for nothing."),
         .source = "airCon2Callback",
         .alert = "Office Upgrade"});
}

// There is no choice to read. The company gets two evil points and the unit for nothing, as the
// cost of 0 skips the booking.
void acceptTheirAirCon(const Answer&) {
    beEvil(2);
    installAirCon(0);
    engine::service<Analytics>().tagEvent("aircon3");
}

}  // namespace

// Each id below is the same string that the matching message carries as its source, so the two
// must be changed together.
void addOfficeUpgrades(DecisionEvents& events) {
    events.codingContest = event({.id = "codingContest",
                                  .isRandomEvent = true,
                                  .trigger = mayHoldContest,
                                  .complete = answerContest,
                                  .getNotification = proposeContest});
    events.creditCard = event({.id = "creditCard",
                               .isRandomEvent = true,
                               .trigger = mayLoseCard,
                               .complete = switchCard,
                               .getNotification = loseCard});
    events.solarPower = event({.id = "solarPower",
                               .isRandomEvent = true,
                               .trigger = mayInstallSolar,
                               .complete = answerSolar,
                               .getNotification = offerSolar});
    events.airCon = event({.id = "airCon1",
                           .isRandomEvent = true,
                           .trigger = mayRequestAirCon,
                           .complete = ifStillThere<answerFirstAirCon>,
                           .getNotification = requestFirstAirCon});
    // The two follow-ups are not marked as random events: their timing comes from the week stored
    // with the refusal before them.
    events.airCon1Callback = event({.id = "airCon1Callback",
                                    .trigger = mayRequestAirConAgain,
                                    .complete = ifStillThere<answerSecondAirCon>,
                                    .getNotification = requestSecondAirCon});
    events.airCon2Callback = event({.id = "airCon2Callback",
                                    .trigger = mayBuyAirConThemselves,
                                    .complete = ifStillThere<acceptTheirAirCon>,
                                    .getNotification = buyAirConThemselves});
}

}  // namespace Quorvane::KVT::decisions
