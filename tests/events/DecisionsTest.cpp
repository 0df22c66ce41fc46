#include <cmath>
#include <set>

#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/research/Research.h"
#include "engine/services/Locale.h"
#include "events/DecisionNotificationType.h"
#include "events/decisions/Decisions.h"
#include "model/games/EngineType.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/KVT.h"
#include "support/CompanyFixture.h"
#include "support/InLanguage.h"

namespace Quorvane::KVT {
namespace {

// A company in its best years, with five people and three released games, to which each event could happen
// after a small change.
struct DecisionsTest : CompanyFixture {
    using CompanyFixture::company, CompanyFixture::decisions, CompanyFixture::get, CompanyFixture::manager,
        CompanyFixture::tutorial, CompanyFixture::visuals, CompanyFixture::workItem;
    static constexpr double week = 672;  // the first of year 15

    DecisionsTest() {
        engine.services.single<Analytics>("Analytics");
        engine.services.single<GameConfig>("GameConfig");
        engine.services.single<class KVT>("KVT");
        engine.services.instance<Achievements>("fake", std::make_shared<FakeAchievements>());
        decisions->Initialize();
        found();
    }
    void found() {
        manager->company = std::make_shared<Company>("Moonbeam");
        manager->state = GameManagerState::Idle;
        manager->gameTime = week * GameManager::millisecondsPerWeek;
        manager->progress = 0.1;
        manager->currentHwProject = nullptr;
        manager->calls.clear();
        visuals->calls.clear();
        tutorial->shown.clear();
        Company& company = this->company();
        company.currentWeek = week;
        company.cash = 20000000;
        company.fans = 20000;
        company.currentLevel = 4;
        company.slot = "2";
        company.flags.interviewSource = {"Planet GG", "Theo", ""};
        for (const char* name : {"Ann", "Ben", "Cat", "Dan"}) hire()->name = name;
        for (const char* title : {"One", "Two", "Three"}) {
            const auto game = release(title);
            game->releaseWeek = int(week) - 10;
        }
        company.seedRandom(7);
    }
    std::shared_ptr<Game> release(const std::string& title) {
        const auto game = std::make_shared<Game>(company());
        game->id = game->title = title;
        game->topic = get<Topics>().topics.front();
        game->genre = get<GameGenre>().Action;
        game->score = 8;
        game->costs = 400000;
        game->fansChanged = 1000;
        company().gameLog.push_back(game);
        return game;
    }
    Game& develop() {
        const auto game = release("Four");
        company().gameLog.pop_back();
        game->state = GameState::development;
        company().currentGame = game;
        return *game;
    }
    void buildEngines(double releaseWeek) {
        for (int id = 1; id <= 3; ++id) {
            const auto engine = std::make_shared<EngineType>();
            engine->id = id;
            engine->name = "Engine " + std::to_string(id);
            engine->releaseWeek = releaseWeek;
            company().engines.push_back(engine);
        }
    }
    CompanyFlagsType& flags() { return company().flags; }
    void prepare(std::string_view id);
    bool isPossible(std::string_view id) {
        const auto event = decisions->getEvent(id);
        return event->canUse ? event->canUse(company()) : event->trigger && event->trigger(company());
    }
    std::shared_ptr<Notification> tell(std::string_view id) {
        const auto event = decisions->getEvent(id);
        if (!event->getNotification && !event->getNotificationGame) {  // only receives answers
            const auto message = std::make_shared<Notification>();
            message->sourceId = id;
            return message;
        }
        return event->getNotification ? event->getNotification(company(), company().staff[1].get())
                                      : event->getNotificationGame(company(), develop());
    }
};

using T = DecisionsTest;
using C = Company;
using Change = void (*)(T&, C&);

const std::map<std::string_view, Change> situations = {
    {"inDevBailout", [](T& t, C& c) { t.develop(), c.cash = -70000; }},
    {"bailout", [](T&, C& c) { c.currentLevel = 2, c.cash = -120000; }},
    {"miniBailout", [](T&, C& c) { c.cash = -70000; }},
    {"hobbyComputerClub", [](T&, C& c) { c.currentLevel = 1, c.currentWeek = 47.9; }},
    {"localNewsPaper", [](T& t, C& c) { t.develop(), c.currentLevel = 1, c.currentWeek = 71.9; }},
    {"firstAdultGame", [](T& t, C&) { t.develop().targetAudience = "mature"; }},
    {"moveToLevel2", [](T&, C& c) { c.currentLevel = 1, c.cash = 1000000; }},
    {"moveToLevel3", [](T&, C& c) { c.currentLevel = 2, c.cash = 500000, c.currentWeek = 501; }},
    {"moveToLevel4", [](T&, C& c) { c.currentLevel = 3, c.cash = 16000000, c.currentWeek = 609; }},
    {"unlockHwLab",
     [](T&, C& c) { c.flags.customHardwareResearched = c.staff[2]->flags.technologySpecialist = true; }},
    {"unlockRnDLab", [](T&, C& c) { c.staff[2]->flags.designSpecialist = true; }},
    {"patchRequired", [](T& t, C&) { t.develop(), t.manager->progress = 0.2; }},
    {"industrialSpyTopic", [](T&, C& c) { c.researchEnabled = true; }},
    {"creditCard", [](T&, C& c) { c.flags.evil = 2; }},
    {"airCon1", [](T&, C& c) { c.currentLevel = 3; }},
    {"airCon1Callback", [](T&, C& c) { c.currentLevel = 3, c.flags.airCon1Declined = T::week - 1; }},
    {"airCon2Callback", [](T&, C& c) { c.currentLevel = 2, c.flags.airCon2Declined = T::week - 1; }},
    {"productPlacement1Finished",
     [](T& t, C& c) {
         c.flags.productPlacement1Active = true;
         c.gameLog.back()->features.push_back(t.get<Research>().ProductPlacement1);
     }},
    {"gameinterview", [](T& t, C&) { t.develop(); }},
    {"patentTroll", [](T& t, C&) { t.buildEngines(T::week - 10); }},
    {"oldEngine", [](T& t, C&) { t.buildEngines(T::week - 241); }},
    {"buySharesOffer", [](T&, C& c) { c.flags.pirateMode = true, c.cash = 99999; }},
    {"buyBackShares", [](T&, C& c) { c.flags.pirateMode = true, c.flags.sharesSold = 30; }},
    {"announceConsole",
     [](T& t, C&) {
         t.manager->currentHwProject = t.workItem("console", 1);
         t.manager->currentHwProject->name = "Moonbox";
         t.manager->currentHwProject->version = 1;
     }},
    {"localNewsActiveCallback", [](T& t, C& c) { t.develop(), c.flags.interviewHypePointsBonus = 9; }},
    {"infringmentCallback", [](T&, C& c) { c.flags.infringment = true; }},
    {"fireEmployee", [](T&, C& c) { c.flags.fireEmployeeId = "2"; }},
};

void DecisionsTest::prepare(std::string_view id) {
    found();
    if (const auto situation = situations.find(id); situation != situations.end())
        situation->second(*this, company());
}

// --- what can happen

// Each event is possible in its situation, and no longer after any of these changes.
const std::pair<std::string_view, std::vector<Change>> conditions[] = {
    {"inDevBailout", {[](T&, C& c) { c.currentGame->flags.miniBailoutAmount = 0; }}},
    {"hobbyComputerClub",
     {[](T&, C& c) { c.currentWeek = 48; }, [](T&, C& c) { c.gameLog.resize(1); },
      [](T&, C& c) { c.flags.hobbyComputerClub = true; }}},
    {"localNewsPaper",
     {[](T&, C& c) { c.currentWeek = 72; }, [](T& t, C&) { t.manager->progress = 0.01; },
      [](T& t, C&) { t.manager->progress = 0.31; }, [](T&, C& c) { c.currentLevel = 2; }}},
    {"firstAdultGame",
     {[](T&, C& c) { c.currentGame->targetAudience = "everyone"; },
      [](T& t, C&) { t.isPossible("firstAdultGame"); }}},  // it asks once
    {"moveToLevel2",
     {[](T&, C& c) { c.cash = 999999; }, [](T&, C& c) { c.gameLog.clear(); },
      [](T& t, C&) { t.manager->state = GameManagerState::ExecuteWorkItems; },
      [](T& t, C& c) { c.flags.lastMoveUpLevelQ = t.manager->gameTime - 79999; }}},
    {"moveToLevel3",
     {[](T&, C& c) { c.cash = 499999; }, [](T&, C& c) { c.currentWeek = 500; },
      [](T&, C& c) { c.staff.resize(1); }}},
    {"moveToLevel4",
     {[](T&, C& c) { c.cash = 15999999; }, [](T&, C& c) { c.currentWeek = 608; },
      [](T&, C& c) { c.staff.resize(3); }}},
    {"unlockHwLab",
     {[](T&, C& c) { c.flags.customHardwareResearched = false; },
      [](T&, C& c) { c.flags.hwLabUnlocked = true; },
      [](T&, C& c) { c.staff[2]->flags.technologySpecialist = false; },
      [](T& t, C& c) { c.flags.lastHwQuestion = t.manager->gameTime - 79999; }}},
    {"unlockRnDLab", {[](T&, C& c) { c.currentLevel = 3; }, [](T&, C& c) { c.flags.rndLabUnlocked = true; }}},
    {"bailout",
     {[](T&, C& c) { c.flags.bailoutAmount = 1; },
      [](T& t, C& c) { c.flags.bailoutPaybackTime = t.manager->gameTime - 96000; }}},
    {"miniBailout", {[](T&, C& c) { c.gameLog.back()->flags.miniBailoutUsed = true; }}},
    {"securityUpgrade1",
     {[](T&, C& c) { c.staff.resize(1); }, [](T&, C& c) { c.flags.securityUpgrades = 1; }}},
    {"scam1", {[](T&, C& c) { c.currentWeek = 431; }, [](T&, C& c) { c.flags.scam1 = true; }}},
    {"patchRequired",
     {[](T&, C& c) { c.gameLog.back()->releaseWeek = int(T::week) - 2; },
      [](T&, C& c) { c.gameLog.back()->releaseWeek = int(T::week) - 30; },
      [](T&, C& c) { c.currentGame = nullptr; }, [](T&, C& c) { c.fans = 100; },
      [](T& t, C& c) { c.flags.patchData.emplace().lastPatchEvent = t.manager->gameTime - 240000; }}},
    {"industrialSpyTopic",
     {[](T&, C& c) { c.flags.industrialSpyTopic = 2; },
      [](T& t, C& c) {
          c.topics = t.get<Topics>().topics;
          c.topics.resize(c.topics.size() - 3);
      }}},
    {"industrialSabotage", {[](T&, C& c) { c.cash = 0; }, [](T&, C& c) { c.flags.industrialSabotage = 2; }}},
    {"womenInTech", {[](T&, C& c) { c.currentWeek = 383; }}},
    {"piracy1", {[](T&, C& c) { c.flags.pirateMode = true; }, [](T&, C& c) { c.flags.piracy1 = "One"; }}},
    {"infringment",
     {[](T&, C& c) {
          for (const auto& game : c.gameLog) game->score = 6;
      },
      [](T&, C& c) { c.flags.infringment = false; }}},
    {"codingContest",
     {[](T&, C& c) { c.staff.resize(4); }, [](T& t, C&) { t.develop(); },
      [](T&, C& c) { c.staff[1]->state = CharacterState::Vacation; }}},
    {"creditCard", {[](T&, C& c) { c.flags.evil = 1; }}},
    {"solarPower", {[](T&, C& c) { c.currentWeek = 527; }, [](T&, C& c) { c.cash = 400000; }}},
    {"airCon1", {[](T&, C& c) { c.currentLevel = 4; }, [](T&, C& c) { c.staff.resize(3); }}},
    {"airCon1Callback",
     {[](T&, C& c) { c.flags.airCon1Declined = T::week; }, [](T&, C& c) { c.flags.airConInstalled = true; }}},
    {"airCon2Callback", {[](T&, C& c) { c.flags.airCon3 = true; }}},
    {"productPlacement1", {[](T&, C& c) { c.currentLevel = 3; }}},
    {"productPlacement1Finished", {[](T& t, C&) { t.release("Without barrels"); }}},
    {"gameinterview",
     {[](T&, C& c) { c.fans = 10000; },
      [](T& t, C& c) { c.flags.lastInterviewEvent = t.manager->gameTime - 320000; }}},
    {"patentTroll",
     {[](T&, C& c) { c.engines.resize(2); }, [](T&, C& c) { c.engines.back()->releaseWeek = T::week - 20; },
      [](T&, C& c) { c.flags.lastPatentTroll.emplace().disabled = true; },
      [](T&, C& c) { c.flags.lastPatentTroll.emplace().week = T::week - 192; }}},
    {"oldEngine", {[](T&, C& c) {
         for (const auto& engine : c.engines) engine->isSold = true;
     }}},
    {"buySharesOffer",
     {[](T&, C& c) { c.flags.sharesSold = 70; }, [](T&, C& c) { c.gameLog.resize(2); },
      [](T& t, C& c) { c.flags.lastShareOffer = t.manager->gameTime - 95999; }}},
    {"buyBackShares",
     {[](T&, C& c) { c.cash = 2000000; }, [](T&, C& c) { c.flags.lastBuyBackOfferYear = 13; },
      // Both offers keep their prices in the same place.
      [](T& t, C& c) { c.notifications.push_back(t.tell("buySharesOffer")); },
      [](T&, C& c) {  // both would be due in one poll
          c.cash = 99999;
          for (const auto& game : c.gameLog) game->costs = 15000;
      }}},
};

TEST_F(DecisionsTest, HappenUnderTheirConditions) {
    for (const auto& [id, spoilers] : conditions) {
        prepare(id);
        EXPECT_TRUE(isPossible(id)) << id;
        for (std::size_t i = 0; i < spoilers.size(); ++i) {
            prepare(id);
            spoilers[i](*this, company());
            EXPECT_FALSE(isPossible(id)) << id << " after change " << i;
        }
    }
}

TEST_F(DecisionsTest, ARandomEventComesAboutOnceAYear) {
    company().currentWeek = 0;
    manager->gameTime = 0;
    double last = 0;
    std::string lastId;
    int count = 0;
    for (double week = 0; week < 30 * 48; week += 0.1) {
        company().currentWeek = week;
        manager->gameTime = week * GameManager::millisecondsPerWeek;
        company().notifications.clear();
        decisions->DecisionNotifications::getNewNotifications(company());
        const std::string& id = company().flags.lastRandomEventId;
        if (id == lastId) continue;
        EXPECT_GE(week - last, count == 0 ? 48 : 36) << id;
        last = week;
        lastId = id;
        ++count;
    }
    EXPECT_GT(count, 10);
    EXPECT_LE(count, 40);
}

// Whatever the player answers, and whenever: companies change between a question and its answer.
TEST_F(DecisionsTest, EveryCareerOfAnswersIsSound) {
    MersenneTwister dice(1);
    const auto roll = [&](int sides) { return int(dice.random() * sides); };
    for (int career = 0; career < 20; ++career) {
        found();
        company().researchEnabled = true;
        company().flags.pirateMode = career % 2;
        buildEngines(600);
        for (int week = 0; week < 1500; ++week) {
            company().currentWeek = week;
            manager->gameTime = week * GameManager::millisecondsPerWeek;
            manager->state = GameManagerState::Idle;
            company().currentLevel = 1 + week / 375;
            company().cash = std::pow(10, 3 + roll(6));
            company().currentGame = nullptr;
            if (roll(2) == 0) develop().targetAudience = "mature";
            const auto news = decisions->DecisionNotifications::getNewNotifications(company());
            company().notifications.insert(company().notifications.end(), news.begin(), news.end());
            if (company().notifications.empty() || roll(3) == 0) continue;
            const auto message = company().notifications.front();
            company().notifications.erase(company().notifications.begin());
            const int option = roll(std::max<int>(1, int(message->options.size())));
            if (message->sourceId != "gameOver") general->notificationShown(*message, option, roll(2) == 0);
        }
        EXPECT_GT(company().eventTriggerCounts.size(), 10u);
    }
}

TEST_F(DecisionsTest, ThePressMisspellsLongNames) {
    const std::pair<const char*, const char*> cases[] = {
        {"Moonbeam", "Monobaem"}, {"Acme", "Acem"}, {"Abc", "Abc"}, {"Müßig", "Müißg"}};
    for (const auto& [name, misspelt] : cases) EXPECT_EQ(DecisionNotifications::misspell(name), misspelt);
}

TEST_F(DecisionsTest, AskInWholeSentences) {
    std::set<std::string> ids;
    for (const auto& event : decisions->getAllNotificationsObjects()) {
        EXPECT_TRUE(ids.insert(event->id).second) << event->id << " belongs to another event, too";
        if (!event->getNotification && !event->getNotificationGame) continue;
        prepare(event->id);
        const auto message = tell(event->id);
        EXPECT_FALSE(message->header.empty() || message->text.empty()) << event->id;
        std::string texts = message->header + message->text;
        for (const std::string& option : message->options) texts += option;
        EXPECT_FALSE(texts.find("{0}") != texts.npos || texts.find("{1}") != texts.npos ||
                     texts.find("-no ") != texts.npos)
            << texts;
        const bool isHeard = event->id == "gameInterviewQuestions" || decisions->getEvent(message->sourceId);
        EXPECT_TRUE(message->options.empty() || isHeard) << event->id;
    }
}

TEST_F(DecisionsTest, TheirSentencesReadAsIfWrittenInTheLanguage) {
    const InLanguage german(InLanguage::Language::German);
    const auto expectText = [](const Notification& message, std::string_view part) {
        EXPECT_NE(message.text.find(part), std::string::npos) << message.text;
    };
    prepare("creditCard");
    company().cash = 32220176;
    expectText(*tell("creditCard"), " 225\u00a0541 verloren!");
    prepare("miniBailout");
    company().cash = -70000.4;
    expectText(*tell("miniBailout"), "Wir geben dir 198\u00a0000 für");
    prepare("gameInterviewQ2");
    tell("gameInterviewQ2");
    decisions->getEvent("gameInterviewQ2")->complete({.decision = 2});
    expectText(*company().notifications.back(), "das Sport und Action verbindet");
}

// --- what follows from an answer

struct Figures {
    double cash, fans, hype, player, staff;
    int good, evil;
    std::size_t waiting, active;
};

Figures read(DecisionsTest& t) {
    const Company& company = t.company();
    const Game* game = company.currentGame.get();
    const double efficiency = KVTExtensions::sum(company.staff, &Character::efficiency);
    return {.cash = company.cash,
            .fans = double(company.fans) + company.fansChange,
            .hype = (game ? game->hypePoints : 0) + company.flags.nextGameHypeBonus,
            .player = company.staff[0]->efficiency,
            .staff = efficiency - company.staff[0]->efficiency,
            .good = company.flags.good,
            .evil = company.flags.evil,
            .waiting = company.notifications.size(),
            .active = company.activeNotifications.size()};
}

std::string round(double value) { return KVTExtensions::textOf(KVTExtensions::RoundToDecimals(value, 2)); }

std::string describe(const Notification& message) {
    std::string text = message.header + " " + round(message.weeksUntilFired);
    for (const auto& [type, data] : message.actions)
        text += " " + (type == "adjustCash"   ? "cash " + round(data.amount)
                       : type == "adjustFans" ? "fans " + round(data.amount)
                       : type == "adjustHype" ? "hype " + round(data.amount)
                                              : data.key + data.id);
    return text;
}

// As one line: the figures that changed, what the office shows, "says" for what is told at once, "next" for
// what comes before all other messages, and the messages that wait, with their weeks and their own effects.
std::string follow(DecisionsTest& t, const std::function<void()>& act) {
    const Figures before = read(t);
    t.decisions->followUps.clear();
    act();
    const Figures now = read(t);
    std::string text;
    const auto add = [&](const std::string& part) { text += (text.empty() ? "" : ", ") + part; };
    const auto compare = [&](const char* name, double from, double to) {
        if (std::abs(to - from) >= 0.005) add(name + (" " + round(to - from)));
    };
    compare("cash", before.cash, now.cash);
    compare("fans", before.fans, now.fans);
    compare("hype", before.hype, now.hype);
    compare("player", before.player, now.player);
    compare("staff", before.staff, now.staff);
    compare("good", before.good, now.good);
    compare("evil", before.evil, now.evil);
    for (const std::string& call : t.visuals->calls) add(call);
    for (const std::string& call : t.manager->calls) add(call);
    for (const std::string& id : t.tutorial->shown) add("explains " + id);
    for (const auto& message : t.decisions->followUps)
        add("says " + KVTExtensions::split(message->text, "\n").front());
    const Company& company = t.company();
    for (std::size_t i = 0; i < now.active - before.active; ++i)
        add("next " + company.activeNotifications[i]->header);
    for (std::size_t i = before.waiting; i < now.waiting; ++i) add(describe(*company.notifications[i]));
    return text;
}

constexpr int told = -1;  // what the event itself does
struct Outcome {
    std::string_view id;
    int option;
    const char* follows;
};

const Outcome outcomes[] = {
    {"inDevBailout", 0, "cash 479920"},
    {"inDevBailout", 1, "Warning 0"},
    {"hobbyComputerClub", 0,
     "hype 8.38, says Thank you very much! I'm sure our members will love what you have to say., Computer "
     "Club 2"},
    {"hobbyComputerClub", 1, "says Sorry to hear that you are busy."},
    {"localNewsPaper", 0, "says Great!, Local News 0.5"},
    {"localNewsPaper", 1, "says Sorry to bother you"},
    {"firstAdultGame", 0, "player 0.3, says Great!, Industry News 1"},
    {"firstAdultGame", 1, "says Okay. Thank you for your time., Industry News 1"},
    {"moveToLevel2", 0, "cash -150000, moves, saves 2L2, saves, explains level2, New Office 0.3"},
    {"moveToLevel2", 1, ""},
    {"bailout", 0, "cash 240000, Bank 36, Bank 48 cash -432000 bailoutAmount bailoutOffered"},
    {"bailout", 1, "Warning 0"},
    {"miniBailout", 0, "cash 198000, Bank 8 cash -223000"},
    {"miniBailout", 1, "Warning 0"},
    {"gameOver", 0, "loads 2L4"},
    {"moveToLevel3", 0, "cash -150000, moves, saves 2L3, saves, G3 training 2 trainingV2Enabled"},
    {"moveToLevel3", 1, ""},
    {"moveToLevel4", 0,
     "cash -8000000, moves, saves 2L4, saves, explains designSpecialist, New Office 0, Ann 2 "
     "dTSpecialistTrainingEnabled, Training 0.5 trainingV3Enabled, Contract Work 4.23 largeContractsEnabled"},
    {"moveToLevel4", 1, ""},
    {"unlockHwLab", 0, "cash -5000000, builds, explains hwLabReady, Hardware lab 0"},
    {"unlockHwLab", 1, ""},
    {"unlockRnDLab", 0, "cash -2500000, builds, explains rndLabReady, R&D lab 0"},
    {"unlockRnDLab", 1, ""},
    {"securityUpgrade1", 0, "cash -50000, staff 0.3, says Thanks Boss!"},
    {"securityUpgrade1", 1, "staff -0.3, says Okay, sorry that I bothered you."},
    {"scam1", 0, "cash -120000, staff -1.2, News 5.31"},
    {"scam1", 1, "News 5.31"},
    {"industrialSpyTopic", 0, "cash -18000, evil 1, next Transaction complete, next Transaction complete"},
    {"industrialSpyTopic", 1, "good 1"},
    {"industrialSabotage", 0,
     "cash -59000, evil 1, next Transaction complete, next Transaction complete, News 6.12"},
    {"industrialSabotage", 1, "good 1"},
    {"womenInTech", 0, "cash -50000, player 0.3, staff 1.2, good 1, News 2.46"},
    {"womenInTech", 1, "staff -1.2"},
    {"piracy1", 0, "evil 1, says Right away!, News 4.34 cash 30000 fans -1100"},
    {"piracy1", 1, "good 1, says Right away!, News 2.68 fans 122"},
    {"infringment", 0, "evil 1, says Right away!, Project disbanded 2.23"},
    {"infringment", 1, "good 1, Thank you 2.23"},
    {"codingContest", 0, "says Great! We will start right away!"},
    {"codingContest", 1, "staff -0.4, says Okay, maybe another time..."},
    {"solarPower", 0, "cash -200000, good 1, next EPA, Industry News 4"},
    {"solarPower", 1, "evil 1, next EPA"},
    {"airCon1", 0, "cash -90000, cools"},
    {"airCon1", 1, "player -0.3, staff -1.2"},
    {"airCon1Callback", 0, "cash -180000, cools"},
    {"airCon1Callback", 1, "player -0.4, staff -1.6"},
    {"productPlacement1", 0, "cash 200000, next Message"},
    {"productPlacement1", 1, ""},
    {"gameinterview", 0, "next SMASH"},
    {"gameinterview", 1, ""},
    {"gameInterviewQ1", 0, "hype 63, says Thank you for your time."},
    {"gameInterviewQ1", 1, "hype 22, says Thank you for your time."},
    {"fireEmployee", 0, "staff -0.5"},
    {"fireEmployee", 1, ""},
    {"buySharesOffer", 0, "cash 1400000"},
    {"buySharesOffer", 1, "cash 2000000"},
    {"announceConsole", 0, "says I will get right to it., Industry News 0.7"},
    {"announceConsole", 1, "says Okay, you are the boss."},
    {"endOfGame1", 0, "{SupportCorvalenGames} 0, Continue game 0"},
    {"endOfGame1", 1, "Continue game 0"},
    {"gameInterviewQ2", 0, "says Thank you for your time., Planet GG 0.65 fans 979 hype 18"},
    {"gameInterviewQ2", 1, "says Thank you for your time., Planet GG 0.65 hype 5"},
    {"gameInterviewQ2", 2, "says Thank you for your time., Planet GG 0.65"},
    {"patentTroll", 0, "cash -1250000"},
    {"patentTroll", 1, "Legal Department 2.45 cash -2625000"},
    {"patentTroll", 2, "Legal Department 3.56 fans 12273"},
    {"oldEngine", 0, "Old Engine 0.59 cash -2682 fans 2000"},
    {"oldEngine", 1, "Old Engine 1.18 cash 3170 fans 200"},
    {"oldEngine", 2, ""},
    {"buyBackShares", 0, "cash -1519999.98"},
    {"buyBackShares", 1, "cash -2120000.08"},
    {"buyBackShares", 2, ""},
    {"localNewsActiveCallback", 0, "hype 9"},
    {"infringmentCallback", 0, "fans -1076, next Fans"},
    {"patchRequired", told, "fans -145, News 7"},
    {"creditCard", 0, ""},
    {"airCon2Callback", 0, "evil 2, cools"},
    {"productPlacement1Finished", 0, ""},
    {"endOfGameNative", 0, ""},
};

TEST_F(DecisionsTest, AnswersHaveConsequences) {
    for (const auto& [id, option, follows] : outcomes) {
        prepare(id);
        for (const auto& member : company().staff) member->efficiency = 0.5;
        const auto message = tell(id);
        company().seedRandom(7);
        tutorial->shown.clear();
        const auto act = [&] {
            option == told ? void(tell(id)) : general->notificationShown(*message, option, false);
        };
        EXPECT_EQ(follow(*this, act), follows) << "{\"" << id << "\", " << option << "}";
    }
}

// The refusal of one question must not hit who has asked the next.
TEST_F(DecisionsTest, ARefusalHitsWhoHasAsked) {
    company().staff[2]->flags.designSpecialist = true;
    const auto contest = tell("codingContest");
    const auto laboratory = tell("unlockRnDLab");
    ASSERT_NE(contest->header, laboratory->header);
    for (const auto& member : company().staff) member->efficiency = 0.5;
    general->notificationShown(*contest, 1, false);
    EXPECT_EQ(decisions->followUps.back()->header, contest->header);
    for (const auto& member : company().staff)
        EXPECT_DOUBLE_EQ(member->efficiency, member->name == contest->header ? 0.1 : 0.5) << member->name;
}

TEST_F(DecisionsTest, NobodyMissesAnAirConditionerOfTheLastOffice) {
    for (const std::string_view id : {"airCon1", "airCon1Callback", "airCon2Callback"})
        for (const int option : {0, 1}) {
            prepare(id);
            const auto message = tell(id);
            company().currentLevel = 4;
            EXPECT_EQ(follow(*this, [&] { general->notificationShown(*message, option, false); }), "") << id;
        }
}

TEST_F(DecisionsTest, AContestHasItsWinnerAlsoWhenItsLastContestantIsFired) {
    const auto fire = [this](Character& member) {
        flags().fireEmployeeId = member.id;
        return follow(*this, [] { decisions::fireChosenEmployee(); });
    };
    const auto ben = company().staff[2], cat = company().staff[3], dan = company().staff[4];
    ben->currentResearch = cat->currentResearch = dan->currentResearch = workItem("codingContest", 1);
    EXPECT_EQ(fire(*dan), "staff -1");
    company().staff[1]->flags.codingContestDone = 1;
    EXPECT_EQ(fire(*cat), "staff -1") << "Ben is still at it";
    EXPECT_EQ(fire(*ben), "staff -1, Coding Contest 0.6");
    EXPECT_NE(company().notifications.back()->text.find("Ann won the contest"), std::string::npos);
}

// Only the last page of a message knows its event, and only the first one is in the side list.
TEST_F(DecisionsTest, UnreadMessagesTakeTheirLastOptionWithoutADialog) {
    const std::pair<std::string_view, const char*> cases[] = {{"scam1", "News 5.31"},
                                                              {"industrialSpyTopic", "good 1"},
                                                              {"industrialSabotage", "good 1"},
                                                              {"airCon1Callback", "player -0.4, staff -1.6"},
                                                              {"piracy1", "good 1, News 2.68 fans 122"},
                                                              {"codingContest", "staff -0.4"}};
    for (const auto& [id, follows] : cases) {
        prepare(id);
        for (const auto& member : company().staff) member->efficiency = 0.5;
        const auto firstPage = Notification::split(tell(id)).front();
        company().seedRandom(7);
        EXPECT_EQ(follow(*this, [&] { general->notificationExpired(*firstPage); }), follows) << id;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
