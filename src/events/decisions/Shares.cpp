/*
 * Lets an investor buy 20% or 30% of a company in pirate mode when cash is short, and later offers
 * shares back when cash is plentiful. Prices are multiples of the average cost of past games. They
 * are stored in two company flags when an offer is built and read again when it is answered, so
 * just one offer of either kind may be open at a time. Both kinds of answer go through one
 * function that books the money and keeps the sold share between 0 and 100.
 */
#include <algorithm>
#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "events/Tutorial.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/persistence/SaveDataCompany.h"
#include "model/ports/IPanels.h"
#include "simulation/manager/GameManager.h"

// An investor buys parts of a pirated company that needs money, and sells them back at a profit.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// Games without costs are left out so that they do not pull the average down: costs of 0, 100000
// and 300000 average 200000.
std::vector<double> getCosts(const Company& company) {
    return KVTExtensions::filter(KVTExtensions::map(company.gameLog, &Game::costs),
                                 [](double costs) { return costs > 0; });
}

double averageCosts(const Company& company) { return KVTExtensions::average(getCosts(company)); }

// Both kinds of offer keep their amounts in the same two flags.
bool isOfferOpen(const Company& company) {
    // An open offer can wait in any of four places, and one missed here would allow a second offer
    // to overwrite the sums that the first one's answer relies on.
    const auto isOffer = [](const Message& message) {
        return message->sourceId == "buySharesOffer" || message->sourceId == "buyBackShares";
    };
    // Kept in a local variable because two of the searches below read lists inside it.
    const SaveDataSideNotification side = engine::service<IPanels>().saveSideNotifications();
    return std::ranges::any_of(company.notifications, isOffer) ||
           std::ranges::any_of(company.activeNotifications, isOffer) ||
           std::ranges::any_of(side.delayedNotifications, isOffer) ||
           std::ranges::any_of(side.spawnedNotifications, isOffer,
                               &SaveDataSpawnedSideNotification::notification);
}

// Puts the two common entries in front of whatever the caller adds.
void tagOffer(std::string_view name, const Answer& answer, Analytics::Data more = {}) {
    more.insert(more.begin(), {{"decision", std::to_string(answer.decision)},
                               {"isAutoDismiss", answer.isAutoDismiss ? "True" : "False"}});
    engine::service<Analytics>().tagEvent(name, std::move(more));
}

// --- selling

bool mayOfferMoney(Company& company) {
    // At least three games and 24 weeks since the last offer are needed. The limit of 70 leaves
    // room for the larger sale: from 69% sold, 30 more make 99, so the investor never holds the
    // whole company.
    return company.flags.pirateMode &&
           engine::service<GameManager>().gameTime >= company.flags.lastShareOffer + toGameTime(24) &&
           company.cash < 100000 && company.flags.sharesSold < 70 && company.gameLog.size() > 2 &&
           !isOfferOpen(company);
}

// The first offer has its own text, since there is no share to mention yet. The 20% and 30% are
// written into both texts and have to match the numbers in answerMoney.
std::string describeOffer(const Company& company) {
    constexpr auto comment = "capitalized words should result in somethign similar to WE OWN YOU";
    const CompanyFlagsType& flags = company.flags;
    const std::string small = money(flags.shareOffer1), large = money(flags.shareOffer2);
    if (flags.sharesSold == 0)
        return format(
            localize("WE believe in your business portfolio and would like to aquire shares in {0}.\nWILL "
                     "you consider this opportunity?\nOWN {1} in cash immediately, if you sign over 20% of "
                     "your business.\n\nYOU can also take {2} in cash for 30% of your business.",
                     comment),
            company.name, small, large);
    return format(
        localize(
            "WE believe in your business portfolio and would like to aquire shares in {0} of which we "
            "already own {1}%.\nWILL you consider this opportunity?\nOWN {2} in cash immediately, if you "
            "sign over 20% of your business.\n\nYOU can also take {3} in cash for 30% of your business.",
            comment),
        company.name, flags.sharesSold, small, large);
}

Message offerMoney(Company& company, Character*) {
    CompanyFlagsType& flags = company.flags;
    // The waiting time runs from the offer and not from the answer, so ignoring or declining it
    // delays the next one just as much.
    flags.lastShareOffer = engine::service<GameManager>().gameTime;
    // With average costs of 40000 the offers are 140000 for 20% and 200000 for 30%. The larger
    // sale brings more in total but less for each percent.
    flags.shareOffer1 = 3.5 * averageCosts(company);
    flags.shareOffer2 = 5 * averageCosts(company);
    // Drawn once and used twice, so that the tutorial and the message work with the same number of
    // weeks. With random() at 0.5 it is 4.
    const double weeks = random() * 4 + 2;
    engine::service<Tutorial>().pirateShareOffers(weeks);
    return write({.header = localize("Share Offer", "heading"),
                  .text = describeOffer(company),
                  .options = {format(localize("Sell 20% for {0}", "keep short"), money(flags.shareOffer1)),
                              format(localize("Sell 30% for {0}", "keep short"), money(flags.shareOffer2)),
                              localize("Decline")},
                  .source = "buySharesOffer",
                  .icon = NotificationIconType::GenericContracts,
                  .weeks = weeks,
                  .preview = "Share Offer"});
}

// One function for both directions: selling passes positive cash and shares, buying back passes
// both as negative. The clamp matters when fewer shares are left than the step: 10 sold less 20
// gives 0, not -10.
void trade(double cash, int shares) {
    company().adjustCash(cash, localize("Share Offer"));
    company().flags.sharesSold = std::clamp(company().flags.sharesSold + shares, 0, 100);
}

// Declining is decision 2 and matches neither line, so it is tagged and has no other effect.
void answerMoney(const Answer& answer) {
    tagOffer("buySharesOffer", answer);
    if (answer.decision == 0) trade(company().flags.shareOffer1, 20);
    if (answer.decision == 1) trade(company().flags.shareOffer2, 30);
}

// --- buying back

// A poll tests all events before it builds any, so an offer of money that is due counts as open.
bool mayOfferShares(Company& company) {
    const CompanyFlagsType& flags = company.flags;
    // The test for empty costs stands before the average, which would have nothing to work on. The
    // cash must exceed five average costs, which covers the smaller package at 3.8. Offers are
    // also held back until December of the second year after the last one.
    return flags.pirateMode && flags.sharesSold != 0 &&
           company.isLaterOrEqualThan(flags.lastBuyBackOfferYear + 2, 12, 2) && !getCosts(company).empty() &&
           company.cash > 5 * averageCosts(company) && !isOfferOpen(company) && !mayOfferMoney(company);
}

Message offerShares(Company& company, Character*) {
    CompanyFlagsType& flags = company.flags;
    // The small package shrinks to what the investor still holds, and its price shrinks with it.
    // At average costs of 40000, 20% costs 152000, but a remaining 10% costs 76000.
    const int share = std::min(flags.sharesSold, 20);
    const bool hasLargeOffer = flags.sharesSold > 29;
    flags.lastBuyBackOfferYear = company.getCurrentDate().year;
    // Prices are stored as negative numbers, ready to be passed to trade as a change of cash. They
    // are turned positive again for the texts below.
    flags.shareOffer1 = -3.8f * averageCosts(company) * (share / 20.0);
    // Zero tells answerShares that there was no large package, which is all it has to go by.
    flags.shareOffer2 = hasLargeOffer ? -5.3f * averageCosts(company) : 0;

    const std::string small = money(-flags.shareOffer1), large = money(-flags.shareOffer2);
    std::string text = format(localize("We are currently a {0}% share holder in {1}. We are willing to offer "
                                       "you a chance to buy back some shares."),
                              flags.sharesSold, company.name) +
                       "\n\n" + format(localize("Buy back {0}% for {1}", "keep short"), share, small) + "\n";
    std::vector<std::string> options = {
        format(localize("Buy {0}% back for {1}", "keep short"), share, small)};
    // The option list grows by one here, so Decline is decision 2 with the large package and
    // decision 1 without it.
    if (hasLargeOffer) {
        text += format(localize("Buy back 30% for {0}", "keep short"), large) + "\n";
        options.push_back(format(localize("Buy 30% back for {0}", "keep short"), large));
    }
    options.push_back(localize("Decline"));
    return write({.header = localize("Share Offer", "heading"),
                  .text = text,
                  .options = options,
                  .source = "buyBackShares",
                  .icon = NotificationIconType::GenericContracts,
                  .preview = "Share Offer"});
}

void answerShares(const Answer& answer) {
    const CompanyFlagsType& flags = company().flags;
    // Rebuilt from the stored price rather than from sharesSold, because it must describe the
    // offer as it was shown. Without this test, Decline on the short list would be taken for a
    // purchase of 30%.
    const bool hasLargeOffer = !KVTExtensions::Approximately(flags.shareOffer2, 0, 0.001);
    double price = 0;
    if (answer.decision == 0) {
        price = flags.shareOffer1;
        // Always passes 20, even if the package was smaller. The clamp in trade turns this into
        // exactly what was left, since the package is smaller only when fewer than 20 are sold.
        trade(price, -20);
    } else if (answer.decision == 1 && hasLargeOffer) {
        price = flags.shareOffer2;
        trade(price, -30);
    }
    // Tagged after the trade, because the price is known only then. The sign is turned so that a
    // purchase is reported as a positive amount.
    tagOffer("buyBackShares", answer, {{"buyBackSharesAmount", KVTExtensions::textOf(-price)}});
}

}  // namespace

// Neither event is marked as random. Their triggers exclude each other, as mayOfferShares is false
// whenever mayOfferMoney is true.
void addShares(DecisionEvents& events) {
    events.buySharesOffer = event({.id = "buySharesOffer",
                                   .trigger = mayOfferMoney,
                                   .complete = answerMoney,
                                   .getNotification = offerMoney});
    events.buyBackShares = event({.id = "buyBackShares",
                                  .trigger = mayOfferShares,
                                  .complete = answerShares,
                                  .getNotification = offerShares});
}

}  // namespace Quorvane::KVT::decisions
