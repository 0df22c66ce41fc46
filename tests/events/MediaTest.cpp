/*
 * Drives the news service through chosen weeks of a company and checks which stories and hints
 * come, when, and in what words. Content is loaded first, then found() puts a new company into the
 * game manager, and read() sets its week and asks for the news. What has been shown is listed on
 * the company, so a new one starts with nothing told. One hint is remembered beyond the company,
 * which makes the order of the hint checks matter.
 */
#include "events/Media.h"

#include "content/Content.h"
#include "content/research/Research.h"
#include "engine/services/Assets.h"
#include "events/ThankYouLetter.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"
#include "support/InLanguage.h"

namespace Quorvane::KVT {
namespace {

struct MediaTest : ApplicationTest {
    MediaTest() {
        loadContent(get<engine::Assets>());
        found(1);
    }

    template <class T>
    static T& get() {
        return engine::service<T>();
    }
    // Replaces the company under the same manager, so one fetched earlier is no longer the one
    // being tested. The length modifier is set before the company exists, and the fixed seed makes
    // its draws repeat.
    Company& found(float gameLengthModifier) {
        manager.flags.gameLengthModifier = gameLengthModifier;
        manager.company = std::make_shared<Company>("Acme");
        manager.company->seedRandom(7);
        return company();
    }
    Company& company() { return *manager.company; }
    std::vector<std::shared_ptr<Notification>> read(double week) {
        company().currentWeek = week;
        return media.getNewNotifications(company());
    }
    // The ids of the stories, by the week in which they came.
    std::vector<std::pair<int, std::string>> readAll() {
        std::vector<std::pair<int, std::string>> stories;
        // Marks how far the growing list has been taken over, so each id is stored with the week
        // in which it appeared.
        std::size_t known = 0;
        // 35 years of 48 weeks, 1680 in all, each read a little after its start.
        for (int week = 0; week < 35 * 48; ++week) {
            read(week + 0.4);
            for (; known < company().scheduledStoriesShown.size(); ++known)
                stories.emplace_back(week, company().scheduledStoriesShown[known]);
        }
        return stories;
    }

    GameManager& manager = get<GameManager>();
    Media& media = get<Media>();
};

TEST_F(MediaTest, EveryStoryComesOnceAndInItsWeek) {
    EXPECT_EQ(readAll().size(), 50u);

    found(0.5);
    const auto stories = readAll();
    const std::pair<int, std::string> cases[] = {
        {11, "riseOf64"}, {18, "TESRumour2"}, {82, "EndOFG64"}, {161, "MarketingStory"}};
    // Week and id are matched as a pair: a story one week late counts 0 and fails.
    for (const auto& story : cases) EXPECT_EQ(std::ranges::count(stories, story), 1) << story.second;
}

TEST_F(MediaTest, StoriesNamePlatformsAsTheMarketDoes) {
    // Runs the data check on one made-up story and returns its line from the report, or an empty
    // string if nothing is said about it.
    const auto faultOf = [](const char* image, const char* text) {
        DataCheck check("stories.json");
        MediaNotification story;
        story.id = "news";
        story.date = {1, 1, 1};
        story.text = text;
        story.image = image;
        story.icon = NotificationIconType::PlatformRelease;
        checkData({story}, check);
        try {
            check.throwFaults();
        } catch (const DataError& error) {
            const std::string faults = error.what();
            const std::size_t at = faults.find("news: ");
            // The fault runs to the end of its line; with no line break left, the length is so
            // large that substr takes all the rest.
            return at == faults.npos ? "" : faults.substr(at, faults.find('\n', at) - at);
        }
        return std::string();
    };
    EXPECT_EQ(faultOf("superb/GameSphere.png", "The Game Sphere is here."), "");
    EXPECT_EQ(faultOf("superb/GameSphere.png", "The GameSphere is here."),
              "news: text: \"Game Sphere\" is expected, as on the market");
    // Only the case of one letter differs from the image above, and that is enough to make it
    // unknown.
    EXPECT_EQ(faultOf("superb/Gamesphere.png", "The Game Sphere is here."),
              "news: image: shows no known platform");
}

TEST_F(MediaTest, DatesAreToldLikeNews) {
    // Year, month and week. The phrase goes by calendar months, not by time elapsed: from 4/5/4 to
    // 4/6/2 is just two weeks, yet it is told as next month.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"4/5/4", "4/6/2", "next month"},         {"3/7/4", "3/9/2", "in two months"},
        {"13/8/1", "13/8/4", "later this month"}, {"20/6/4", "20/10/4", "in the coming months"},
        {"10/1/2", "10/8/3", "later this year"},  {"11/6/2", "11/12/4", "at the end of this year"},
        {"1/10/2", "2/1/2", "early next year"},   {"1/10/2", "2/4/1", "later next year"},
        {"1/10/2", "2/8/1", "late next year"},    {"1/10/2", "3/1/1", "in the coming years"},
    };
    for (const auto& [from, to, phrase] : cases)
        EXPECT_EQ(media.getETADescription(Date::FromString(from), Date::FromString(to)), phrase) << to;
}

TEST_F(MediaTest, NewConsolesAreComparedWithTheCompanysOwn) {
    const auto textOf = [&](double week) {
        std::string text;
        for (const auto& message : read(week)) text += message->text;
        return text;
    };
    const std::string alone = textOf(1072);
    EXPECT_TRUE(alone.ends_with(" but we will see how the new console will fare against its competitors."));

    // Stories already told to the first company would not come again, so week 1072 needs a new
    // one.
    found(1);
    const auto console = std::make_shared<PlatformType>();
    console->name = "Moonbox";
    console->isCustom = true;
    company().licencedPlatforms.push_back(console);
    EXPECT_TRUE(textOf(1071).find("since Acme released their Moonbox console.") != std::string::npos);
    EXPECT_TRUE(textOf(1072).ends_with("competes with the popular Moonbox console."));
    EXPECT_TRUE(textOf(1077).find("companies like Vonny and Acme,") != std::string::npos);
}

TEST_F(MediaTest, ALetterIsSignedInThePlayersLanguage) {
    const InLanguage german(InLanguage::Language::German);
    const std::string letter = writeThankYouLetter("Robin")->text;
    EXPECT_TRUE(letter.ends_with("\n\nMaren und Ole Corvalen\nCorvalen Games\nwww.corvalen.example"))
        << letter;
}

// Without the specialists' training there would never be a laboratory.
TEST_F(MediaTest, AFounderWithoutEmployeesGetsTheSpecialistsTrainingToo) {
    const auto founder = std::make_shared<Character>();
    founder->name = "Robin";
    company().staff = {founder};
    media.createLevel4Notifications();
    // The training is unlocked by an action inside a message, so the flag stays off until the
    // messages are applied.
    for (const auto& message : company().notifications) message->applyActions(company());
    EXPECT_TRUE(company().flags.dTSpecialistTrainingEnabled);
}

// Each hint comes once in its situation, and not at all after any of these changes.
using C = Company;
using CompanyChange = void (*)(C&);
// prepare brings a fresh company to the point where the hint is due; each spoiler is then applied
// alone on top and must keep it away.
struct Hint {
    std::string id;
    CompanyChange prepare;
    std::vector<CompanyChange> spoilers;
};

std::shared_ptr<Game> releaseOnTwoPlatforms(C& company) {
    const auto game = std::make_shared<Game>(company);
    game->platforms.resize(2);
    game->flags.postMortemCompleted = true;
    company.gameLog.push_back(game);
    return game;
}

// Many pairs sit right on a limit: 100001 fans bring the hint and 100000 do not. The empty spoiler
// of thankYou changes nothing: its hint came in the first check and stays away from the companies
// after it.
const Hint hints[] = {
    {"thankYou",  // once on each installation
     [](C& c) { c.currentWeek = 46; },
     {[](C& c) { c.currentWeek = 45; }, [](C&) {}}},
    {"mediumFansTargetReached",
     [](C& c) { c.fans = 100001, c.researchCompleted = {MediaTest::get<Research>().MediumSizeGames}; },
     {[](C& c) { c.fans = 100000; }, [](C& c) { c.researchCompleted.clear(); }}},
    {"largeFansTargetReached",
     [](C& c) { c.fans = 250001, c.researchCompleted = {MediaTest::get<Research>().LargeSizeGames}; },
     {[](C& c) { c.fans = 250000; }}},
    {"gameConvention",
     [](C& c) { c.currentWeek = 340, c.currentLevel = 2; },
     {[](C& c) { c.currentWeek = 339; }, [](C& c) { c.currentLevel = 1; }}},
    {"level2Guide",
     [](C& c) { c.currentWeek = 169; },
     {[](C& c) { c.currentWeek = 168; }, [](C& c) { c.cash = 1000000; }, [](C& c) { c.currentLevel = 2; }}},
    {"engineHint",
     [](C& c) { c.currentWeek = 97; },
     {[](C& c) { c.currentWeek = 96; }, [](C& c) { c.engines.push_back(std::make_shared<EngineType>()); }}},
    {"publisherUnlock",
     [](C& c) { c.researchCompleted = {MediaTest::get<Research>().MediumSizeGames}; },
     {[](C& c) { c.researchCompleted.clear(); }}},
    {"multiplatformOptimizationUnlock",
     [](C& c) {
         // Two games on several platforms are needed, both with their post-mortem done; taking one
         // away or undoing one stops the hint.
         c.researchCompleted = {MediaTest::get<Research>().MultiPlatform};
         releaseOnTwoPlatforms(c), releaseOnTwoPlatforms(c);
     },
     {[](C& c) { c.gameLog.pop_back(); }, [](C& c) { c.gameLog[0]->flags.postMortemCompleted = false; }}},
};

TEST_F(MediaTest, HintsFollowTheCompany) {
    const auto count = [&](const Hint& hint) {
        // Asked twice, so that a hint which repeats would count 2.
        media.getNewNotifications(company());
        media.getNewNotifications(company());
        return std::ranges::count(company().triggerNotificationsShown, hint.id);
    };
    for (const Hint& hint : hints) {
        hint.prepare(found(1));
        EXPECT_EQ(count(hint), 1) << hint.id;
        for (std::size_t i = 0; i < hint.spoilers.size(); ++i) {
            // A new company each time, since the one before may have the hint in its list or carry
            // another spoiler.
            hint.prepare(found(1));
            hint.spoilers[i](company());
            EXPECT_EQ(count(hint), 0) << hint.id << " after change " << i;
        }
    }
}

}  // namespace
}  // namespace Quorvane::KVT
