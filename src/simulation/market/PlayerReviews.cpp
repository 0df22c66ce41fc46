/*
 * Writes an enthusiastic review of a game and signs it with an outlet and a reporter.
 * generateReviewMessage picks one of the game's well focused missions, looks up praise for it,
 * wraps that in a random opening and closing and takes the signature from getPossibleSources. The
 * tables hold untranslated texts; each is translated after it has been picked, and the
 * placeholders are filled once at the end, over the joined text. Company and game are only read
 * here.
 */
#include <algorithm>
#include <array>
#include <iterator>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/Loca.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "simulation/market/SalesEvents.h"

// The press outlets, and the texts of enthusiastic reviews. In the texts {0} is the company and
// {1} the game.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::pickRandom;

using Texts = std::vector<std::string>;

namespace {

// An outlet may stand in several rows, one for each reporter. Rows are picked, not outlets, so
// with an even pick an outlet with three of 18 rows signs one review in six.
struct Source {
    const char *outlet, *reporter;
};

constexpr Source magazines[] = {
    {"Gaming World", "Hattie Brambleworth"},
    {"SMASH", "Rocco Vandermeer"},
    {"Electric Games", "Priya Solanki"},
    {"GamerPro", "Tobias Quill"},
    {"Game Informant", "Maud Ellersby"},
    {"GameNova", "Dario Pentecost"},
    {"Gamers", "Wilma Okonjo"},
    {"Gamers", "Felix Sandringham"},
    {"Center", "Ingrid Haakonsen"},
    {"eGaming Check", "Barnaby Thistle"},
};
constexpr Source televisionShows[] = {
    {"Planet GG", "Coco Larrimore"},    {"Planet GG", "Ozzie Trent"},    {"Planet GG", "Yuki Harukawa"},
    {"Don\"t Cheat!", "Max Honeycutt"}, {"Y-Play", "Selma Brandvold"},   {"Y-Play", "Jerome Apfelbaum"},
    {"Y-Play", "Tilly Marchetti"},      {"Game Red", "Gus Ravenscroft"},
};
constexpr Source blogs[] = {
    {"Rock, Paper, Shogun", "Edith Flannigan"},
    {"Rock, Paper, Shogun", "Kwame Lindqvist"},
    {"Gamedroid", "Nora Pickering"},
    {"Kottago", "Silvio Dunkirk"},
    {"GameRye", "Beatrix Moss"},
};

// texts to translate
const Texts openings = {
    "If you are not a fan of {0} now then chances are you will be after playing their latest hit {1}.",
    "Ladies and gentlemen, the surprise hit of the year is {1} by {0}.",
    "When I started playing {1} I had no idea what I was in for.",
    "There are a lot of good surprises waiting for you in {1}.",
    "Another memorable game by {0} has been released.",
    "I have been playing {1} and have tremendously enjoyed the experience.",
    "{0} surprises us again with a very enjoyable game.",
};

// texts to translate
const Texts closings = {
    "Rarely will a game captivate you as much as {1}.",
    "{1} really deserves the top spots in the charts.",
    "Simply one of the best games I've played.",
    "Well, what can I say? Stop reading. Start playing.",
    "A stellar effort by {0}.",
    "To {0}: Keep the hits coming please :)",
    "Only a game with unicorns, rainbows, pirates and ninjas could possibly be better.",
    "Summary: best. game. ever.",
};

// The mission must equal the id of a research item, as getCoreReviewMessageFromMission searches by
// it. Each entry needs exactly three texts: a fourth would not compile, and a missing one would
// leave a null pointer, which must not be turned into a string there.
struct MissionPraise {
    const char* mission;
    std::array<const char*, 3> texts;
};

// texts to translate
constexpr MissionPraise missionPraise[] = {
    {"Engine",
     {"There is a rare technical polish in this game which really comes through in the overall experience.",
      "The game shines of technical excellence. Clearly the developers know what they are doing.",
      "I was positively surprised to see the level of polish that went into the underlying game engine. The "
      "effort really paid off."}},
    {"Gameplay",
     {"In this type of game the core gameplay mechanics are really important and the developer has nailed "
      "it.",
      "I have rarely seen such responsive game controls. A true joy to play.",
      "The attention to detail to the core gameplay has really paid off."}},
    {"Story/Quests",
     {"This game doesn't just tell a story, no, it manages to draw you in so that you truly feel part of an "
      "adventure.",
      "A true achievement in interactive story telling, the characters and the captivating scenarios just "
      "stick in your mind.",
      "Whoever wrote the story of {1} will likely win a prize for it."}},
    {"Dialogs",
     {"The character dialogues in this game are just oustanding. Rarely will you be so captivated in a "
      "conversation.",
      "The term dialogue tree really doesn't do {1} justice. This game has a dialogue forest... in a good "
      "way.",
      "A perfect example on how dialogues in a game can be so much more thrilling than in a movie or book. "
      "At every stage I felt like I really had choices and was driving the story."}},
    {"Level Design",
     {"The progression in this story is just perfect. Just when you start to think things settle down "
      "something "
      "surprising will happen.",
      "The level design is both sophisticated and surprisingly intuitive. I never felt like I was guided "
      "through a level but I never ever got lost either. A true achievement.",
      "Simply iconic level designs, from start to finish."}},
    {"AI",
     {"The computer-controlled entities in this game are so incredibly convincing that I caught myself "
      "talking "
      "at them at times.",
      "Rarely manages a game to blend the A.I. so well into the game world that you just feel completely "
      "immersed.",
      "The game responds to the player in such a realistic fashion that it makes you sometimes forget that "
      "this is just a game."}},
    {"World Design",
     {"A wonderfully imaginative gameworld makes {1} a joy to discover. You will spend hours travelling "
      "through "
      "this world.",
      "This is world design at its best. Brave, imaginative and unapologetically following its incredible "
      "artistic vision.",
      "The attention to detail in the world design really sets this game apart from others in the genre."}},
    {"Graphic",
     {"Visually pleasing is an understatement. This game looks incredibly good.",
      "The art style in {1} blends so well with the general feeling of the game. A perfect match.",
      "Truly oustanding visual design is only one of the many reasons why {1} deserves your attention."}},
    {"Sound",
     {"I rarely highlight the sound of a game instead of the many other noteworthy features but in {1} the "
      "sound "
      "design was truly awe-inspiring.",
      "The sound in this game gives you goose bumps. Very well designed.",
      "The game doesn't just look good it sounds incredibly good too. A true feast for players who "
      "appreciate high quality sound."}},
};

}  // namespace

std::vector<InterviewSource> SalesEvents::getPossibleSources(const Company& company) const {
    std::vector<InterviewSource> sources;
    // The tables are arrays of different lengths and so of different types, which is why the
    // parameter is generic. The values go into InterviewSource by position: outlet, reporter,
    // kind.
    const auto add = [&](const auto& list, const char* type) {
        for (const Source& source : list) sources.push_back({source.outlet, source.reporter, type});
    };
    const int year = company.getCurrentDate().year;
    add(magazines, "magazine");
    // Television joins in year 10 and blogs in year 16, so the pool grows from 10 rows to 18 and
    // then to 23. Magazines have no condition, which keeps the pool from ever being empty.
    if (year > 9) add(televisionShows, "TV show");
    if (year > 15) add(blogs, "blog");
    return sources;
}

std::string SalesEvents::getCoreReviewMessageFromMission(const ResearchItem& mission) {
    const auto praise = std::ranges::find(missionPraise, mission.id, &MissionPraise::mission);
    // A mission without an entry in the table gives an empty text; the review then consists of its
    // opening and closing alone.
    if (praise == std::end(missionPraise)) return {};
    // The fixed array is copied into a vector of strings, as the other calls of pickRandom here
    // use. A {1} in the text stays in place for generateReviewMessage to fill.
    return localize(pickRandom(Texts(praise->texts.begin(), praise->texts.end())));
}

std::string SalesEvents::generateReviewMessage(const Company& company, const Game& game) {
    const auto strengths = focus_.wellFocused(game);
    // Without a mission that has a fit of at least 0.9 and a share of at least 0.4 there is
    // nothing to praise. The caller gets an empty string, and pickRandom is not reached with an
    // empty list.
    if (strengths.empty()) return {};
    const auto strength = pickRandom(strengths);
    const std::string core = getCoreReviewMessageFromMission(*strength);
    const InterviewSource source = pickRandom(getPossibleSources(company));
    // Translated here and not in the table, which is filled at program start, so that the text
    // follows the language in use at the time of the call.
    const std::string opening = localize(pickRandom(openings));
    const std::string closing = localize(pickRandom(closings));
    // The parts are joined first, so one call fills them all. Placeholders go by number, so a text
    // may name the company, the game, both or neither. The signature is added outside the call and
    // is not searched for placeholders.
    return format(opening + " " + core + " " + closing, company.name, game.title) + "\n" +
           Common::Loca::ListOf({source.author, source.name});
}

}  // namespace Quorvane::KVT
