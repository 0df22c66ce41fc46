#include "mutate/SoundSaves.h"

#include <algorithm>
#include <deque>
#include <functional>
#include <stdexcept>

#include "content/research/Research.h"
#include "engine/services/Files.h"
#include "model/ProjectContract.h"
#include "model/games/PlatformType.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "model/ports/IOffice.h"
#include "model/ports/IPanels.h"
#include "mutate/RunningGame.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"
#include "play/career/Career.h"
#include "simulation/General.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/development/ConsoleMaker.h"

namespace Mutate {
namespace {

using namespace Quorvane::KVT;
using Path = std::filesystem::path;

constexpr int weeksPerYear = 48;

class GrowingCompany {
public:
    GrowingCompany(Path folder, unsigned seed)
        : folder_(std::move(folder)), host_(hurriedHost(data_.path)), career_(host_, expert, seed) {}

    void saveEarlyYears() {
        keep("idle", 0,
             [&] { return company().currentLevel >= 2 && company().staff.size() > 2 && isFree(); });
        game_->startContract(engine::service<ProjectContracts>().getAvailable(company(), "generic").at(0));
        keep("contract", 2, [&] { return game_->currentContract && !game_->isPublisherDealRunning(); });
        keep("research", 1, [&] { return !game_->currentResearches.empty(); });
        keep("engine", 2, [&] { return game_->currentEngineDev != nullptr; });
        keep("stage", 2, [&] { return game_->currentFeature && game_->getDevFeatureLogCount() / 3 == 1; });
        keep("bugs", 0.5, [&] { return isFixingBugs(); });
        keep("release", 0, [&] { return game_->state == GameManagerState::ReleaseGame; });
        keep("reviews", 0, [&] { return isFree(); });
    }

    void saveLaboratoryYears() {
        company().cash += 2e9;  // shortens the way, which keeps the saves small
        keep("rich", 0, [&] { return company().currentLevel == 4 && isFree(); });
        company().flags.rndLabUnlocked = company().flags.hwLabUnlocked = true;
        engine::service<IOffice>().reset();
        keep("laboratory", 0, [&] { return isNearlyDone(game_->currentRnDProject); });
        startConsole();
        keep("hardware", 0, [&] { return isNearlyDone(game_->currentHwProject); });
        keep("console", 0.5, [&] { return hasSoldConsoles() && isFixingBugs(); });
    }

private:
    // Saves so many weeks before the condition ends, so that playing on brings the end about.
    void keep(const std::string& name, double weeksBefore, const std::function<bool()>& condition) {
        const double lastWeek = company().currentWeek + 20 * weeksPerYear;
        const auto holds = [&] {
            if (company().currentWeek < lastWeek && !career_.isBankrupt()) return condition();
            throw std::runtime_error("this company never reaches the situation " + name);
        };
        career_.playUntil(holds);
        std::deque<std::string> texts{career_.save()};
        while (weeksBefore > 0) {
            career_.play(0.5);
            if (!holds()) break;
            if (double(texts.size()) > 2 * weeksBefore) texts.pop_front();
            texts.push_back(career_.save());
        }
        engine::writeText(folder_ / name, texts.front());
    }

    void startConsole() {
        if (game_->currentHwProject) game_->cancelProject(game_->currentHwProject);
        auto parts = engine::service<General>().getAvailableFeaturesForConsole();
        if (!ConsoleMaker::hasTechLevel(parts)) parts.push_back(engine::service<Research>().ThreeDGraphicsV5);
        game_->startProject(
            planConsole(company(), "Kite", getUnusedCustomConsoles(company()).at(0), 1, parts));
        game_->currentHwProject->remainingPoints = 100;
    }

    Company& company() const { return career_.company(); }
    bool isFree() const {
        return game_->isIdle() && !company().currentGame && game_->currentResearches.empty() &&
               !game_->currentEngineDev && !game_->isGamePaused();
    }
    bool isFixingBugs() const { return company().currentGame && company().currentGame->flags.releaseReady; }
    bool hasSoldConsoles() const {
        const auto console = company().getLatestCustomConsole();
        return console && console->unitsSold > 0;
    }
    static bool isNearlyDone(const GameManager::Item& project) {
        return project && project->remainingPoints < 30;
    }

    const Path folder_;
    const TemporaryFolder data_;
    engine::Host host_;
    Career career_;
    engine::Inject<GameManager> game_;
};

// Messages only gather at the side of the real office, when nobody opens them.
void gatherMessages(const Path& folder) {
    const TemporaryFolder data;
    RunningGame game(data.path);
    for (int category = 0; category <= int(NotificationCategory::Others); ++category)
        engine::service<DataStore>().settings.SetIsAutoPopupNotification(NotificationCategory(category),
                                                                         false);
    game.fetch(engine::readText(folder / "idle").value());
    const auto isAnyWaiting = [] {
        return !engine::service<IPanels>().saveSideNotifications().spawnedNotifications.empty();
    };
    for (int i = 0; i < 100 && !isAnyWaiting(); ++i) {
        if (engine::service<GameManager>().isGamePaused()) game.play(0);
        game.wait(2);
    }
    engine::writeText(folder / "messages", game.saveText());
}

void judgeCareer(const Style& style, int years, unsigned seed) {
    const TemporaryFolder data;
    engine::Host host(hurriedHost(data.path));
    Career career(host, style, seed);
    while (career.company().currentWeek < years * weeksPerYear && !career.isBankrupt()) {
        career.play(0.53);  // drifts through the moments of a week
        const std::string text = career.save();
        const std::string judged = toSaveText(fromSaveText(text));
        if (judged == text) continue;
        const auto same = std::size_t(std::ranges::mismatch(text, judged).in1 - text.begin());
        const std::size_t from = same - std::min<std::size_t>(same, 80);
        throw std::runtime_error("a sound save was repaired:\n" + text.substr(from, 160) + "\n" +
                                 judged.substr(from, 160));
    }
}

}  // namespace

Saves makeSoundSaves(const Path& folder, unsigned seed) {
    const auto grow = [&] {
        GrowingCompany company(folder, seed);
        company.saveEarlyYears();
        company.saveLaboratoryYears();
    };
    std::filesystem::create_directories(folder);
    if (!std::filesystem::exists(folder / "messages") &&
        !(ChildProcess(grow).succeeds() && ChildProcess([&] { gatherMessages(folder); }).succeeds()))
        throw std::runtime_error("no sound saves; try another seed");
    Saves saves;
    for (const std::string& name : engine::Files(folder).list())
        saves[name] = *engine::readText(folder / name);
    return saves;
}

bool areCareersAccepted(int years, unsigned seed) {
    std::deque<ChildProcess> careers;
    for (const Style* style : {&careless, &sensible, &expert})
        careers.emplace_back([&] { judgeCareer(*style, years, seed); });
    return std::ranges::count_if(careers, &ChildProcess::succeeds) == std::ssize(careers);
}

}  // namespace Mutate
