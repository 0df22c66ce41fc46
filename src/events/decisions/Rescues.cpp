/*
 * Offers loans to a company in trouble: a large one repaid after a year, a short one after a
 * release, and one that runs until the current game is out. Each offer computes its amount from
 * the present debt and stores it in flags, because the answer handler pays it out later, when the
 * cash may differ. An accepted loan is repaid through a delayed notice that carries the deduction.
 * A refusal leads to the check for game over, whose message lets the player restart the level or
 * begin anew.
 */
#include <cmath>
#include <utility>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// What the bank offers before a company is bankrupt, and the choice that is left when it is. A player who
// declines a rescue may be offered the next one at once.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// The large loan costs 80% on top, so 100000 is repaid as 180000. The short credit adds a flat
// 25000 whatever its size, and the credit during development adds 5%, so 100000 becomes 105000.
constexpr double bailoutPayBackFactor = 1.8, miniBailoutFee = 25000, inDevPercentageFee = 0.05;

std::string bailoutLabel() { return localize("Bailout", "heading"); }

// Gives the three loans the same two options in the same order, which is why their handlers can
// all read decision 0 as agreement. The amount appears on the button and must be the one that is
// later paid out.
Message offerCredit(const std::string& header, const std::string& text, double amount,
                    std::string_view source) {
    return write({.header = header,
                  .text = text,
                  .options = {format(localize("Agree (receive {0})", optionComment), money(amount)),
                              localize("No (go bankrupt)", optionComment)},
                  .source = source,
                  .icon = NotificationIconType::Bankruptcy,
                  .isMandatory = true});
}

// The amount is deducted when the player closes the notice.
Message queueRepayment(double amount, double weeks) {
    const Message notice =
        write({.header = localize("Bank", "heading"),
               .text = format(localize("The amount of {0} has been deducted from your account."),
                              longMoney(amount)),
               .icon = NotificationIconType::MoneyRelatedPenalty,
               .weeks = weeks,
               .isMandatory = true});
    // The deduction is attached to the notice as a negative sum and is not booked on the company
    // here.
    notice->adjustCash(-amount, localize("Bailout payback", "heading"));
    company().notifications.push_back(notice);
    // Returned so that the caller can attach further effects to the notice that is already queued,
    // as acceptBailout does.
    return notice;
}

// --- a large loan, once in a while

bool mayUseBailout(Company& company) {
    // A bailoutAmount other than zero means a loan has been offered or is still owed. After that,
    // half a year must pass beyond the repayment date: a loan taken in week 0 is due in week 48,
    // and the next can come after week 72.
    const CompanyFlagsType& flags = company.flags;
    return flags.bailoutAmount == 0 &&
           (!flags.bailoutPaybackTime ||
            *flags.bailoutPaybackTime < engine::service<GameManager>().gameTime - toGameTime(24));
}

// The multiple of the debt that the bank lends, by office level. Levels other than 2, 3 and 4 get
// 1.5.
double getLoanFactor(int officeLevel) {
    return officeLevel == 4 ? 2.5 : officeLevel == 3 ? 3.2 : officeLevel == 2 ? 2 : 1.5;
}

Message offerBailout(Company& company, Character*) {
    // Rounded down to whole thousands. With cash at -123456 and level 2, 246912 becomes 246000,
    // and the repayment is 442800.
    const double amount =
        std::floor(std::abs(company.cash) * getLoanFactor(company.currentLevel) / 1000) * 1000;
    company.flags.bailoutAmount = amount;
    company.flags.bailoutPaybackAmount = amount * bailoutPayBackFactor;
    const std::string text =
        localize(
            "It seems that you have some serious financial difficulties and your company is about to go "
            "bankrupt. After careful consideration we have decided to offer you a deal.") +
        "\n" +
        localize(
            "We will give you {0} which should move you out of the danger zone but in return you have to "
            "commit to pay us {1} in a year's time.");
    return offerCredit(localize("Bank offer", "heading"),
                       format(text, longMoney(amount), longMoney(company.flags.bailoutPaybackAmount)), amount,
                       "bailout");
}

// Pays out the stored amount and sets up its return. The counter may still be empty, in which case
// it starts at 0.
void acceptBailout() {
    CompanyFlagsType& flags = company().flags;
    const double repayment = flags.bailoutAmount * bailoutPayBackFactor;
    company().adjustCash(flags.bailoutAmount, bailoutLabel());
    flags.bailoutPaybackTime = engine::service<GameManager>().gameTime + toGameTime(48);
    flags.bailouts = flags.bailouts.value_or(0) + 1;
    // Week 36 is twelve weeks before the deduction in week 48, which matches the three months
    // named in the text.
    queue({.header = localize("Bank", "heading"),
           .text = format(localize("This is a reminder that we require you to pay back the agreed amount of "
                                   "{0} in three months' time."),
                          longMoney(repayment)),
           .icon = NotificationIconType::Bankruptcy,
           .weeks = 36,
           .alert = "Bailout"});
    const Message notice = queueRepayment(repayment, 48);
    // The resets travel with the repayment notice instead of being made now. Clearing
    // bailoutAmount here would make the loan look settled while it is still owed.
    notice->setFlag("bailoutAmount", false);
    notice->setFlag("bailoutOffered", false);
}

// bailoutOffered is set for either answer, and before checkGameOver, so that the check already
// sees that this rescue has been used.
void answerBailout(const Answer& answer) {
    if (answer.decision == 0) acceptBailout();
    company().flags.bailoutOffered = true;
    engine::service<Analytics>().tagEvent("bailout?",
                                          {{"decision", answer.decision == 0 ? "True" : "False"},
                                           {"year", std::to_string(company().getCurrentDate().year)}});
    if (answer.decision != 0) engine::service<GameManager>().checkGameOver();
}

// --- a short credit after a release

bool mayUseMiniBailout(Company& company) {
    // The limit is one offer for each released game, because the mark is kept on the game and not
    // on the company. A company without a release has no claim.
    return !company.gameLog.empty() && !company.gameLog.back()->flags.miniBailoutUsed;
}

Message offerMiniBailout(Company& company, Character*) {
    Game& game = *company.gameLog.back();
    // Marked on offering, so a refusal uses up the chance for this game too.
    game.flags.miniBailoutUsed = true;
    // Fills the hole and adds two months of costs. With cash at -30000 and monthly costs of 20000
    // the credit is 70000, which leaves 40000.
    const double amount = std::abs(company.cash) + 2 * engine::service<General>().getMonthlyCosts(company);
    company.flags.miniBailoutAmount = amount;
    return offerCredit(
        localize("Bank", "heading"),
        format(localize("We see that you are in financial difficulties. Since you've just released your "
                        "latest game {0}, we are willing to offer you a mini-credit to get you over this "
                        "months' payments.\n\nWe will give you {1} to cover your costs and expect to be paid "
                        "back the full amount, plus a small adminstration fee of {2} in two months time."),
               game.title, longMoney(amount), money(miniBailoutFee)),
        amount, "miniBailout");
}

// The credit is paid from the stored amount, so it equals the sum in the letter. A credit of 70000
// is followed by a deduction of 95000 after eight weeks, the two months of the text.
void answerMiniBailout(const Answer& answer) {
    if (answer.decision != 0) return engine::service<GameManager>().checkGameOver();
    const double amount = company().flags.miniBailoutAmount;
    company().adjustCash(amount, bailoutLabel());
    queueRepayment(amount + miniBailoutFee, 8);
}

// --- a credit until the running game is out

bool mayUseInDevBailout(Company& company) {
    // The flag on the game is optional, and what counts is whether it is present. Even a value of
    // 0 means that this game has had its offer.
    return company.currentGame && !company.currentGame->flags.miniBailoutAmount;
}

Message offerInDevBailout(Company& company, Character*) {
    Game& game = *company.currentGame;
    const General& general = engine::service<General>();
    const double amount = std::abs(company.cash) +
                          general.getMonthlyCosts(company) * (general.getApproxWeeksToCompletion(game) + 6);
    company.flags.miniBailoutAmount = amount;
    game.flags.miniBailoutAmount = 0;  // offered, but not owed before it is paid
    return offerCredit(
        localize("Bank", "heading"),
        format(localize("We see that you are, again, in serious financial difficulties. We are willing to "
                        "offer you a mini-credit to tie you over until your current game is on the "
                        "market.\n\nWe will give you {1} to cover your costs and expect to be paid back the "
                        "full amount, plus a fee of {2}, one month after the game is released."),
               game.title, longMoney(amount), money(amount * inDevPercentageFee)),
        amount, "inDevBailout");
}

// Adds the fee and queues the deduction five weeks after the given number of weeks. A missing
// value and a 0 both mean nothing is owed, so games without a credit, or with one that was
// declined, pass through without a notice.
void settleInDevBailout(Game& game, double weeks) {
    const double credit = game.flags.miniBailoutAmount.value_or(0);
    if (credit > 0) queueRepayment(credit + credit * inDevPercentageFee, weeks + 5);
}

// Handles an answer that may come long after the offer. The credit belongs to the running game if
// that game bears the mark; a different game begun since then has no mark and is not charged.
void answerInDevBailout(const Answer& answer) {
    const auto& game = company().currentGame;
    const bool isOfferedFor = game && game->flags.miniBailoutAmount;
    // Takes out an amount that already stands on the game and leaves 0 behind. This comes before
    // the test for refusal, so a declined credit is not collected at release. Offers made above
    // put 0 there, and then the company's stored amount is used.
    const double inOldSave = isOfferedFor ? std::exchange(*game->flags.miniBailoutAmount, 0) : 0;
    if (answer.decision != 0) return engine::service<GameManager>().checkGameOver();
    const double credit = inOldSave > 0 ? inOldSave : company().flags.miniBailoutAmount;
    company().adjustCash(credit, bailoutLabel());
    // From now on the debt is recorded on the game, and settleInDevBailout collects it. No
    // repayment is queued here, as that would charge it twice.
    if (isOfferedFor) return void(game->flags.miniBailoutAmount = credit);
    // The game has been released or scrapped before the player read the offer.
    queueRepayment(credit + credit * inDevPercentageFee, 5);
}

// --- the end

Message tellGameOver(Company&, Character*) {
    // The order of the options matters to startAgain, which takes the first as restarting the
    // level and any other answer as a new game.
    return write(
        {.header = localize("Game Over", "heading"),
         .text = localize("This is the end of your journey.\n\nYou can either load a saved game, "
                          "restart this level or start a new game."),
         .options = {localize("Restart level", optionComment), localize("Start over", optionComment)},
         .source = "gameOver",
         .isMandatory = true});
}

// The choice is tagged before the manager starts over, while the present game is still in place.
void startAgain(const Answer& answer) {
    GameManager& manager = engine::service<GameManager>();
    tag("Restart level?", answer);
    if (answer.decision != 0) return manager.startNewGame();
    manager.restartLevel();
}

}  // namespace

// None of these events has a condition of its own that would start it by chance. The three loans
// have a canUse test instead, which says whether the rescue is still available.
void addRescues(DecisionEvents& events) {
    events.bailout = event({.id = "bailout",
                            .trigger = never,
                            .complete = answerBailout,
                            .getNotification = offerBailout,
                            .canUse = mayUseBailout});
    events.miniBailout = event({.id = "miniBailout",
                                .complete = answerMiniBailout,
                                .getNotification = offerMiniBailout,
                                .canUse = mayUseMiniBailout});
    // The one loan with a payback hook, because its due date depends on the release of the game
    // and cannot be fixed when the credit is granted.
    events.inDevBailout = event({.id = "inDevBailout",
                                 .triggerPayBack = settleInDevBailout,
                                 .complete = answerInDevBailout,
                                 .getNotification = offerInDevBailout,
                                 .canUse = mayUseInDevBailout});
    events.gameOver =
        event({.id = "gameOver", .trigger = never, .complete = startAgain, .getNotification = tellGameOver});
}

}  // namespace Quorvane::KVT::decisions
