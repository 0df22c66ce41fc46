/*
 * Picks the wording of a review when no specific remark about the game is at hand. The score first
 * selects a list of stock lines, and a score outside 1 to 11 is rejected there. A game without a
 * custom name then has a small chance of a remark about its name instead, mocking up to a score of
 * 6 and forgiving above that. The choices are random, so two calls with the same arguments can
 * differ.
 */
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "model/games/Game.h"
#include "simulation/market/Reviews.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::nextRandom;
using KVTExtensions::pickRandom;

// What the press says when it has nothing particular to say, by score from 1 to 11.
static const Reviews::Texts& stockTexts(int score) {
    // texts to translate
    static const Reviews::Texts texts[] = {
        {"N/A not worth a statement.", "One of the worst!", "Makes you cry.", "Don't buy!", "Horrible.",
         "I still have nightmares!", "A disaster!", "Really bad."},
        {"Utterly uninspiring.", "Not fun.", "Boring.", "Disappointing.", "Bin material.", "Bad.",
         "Abysmal."},
        {"Disappointing.", "Waste of money.", "Waste of time.", "Not much fun.", "Pretty bad."},
        {"Not bad. Not good.", "Meh!", "OK.", "Uninspiring."},
        {"Falls a bit short.", "Fun at stages.", "Has its moments.", "Have seen better."},
        {"Shows potential.", "Could have been better.", "Quirky but good.", "I like it."},
        {"Good game.", "Enjoyable.", "Nice experience.", "Beautiful."},
        {"Very good.", "Very enjoyable.", "Love it!", "Played it for days."},
        {"Great!", "Almost perfect.", "One of the best.", "More please.", "Great game.", "Outstanding game.",
         "Can't wait for the sequel."},
        {"A masterpiece.", "Best of its kind.", "Truly great.", "Everyone loves it!", "Must have!",
         "Outstanding achievement.", "Awesome!", "My new favorite!"},
        {"11 out of 10. Game of the year, any year!", "11 out of 10. Nuff said.",
         "11 out of 10. A exceptional score for an exceptional game.",
         "11 out of 10. Rules don't apply to this outstanding game."},
    };
    if (score < 1 || score > 11) throw std::invalid_argument("score cannot be " + std::to_string(score));
    return texts[score - 1];
}

static std::string mockName() {
    // texts to translate
    static const Reviews::Texts words = {"boring", "generic", "blunt", "uninspired", "dull"};
    const std::string word = pickRandom(words);
    // Yields 1 to 6 for a draw from 0 up to but not including 1: 0.5 gives int(3.0) + 1 = 4.
    const int number = int(nextRandom() * 6) + 1;
    // Each remark is built before one is picked, so the adjective and the number are drawn even
    // when the chosen line uses neither.
    const Reviews::Texts remarks = {
        format(localize("As {0} as the name.", "{0} adjective"), localize(word, "used as adjective")),
        localize("The name says it all."),
        localize("They put as much thought into the game as into the game's name."),
        format(localize("Our review inspired by the game's name: bad review #{0}."), number),
    };
    return pickRandom(remarks);
}

static std::string forgiveName() {
    return localize(pickRandom(Reviews::Texts{"Good, despite the name.", "It's better than the name."}));
}

std::string Reviews::getGenericReviewMessage(const Game& game, int score) {
    const Texts& texts = stockTexts(score);
    // The conditions short-circuit: a custom name or a score below 4 uses up no draw here. With a
    // draw of 0.08, a score of 5 gets a mocking line and a score of 8 a forgiving one.
    if (!game.flags.hasCustomName && score >= 4 && nextRandom() <= 0.1)
        return score <= 6 ? mockName() : forgiveName();
    return localize(pickRandom(texts));
}

}  // namespace Quorvane::KVT
