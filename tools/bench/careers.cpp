#include <chrono>

#include "Career.h"
#include "Figure.h"
#include "Program.h"
#include "model/Character.h"
#include "model/Company.h"

namespace Quorvane::KVT {
namespace {

constexpr int weeksPerYear = 48;

struct Machine {
    Program::Folder files;
    engine::Host host{engine::HostOptions::unattended(Program::folder())};
};

double secondsFor(Career& career, int years) {
    const auto start = std::chrono::steady_clock::now();
    for (int week = 0; week < years * weeksPerYear; ++week) {
        career.play(1);
        // Nobody sends them on vacation, and the tired hardly work.
        for (const auto& member : career.company().staff) member->adjustEfficiency(1);
    }
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

const Figure garageYears("five garage years without a window", "s", 1, [] {
    Machine machine;
    Career career(machine.host, sensible, 1);
    return secondsFor(career, 5);
});

// A company that starts in the last office, with all desks taken and more money than it can lose.
std::string richCompany() {
    Machine machine;
    Career career(machine.host, sensible, 1);
    Company& company = career.company();
    company.currentLevel = 4;
    company.cash = 1e12;
    company.maxStaff = 7;
    for (int slot = 1; slot < company.maxStaff; ++slot) {
        const auto member = std::make_shared<Character>();
        member->id = std::to_string(slot);
        member->name = "Worker " + member->id;
        member->slot = slot;
        member->speedFactor = member->qualityFactor = member->researchFactor = 0.5;
        company.staff.push_back(member);
    }
    return career.save();
}

const Figure fullCareer("a full career in the last office", "s", 10, [] {
    const std::string save = richCompany();
    Machine machine;
    Career career(machine.host, sensible, 1, save);
    return secondsFor(career, 35);
});

}  // namespace
}  // namespace Quorvane::KVT
