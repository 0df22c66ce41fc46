/*
 * Runs six random events that put an offer or a demand before the player: security upgrades, a
 * fraudulent letter, a call for a patch, stolen research, sabotage and a sponsorship. For each, a
 * test checks the state of the company, and a second function writes the message and records in
 * the company flags that it was made or what it is about. Five have an answer function that relies
 * on those flags or on shared constants for the price. The call for a patch has none and takes its
 * toll as soon as it is written. Payments are booked at once, while news reports follow weeks
 * later through the queue.
 */
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/Names.h"
#include "content/Topics.h"
#include "events/DecisionNotifications.h"
#include "events/Tutorial.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

// Offers and demands from inside and outside, some of them rather shady.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

std::string news() { return localize("News", "heading"); }

// --- security

constexpr double securityUpgrade1Amount = 50000;

// Accepting is what sets securityUpgrades, so a declined proposal can come again.
bool mayNeedSecurity(Company& company) { return company.staff.size() > 1 && !company.flags.securityUpgrades; }

Message proposeSecurity(Company& company, Character*) {
    const auto member = pickStaff(company);
    // The id is stored and not the employee, since answerSecurity has to cope with someone who has
    // left by then.
    company.flags.securityUpgradeStaffRef = member->id;
    const std::string price = money(securityUpgrade1Amount);
    return write(
        {.header = member->name,
         .text = format(
             localize("Hi Boss! I have a knack for security and I think we could really do with some "
                      "security upgrades in our office.\nI have done some research and I think with an "
                      "investment of {0} we would be a lot safer than we are now.\nWhat do you say?",
                      "{0} amount"),
             price),
         .options = {format(localize("Yes (invest {0})", optionComment), price), localize("No")},
         .source = "securityUpgrade1",
         .icon = Icon::MoneyRelated,
         .alert = "Security Upgrade"});
}

void answerSecurity(const Answer& answer) {
    const auto member = company().getStaffById(company().flags.securityUpgradeStaffRef);  // or has left
    // Declining lowers the employee's efficiency and accepting raises it, by 0.3 in both cases. If
    // the employee has left, the rest still runs: the upgrade is bought and the reply appears with
    // an empty header.
    if (member) member->adjustEfficiency(answer.decision == 1 ? -0.3 : 0.3);
    std::string reply = localize("Okay, sorry that I bothered you.");
    if (answer.decision == 0) {
        company().flags.securityUpgrades = 1;
        company().adjustCash(-securityUpgrade1Amount, localize("security upgrades"));
        reply = localize("Thanks Boss!\nI will get right to it.");
    }
    // An automatic dismissal still has its effect on efficiency and just skips the reply.
    if (!answer.isAutoDismiss) followUp({.header = member ? member->name : "", .text = reply});
}

// --- a letter from far away

constexpr double scamPayAmount1 = 120000;

bool mayBeScammed(Company& company) { return company.isLaterOrEqualThan(10, 1, 1) && !company.flags.scam1; }

Message scam(Company& company, Character*) {
    // Set when the letter is written, so it comes once, whatever the player answers.
    company.flags.scam1 = true;
    // The company name goes through misspell to suit the clumsy tone that the note for translators
    // asks for.
    return write(
        {.header = localize("Investment", "heading"),
         .text = format(
             localize(
                 "Dear esteemed sir/madame.\nI'm financial advisor to CEO at WOMOBA OIL LIMITED in Nigeria. "
                 "I'm writing because I know of your high repute and trustworthiness. Our CEO has authorzied "
                 "me to invest {0} in {1}.{n}We have deposited the amount at a safe bank and will transfer "
                 "this money to you but the bank requires confirmation from you. If you wish to receive the "
                 "funds you must transfer a one-time verification payment of {2}. I trust in you.",
                 "Note: this is a scam msg in game. immitate scammers language such as odd choice of words,  "
                 "typos etc. {0} investAmount, {1} company name, {2} payment amount"),
             money(2500000), DecisionNotifications::misspell(company.name), money(scamPayAmount1)),
         .options = {format(localize("Pay ({0})", optionComment), money(scamPayAmount1)),
                     localize("Decline", optionComment)},
         .source = "scam1",
         .icon = Icon::MoneyRelated,
         .alert = "Investment"});
}

// Whoever pays loses the money: the 2,500,000 from the letter is not booked anywhere here. The
// news is queued for both answers, so a player who declined also learns what the letter was about.
// With a draw of 0.5 it is dated 0.5 * 4 + 5 = 7 weeks ahead.
void answerScam(const Answer& answer) {
    if (answer.decision == 0) {
        company().adjustCash(
            -scamPayAmount1,
            localize("Gullibility Tax", "name of expense when player falls into the scam trap."));
        adjustEfficiency(-0.3, false);
    }
    tag("scam", answer);
    queue({.header = news(),
           .text = localize("It appears that recently a few companies have fallen victim to Nigerian "
                            "scammers.\nThe scammers often claimed to invest large sums of money into "
                            "companies but required a sizable up-front payment to make the deal.{n}Those who "
                            "were unwise enough to pay will not see their money again.\nPolice are "
                            "investigating but seem helpless to stop these international scammers."),
           .icon = Icon::LocalNewsAndMedia,
           .weeks = random() * 4 + 5,
           .alert = "Scam"});
}

// --- bugs that the players found

bool mayNeedPatch(Company& company) {
    // The pause of 60 weeks is converted to milliseconds because it is compared with gameTime,
    // whereas the age of the game below is counted in weeks.
    constexpr double pause = 60 * GameManager::millisecondsPerWeek;
    // The minimum of three games also makes the call of back() on the next line valid.
    if (company.currentLevel < 2 || company.gameLog.size() < 3 || company.fans <= 100) return false;
    const double weeksOut = company.currentWeek - company.gameLog.back()->releaseWeek;
    const auto& last = company.flags.patchData;
    // The latest game must have been out for more than 2 and less than 30 weeks. Without earlier
    // patch data there is no pause to wait for.
    return weeksOut > 2 && weeksOut < 30 && company.isGameProgressBetween(0.1, {}) &&
           (!last || last->lastPatchEvent + pause < engine::service<GameManager>().gameTime);
}

// Takes back a tenth of the fans that the game brought, plus a random part of up to two tenths. If
// the game changed the count by 5000, a draw of 0.5 gives 500 + 500 = 1000. Because of abs it is a
// loss even for a game that had cost fans. demandPatch must have filled patchData before, as the
// result is written into it.
void loseFans(Company& company, const Game& game) {
    const double share = game.fansChanged * 0.1 + game.fansChanged * 0.2 * random();
    const auto fans = KVTExtensions::FloorToLong(std::abs(std::floor(share)));
    company.adjustFans(-double(fans));
    company.flags.patchData->fansChange = fans;
}

// A patch turns it into praise, if it comes in time.
void queueComplaint(const Company& company, const Game& game) {
    const Message complaint =
        write({.header = news(),
               .text = format(localize("The recent pleas for a patch for {0} seem to have been unanswered by "
                                       "{1}.\nMany fans have voiced their disappointment.",
                                       "{0} game title, {1} company name"),
                              game.title, company.name),
               .icon = Icon::IndustryNews,
               .weeks = 7,
               .isMandatory = true});
    complaint->flags = NotificationFlags{true};
    // The parameter hides the function of the same name, so the function has to be called with its
    // namespace.
    decisions::company().notifications.push_back(complaint);
}

// Writes the demand and starts its consequences in one go: the fans are lost now and the complaint
// is already on its way. The message has no options, because the player responds through a
// character's action menu.
Message demandPatch(Company& company, Character*) {
    const Game& game = *company.gameLog.back();
    const double now = engine::service<GameManager>().gameTime;
    // Between 5 and 20 percent of what the game cost. For 1,000,000 and a draw of 0.5 this is
    // 50,000 + 75,000 = 125,000.
    const double cost = game.costs * 0.05 + game.costs * 0.15 * random();
    // The price is cut to full steps of 10,000 and one step is added, so 125,000 becomes 130,000
    // and even a very cheap game costs 10,000 to patch. The patch is available for 3 weeks, well
    // before the complaint dated 7 weeks ahead. lastPatchEvent starts the pause that mayNeedPatch
    // checks.
    company.flags.patchData = {.patchCost = std::floor(cost / 10000) * 10000 + 10000,
                               .patchAvailableUntil = now + 3 * GameManager::millisecondsPerWeek,
                               .lastPatchEvent = now,
                               .gameName = game.title,
                               .canEarnBonus = game.bugs < 5};
    // Has to come after the assignment above, since it writes fansChange into patchData.
    loseFans(company, game);
    queueComplaint(company, game);
    return write(
        {.header = localize("Bugs!", "heading"),
         .text = format(
             localize("Oh no! It seems that {0} had quite a few undiscovered bugs when we released it.\nSome "
                      "of our customers are having a bad time with this and they demand that we patch the "
                      "game.{n}We could either spend the money and time to patch it or ignore their pleas. "
                      "If you want to patch the game then {1} on a character and use the action menu to "
                      "develop a patch but make sure that you don't wait for too long.",
                      "{0} game title, {1} click/touch verb"),
             game.title, Tutorial::getClickVerb()),
         .icon = Icon::GamersEnquiry,
         .isMandatory = true});
}

// --- special offers from Agent Marmalade

// Encoded for players who like a riddle.
constexpr auto spyCipher =
    "SWYgeW91 IGNhbiBy ZWFkIHRo aXMsIHlv dSBoYXZl IHRvbyBt dWNoIHRp bWUuIE91 ciBhZ2Vu dHMgY291 bGQgdXNl "
    "IHNvbWVi b2R5IGxp a2UgeW91 LiBCcmlu ZyB5b3Vy IG93biB0 cmVuY2gg Y29hdC4g V2UgcGF5 IGluIHNh bmR3aWNo ZXMu";
constexpr auto sabotageCipher =
    "U3RlcCAx OiB1bnBs dWcgdGhl IGNvZmZl ZSBtYWNo aW5lIG9m IHlvdXIg cml2YWwu IFN0ZXAg Mjogd2Fp dC4gTm8g "
    "cHJvZ3Jh bW1lciBo YXMgZXZl ciBsYXN0 ZWQgYmV5 b25kIHN0 ZXAgMi4g R29vZCBs dWNrLi4u";
constexpr auto spyReceipt = "QnVybiBhZnRlciByZWFkLg===", sabotageReceipt = "Tm9ib2R5IHNhdyB0aGlzLg===";

// Both of the agent's services are booked under this one harmless label.
std::string illegalActivityLabel() {
    return localize("Administrative Expenses", "label of expense for illegal activity");
}

// Puts the cipher on the first page and the readable text after the {n}. The text must arrive
// fully formatted, as nothing is filled in here. Accepting is option 0 and declining is option 1,
// which answerTopic and answerSabotage rely on.
Message propose(std::string_view cipher, const std::string& text, const std::string& accept,
                std::string_view source) {
    return write({.header = localize("Proposition", "heading"),
                  .text = std::string(cipher) + "{n}" + text,
                  .buttons = {localize("Decrypt Message")},
                  .options = {accept, localize("Decline", optionComment)},
                  .source = source,
                  .icon = Icon::IllegalActivities,
                  .alert = "Special Offer"});
}

// Shows the receipt in the same two parts as the proposal. There are two buttons, since the second
// part ends with a plain OK instead of options.
void confirm(std::string_view cipher, const std::string& text) {
    showNext({.header = localize("Transaction complete", "heading"),
              .text = std::string(cipher) + "{n}" + text,
              .buttons = {localize("Decrypt Message"), "OK"},
              .icon = Icon::IllegalActivities});
}

std::vector<std::shared_ptr<TopicType>> getUnknownTopics(const Company& company) {
    return KVTExtensions::except(engine::service<Topics>().topics, company.topics);
}

// Requires more than three unknown topics, which also guarantees that offerTopic has one to pick
// from.
bool mayBuyTopic(Company& company) {
    return company.cash > 0 && company.isLaterOrEqualThan(4, 1, 1) && company.researchEnabled &&
           getUnknownTopics(company).size() > 3 && company.flags.industrialSpyTopic.value_or(0) < 2;
}

Message offerTopic(Company& company, Character*) {
    CompanyFlagsType& flags = company.flags;
    // The result is used without a check, so the list must not be empty. mayBuyTopic sees to that.
    flags.industrialSpyTopicRef = KVTExtensions::pickRandom(getUnknownTopics(company))->id;
    // Counts offers and not purchases, so the limit of two in mayBuyTopic includes the declined
    // ones.
    flags.industrialSpyTopic = flags.industrialSpyTopic.value_or(0) + 1;
    // Stored because buyTopic charges exactly the price shown here. A draw of 0.5 gives floor(35)
    // * 1000 = 35,000.
    flags.industrialSpyTopicAmount = std::floor(random() * 60 + 5) * 1000;
    const std::string price = money(flags.industrialSpyTopicAmount);
    const std::string text =
        format(localize("This is a very special offer. Our agents have recently managed to 'borrow' some "
                        "research information which might be of interest to you.\nIf you are interested then "
                        "transfer {0} to the enclosed uplink location.\nWe'll contact you, Agent Marmalade",
                        "the style of a secret agent's message; {0} amount of money"),
               price);
    return propose(
        spyCipher, text,
        format(localize("Transfer ({0})", "decision action button; as in Transfer amount of money"), price),
        "industrialSpyTopic");
}

void buyTopic() {
    const auto topic =
        KVTExtensions::findById(engine::service<Topics>().topics, company().flags.industrialSpyTopicRef);
    // If the topic cannot be found, nothing is charged and no receipt is shown.
    if (!topic) return;
    company().adjustCash(-company().flags.industrialSpyTopicAmount, illegalActivityLabel());
    // The company's own researchers may have been faster.
    Common::CommonExtensions::AddIfNotContains(company().topics, topic);
    confirm(spyReceipt, localize("Thank you for your business.") + "\n\n" +
                            format(localize("You have successfully researched {0}.", "{0} topic name"),
                                   topic->NameLocalized()));
    beEvil();
}

// Declining is rewarded: it changes secrecy by 1 and counts as a good deed, while buyTopic counts
// as an evil one.
void answerTopic(const Answer& answer) {
    if (answer.decision == 0) {
        buyTopic();
    } else {
        changeSecrecy(1);
        beGood();
    }
    tag("accepted spy?", answer);
}

bool maySabotage(Company& company) {
    return company.cash > 0 && company.isLaterOrEqualThan(6, 1, 1) &&
           company.flags.industrialSabotage.value_or(0) < 2;
}

Message offerSabotage(Company& company, Character*) {
    CompanyFlagsType& flags = company.flags;
    // As with the stolen research, the offer itself is counted, so declining twice also uses up
    // the limit.
    flags.industrialSabotage = flags.industrialSabotage.value_or(0) + 1;
    // A draw of 0.5 gives floor(110) * 1000 = 110,000. The price is stored so that sabotage
    // charges what the button said.
    flags.industrialSabotageAmount = std::floor(random() * 120 + 50) * 1000;
    const std::string price = money(flags.industrialSabotageAmount);
    const std::string text = format(
        localize("This is a very special offer. Our agents have recently managed to gain access to some "
                 "critical systems of one of your competitors.\nIf you want to play war games then transfer "
                 "{0} to the enclosed location and we'll initiate sabotage.,\nAgent Marmalade",
                 "the style of a secret agent's message; {0} amount of money"),
        price);
    return propose(sabotageCipher, text, format(localize("Sabotage ({0})", optionComment), price),
                   "industrialSabotage");
}

// Charges the price and shows the receipt at once, then queues a report about the damage. The
// victim is just a random name for that report, and no rival is changed here.
void sabotage() {
    company().adjustCash(-company().flags.industrialSabotageAmount, illegalActivityLabel());
    confirm(sabotageReceipt, localize("Thank you for your business."));
    beEvil();
    random();  // unused, but saved seeds depend on the number of draws
    const std::string victim = KVTExtensions::pickRandom(engine::service<Names>().InGameCompanyNames);
    // The delay is another draw and has to stay after the choice of the victim to keep the
    // sequence of draws. A draw of 0.5 dates the report 5 weeks ahead.
    queue(
        {.header = news(),
         .text = format(localize("In a statement the game development company {0} has said that they have "
                                 "been the victim of industrial sabotage. Unfortunately development on their "
                                 "current project has been severely affected.\nPolice are investigating.",
                                 "{0} is random company name"),
                        victim),
         .icon = Icon::IndustryNews,
         .weeks = random() * 4 + 3,
         .alert = "Police Investigation"});
}

void answerSabotage(const Answer& answer) {
    if (answer.decision == 0)
        sabotage();
    else
        beGood();
    tag("sabotaged?", answer);
}

// --- sponsoring

bool maySponsor(Company& company) {
    // womenInTech means that the request was made, not that it was granted, so a refusal ends the
    // matter too.
    return !company.flags.womenInTech && company.cash > 0 && company.isLaterOrEqualThan(9, 1, 1) &&
           company.staff.size() > 1;
}

Message askForSponsor(Company& company, Character*) {
    const auto member = pickStaff(company);
    // The amount is a multiple of 10,000: a draw of 0.5 gives floor(7.5) = 7, so 70,000. It is
    // stored for sponsor, which runs after the answer.
    company.flags.womenInTechAmount = std::floor(random() * 7 + 4) * 10000;
    company.flags.womenInTech = true;
    return write(
        {.header = member->name,
         .text = localize("Hi Boss! A friend of mine is greatly involved in an organization which aims to "
                          "get more women into technology. They are looking for a sponsor and I thought that "
                          "this would be a perfect opportunity for us.\nWould you like to help out?"),
         .options = {format(localize("Sponsor (pay {0})", optionComment),
                            money(company.flags.womenInTechAmount)),
                     localize("Decline", optionComment)},
         .source = "womenInTech",
         .icon = Icon::GamersEnquiry,
         .alert = "Sponsorship Request"});
}

void sponsor() {
    // The local reference hides the function company(), which is why the call names its namespace.
    // Without it the reference would be initialised with itself.
    Company& company = decisions::company();
    company.adjustCash(-company.flags.womenInTechAmount, localize("Sponsorship", "heading"));
    // The whole staff benefits, not just the employee who asked.
    for (const auto& member : company.staff) {
        member->adjustBoostRechargeProgress(0.3);
        member->adjustEfficiency(0.3);
    }
    queue({.header = news(),
           .text = format(localize("We have got word that {0} has recently sponsored a highly praised move "
                                   "to get more women into technology roles.\n{1}, the CEO at {0} said, 'We "
                                   "would love to see more women in the game industry.'",
                                   "{0} company name, {1} staff name"),
                          company.name, company.PlayerName()),
           .icon = Icon::IndustryNews,
           .weeks = random() * 6 + 2,
           .alert = "News Report"});
    // Separate from womenInTech: this one is set when the money has been paid.
    company.flags.sponsoredWomenInTech = true;
    beGood();
}

// Refusing is not free either, since it lowers efficiency by 0.3.
void answerSponsoring(const Answer& answer) {
    if (answer.decision == 0)
        sponsor();
    else
        adjustEfficiency(-0.3, false);
    tag("womenInTech?", answer);
}

}  // namespace

// The ids match the source strings of the messages, not always the member names: securityUpgrade,
// for instance, has the id securityUpgrade1.
void addIncidents(DecisionEvents& events) {
    events.securityUpgrade = event({.id = "securityUpgrade1",
                                    .isRandomEvent = true,
                                    .trigger = mayNeedSecurity,
                                    .complete = answerSecurity,
                                    .getNotification = proposeSecurity});
    events.scam1 = event({.id = "scam1",
                          .isRandomEvent = true,
                          .trigger = mayBeScammed,
                          .complete = answerScam,
                          .getNotification = scam});
    // Has no complete function, because demandPatch offers no options to answer.
    events.patchRequired = event({.id = "patchRequired",
                                  .isRandomEvent = true,
                                  .trigger = mayNeedPatch,
                                  .getNotification = demandPatch});
    events.industrialSpyTopic = event({.id = "industrialSpyTopic",
                                       .isRandomEvent = true,
                                       .trigger = mayBuyTopic,
                                       .complete = answerTopic,
                                       .getNotification = offerTopic});
    events.industrialSabotage = event({.id = "industrialSabotage",
                                       .isRandomEvent = true,
                                       .trigger = maySabotage,
                                       .complete = answerSabotage,
                                       .getNotification = offerSabotage});
    events.womenInTech = event({.id = "womenInTech",
                                .isRandomEvent = true,
                                .trigger = maySponsor,
                                .complete = answerSponsoring,
                                .getNotification = askForSponsor});
}

}  // namespace Quorvane::KVT::decisions
