#include "model/ResearchItem.h"
#include "model/persistence/SaveText.h"

#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "model/persistence/SaveConverters.h"
#include "model/persistence/SaveData.h"
#include "support/CompanyFixture.h"
#include "support/Damage.h"

namespace Quorvane::KVT {
namespace {

class SaveTextTest : public CompanyFixture {
protected:
    // A company in the middle of everything: two people, a console, a released game and one in development.
    SaveTextTest() {
        manager->gameTime = 1000;
        company().seedRandom(1234);
        company().uid = "moonlit";
        company().slot = "2";
        company().cash = 70000.25;
        company().adjustCash(1e15, "Pip & \"Nutmeg\" \u2764");
        company().topics = get<Topics>().topics;
        company().availablePlatforms = get<Platforms>().allPlatforms();
        company().licencedPlatforms = {company().availablePlatforms[1], console()};
        company().researchCompleted = {get<Research>().AAA, get<Research>().TargetAudience};
        company().engineParts = {get<Research>().TwoDGraphicsV2};
        company().features = {get<Research>().saveGame};
        company().engines = {engineWith(get<Research>().TwoDGraphicsV2)};
        company().flags.saleFlags.SetSaleFlag("10K", true);
        company().hwCrew = {std::make_shared<FakeCrewMember>(ProjectWorkerVisualSaveData())};
        company().gameLog = {releasedGame()};
        Game& next = *company().createNewGame();
        next.topic = company().topics[0];
        next.genre = get<GameGenre>().RPG;
        next.platforms = {company().licencedPlatforms[0]};

        Character& member = hireWorker();
        member.boostLevel = 2;
        member.visualData.iconState = CharacterIconState::Exhausted;
        workItem("Engine", 1000)->type = "focus";
        manager->currentFeature->missionType = "mission";
        general->d = 20;
        for (const auto& person : company().staff) {
            person->currentAnimation = "typing";
            person->tick();
        }
        manager->gameTime += 700;
        company().currentWeek = manager->getCurrentWeekFractional();
        for (const auto& person : company().staff) person->tick();

        company().notifications = {decision()};
        company().activeNotifications = {std::make_shared<Notification>("{GameDefinition}"),
                                         std::make_shared<Notification>("News")};
        panels->side.spawnedNotifications = {{std::make_shared<Notification>("Aside"), 12}};
    }

    static std::shared_ptr<PlatformType> console() {
        const auto console = std::make_shared<PlatformType>();
        console->id = "my console";
        console->isCustom = true;
        console->genreWeightings = GenreWeightings({1, 1, 0.5, 1, 1, 1});
        console->audienceWeightings = AudienceWeightings({1, 1, 1});
        console->salesCashLog = {1, 2.5};
        return console;
    }
    static std::shared_ptr<EngineType> engineWith(const std::shared_ptr<ResearchItem>& part) {
        const auto engine = std::make_shared<EngineType>();
        engine->id = 4;
        engine->convertedParts = {part};
        return engine;
    }
    std::shared_ptr<Game> releasedGame() {
        const auto game = std::make_shared<Game>(company());
        game->title = "Moon";
        game->gameSize = "large";
        game->state = GameState::released;
        game->genre = get<GameGenre>().RPG;
        game->topic = company().topics[0];
        game->platforms = {company().licencedPlatforms[1], company().licencedPlatforms[0]};
        game->engine = company().engines[0];
        game->missionLog = {get<Missions>().PreparationMission};
        game->features = {get<Research>().saveGame};
        game->salesCashLog = {3, 4};
        game->unitsSold = 10.5;
        game->confAmount = 0;
        game->revenue = 5;
        return game;
    }
    std::shared_ptr<Notification> decision() {
        const auto message = std::make_shared<Notification>("Offer", "Yes?{n}No?", "Go", 2.5);
        message->options = {"Yes", "No"};
        message->features = {get<Missions>().Stage1Missions[0]};
        message->multiPageNext = std::make_shared<Notification>("Next");
        message->multiPageNext->isFirstPage = false;
        message->adjustFans(2.5);
        return message;
    }

    std::string save() {
        SaveData data;
        data.version = SaveData::currentVersion;
        data.state = GameManagerState::ExecuteWorkItems;
        data.gameTime = manager->gameTime;
        data.currentFeature = manager->currentFeature;
        data.company = company().save();
        return toSaveText(data);
    }
    void load(const std::string& text) {
        const SaveData data = fromSaveText(text);
        manager->gameTime = data.gameTime;
        manager->company = std::make_shared<Company>();
        manager->company->load(*data.company);
        manager->currentFeature = data.currentFeature;
    }
    static std::string difference(const std::string& text, const std::string& expected) {
        if (text == expected) return {};
        const auto at = std::ranges::mismatch(text, expected).in1 - text.begin();
        return text.substr(std::max(0l, at - 60), 100) + "\n instead of\n" +
               expected.substr(std::max(0l, at - 60), 100);
    }
    static std::string replaced(std::string text, std::string_view part, std::string_view by) {
        const auto at = text.find(part);
        EXPECT_NE(at, text.npos) << part;
        return text.replace(at, part.size(), by);
    }
};

TEST_F(SaveTextTest, ALoadedCompanyIsSavedByteForByteTheSame) {
    std::erase_if(company().activeNotifications,
                  [](const auto& m) { return m->header == "{GameDefinition}"; });
    const std::string text = save();
    load(text);
    EXPECT_EQ(difference(save(), text), "");
    EXPECT_EQ(difference(toSaveText(fromSaveText(text)), text), "");
}

TEST_F(SaveTextTest, ALoadedCompanyGoesOnWhereItWas) {
    const std::string text = save();
    const double next = company().getRandom();
    load(text);
    EXPECT_EQ(company().getRandom(), next);
    ASSERT_EQ(company().activeNotifications.size(), 1u) << "a game's definition starts over";

    const Game& game = *company().gameLog[0];
    EXPECT_EQ(game.unitPrice, 14);
    EXPECT_EQ(game.confAmount, 0) << "the last convention counted for it";
    EXPECT_EQ(game.topic, get<Topics>().topics[0]);
    EXPECT_EQ(game.platforms[0], company().licencedPlatforms[1]) << "its own console";
    EXPECT_EQ(game.platforms[1], get<Platforms>().allPlatforms()[1]);
    EXPECT_EQ(game.engine, company().engines[0]);
    EXPECT_EQ(company().engines[0]->convertedParts[0], get<Research>().TwoDGraphicsV2);
    EXPECT_TRUE(company().canDevelopAAAGames());
    EXPECT_FALSE(company().staff[1]->spawnedPoints.empty());
}

// The dispatcher takes later pages off the list by identity; a copy would open by itself.
TEST_F(SaveTextTest, ThePagesOfAWaitingLetterAreOneChainAgain) {
    company().activeNotifications = Notification::split(std::make_shared<Notification>("Offer", "a{n}b{n}c"));
    load(save());
    const auto& pages = company().activeNotifications;
    ASSERT_EQ(pages.size(), 3u);
    EXPECT_EQ(pages[0]->multiPageNext, pages[1]);
    EXPECT_EQ(pages[1]->multiPageNext, pages[2]);
}

TEST_F(SaveTextTest, PlatformsStandInItByTheirIds) {
    const std::string text = save(), id = company().licencedPlatforms[0]->id;
    const auto at =
        text.find("\"licencedPlatforms\":[{\"id\":\"" + id + "\"},{\"id\":\"my console\",\"name\":\"\"");
    EXPECT_NE(at, text.npos);
}

TEST_F(SaveTextTest, WhatIsUnsetIsWrittenAsNull) {
    company().flags.trends = TrendSettings{0, TrendType{"newTopics", "", "", ""}};
    company().flags.projectContractSettings["contractssmall"] = {};
    const std::string text = save();
    for (const char* member :
         {"sourceId", "nextAnimation", "expert", "piracy1", "selectedGameId", "selectedChar",
          "maintenanceLog", "topicId", "marketKeyPoints", "audience", "excludes"})
        EXPECT_NE(text.find("\"" + std::string(member) + "\":null"), text.npos) << member;
    EXPECT_NE(text.find("\"usedNames\":[]"), text.npos);
    // These start out empty, not unset.
    const std::string item = engine::toJson(ResearchItem());
    for (const char* member : {R"("subCategory":"")", R"("efficiencyPoints":[])", R"("features":[])"})
        EXPECT_NE(item.find(member), item.npos) << member;
    EXPECT_NE(text.find("\"imageDates\":[]"), text.npos);
}

// Otherwise the player would never get its final report.
TEST_F(SaveTextTest, AGameInItsLastWeekIsStillOnTheMarket) {
    Game& game = *company().gameLog[0];
    game.currentSalesCash = game.totalSalesCash = 500;
    std::string text = save();
    load(text);
    EXPECT_FALSE(company().gameLog[0]->soldOut);
    for (int i = 0; i < 2; ++i) text = replaced(text, "\"so\":false", "\"was\":false");
    load(text);
    EXPECT_TRUE(company().gameLog[0]->soldOut) << "old saves don't say";
}

TEST_F(SaveTextTest, AConsolesRepairLogIsFilledUpToItsBacklog) {
    PlatformType& own = *company().licencedPlatforms[1];
    own.maintenanceLog = {5, 6, 7};
    own.repairPointsLog = {4};
    load(save());
    EXPECT_EQ(company().licencedPlatforms[1]->repairPointsLog, (std::vector<double>{0, 0, 4}));
}

TEST_F(SaveTextTest, NamesInASaveCannotActAsPageBreaksOrTags) {
    company().name = "<size=99>Kite <3";
    company().staff.front()->name = "{Research}";
    company().gameLog.front()->title = "Alpha{n}Beta";
    load(save());
    EXPECT_EQ(company().name, "<size=99›Kite <3");
    EXPECT_EQ(company().staff.front()->name, "(Research)");
    EXPECT_EQ(company().gameLog.front()->title, "Alpha(n)Beta");
}

TEST_F(SaveTextTest, ConvertersForForeignTextsTakeWhatTheyCan) {
    using Texts = std::vector<std::string>;
    engine::Converters converters;
    ButtonTextConverter::AddTo(converters);
    SkipWeightingsConverter<GenreWeightings>::AddTo(converters);
    EXPECT_EQ(engine::fromJson<Texts>(R"("OK")", converters), Texts{"OK"});
    EXPECT_EQ(engine::fromJson<Texts>(R"(["A", 1, "B", null, "C"])", converters), (Texts{"A", "B"}));
    for (const char* text : {"[1,2,3]", R"({"weights":[1],"isInit":[true]})"})
        EXPECT_FALSE(engine::fromJson<std::optional<GenreWeightings>>(text, converters));
}

TEST_F(SaveTextTest, WhatOlderSavesLackHasItsDefault) {
    company().lastTopScoreIncrease = 0.0 / 0.0;
    std::string text = save();
    text = replaced(text, "\"maxStaff\":1", "\"maxStaff\":0");
    text = replaced(text, "\"currentLevel\":1", "\"currentLevel\":0");
    text = replaced(text, "\"researchCompleted\":[", "\"researchCompleted\":[\"gone\",");
    text = replaced(text, "\"topics\":[", "\"topics\":[{\"id\":\"gone\"},");
    text = replaced(text, "\"seed\":1234,\"randomCalled\":", "\"seed\":null,\"randomCalled\":null,\"was\":");
    text = replaced(text, "\"revenue\":5.0", "\"revenue\":null");
    load(text);
    EXPECT_EQ(company().maxStaff, 1);
    EXPECT_EQ(company().currentLevel, 1);
    EXPECT_EQ(company().researchCompleted.size(), 2u);
    EXPECT_EQ(company().topics.size(), get<Topics>().topics.size());
    EXPECT_TRUE(company().seed);
    EXPECT_EQ(company().randomCalled, 0);
    EXPECT_EQ(company().gameLog[0]->revenue, 147);
    EXPECT_EQ(company().lastTopScoreIncrease, 0) << "no number costs the company";
}

TEST_F(SaveTextTest, ReadsWeightingsAsPlainListsFromElsewhere) {
    std::string text = save();
    const std::string start = "{\"weights\":", middle = ",\"isInit\":";
    for (std::size_t at; (at = text.find(start)) != text.npos; text.erase(at, start.size())) {
        const auto marks = text.find(middle, at);
        text.erase(marks, text.find('}', marks) + 1 - marks);
    }
    EXPECT_THROW(fromSaveText(text), engine::JsonError);
    const SaveData data = fromSaveText(text, SaveGamePlatform::PC);
    EXPECT_EQ((*data.company->licencedPlatforms[1]->genreWeightings)[2], 0.5);
}

TEST_F(SaveTextTest, HostileTextsEndInAClearError) {
    const std::string text = save();
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"\"version\":7", "\"version\":7e99", "version"},
        {"\"gameTime\":", "\"gameTime\":\"soon\",\"was\":", "gameTime: a number is expected"},
        {"\"slot\":\"2\"", "\"slot\":\"../../etc\"", "slot: this is no name of a slot"},
        {"\"currentLevel\":1", "\"currentLevel\":9", "company.currentLevel: a number from 0 to 4"},
        {"\"staff\":[", "\"staff\":[],\"was\":[", "company.staff: a number from 1 to 7"},
        {"\"notifications\":[", "\"notifications\":[null,", "company.notifications[0]: an object"},
        {"\"iconType\":4", "\"iconType\":99", "iconType: there is no such value"},
        {"\"gameSize\":\"large\"", "\"gameSize\":\"huge\"",
         "company.gameLog[0].gameSize: there is no \"huge\""},
        {"\"randomCalled\":", "\"randomCalled\":-1,\"was\":", "company.randomCalled: a number from 0"},
        {"\"isInit\":[true,", "\"isInit\":[", "both lists must be equally long"},
        {"\"company\":{", "\"company\":null,\"was\":{", "company: an object is expected"},
    };
    for (const auto& [part, by, message] : cases) try {
            fromSaveText(replaced(text, part, by));
            ADD_FAILURE() << by;
        } catch (const engine::JsonError& e) {
            EXPECT_NE(std::string(e.what()).find(message), std::string::npos) << e.what();
        }
    EXPECT_THROW(fromSaveText(text.substr(0, text.size() / 2)), engine::JsonError);
    EXPECT_THROW(fromSaveText(std::string(100000, '[')), engine::JsonError);
    EXPECT_THROW(fromSaveText(replaced(text, "\"features\":[{\"id\":\"saveGame\",\"experience\":0.0}],\"topS",
                                       "\"topS")),
                 engine::JsonError);
}

// What is still accepted must also run, and be saved in a way that loads again. For a long search:
// --gtest_filter=*Damaged* --gtest_repeat=1000 --gtest_shuffle
TEST_F(SaveTextTest, DamagedTextsNeverBreakTheGame) {
    const std::string text = save();
    Damage damage(testing::UnitTest::GetInstance()->random_seed());
    engine::ReportCapture silence([](engine::Severity, const std::string&) {});
    int accepted = 0;
    for (int i = 0; i < 100; ++i) {
        const std::string damaged = damage.apply(text);
        try {
            load(damaged);
        } catch (const std::exception&) {
            continue;
        }
        ++accepted;
        for (int step = 0; step < 3; ++step) {
            for (const auto& member : company().staff) member->tick();
            manager->gameTime += 500;
        }
        const std::string again = save();
        ASSERT_NO_THROW(load(again)) << difference(damaged, text);
    }
    EXPECT_GT(accepted, 0);
}

}  // namespace
}  // namespace Quorvane::KVT
