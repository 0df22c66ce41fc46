#include "PatientPlayer.h"

#include <algorithm>

#include "engine/ui/Interface.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/staff/StaffSlot.h"

namespace monkey {
namespace {

bool has(const Targets& targets, Target::Kind kind) {
    return std::ranges::find(targets, kind, &Target::kind) != targets.end();
}

bool lacksGenreOrPlatform() {
    const auto* game = Machine::company() ? Machine::company()->currentGame.get() : nullptr;
    return game && (!game->genre || game->platforms.empty() || !game->platforms.front());
}

bool isTired(const Quorvane::KVT::Character* member) {
    return member && member->flags.needsVacation &&
           Quorvane::KVT::GameManager::IsValidStaffForCharacterCommand(member);
}

}  // namespace

// --- aims

bool PatientPlayer::pursue(const std::string& aim, const std::function<bool()>& isReached) {
    constexpr double longestStandstill = 400, longestTry = 2000;  // seconds
    journal_.step("patient: " + aim);
    for (const double start = machine_.now(); !isReached(); step()) {
        const double tried = machine_.now() - start;
        if (tried > longestTry || std::min(tried, machine_.secondsSinceGameTimeMoved()) > longestStandstill) {
            journal_.lock("cannot " + aim + ": " + machine_.describe());
            return false;
        }
        if (auto* company = Machine::company())
            company->cash =
                std::max(company->cash, 50000.0);  // running out of money does not count as a lock
    }
    return true;
}

bool PatientPlayer::reachOffice() {
    return pursue("reach the office", [this] { return machine_.isInOffice(); });
}

bool PatientPlayer::getTimeRunning() {
    std::optional<double> startWeek;
    return pursue("get time running", [&] {
        if (!machine_.isInOffice()) return false;
        const double week = Machine::manager().getCurrentWeekFractional();
        startWeek = std::min(startWeek.value_or(week), week);
        return week > *startWeek + 1;
    });
}

bool PatientPlayer::finishGameAndStartAnother() {
    const auto unfinished = Machine::company()->currentGame;
    return pursue("finish the game and start another", [&] {
        return Machine::manager().getDevFeatureLogCount() > 0 &&
               Machine::company()->currentGame != unfinished;
    });
}

// --- steps

void PatientPlayer::step() {
    act();
    machine_.wait(dice_.between(0.4, 0.8));
}

void PatientPlayer::act() {
    const Targets targets = findTargets();
    for (const char* urgent : {"PanelPromptYesNo", "PanelTutorial", "PanelNotifications"})
        if (const auto* answer = dice_.weighted(targets, [&](const Target& t) { return t.panel == urgent; }))
            return hands_.tap(*answer);
    if (has(targets, Target::Kind::Office)) return actInOffice(targets);
    if (assignStaff(targets)) return;
    const Target* target = dice_.weighted(targets, [this](const Target& each) { return appealNow(each); });
    const double standstill = machine_.secondsSinceGameTimeMoved();
    if (target && !(standstill > 30 && dice_.chance(0.05))) return hands_.tap(*target);
    if (standstill > 5) dice_.chance(0.5) ? hands_.goBack() : hands_.tapAnywhere();
}

double PatientPlayer::appealNow(const Target& target) const {
    const bool leadsToCompany = target.isNamed("buttonNew") || target.kind == Target::Kind::SaveSlot;
    if (leadsToCompany && !Machine::manager().IsValidCompany()) return 8;
    if (target.says("Pick Topic") || target.says("Pick Engine")) return 20;
    if (target.says("Pick Genre") || target.says("Pick Platform")) return lacksGenreOrPlatform() ? 6 : 0;
    return appealOf(target).patient;
}

bool PatientPlayer::assignStaff(const Targets& targets) {
    const auto pickSlot = [&](bool isMember) {
        return dice_.weighted(targets, [&](const Target& target) {
            const auto* slot = target.object->get<Quorvane::KVT::StaffSlot>();
            return slot && slot->isStaffWidget == isMember && slot->IsOccupied() == isMember;
        });
    };
    const Target* member = pickSlot(true);
    const Target* mission = pickSlot(false);
    if (member && mission) hands_.drag(member->place, mission->place, "a staff member to a mission");
    return member && mission;
}

void PatientPlayer::actInOffice(const Targets& targets) {
    const bool isMenuOpen = has(targets, Target::Kind::Command);
    const Target* wanted = dice_.weighted(targets, [&](const Target& target) -> double {
        if (isMenuOpen)
            return target.says("Develop New Game...", "menu item") ||
                   target.says("Send on Vacation", "menu item");
        return target.isNamed("buttonFinishGame") ? 10 : target.kind == Target::Kind::SideMessage;
    });
    if (wanted) return hands_.tap(*wanted);
    if (isMenuOpen || (machine_.secondsSinceGameTimeMoved() > 10 && dice_.chance(0.5)))
        return hands_.goBack();
    if (Machine::company()) tapOffice();
}

void PatientPlayer::tapOffice() {
    const auto& company = *Machine::company();
    if (const int zone = company.flags.currentZone.value_or(1); zone != 1) {
        const engine::Vec2 middle = engine::interface().screen.size / 2;
        const engine::Vec2 way{middle.x * 0.8f * float(zone - 1), 0};
        return hands_.drag(middle - way, middle + way, "from the laboratory to the office");
    }
    if (std::ranges::any_of(company.staff, [](const auto& member) { return isTired(member.get()); }))
        if (const auto spot = hands_.spotWith(isTired)) return hands_.tapAt(*spot, "a tired staff member");
    if (Machine::manager().isIdle() && !Machine::manager().currentEngineDev && dice_.chance(0.5))
        if (const auto spot = hands_.spotWith([](const auto* member) { return !member; }))
            hands_.tapAt(*spot, "the floor");
}

}  // namespace monkey
