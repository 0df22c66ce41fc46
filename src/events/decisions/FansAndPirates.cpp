/*
 * Runs four random events in which outsiders make use of the company's games and engines: illegal
 * copies, a fan game, a patent claim and a request for the source of an old engine. Each follows
 * the same path: a test decides whether it may happen, a second function picks the subject, stores
 * it in the company flags and writes the question, and an answer function reads the flags back and
 * applies the outcome. The flags are the link between question and answer, so both sides must
 * agree on them. Bigger outcomes travel as notifications that carry their own cash and fan
 * changes.
 */
#include <algorithm>
#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/MathHelpers.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

// People who use the company's games and engines without asking first, or claim that the company did.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::RoundToInt;

// Drops the sign because the texts already say gained or lost, so -1650 and 1650 read the same.
std::string count(double fans) { return NumberTexts::getLongNumberString(std::abs(fans)); }

// Lets the chosen employee reply, but stays silent when the question was dismissed automatically.
// It reads selectedStaffName, so the report function of the same event must have set it before.
void confirm(const Answer& answer) {
    if (!answer.isAutoDismiss)
        followUp({.header = company().flags.selectedStaffName, .text = localize("Right away!")});
}

// --- illegal copies

bool mayFindPirates(Company& company) {
    // piracy1 doubles as the once-only mark: reportPirates stores a game title there, and from
    // then on this test fails. The check for a non-empty game log is what allows reportPirates to
    // call back() on it.
    return !company.flags.pirateMode && company.staff.size() >= 2 && company.isLaterOrEqualThan(5, 1, 1) &&
           company.flags.piracy1.empty() && !company.gameLog.empty();
}

Message reportPirates(Company& company, Character*) {
    // The name goes into the flags because confirm needs it again after the player has answered.
    company.flags.selectedStaffName = nameOf(pickStaff(company));
    company.flags.piracy1 = company.gameLog.back()->title;
    // The order of the options fixes the decision numbers: answerPirates takes 0 as suing and
    // everything else as warning.
    return write(
        {.header = company.flags.selectedStaffName,
         .text =
             format(localize("Boss, it seems that quite a few players use illegal copies of {0}.\nI've "
                             "managed to identify some of them.\nWe could either sue them to defend our "
                             "copyright or send them warnings to ask them to stop.\nWhat do you want to do?",
                             "{0} game title"),
                    company.flags.piracy1),
         .options = {localize("Sue them", optionComment), localize("Warn them", optionComment)},
         .source = "piracy1",
         .icon = Icon::GamersEnquiry,
         .alert = "Piracy Alert"});
}

// What one answer leads to. start still has its placeholders for company and game, which
// answerPirates fills in, while end is finished text. fans is signed, and an award of 0 means that
// there is no cash to book.
struct PiracyStory {
    std::string start, end;
    double fans, award = 0;
};

PiracyStory warnPirates() {
    // A draw of 0.5 gives floor(150 + 100) = 250 fans.
    const double fans = std::floor(random() * 300 + 100);
    beGood();
    return {
        localize("{0} has recently sent warnings to several players using illegal copies of their game {1}.",
                 "{0} company name, {1} game title"),
        format(localize("We have gained {0} fans!"), count(fans)), fans};
}

PiracyStory suePirates() {
    // Negative from the start, so that adjustFans can take it as it is. Here floor rounds away
    // from zero: a draw of 0.123 gives -(159.9 + 1000) = -1159.9, which becomes -1160.
    const double fans = std::floor(-(random() * 1300 + 1000));
    beEvil();
    // Rounding comes before the multiplication, which keeps the award a multiple of 10,000: a draw
    // of 0.5 gives floor(5.5) = 5, so 50,000.
    const double award = std::floor(random() * 7 + 2) * 10000;
    return {localize("In what some have called a drastic move, {0} has recently taken legal action against "
                     "illegal players of their game {1}.",
                     "{0} company name, {1} game name"),
            format(localize("We have lost {0} fans but won {1} in legal claims.",
                            "{0} nr of fans, {1} cash amount"),
                   count(fans), money(award)),
            fans, award};
}

// Turns the answer into one news item dated some weeks ahead. The cash and fan changes are put on
// that item instead of being applied to the company here.
void answerPirates(const Answer& answer) {
    confirm(answer);
    const PiracyStory story = answer.decision == 0 ? suePirates() : warnPirates();
    const Message news = write(
        {.header = localize("News", "heading"),
         .text = format(story.start, company().name, company().flags.piracy1) + "{n}" +
                 localize("Piracy is an increasingly big problem in the industry. Some companies invest a "
                          "lot of money and effort to fight piracy while others argue that it's better to "
                          "take a more relaxed approach and invest in better games instead.") +
                 "{n}" + story.end,
         .icon = Icon::IndustryNews,
         .weeks = random() * 3 + 2,
         .alert = "News Report"});
    // A warning has no award and so leaves no entry for legal claims.
    if (story.award > 0) news->adjustCash(story.award, localize("legal claims", "expense label"));
    news->adjustFans(story.fans);
    company().notifications.push_back(news);
    tag("piracy?", answer);
}

// --- a game made by fans

std::vector<std::shared_ptr<Game>> getGoodGames(const Company& company) {
    return KVTExtensions::filter(company.gameLog, [](const auto& game) { return game->score > 6; });
}

bool mayFindFanGame(Company& company) {
    // infringment is an optional flag, and this asks whether it holds anything, not whether it is
    // true. answerFanGame may store false in it, and that still keeps the event from coming a
    // second time.
    return !company.flags.infringment && company.staff.size() > 1 && !getGoodGames(company).empty();
}

Message reportFanGame(Company& company, Character*) {
    CompanyFlagsType& flags = company.flags;
    // Set as soon as the question is written, so the event cannot be triggered again while the
    // answer is pending.
    flags.infringment = true;
    flags.selectedStaffName = nameOf(pickStaff(company));
    const auto game = KVTExtensions::pickRandom(getGoodGames(company));
    // The title is stored for the letter that answerFanGame writes. The fallback text covers the
    // case that no good game is found.
    flags.infringmentGameName = game ? game->title : "-no game found-";
    return write(
        {.header = flags.selectedStaffName,
         .text =
             format(localize("Boss, I've discovered that some really dedicated fans of {0} have created a "
                             "fan game using a lot of the material from our game.\nThey don't make any money "
                             "with it and just seem to do it for fellow fans. Our legal advisors strongly "
                             "suggest that we shouldn't allow this to go on. What do you want to do?",
                             "{0} game title"),
                    flags.infringmentGameName),
         .options = {localize("Stop them", optionComment), localize("Let them be", optionComment)},
         .source = "infringment",
         .icon = Icon::GamersEnquiry,
         .alert = "Illegal Fan Game"});
}

void answerFanGame(const Answer& answer) {
    CompanyFlagsType& flags = company().flags;
    const bool isStopped = answer.decision == 0;
    // From here on the flag has a second meaning: it tells whether the project was stopped.
    // spreadFanGame reads it later to choose between gain and loss.
    flags.infringment = isStopped;
    std::string header = localize("Thank you", "heading");
    std::string letter = localize(
        "Hi, I'm Robin Sparrowhawk, the main developer of the {0} fan game. I've recently been informed that "
        "your legal department has advised you to stop us and I just wanted to say that I'm very grateful "
        "that you didn't.{n}{1} is the best company in the world and I'm glad I can be part of the fan "
        "community.",
        "{0} game name, {1} company name");
    if (isStopped) {
        confirm(answer);
        beEvil();
        header = localize("Project disbanded", "heading");
        letter = localize(
            "Hi, I'm Robin Sparrowhawk, the main developer of the {0} fan game. I just want to tell you that "
            "upon your recent 'request' from your legal department my project has shut down.{n}I poured a "
            "lot of effort into this and have always loved your company but I guarantee you that I shall not "
            "'bother' nor support you ever again.",
            "{0} game name");
    } else {
        beGood();
    }
    // The source names the infringmentCallback event, whose complete function is spreadFanGame, so
    // the fan change belongs to this letter and not to the answer itself. Both letters get the
    // same two arguments, but the angry one uses just {0}.
    queue({.header = header,
           .text = format(letter, flags.infringmentGameName, company().name),
           .source = "infringmentCallback",
           .icon = Icon::GamersEnquiry,
           .weeks = random() * 3 + 2,
           .alert = "Illegal Fan Game"});
    tag("infringement?", answer);
}

void spreadFanGame(const Answer&) {
    // Five percent of the fans plus a random part of the same size. With 20,000 fans the share is
    // 1000, and a draw of 0.5 gives 1500, or -1500 if the project was stopped.
    const double share = double(company().fans) * 0.05;
    double change = std::floor(share + random() * share);
    if (company().flags.infringment.value_or(false)) change = -change;
    company().adjustFans(change);
    // With very few fans the result is rounded down to 0, and there is nothing to report. 5 fans,
    // for example, give a share of 0.25.
    if (change == 0) return;
    const std::string text =
        change > 0 ? localize("We have gained {0} fans!") : localize("We have lost {0} fans!");
    showNext({.header = localize("Fans", "heading"),
              .text = format(text, count(change)),
              .buttons = {change > 0 ? ":-)" : ":-("}});
}

// --- patents

bool mayClaimPatent(Company& company) {
    // Requiring more than two engines also makes the call of back() below valid.
    if (company.cash < 2000000 || !company.isLaterOrEqualThan(10, 1, 1) || company.engines.size() <= 2)
        return false;
    const double age = company.currentWeek - company.engines.back()->releaseWeek;
    const auto& last = company.flags.lastPatentTroll;
    // The newest engine must be more than 1 and less than 20 weeks old. An earlier claim has to be
    // over 192 weeks old, so one from week 300 still blocks the event in week 492. A disabled
    // claim blocks it for good.
    return age > 1 && age < 20 && (!last || (!last->disabled && last->week + 192 < company.currentWeek));
}

Message claimPatent(Company& company, Character*) {
    // Drawn even if the share of the cash turns out higher, so the number of draws does not depend
    // on the cash.
    const double floorPrice = random() * 200000 + 100000;
    // A fresh record replaces the old one. Just the count is carried over, because answerPatent
    // needs it to recognise the third claim.
    PatentTrollType claim;
    claim.week = company.currentWeek;
    claim.count = company.flags.lastPatentTroll ? company.flags.lastPatentTroll->count.value_or(0) : 0;
    claim.cost = std::floor(std::max(company.cash * 0.125, floorPrice));
    // Yields steps of ten from 30 to 90. With 75,000 fans the ratio is 0.5, times 6 makes 3, and 3
    // * 10 + 30 is a chance of 60 percent. From 150,000 fans on it stays at 90.
    claim.fanChance = std::floor(Common::MathHelpers::Clamp01(double(company.fans) / 150000) * 6) * 10 + 30;
    company.flags.lastPatentTroll = claim;
    // Decision 0 pays half the price, 1 goes to court and 2 rallies the fans. The percentages on
    // the buttons are the odds that goToCourt and rallyFans use, so they must be changed together.
    return write(
        {.header = localize("Legal Department"),
         .text = format(
             localize(
                 "We've just received a letter from a company called 'All Your IP Belongs To US' and they "
                 "say that our engine {0} is infringing on one of their patents.{n}They 'graciously' offer a "
                 "license to their patent for {1} and are willing to give us a 50% discount if we just pay "
                 "them without fighting them in court. We could pay this and hope that they won't bother us "
                 "again or we could refuse and try to resolve this in front of the courts. Alternatively we "
                 "might be able to rally our fans and publicly fight them.\nHow would you like to proceed?"),
             company.engines.back()->name, money(claim.cost)),
         .options = {format(localize("Pay for license ({0})"), money(std::floor(claim.cost * 0.5))),
                     format(localize("Go to court. [~{0}% chance]"), 50),
                     format(localize("Rally fans! [~{0}% chance]"), claim.fanChance)},
         .source = "patentTroll",
         .icon = Icon::MoneyRelated,
         .isMandatory = true});
}

// Outcome of a fight. isLost makes fightPatent charge the price and the court costs, and fans
// above 0 mark a victory won by the fans, which answerPatent takes as the end of the claims.
struct Verdict {
    std::string text;
    bool isLost = false;
    double fans = 0;
};

Verdict goToCourt(const std::string& price, const std::string& courtCosts) {
    // A win leaves isLost and fans at their defaults, so nothing is charged or gained.
    if (random() > 0.5)
        return {
            localize("The court dismissed the patent infringement claims made against us stating that the "
                     "claim was ridiculous. All costs were paid by the suing party.")};
    return {
        format(
            localize(
                "Unfortunately, it seems that the patent infringement case was decided against us. We have "
                "to pay the full amount of {0} as well as the court costs of {1}. This is ridiculous."),
            price, courtCosts),
        true};
}

Verdict rallyFans(double chance, const std::string& price, const std::string& courtCosts) {
    const std::string start = localize(
        "We rallied our fans to publicly fight against All Your IP Belongs To US", "continues with fragment");
    // chance is a fraction here: at 0.6 a draw of 0.59 wins and one of 0.6 loses.
    if (random() >= chance)
        return {
            start +
                format(localize(" but it seems that our efforts were fruitless. Seems we still have to pay "
                                "{0} and the court costs of {1}. Maybe next time we'll have more luck.",
                                "sentence fragment"),
                       price, courtCosts),
            true};
    // A draw of 0.5 brings 15,000 fans.
    const double fans = std::floor(random() * 10000 + 10000);
    return {
        start +
            format(
                localize(
                    " and fight we did! We not only caused them to retract their claims but we also won {0} "
                    "fans and the public's admiration. I doubt we will hear from those patent trolls again.",
                    "sentence fragment"),
                count(fans)),
        false, fans};
}

// Losing costs more than the price asked: a claim of 500,000 adds a twentieth, 25,000, for the
// court, so 525,000 is charged. The verdict falls at once, but the message with its cash and fan
// changes is dated at least two weeks ahead.
Verdict fightPatent(int decision, const PatentTrollType& claim) {
    const double courtCosts = RoundToInt(claim.cost / 20);
    const std::string price = money(claim.cost), more = money(courtCosts);
    const Verdict verdict =
        decision == 1 ? goToCourt(price, more) : rallyFans(claim.fanChance / 100, price, more);
    const Message story = write({.header = localize("Legal Department"),
                                 .text = verdict.text,
                                 .weeks = 2 * random() + 2,
                                 .alert = "Patent Troll"});
    if (verdict.isLost) story->adjustCash(-(claim.cost + courtCosts), localize("All Your IP Belongs To US"));
    if (verdict.fans > 0) story->adjustFans(verdict.fans);
    company().notifications.push_back(story);
    return verdict;
}

void answerPatent(const Answer& answer) {
    // A reference, so the count and the disabled mark set at the end go straight into the flags.
    auto& claim = company().flags.lastPatentTroll;
    if (!claim) return;
    bool haveFansWon = false;
    // Paying takes effect immediately and without a message. The amount is rounded as on the
    // button, so a claim of 500,000 costs 250,000.
    if (answer.decision == 0)
        company().adjustCash(-std::floor(claim->cost * 0.5));
    else
        haveFansWon = fightPatent(answer.decision, *claim).fans > 0;
    claim->count = claim->count.value_or(0) + 1;
    // Winning in court does not end the claims. A victory by the fans does, and so does the third
    // claim, however it was answered.
    claim->disabled = haveFansWon || *claim->count >= 3;
}

// --- the source of an old engine

std::vector<std::shared_ptr<EngineType>> getOldEngines(const Company& company) {
    // isSold also covers engines that were given away, because answerEngine sets it for both, so
    // neither kind is asked for again.
    return KVTExtensions::filter(company.engines, [&](const auto& engine) {
        return !engine->isSold && engine->releaseWeek + 240 < company.currentWeek;
    });
}

bool mayAskForEngine(Company& company) {
    // There is no once-only flag: a refused engine stays in the list and may be asked for again.
    return company.isLaterOrEqualThan(10, 3, 4) && !getOldEngines(company).empty();
}

Message askForEngine(Company& company, Character*) {
    const auto engine = KVTExtensions::pickRandom(getOldEngines(company));
    // answerEngine looks the engine up again by this id.
    company.flags.engineEventId = engine ? engine->id : 0;
    return write(
        {.header = localize("Old Engine"),
         .text = format(localize("Boss, a small number of dedicated fans have asked that we release the "
                                 "source code to one of our older game engines '{0}'. Doing so would surely "
                                 "satisfy these fans but given that we worked hard on the engine, we could "
                                 "also sell licenses for it and make some money. Alternatively, we could "
                                 "simply refuse their request completely.\nWhat would you like to do?"),
                        engine ? engine->name : "-no engine found-"),
         .options = {localize("Give it away"), localize("Sell it"), localize("Refuse")},
         .source = "oldEngine",
         .icon = Icon::GamersEnquiry,
         .alert = "Engine Source Code"});
}

void refuseEngine(const std::string& engine, double fans) {
    // A draw of 0.3 or more lets the refusal pass without consequences. Below that, fans is the
    // positive size of the loss, and its sign is turned when it is put on the message.
    if (random() >= 0.3) return;
    const Message story = write(
        {.header = localize("Old Engine"),
         .text = format(
             localize("Boss, it seems the fans who requested that we open source {0} were particularly upset "
                      "with our decision and have caused quite a negative stirr. We've lost {1} fans."),
             engine, money(fans)),
         .weeks = random() * 0.3 + 0.2,
         .alert = "Engine Source Code"});
    story->adjustFans(-RoundToInt(fans));
    company().notifications.push_back(story);
}

// Both strings are fragments for the sentence in reportEngineDeal. Negative fans are lost, and
// negative cash is a cost.
struct EngineDeal {
    std::string action, response;
    double fans, cash;
};

EngineDeal giveEngineAway(double fans, double luck) {
    const bool isOutstanding = random() > 0.5;
    return {localize("give away"), isOutstanding ? localize("outstanding") : localize("positive"),
            isOutstanding ? 2 * fans : fans, luck * -3000 - 2000};
}

EngineDeal sellEngine(double fans) {
    const double luck = random();
    const bool isNegative = random() > 0.5;
    const bool isInDemand = random() > 0.5;
    // With 2000 fans and a luck of 0.5 the price is 4000 + 1500 = 5500, or 16,500 if the engine is
    // in demand. The fan count itself moves by a fifth, here 400 up or down.
    const double price = 2 * fans + 1.5 * fans * luck;
    return {localize("sell"), isNegative ? localize("negative") : localize("mixed"),
            isNegative ? -fans / 5 : fans / 5, isInDemand ? 3 * price : price};
}

void reportEngineDeal(const std::string& engine, const EngineDeal& deal) {
    // Rounded before the texts are built, so the message and the booking below use the same
    // amounts.
    const int fans = RoundToInt(deal.fans), cash = RoundToInt(deal.cash);
    const std::string fansText =
        (fans > 0 ? localize("gained") : localize("lost")) + " " + money(std::abs(fans));
    const std::string cashText = cash < 0 ? localize("it cost us {0}", "{0} is amount of money")
                                          : localize("we made {0}", "{0} is amount of money");
    const Message story =
        write({.header = localize("Old Engine"),
               .text = format(localize("Boss, our recent decision to {0} our engine {1} was met with {2} "
                                       "responses from fans. Overall we {3} fans and {4}."),
                              deal.action, engine, deal.response, fansText,
                              format(cashText, money(std::abs(cash)))),
               .weeks = random() * 0.9 + 0.3,
               .alert = "Engine Source Code"});
    story->adjustCash(cash, "");
    story->adjustFans(fans);
    company().notifications.push_back(story);
}

void answerEngine(const Answer& answer) {
    constexpr int refuse = 2;
    const auto engine = KVTExtensions::find(company().engines, [](const auto& candidate) {
        return candidate->id == company().flags.engineEventId;
    });
    // Without the engine nothing is marked, drawn or booked.
    if (!engine) return;
    engine->isSold = answer.decision != refuse;
    const double all = double(company().fans);
    // Two percent of the fans plus a random part of five percent, held between 1000 and 20,000.
    // With 100,000 fans a draw of 0.5 gives 2000 + 2500 = 4500, while with 10,000 fans the 450 is
    // raised to 1000.
    const double fans = Common::MathHelpers::Clamp(all * 0.02 + random() * all * 0.05, 1000, 20000);
    // giveEngineAway alone uses this value, but it is drawn for all answers. Moving it would shift
    // the numbers that refuseEngine and sellEngine draw next.
    const double luck = random();
    if (answer.decision == refuse) return refuseEngine(engine->name, fans);
    reportEngineDeal(engine->name, answer.decision == 0 ? giveEngineAway(fans, luck) : sellEngine(fans));
}

}  // namespace

// The ids repeat the source strings of the messages above and have to stay in step with them.
void addFansAndPirates(DecisionEvents& events) {
    events.piracy1 = event({.id = "piracy1",
                            .isRandomEvent = true,
                            .trigger = mayFindPirates,
                            .complete = answerPirates,
                            .getNotification = reportPirates});
    events.infringment = event({.id = "infringment",
                                .isRandomEvent = true,
                                .trigger = mayFindFanGame,
                                .complete = answerFanGame,
                                .getNotification = reportFanGame});
    // Needs no trigger, since answerFanGame queues the letter itself.
    events.infringmentCallback = event({.id = "infringmentCallback", .complete = spreadFanGame});
    events.patentTroll = event({.id = "patentTroll",
                                .isRandomEvent = true,
                                .trigger = mayClaimPatent,
                                .complete = answerPatent,
                                .getNotification = claimPatent});
    events.OldEngine = event({.id = "oldEngine",
                              .isRandomEvent = true,
                              .trigger = mayAskForEngine,
                              .complete = answerEngine,
                              .getNotification = askForEngine});
}

}  // namespace Quorvane::KVT::decisions
