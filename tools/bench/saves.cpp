/*
 * Measures how long a company with a long history takes to save and to load, and how large its
 * text is. Veteran founds a company and simulates its weeks directly, without drawing them,
 * releasing games at fixed intervals. Saving and loading report back through callbacks, and the
 * waiting methods draw frames until these have come.
 */
#include "Figure.h"
#include "Program.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/persistence/SaveData.h"
#include "office/VisualsManager.h"
#include "simulation/CompanyFounding.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

template <class T>
T& get() {
    return engine::service<T>();
}

// A company after thirty years in which it released a game every season.
class Veteran {
public:
    Veteran() {
        GameController::Instance()->LoadBalancingData();
        manager_._setupNewGame();
        CompanyFounding founding;
        founding.companyName = "Moonlit Garage";
        founding.playerName = "Ada";
        manager_.foundCompany(founding);
        company().topics = get<Topics>().topics;
        company().currentLevel = 4;
        get<VisualsManager>().reset();
        for (int i = 0; i < 6; ++i) hire();
        // The loop itself moves the calendar, from week 1 to week 1439. A release falls on each
        // multiple of 12 and comes before the week is simulated, so that week already counts with
        // the new game.
        for (company().currentWeek = 1; company().currentWeek < weeks; ++company().currentWeek) {
            if (int(company().currentWeek) % weeksPerGame == 0) release();
            general_.proceedOneWeek(company());
            readMail();
        }
        // The weeks above went past the manager's clock, so it is set to the same 1440 weeks
        // afterwards.
        manager_.gameTime = weeks * GameManager::millisecondsPerWeek;
    }

    std::string text() {
        return manager_.GetCurrentGamePersistableDataString(manager_.getCurrentGamePersistableData());
    }
    void save() {
        // Cleared before the request, or waitForDisk() could return on the strength of an earlier
        // save.
        isSaved_ = false;
        manager_.save(
            "1", [this] { isSaved_ = true; }, fail, true, true);
    }
    void waitForDisk() {
        while (!isSaved_) program_.host.frame();
    }
    void load() {
        // The callback writes to this local variable, so the method must not return before the
        // callback has run.
        bool isLoaded = false;
        manager_.reload(
            "1", [&] { isLoaded = true; }, fail, true);
        while (!isLoaded) program_.host.frame();
    }

private:
    static constexpr int weeks = 30 * 48, weeksPerGame = 12;

    // Throws because the flags stay false after a failure, and the loops that wait for them would
    // go on forever.
    static void fail(const std::string& message) { throw std::runtime_error(message); }
    Company& company() { return *manager_.company; }

    void hire() {
        const auto member = std::make_shared<Character>();
        // The size before the member is added serves as id and slot, so each new member gets the
        // next number.
        member->id = std::to_string(company().staff.size());
        member->name = "Worker " + member->id;
        member->slot = int(company().staff.size());
        company().staff.push_back(member);
    }
    // Keeps the save from growing with logs that nobody reads here. At most one message a week
    // leaves each list, the oldest, and only once there are more than 20.
    void readMail() {
        company().cashLog.clear();
        for (auto* messages : {&company().notifications, &company().activeNotifications})
            if (messages->size() > 20) messages->erase(messages->begin());
    }
    void release() {
        Company& owner = company();
        owner.createNewGame();
        Game& game = *owner.currentGame;
        // Counts the games before this one. The remainders walk through topics and genres in turn:
        // with 5 topics, game number 7 takes the topic at index 2, and its points are 100 + 10 * 7
        // = 170.
        const int number = int(owner.gameLog.size());
        const auto genres = get<GameGenre>().getAll();
        game.title = "Moonlit Tales " + std::to_string(number);
        game.topic = owner.topics[number % owner.topics.size()];
        game.genre = genres[number % genres.size()];
        game.platforms = {get<Platforms>().allPlatforms().front()};
        game.designPoints = game.technologyPoints = 100 + 10 * number;
        for (const auto& mission : get<Missions>().getAllMissions()) game.missionLog.push_back(mission);
        // Stops adding at 20 features, in the order of the catalogue, while all missions go into
        // the log above.
        for (const auto& item : get<Research>().getAllItems())
            if (game.featureLog.size() < 20) game.featureLog.push_back(item);
        game.features = game.featureLog;
        general_.releaseGame(owner);
    }

    // Stands before the references below, since members are initialised in this order and the
    // program has to exist when the services are looked up.
    Program program_;
    GameManager& manager_ = get<GameManager>();
    General& general_ = get<General>();
    bool isSaved_ = true;
};

const Figure saving("save a 30-year company", "ms", 5, [] {
    Veteran veteran;
    // The disk works on while the game is played.
    return milliseconds(
        15, [&] { veteran.save(); }, [&] { veteran.waitForDisk(); });
});

const Figure loading("load a 30-year company", "ms", 25, [] {
    Veteran veteran;
    // One finished save has to be there first, because every load reads slot "1".
    veteran.save();
    veteran.waitForDisk();
    return milliseconds(15, [&] { veteran.load(); });
});

const Figure size("text of a 30-year company", "kB", {}, [] { return Veteran().text().size() / 1000.0; });

}  // namespace
}  // namespace Quorvane::KVT
