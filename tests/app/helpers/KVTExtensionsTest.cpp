#include "app/helpers/KVTExtensions.h"

#include <gtest/gtest.h>

#include "app/helpers/KVTListTools.h"
#include "app/helpers/KVTTextTools.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/Loca.h"
#include "engine/core/Engine.h"
#include "engine/host/Host.h"
#include "model/MersenneTwister.h"
#include "play/TemporaryFolder.h"
#include "simulation/manager/GameManager.h"
#include "support/CompanyFixture.h"
#include "support/InLanguage.h"

namespace Quorvane::KVT {
namespace {

using namespace KVTExtensions;
using Texts = std::vector<std::string>;
using Numbers = std::vector<int>;

TEST(Format, FillsOnePlaceAfterTheOther) {
    EXPECT_EQ(format("{0} and {0}", "x"), "x and x");
    EXPECT_EQ(format("{1} of {0}", "a", "b"), "b of a");
    EXPECT_EQ(format("{0} {1}", "x"), "x {1}");
    EXPECT_EQ(format("{0}", "{1}", "y"), "y");
    EXPECT_EQ(format("score {0}{n}next page", 35.0), "score 35{n}next page");
    EXPECT_EQ(format("{0} {1} {2}", 1000000.0, -0.25, 7), "1000000 -0.25 7");
    EXPECT_EQ(format("{0} {1}", -0.0, 0.1f), "0 0.1");
}

TEST(Format, KeepsSentencesWholeWhateverFillsThem) {
    struct Case {
        const char *sentence, *value, *filled;
    };
    const Case cases[] = {
        {"Sie kostet {0}.", "90 Tsd.", "Sie kostet 90 Tsd."},
        {"Ein Lob von {0}.{n}Weiter", "Don't Cheat!", "Ein Lob von Don't Cheat!{n}Weiter"},
        {"Liebes Team von {0}!", "Don't Cheat!", "Liebes Team von Don't Cheat!"},
        {"Noch ein {0}!", "Was?", "Noch ein Was?!"},
        {"Noch ein {0}...", "Was?", "Noch ein Was?..."},
        {"{0}.png", "Wow!", "Wow!.png"},
        {"One said '{0}'.", "Great!", "One said 'Great!'"},
        {"بيعت {0}.", "من هناك؟", "بيعت من هناك؟"},
        {"وصلت «{0}»!", "Go, Cat!", "وصلت «\u2068Go, Cat!\u2069»"},
        {"{0}'s new game", "Fizz Inc.", "Fizz Inc.'s new game"},
        // Names against the direction of their sentence get invisible marks around them.
        {"بيعت {0} كثيرًا", "Go, Cat!", "بيعت \u2068Go, Cat!\u2069 كثيرًا"},
        {"بيعت {0} كثيرًا", "12.5K", "بيعت 12.5K كثيرًا"},
        {"بيعت {0} كثيرًا", "<b>القط</b>", "بيعت <b>القط</b> كثيرًا"},
        {"{0} verkauft sich gut.", "سيف البحر", "\u2068سيف البحر\u2069 verkauft sich gut."},
        {"{0}, {1}", "سيف البحر", "\u2068سيف البحر\u2069, {1}"},
        {"Post: {0}", "سيف\nالبحر", "Post: سيف\nالبحر"},
        {"Post: {0}", "\u2068سيف\u2069 ist da", "Post: \u2068سيف\u2069 ist da"},
    };
    for (const Case& test : cases) EXPECT_EQ(format(test.sentence, test.value), test.filled);
    const engine::Engine host;
    const InLanguage arabic(InLanguage::Language::Arabic);
    EXPECT_EQ(format("{0}, {1}", "Max", "Don't Cheat!"), "\u2068Max\u2069, \u2068Don't Cheat!\u2069");
}

TEST(Format, WritesFractionsAsTheLanguageDoesButStoredOnesNeutrally) {
    using enum Common::ExtendedSystemLanguage;
    const auto supported = std::exchange(Common::Loca::SupportedLanguages, {German});
    const auto before = std::exchange(Common::Loca::CurrentLanguage, German);
    EXPECT_EQ(format("{0} weeks, {1} fans, v{2}", 1.5, 12000.0, "1.2"), "1,5 weeks, 12000 fans, v1.2");
    EXPECT_EQ(NumberTexts::getPercentNumberString(36.66), "36,7 %");
    EXPECT_EQ(textOf(1.5), "1.5");
    EXPECT_EQ(NumberTexts::getFansString(1), "1 Fan");
    EXPECT_EQ(NumberTexts::getFansString(1200), "1,2K Fans");
    Common::Loca::CurrentLanguage = French;
    EXPECT_EQ(NumberTexts::getPercentNumberString(36.66), "36.7 %") << "without French texts all is English";
    Common::Loca::CurrentLanguage = before;
    Common::Loca::SupportedLanguages = supported;
}

TEST(Texts, ReplaceWholeCharacters) {
    EXPECT_EQ(replaceAt("abcdef", 2, "XY"), "abXYef");
    EXPECT_EQ(replaceAt("äöü", 1, "o"), "äoü");
    EXPECT_THROW(replaceAt("abc", 2, "XY"), std::out_of_range);
    EXPECT_EQ(UppercaseFirst("über uns"), "Über uns");
    EXPECT_EQ(UppercaseFirst(""), "");
    EXPECT_EQ(SwapBrackets("a (b) c"), "a )b( c");
    EXPECT_EQ(toLocaleString(1234.5), "1,234.50");
}

TEST(Numbers, HalvesGoToTheEvenNeighbour) {
    const std::pair<double, int> cases[] = {
        {0.5, 0},   {1.5, 2},   {2.5, 2},   {2.49, 2}, {3.5, 4},
        {-1.5, -2}, {-2.5, -2}, {-3.5, -4}, {-0.4, 0}, {0.49999999999999994, 1}};
    for (const auto& [value, rounded] : cases) EXPECT_EQ(RoundToInt(value), rounded) << value;
    EXPECT_EQ(RoundToDecimals(0.125, 2), 0.12);
    EXPECT_EQ(RoundToDecimals(0.375, 2), 0.38);
}

TEST(Numbers, ComparisonsAreExactByDefault) {
    EXPECT_TRUE(IsNull(0));
    EXPECT_FALSE(IsNull(1e-300));
    EXPECT_FALSE(IsNull(NAN) || IsNotNull(NAN));
    EXPECT_TRUE(Approximately(0.9995, 1, 0.001));
}

TEST(Lists, KeepTheirOrder) {
    EXPECT_EQ(groupBy(Texts{"a1", "b1", "a2", "c1", "b2"}, [](const auto& text) { return text[0]; }),
              (Texts{"a1", "a2", "b1", "b2", "c1"}));
    EXPECT_EQ(except(Numbers{1, 2, 2, 3}, {2}), (Numbers{1, 3}));
    EXPECT_EQ(skip(Numbers{1, 2, 3}, 1), (Numbers{2, 3}));
    EXPECT_EQ(skip(Numbers{1, 2, 3}, 4), Numbers{});
    EXPECT_EQ(slice(Numbers{1, 2, 3, 4}, 1, 3), (Numbers{2, 3}));
    EXPECT_THROW(slice(Numbers{1, 2}, 1, 3), std::out_of_range);
    EXPECT_EQ(slice(Numbers{1, 2}, 2), Numbers{});
    EXPECT_THROW(slice(Numbers{1, 2}, 3), std::out_of_range);
    EXPECT_EQ(average(Numbers{1, 2}), 1.5);
    EXPECT_EQ(average(Numbers{}), 0);

    Texts list{"a", "b", "a"};
    ListReplace<std::string>(list, "a", "z");
    EXPECT_EQ(list, (Texts{"z", "b", "a"}));
    MoveToBack<std::string>(list, "z");
    EXPECT_EQ(list, (Texts{"b", "a", "z"}));
    EXPECT_EQ(GetGroupDictionary(list, &std::string::size).front().second, list);
    splice(list, 1, 2);
    EXPECT_EQ(list, Texts{"b"});
    EXPECT_THROW(splice(list, 1, 1), std::out_of_range);
}

TEST(RandomNumbers, AShuffleTakesADrawForEachPlace) {
    MersenneTwister random(7), draws(7);
    Numbers list{1, 2, 3, 4, 5}, again = list;
    shuffle(list, &random);
    MersenneTwister repeated(7);
    EXPECT_EQ(shuffle(again, &repeated), list);
    draws.discard(5);
    EXPECT_EQ(random.random(), draws.random());
}

TEST_F(CompanyFixture, RandomNumbersComeFromTheCompanyAndAreCounted) {
    EXPECT_EQ(pickRandom(Numbers{}), 0);
    EXPECT_EQ(pickRandom(Numbers{8}), 8);
    randomSign();
    EXPECT_EQ(company().randomCalled, 3);
    MersenneTwister own(1);
    pickRandom(Numbers{1, 2}, &own);
    EXPECT_EQ(company().randomCalled, 3);
}

// Like quitting and starting the game again, but within one process.
TEST(RandomNumbers, EachEngineStartsWithTheSameOnes) {
    const auto firstDraws = [] {
        const TemporaryFolder folder;
        const engine::Host host(engine::HostOptions::unattended(folder.path));
        engine::services().single<GameManager>("GameManager");
        return Numbers{int(1e6 * nextRandom()), int(1e6 * nextRandom())};
    };
    EXPECT_EQ(firstDraws(), firstDraws());
}

}  // namespace
}  // namespace Quorvane::KVT
