#include "Run.h"

#include <algorithm>
#include <cmath>

#include "common/extensions/RandomTools.h"
#include "engine/core/Random.h"
#include "model/persistence/SaveSlots.h"
#include "play/GrownCompany.h"

namespace monkey {

Run::Run(unsigned seed, const std::filesystem::path& folder, Journal& journal)
    : seed_(seed), journal_(journal), dice_(seed), machine_(folder, dice_, journal) {
    engine::seedRandom(seed);
    Quorvane::Common::RandomTools::SetSeed(seed);
}

void Run::play(double minutes) {
    const int level = int(seed_ % 4) + 1;
    if (level > 1) storeGrownCompany(level);
    machine_.start();
    const bool isHastyFromTheStart = dice_.chance(level > 1 ? 0.1 : 0.5);
    if (!isHastyFromTheStart && !patient_.reachOffice()) return;
    if (!playHastily(minutes * 60)) return;
    machine_.setDiskFull(false);
    if (patient_.getTimeRunning() && patient_.finishGameAndStartAnother()) machine_.checkSaveText();
}

// Rich and experienced, with one desk free; sometimes in the last year of its career.
void Run::storeGrownCompany(int level) {
    using namespace Quorvane::KVT;
    const int desks = level == 4 ? 7 : 5;
    BusyOffice office(machine_.boot(), level, std::size_t(desks - 1));
    const GrownCompany grown(office,
                             level == 4 && dice_.chance(0.3) ? 34.7 : level * 8 - dice_.between(3, 8));
    Company& company = office.company();
    company.seedRandom(int(seed_));
    company.slot = "1";
    company.maxStaff = desks;
    company.cash = level == 4 ? 9e8 : 4e7;
    company.researchPoints = 2000;
    company.flags.contractsEnabled = company.flags.mediumContractsEnabled = true;
    company.flags.publishersEnabled = true;
    company.flags.trainingV2Enabled = level > 2;
    company.flags.customHardwareResearched = level == 4;
    for (const auto& member : company.staff) member->flags.nextVacation = Character().flags.nextVacation;
    if (dice_.chance(0.3)) engine::service<SettingsGameplay>().setTutorialMode(0);
    for (const std::string& slot :
         {SaveSlots::snapshotOf(company.slot, level), company.slot, std::string(SaveSlots::automatic)}) {
        office.manager->save(slot, {}, {}, true, true);
        office.driver.frames(20);  // the cloud answers
    }
}

bool Run::playHastily(double seconds) {
    const double calmness = dice_.between(0.02, 0.25), end = machine_.now() + seconds;
    double nextMishap = machine_.now() + dice_.between(0, 200);
    while (machine_.now() < end) {
        if (machine_.now() > nextMishap) {
            if (!causeMishap()) return false;
            nextMishap = machine_.now() + dice_.between(10, machine_.isDiskFull() ? 60 : 200);
        }
        for (int steps = dice_.chance(calmness) ? dice_.below(10) : 0; steps > 0; --steps) patient_.step();
        hasty_.step();
        if (dice_.chance(0.1)) checkStandstill();
        if (dice_.chance(0.01)) machine_.checkSaveText();
    }
    return true;
}

bool Run::causeMishap() {
    if (machine_.isDiskFull() && dice_.chance(0.7)) {
        machine_.setDiskFull(false);
    } else if (dice_.chance(0.15)) {
        machine_.setDiskFull(true);
    } else if (machine_.isInOffice() && dice_.chance(0.15)) {
        journal_.step("all the money is lost");
        Machine::company()->cash = -2e7;
    } else if (dice_.chance(0.5)) {
        return closeAndContinue();
    } else {
        if (dice_.chance(0.5)) machine_.closeWindow();
        if (dice_.chance(0.4)) machine_.damageAFile();
        if (machine_.hasCloud() && dice_.chance(0.6)) machine_.changeComputer();
        machine_.start();
    }
    return true;
}

bool Run::closeAndContinue() {
    machine_.closeWindow();
    const auto& manager = Machine::manager();
    // With a cloud, the patient player may choose the other computer's copy.
    const bool mustComeBack = manager.canSaveActualGame() && !machine_.isDiskFull() &&
                              !machine_.hasDamagedFiles() && !machine_.hasCloud();
    const double week = manager.getCurrentWeekFractional();
    machine_.start();
    if (!mustComeBack) return true;
    if (!patient_.reachOffice()) return false;
    const double weekNow = Machine::manager().getCurrentWeekFractional();
    if (std::abs(weekNow - week) > 0.5)
        journal_.error("closed in week " + std::to_string(week) + ", continued in " +
                       std::to_string(weekNow));
    return true;
}

// Time must run in an office with nothing open, although opening and closing a menu would cure it.
void Run::checkStandstill() {
    const auto isStill = [this] {
        if (!machine_.isInOffice() || machine_.secondsSinceGameTimeMoved() < 0.2) return false;
        const Targets targets = findTargets();
        const auto isOpen = [](const Target& target) {
            return target.kind == Target::Kind::Command || target.panel == "PanelTutorial" ||
                   target.panel == "PanelNotifications";
        };
        return std::ranges::count(targets, Target::Kind::Office, &Target::kind) > 0 &&
               std::ranges::none_of(targets, isOpen);
    };
    for (int looks = 0; looks < 12; ++looks, machine_.wait(0.25))
        if (!isStill()) return;
    journal_.error("time stands still in the office: " + machine_.describe());
}

}  // namespace monkey
