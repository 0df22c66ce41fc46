/*
 * Builds two kinds of mail about a game and queues them as notifications of the company.
 * spawnDrmStory and spawnPirateStory work alike: they take a greeting and a word of praise from
 * shared helpers, add their own fragments, sign with a first name and pass the finished text to
 * queueMail. The praise has no full stop, because the next fragment carries the sentence on. Each
 * piece goes into a local variable first, since C++ leaves the evaluation order of arguments open
 * and draws made inside the format call could change places.
 */
#include "app/helpers/KVTExtensions.h"
#include "content/Names.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/staff/Character.h"
#include "simulation/market/Sales.h"

// Letters from buyers annoyed by copy protection, and from pirates. Each is put together
// from pieces drawn in a fixed order.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::pickRandom;

using Texts = std::vector<std::string>;

// shareOfMen is the chance of a male name: at 0.9 a draw of 0.85 gives a male one and 0.95 a
// female one.
static std::string firstName(Company& company, double shareOfMen) {
    const Names& names = engine::service<Names>();
    return company.getRandom() < shareOfMen ? names.randomMaleFirstName() : names.randomFemaleFirstName();
}

static void queueMail(Company& company, const std::string& text, NotificationIconType icon) {
    // The mail arrives 2.5 to 9.5 weeks later; a draw of 0.5 gives 6. This draw comes after those
    // for the text.
    const double delay = company.getRandom() * 7 + 2.5;
    company.notifications.push_back(write(
        {.header = localize("Mail", "header"), .text = text, .buttons = {""}, .icon = icon, .weeks = delay}));
}

std::string Sales::getMailIntroPart(const Company& company, const Game&) {
    // The names are put in before the pick, so all five greetings are translated and built each
    // time and one is kept.
    return pickRandom(Texts{
        format(localize("Hey {0},", "email greeting, where {0} is company name"), company.name),
        localize("Hi there,", "email greeting"),
        localize("Greetings,", "email greeting"),
        localize("Dear developers,", "email greeting"),
        format(localize("Hello {0},", "email greeting, where {0} is CEO name"), company.PlayerName()),
    });
}

std::string Sales::getMailLikeGamePart(const Company&, const Game& game) {
    const std::string text = pickRandom(Texts{"I quite liked {0}", "I really enjoyed your game {0}",
                                              "{0} is really interesting", "{0} is awesome"});
    // The text is translated with {0} still in place and the title goes in afterwards, so one
    // translation serves every game.
    return format(localize(text, "{0} is game name, continues with piracy fragment 2"), game.title);
}

// --- the honest player

static std::string drawComplaint() {
    return localize(
        pickRandom(Texts{
            "but your use of copy protection makes the game really slow.",
            "but the included copy protection software is really inconvenient.",
            "but the game stopped working saying that it wasn't a genuine copy! I swear I bought it and I'm "
            "very unhappy about this.",
            "but the copy protection in that game constantly crashes my system.",
            "but I hate how inconvenient the copy protection is.",
        }),
        "piracy fragment");
}

static std::string drawComplaintClosing() {
    return localize(pickRandom(Texts{
        "Can you please not use it in the future?",
        "A friend of mine pirated the game and he doesn't have any issues! This isn't fair!",
        "Thanks for your understanding.",
        "Please don't punish your fans for piracy!",
        "I will never buy anything from your company again!",
        "I will make sure to warn all of my friends about this.",
    }));
}

void Sales::spawnDrmStory(Company& company, const Game& game) {
    constexpr int bearable = 6;  // later protections stay out of the player's way
    const auto drm = KVTExtensions::find(
        game.features, [](const auto& feature) { return feature->subCategory == Research::subCategoryDRM; });
    // The first copy protection among the features decides. At the limit of 6 a mail is still
    // sent, at 7 it is not. The test comes before the first draw, so a game that fails it uses up
    // none.
    if (!drm || !drm->v || *drm->v > bearable) return;
    const std::string greeting = getMailIntroPart(company, game);
    const std::string praise = getMailLikeGamePart(company, game);
    const std::string complaint = drawComplaint();
    const std::string closing = drawComplaintClosing();
    const std::string name = firstName(company, 0.5);
    queueMail(company, format("{0}\n{1} {2}\n{3}\n{4}", greeting, praise, complaint, closing, name),
              NotificationIconType::GamersEnquiry);
}

// --- the pirate

static std::string drawReason(Company& company, const Game& game) {
    constexpr std::string_view note = "piracy fragment 2 - continue with piracy fragment 3",
                               genreNote =
                                   "piracy fragment 2 - continue with piracy fragment 3, {0} is genre name";
    const std::string genre = game.genre->NameLocalized();
    // Gives whole hours from 12 to 311; a draw of 0.5 gives 162. The draw is made even if another
    // reason is picked in the end, so the number of draws does not depend on that choice.
    const double hours = std::floor(company.getRandom() * 300 + 12);
    // Together with the ten below, thirteen reasons are open to every game. The two conditions
    // further down raise that to at most 17, which makes each single one less likely.
    Texts reasons = {
        format(localize("but I've played more interesting {0} games before", genreNote), genre),
        format(localize("but other {0} are more innovative", genreNote), genre),
        format(localize("but I've only played {0} hours of it", note), hours),
    };
    // texts to translate
    for (const char* text :
         {"but I hated the ending", "but it really needs more features", "but it needs more depth",
          "but it could use more polish", "but it's not as good as other games", "but other games are better",
          "but I think it's too expensive", "but I think it needs to be at least 30% cheaper",
          "but I don't like you", "but I think parts of it should work differently"})
        reasons.push_back(localize(text, note));
    // The first member of staff is never named. With nobody else on the staff, the list after skip
    // would be empty and leave nothing to pick from.
    if (company.staff.size() > 1) {
        const auto member = pickRandom(KVTExtensions::skip(company.staff, 1));
        reasons.push_back(format(localize("but I don't like that {0} works for you", note), member->name));
    }
    if (company.getCurrentDate().year > 14)
        // texts to translate
        for (const char* text : {"but I'm saving up for this new graphics card",
                                 "but I think it's not really AAA quality", "but it isn't AAA quality"})
            reasons.push_back(localize(text, note));
    return pickRandom(reasons);
}

// There are four confessions at first, five from year 14 and six from year 20. Unlike the reasons,
// only the picked one is translated.
static std::string drawConfession(int year) {
    // texts to translate
    Texts confessions = {"so I stole it.", "so I pirated it.", "so I didn't want to buy it.",
                         "so I think you don't deserve my money."};
    // texts to translate
    if (year > 13) confessions.push_back("so I downloaded your game from a gamez website.");
    // texts to translate
    if (year > 19) confessions.push_back("so I used a torrent.");
    return localize(pickRandom(confessions), "piracy fragment 3");
}

static std::string drawAdvice(Company& company) {
    // Half of the mails carry no advice. The line break after it belongs to the mail's format and
    // stays, so a blank line then stands before the name.
    if (company.getRandom() >= 0.5) return {};
    return localize(pickRandom(Texts{
        "Anyway, just make better games, okay?",
        "Anyway, you really should release more updates for it.",
        "Looking forward to the sequel.",
        "You should give the game away for free.",
        "But hey, I've told my friends of the game so that's free publicity for you!",
    }));
}

static std::string drawPostscript(Company& company) {
    Texts postscripts = {localize("PS: I want to work in the games industry. Do you have a job for me?")};
    if (company.isLaterOrEqualThan(18, 9, 1)) postscripts.push_back(localize("- Sent from my grPhone."));
    // One mail in five gets a postscript. It brings its own two line breaks, so without one the
    // mail ends with the name.
    return company.getRandom() < 0.2 ? "\n\n" + pickRandom(postscripts) : "";
}

void Sales::spawnPirateStory(Company& company, const Game& game) {
    const std::string greeting = getMailIntroPart(company, game);
    const std::string praise = getMailLikeGamePart(company, game);
    const std::string reason = drawReason(company, game);
    const std::string confession = drawConfession(company.getCurrentDate().year);
    const std::string advice = drawAdvice(company);
    const std::string name = firstName(company, 0.9);
    const std::string postscript = drawPostscript(company);
    queueMail(company,
              format("{0}\n{1} {2} {3}\n{4}\n{5}{6}", greeting, praise, reason, confession, advice, name,
                     postscript),
              NotificationIconType::SoftwarePirate);
}

}  // namespace Quorvane::KVT
