/*
 * Runs a two-step advertising deal. A one-time offer pays the company and hands it a special item,
 * and once the latest released game contains that item, a letter judges the result by the game's
 * genre. Three company flags carry the state: the offer was made, the deal is active, the deal is
 * finished. The second event depends on the first, because its trigger is false until an accepted
 * offer has set the active flag.
 */
#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/Achievements.h"
#include "content/research/Research.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"

// A laboratory wants its exploding barrels in a game.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// Used untranslated as a key, and passed through localize where the payment is booked.
constexpr auto sender = "Departure Science";

// Giving the item out, looking for it in a game and taking it back go through this one accessor,
// so the three steps cannot drift apart and mean different items.
const std::shared_ptr<ResearchItem>& barrels() { return engine::service<class Research>().ProductPlacement1; }

// Asks for an office above level 3 and for an offer that has not been made yet.
bool mayPlaceProduct(Company& company) {
    return company.currentLevel > 3 && !company.flags.productPlacement1;
}

Message offerProduct(Company& company, Character*) {
    // Set when the offer is built, so a player who declines is not asked a second time.
    company.flags.productPlacement1 = true;
    return write(
        {.header = localize("Product Placement", "heading"),
         .text = format(
             localize(
                 "Crispin Blastwell here, CEO of Departure Science. Some of our test subjects were recently "
                 "exposed to some of your games and, surprisingly, they didn't go totally insane. They "
                 "seemed to quite enjoy the experience in fact. Anyway, I have some products that need "
                 "advertising and could do with some product placement.{n}My marketing boys tell me that "
                 "making you this offer is a bad idea but that's exactly why I want it. I'll pay you {0} to "
                 "place some of our fine red painted exploding barrels in one of your games. What'd ya say?",
                 "the boss of a laboratory with little regard for safety; {0} amount of money"),
             money(200000)),
         .options = {localize("Sure!", optionComment), localize("No")},
         .source = "productPlacement1",
         .icon = Icon::GamersEnquiry,
         .alert = "Departure Science"});
}

// Accepting pays at once, before any game contains the barrels, and there is no deadline for using
// them. A refusal changes nothing and is just tagged.
void answerProduct(const Answer& answer) {
    if (answer.decision == 0) {
        company().adjustCash(200000, localize(sender));
        // Goes straight to the active notifications instead of the waiting ones, so that the reply
        // follows the answer directly.
        company().activeNotifications.push_back(write(
            {.header = localize("Message", "heading"),
             .text = localize("Excellent! Good to hear you have some spirit in you. One more thing: Don't "
                              "feel like you have to go and rush those barrels into your next game. I'd "
                              "rather have you place them in a game where they fit well.\nBlastwell out."),
             .alert = "Departure Science"}));
        // From here on hasPlacedProduct can become true. The special item on the next line is what
        // lets the player fulfil the deal, so the two belong together.
        company().flags.productPlacement1Active = true;
        company().specialItems.push_back(barrels());
    }
    tag("productPlacement?", answer);
}

// Looks at the most recent game alone. Releasing one without the barrels does not end the deal;
// the trigger simply stays false until a later game has them. The test for an empty log must stand
// before back(), which has no valid result on an empty list.
bool hasPlacedProduct(Company& company) {
    return company.flags.productPlacement1Active && !company.flags.productPlacement1Finished &&
           !company.gameLog.empty() && KVTExtensions::contains(company.gameLog.back()->features, barrels());
}

// Relies on the trigger having found a last game with the barrels in it. Everything happens while
// the letter is built, since this event has no handler for an answer.
Message judgeProduct(Company& company, Character*) {
    const Game& game = *company.gameLog.back();
    // Genre alone decides: an action game is a success and any other a failure, whatever its sales
    // or reviews.
    const bool isSuccess = game.genre == engine::service<GameGenre>().Action;
    // Stops the trigger, which would otherwise stay true for as long as this game is the last in
    // the log.
    company.flags.productPlacement1Finished = true;
    company.flags.hadCake = isSuccess;
    // The deal is over, so the item is taken back and cannot be put into further games.
    Common::CommonExtensions::RemoveSafe(company.specialItems, barrels());

    std::string text = localize(
        "Crispin Blastwell here! Listen! Those red exploding barrels I'd asked you to place in your game. "
        "Well, seems that folks didn't really enjoy them as much in {0}. Oh well, was worth a try.");
    if (isSuccess)
        text = localize(
            "Crispin Blastwell here! Listen! You did well placing our beloved barrels in {0} - my marketing "
            "eggheads say profits are increasing which means more science for us. Well done. Here, have this "
            "cake.");
    const Message letter = write({.header = localize("Message", "heading"),
                                  .text = format(text, game.title),
                                  .icon = Icon::GamersEnquiry,
                                  .image = isSuccess ? "./images/misc/cake.png" : "",
                                  .weeks = 4,
                                  .alert = "Departure Science"});
    // The pointer is null both after a failure and when no achievement has this id, so a missing
    // entry just leaves the letter without one.
    if (const auto* cake = isSuccess ? engine::service<Achievements>().getWidthId("cake") : nullptr)
        letter->activateAchievement(*cake);
    engine::service<Analytics>().tagEvent("product placement finished",
                                          {{"success", isSuccess ? "True" : "False"}});
    return letter;
}

}  // namespace

void addProductPlacement(DecisionEvents& events) {
    events.productPlacement = event({.id = "productPlacement1",
                                     .isRandomEvent = true,
                                     .trigger = mayPlaceProduct,
                                     .complete = answerProduct,
                                     .getNotification = offerProduct});
    // Has no complete handler, because the letter asks nothing.
    events.productPlacement1Finished = event(
        {.id = "productPlacement1Finished", .trigger = hasPlacedProduct, .getNotification = judgeProduct});
}

}  // namespace Quorvane::KVT::decisions
